#include "support/game.h"
#include "ui/kx_loading_bar.h"

using FlashingBar = GameTest;

TEST_F(FlashingBar, HasOneEffectAtTheEndOfItsFilledPart) {
  const auto source = engine::make<engine::LoadingBar>();
  source->setContentSize({200, 10});
  source->setPercent(25);
  EXPECT_FALSE(KXLoadingBar::CreateFromLoadingBar(Ui()));
  const auto bar = KXLoadingBar::CreateFromLoadingBar(source.get());
  bar->EnableFlashEffect(true, "spark");
  bar->SetFlashEffect("flame");
  bar->SetFlashEffect("");
  bar->updateEffectPosition();
  ASSERT_EQ(bar->getChildren().size(), 1u);
  EXPECT_EQ(bar->getChildren()[0]->getPosition(), (engine::Vec2{50, 10}));
}
