#pragma once
#include <deque>
#include <string>

#include "engine/node.h"

namespace engine {
class Label;
}

// Short lines that rise from the middle of any node, five at a time; the others wait. It leaves the node
// after the last one.
class MessageObj : public engine::Node {
 public:
  ~MessageObj() override;
  void ShowMessage(engine::Node* node, const std::string& text);  // another node than before: drops the rest

 private:
  struct Line {
    engine::RefPtr<engine::Label> label;
    bool busy = false;
  };
  void moveTo(engine::Node* node);
  void show(const std::string& text);
  void reset(Line& line);
  void onRisen(Line& line);

  Line m_oLines[5];
  std::deque<std::string> m_oWaiting;
};
