#include "features/guild/guild_pages.h"

#include "battle/battle_data.h"
#include "effects/primitives/spiner.h"
#include "engine/action.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "net/packets/guild_boss.h"
#include "tables/base_tables.h"
#include "tables/guild_tables.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_got_view.h"
#include "ui/scene_manager.h"
#include "ui/shader_effects.h"
#include "ui/text_colors.h"

using namespace engine;

namespace normal_scene_ui {

namespace {
// Below 0 once the player has bought some.
int freeChallengesLeft() { return int(GetParamDouble(164)) - bossBag().m_nUsed; }
const CTblGuildBossBuy::CItem* nextPaidChallenge() {
  return g_oTblGuildBossBuy.Get(Byte(1 - freeChallengesLeft()));
}

// The server has decided the damage; the battle only plays it.
void startBattle(const tagGMPKG_GUILD_BOSS_CHANLLEGE_ACK& answer) {
  const tagGMDT_GUILD_BOSS_CHANLLEGE_OK& fight = answer.m_oOk;
  if (answer.m_nResult != 0) return;
  if (freeChallengesLeft() <= 0) player().m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kGuild] = 0;
  const auto* const boss = g_oTblGuildBoss.Get(fight.m_nBoss);
  if (!boss) return;
  if (!SceneManager::GetInstance()->GotoBattle()) return;
  BattleData& battle = *BattleData::GetInstance();
  battle.setCampaignID(boss->CampaignID);
  battle.setCorpsBattleFlag(true);
  battle.setCorpsBossID(bossBag().m_nBoss);
  battle.setCorpsBossDead(fight.m_nHp == 0);
  battle.setCorpsDamage(float(fight.m_nDamage));
  battle.setCorpsDamagePercent(boss->BossHP > 0 ? float(fight.m_nDamage / boss->BossHP * 100) : 0);
}

void handleAttackBossTouched() {
  if (freeChallengesLeft() <= 0) {
    const auto* const rights = g_oTblVipRight.Get(player().m_nVipLevel);
    const auto* const price = nextPaidChallenge();
    if (!rights || !price || rights->GuildBossBuyCount <= -freeChallengesLeft()) return Toast(2000103);
    if (!CheckDiamonds(price->DiamondCost)) return;
  }
  NetCtrl::GetInstance()->Ask<tagGMPKG_GUILD_BOSS_CHANLLEGE_ACK>(tagGMPKG_GUILD_BOSS_CHANLLEGE_REQ{},
                                                                 startBattle);
}

void showEvent(const Ui& row, const tagGMDT_GUILD_BOSS_EVENT& event) {
  auto* const label = row["Label_Text1"].As<Text>();
  if (!label) return;
  label->setWrapWidth(594);
  label->setString(event.m_nKind == 1 ? GetStr(1000458, kOrangeText, event.m_strRoleName, kPlainText,
                                               kOrangeText, event.m_nValue, kPlainText)
                                      : GetStr(1000459, kOrangeText, event.m_strRoleName, kPlainText,
                                               kOrangeText, kPlainText));
  row.Get()->setContentSize({row.Get()->getContentSize().width, label->getContentSize().height + 5});
}
}  // namespace

bool GuildBoss::init() {
  if (!LoadJsonFile("Normal_ArmyCorps_Boss.json")) return false;
  const Ui events = m_oRoot["ScrollView_Text"];
  m_oEvents.Bind(events, events["Panel_Text1"]);
  m_oChallenge = m_oRoot["Button_Chuji"].Tap(handleAttackBossTouched);
  m_oGlow = ButtonGlow(m_oChallenge);
  m_oGlow.Show(false);
  m_oRoot["Button_Item"].Tap([] { CommonWnd::ShowLayout("Normal_ArmyCorps_Tips.json"); });
  showModel();
  return true;
}

void GuildBoss::showModel() {
  Node* const stage = m_oRoot["Panel_Effect_Show"].Get();
  if (!stage) return;
  const std::string path = "battlemodel/monster_spine/shikongzhim";
  const auto model = Spiner::createWithFile(path + ".json", path + ".atlas", 1);
  stage->removeAllChildren();
  stage->add(model);
  model->setScale(1.35f);
  model->play(size_t{0}, 0);
  stage->setPosition(stage->getPosition() + Vec2{10, -55});
  stage->run(repeat(sequence({moveBy(2.5f, {0, 20}), moveBy(2.5f, {0, -20})})));
}

void GuildBoss::UpdateWidget() {
  guild().m_nGuildBossPage = 1;
  const auto* const boss = g_oTblGuildBoss.Get(bossBag().m_nBoss);
  if (!boss) return;
  const float health =
      boss->BossHP > 0 ? float(boss->BossHP - double(bossBag().m_nDamage)) / float(boss->BossHP) * 100 : 0;
  m_oRoot["Image_Tips_Level"].Image(Format("normalscene/armycorps/%d.png", boss->BossID));
  m_oRoot["ProgressBar_Intensify"].Percent(health);
  m_oRoot["Label_ArmyCorps_Progress"].Text("%.2f%%", health);
  const auto& events = bossBag().m_oVecEvent;
  m_oEvents.Show(events.size(), [&](const Ui& row, size_t i) { showEvent(row, events[i]); });
  m_oEvents.ScrollTo(events.size(), 0.3f);
  showChallenge();
}

void GuildBoss::showChallenge() {
  const bool open = guild().CheckGuildBossAllowTime(), free = freeChallengesLeft() > 0;
  const auto* const price = free ? nullptr : nextPaidChallenge();
  m_oRoot["Panel_Active_Time"].Show(!open);
  m_oRoot["Panel_Cost_Free"].Show(open && free)["Label_Jipo_Num_2"].Text(freeChallengesLeft());
  m_oRoot["Panel_Cost_Item"].Show(open && price);
  if (price) m_oRoot["AtlasLabel_Diamond_Number"].Text(price->DiamondCost);
  m_oGlow.Show(open);
  if (open) {
    RunLiuGuangEffect(m_oChallenge, 65, 0.7f, 1.1f, true, false);
  } else {
    StopLiuGuangEffect(m_oChallenge);
  }
}

}  // namespace normal_scene_ui

RefPtr<normal_scene_ui::BaseWidget> makeGuildBoss() { return make<normal_scene_ui::GuildBoss>(); }
