// The lottery of dark items, below an endless strip of monsters.
#include <deque>

#include "features/common/shortcuts.h"
#include "features/dark/wnds.h"
#include "net/packets/treasure.h"
#include "tables/shop_tables.h"
#include "ui/shader_effects.h"

namespace {

class DarkHuntingLianChouWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Hunting_Shilianchou.json");
    BindCloseButton();
    RunRoundEffect(m_oRoot["Image_Treasure_Bg"], 1, 1);
    BindDraw("Button_Tips_Cancel", "AtlasLabel_Diamond_Number1", kDarkDraw);
    BindDraw("Button_Tips_Confirm", "AtlasLabel_Diamond_Number2", kTenDarkDraws);
    if (engine::Node* const strip = m_oRoot["Panel_Zijing_Monster"].Get()) PlayMonsterShow(*strip);
  }

  void Enter(bool) override { setUpdating(true); }
  void Leave(bool) override { setUpdating(false); }

  void update(float) override {
    if (m_oMonsters.empty()) return;
    float x = m_oMonsters.front()->getPosition().x - 2;
    if (x < -m_fGap) {
      m_oMonsters.push_back(m_oMonsters.front());
      m_oMonsters.pop_front();
      PlayNextMonster(m_oMonsters.back());
      x += m_fGap;
    }
    for (const auto& monster : m_oMonsters) monster->setPositionX(std::exchange(x, x + m_fGap));
  }

 private:
  void BindDraw(const char* button, const char* price, Byte kind) {
    m_oRoot[button].Tap([kind] { SendAndWait(tagGMPKG_TREASURE_MINING_REQ{kind}); });
    if (const auto* const row = g_oTblTreasure.Get(kind)) m_oRoot[price].Text(row->Cost);
  }

  void PlayMonsterShow(engine::Node& strip) {
    m_fGap = 0.75f * strip.getContentSize().width;
    for (int i = 0; i < 3; ++i) {
      const auto& monster = m_oMonsters.emplace_back(engine::make<engine::ImageView>());
      monster->setPosition(strip.getCenter() + engine::Vec2{m_fGap * float(i), 0});
      strip.add(monster);
      PlayNextMonster(monster);
    }
  }

  void PlayNextMonster(engine::ImageView* monster) {
    m_nPicture = m_nPicture % kDarkPictures + 1;
    RunSignalEffect(Ui(monster).Image(DarkPicture(m_nPicture)));
  }

  std::deque<engine::RefPtr<engine::ImageView>> m_oMonsters;  // from the left
  float m_fGap = 0;
  int m_nPicture = 0;
};

}  // namespace

engine::RefPtr<UIBaseWnd> makeDarkHuntingLianChouWnd() { return engine::make<DarkHuntingLianChouWnd>(); }
