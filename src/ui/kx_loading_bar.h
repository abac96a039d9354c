#pragma once
#include <string>

#include "base/ui.h"
#include "engine/widget.h"

// A bar with an effect at the end of its filled part.
class KXLoadingBar : public engine::LoadingBar {
 public:
  // A copy of the layout's bar, which stays; the caller places it.
  static engine::RefPtr<KXLoadingBar> CreateFromLoadingBar(const Ui& source);

  // As the next one, whatever `enabled` says.
  void EnableFlashEffect(bool enabled, const std::string& name);
  void SetFlashEffect(const std::string& name);  // in place of the last one; none keeps it
  virtual void updateEffectPosition();           // after a change of the percentage

 protected:
  engine::RefPtr<engine::Widget> createClone() const override { return engine::make<KXLoadingBar>(); }

 private:
  bool m_bFlash = false;
  engine::RefPtr<engine::Node> m_poEffect;
};
