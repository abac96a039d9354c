#include "home/base_widget.h"

namespace normal_scene_ui {

WidgetManager* WidgetManager::GetInstance() {
  static WidgetManager* const manager = new WidgetManager;  // pages may not outlive the platform layer
  return manager;
}

BaseWidget* WidgetManager::GetTopBaseWidget(Dialog_Type type) const {
  const auto found = m_mapPages.find(type);
  return found == m_mapPages.end() || found->second.empty() ? nullptr : found->second.back().get();
}

}  // namespace normal_scene_ui
