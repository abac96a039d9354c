#pragma once
#include <string>

#include "engine/widget.h"

namespace Eff {

// The life bar over an enemy: it drains and fills by steps, and shows only when something is missing.
class BloodNode : public engine::Node {
 public:
  void initWithJason(const std::string& layout);
  void SetBloodPercent(float percent) { m_fTarget = percent; }
  void update(float dt) override;

 private:
  engine::RefPtr<engine::Widget> m_pLayout;
  engine::LoadingBar* m_pBar = nullptr;
  float m_fTarget = 100, m_fShown = 100;
};

}  // namespace Eff
