#pragma once
#include <string>

#include "base/scene_base.h"

// For developers: a model that turns, with an outline. Of FOLDER/NAME it takes the .c3b, .png and .xml.
class TestUILayer : public UIBaseLayer {
 public:
  explicit TestUILayer(std::string model) : m_strModel(std::move(model)) {}
  void InitLayer() override;

 private:
  std::string m_strModel;
};
