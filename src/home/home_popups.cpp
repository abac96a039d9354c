// Notices that the home screen shows by itself, and the leader's red points.
#include <algorithm>

#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "engine/action.h"
#include "engine/sound.h"
#include "model/campaign_data.h"
#include "model/player.h"
#include "net/notification.h"
#include "tables/base_tables.h"
#include "tables/campaign_tables.h"
#include "tables/leader_tables.h"
#include "tables/shop_tables.h"
#include "ui/common_wnd.h"
#include "ui/guide_data.h"
#include "ui/scene_manager.h"
#include "ui/tip_wnd.h"

using namespace engine;

// The model still has the old level.
void NormalSceneData::ShowLevelUp(const tagGMDT_LEVELUP& levelUp) {
  GuideData& guide = *GuideData::GetInstance();
  const Word level = CGMPlayer::GetInstance()->m_nLevel;
  // The guide hears of the level before the return below, so it is also told outside the home
  // scene.
  guide.HandleLevelUp(level, levelUp.m_nNewLevel);
  if (levelUp.m_nNewLevel == level || SceneManager::GetInstance()->GetSceneType() != kSceneHome) return;
  ShowNewCampWnd(levelUp);
  // During the first guide the notice of a new chapter may still come, but the level window and
  // the notification do not.
  if (guide.getFirstGuide()) return;
  // The parameter of OpenDialog is a pointer to non-const, which the const argument cannot give
  // without a cast. This copy ends with the method.
  tagGMDT_LEVELUP shown = levelUp;  // the window copies it
  OpenDialog(kDialogLevelUp, &shown);
  KXNotification::GetInstance()->PostNotification("NC_PLAYER_LEVEL_UP_NOTIFY");
}

// Only once the last check point of the chapter before is passed.
void NormalSceneData::ShowNewCampWnd(const tagGMDT_LEVELUP& levelUp) {
  const auto chapters = g_oTblChapter.Get(CampaignData::kNormal);
  const auto chapter = std::ranges::find(chapters, levelUp.m_nNewLevel, &CTblChapter::CItem::OpenLv);
  // A chapter counts only if it opens at exactly the new level, and the first two never bring a
  // notice.
  if (chapter == chapters.end() || chapter->ChapterID <= 2) return;
  const auto* const last = CampaignData::GetInstance()->GetCampaignByID(
      Word(chapter->Campaigns.size()), Word(chapter->ChapterID - 1), CampaignData::kNormal);
  if (!last || last->m_nStarAndBought == 0) return;
  const Ui notice = TipWnd::Get()->ShowTipLayoutFromJsonFile("Normal_Chapter_New.json");
  notice["Image_Chapter_Icon"].Image(Format("normalscene/checkpoint/chapter_bkg_%d.jpg", chapter->ChapterID));
  notice["Label_Fumo_Name_0"].Text(chapter->ChapterName);
  const Ui prompt = notice["Image_Text_Click"];
  prompt.Enable().Tap([] { TipWnd::Get()->setEnabled(false); });
  if (!prompt) return;
  // The blink repeats without end, so one left from an earlier showing is stopped before the next
  // starts. A round takes 1.5 + 1.5 = 3 seconds.
  prompt.Get()->stopAllActions();
  prompt.Get()->run(repeat(sequence({fadeOut(1.5f), fadeIn(1.5f)})));
}

void NormalSceneData::ShowVipLevelUpWnd(Byte from, Byte to) {
  static constexpr const char* file = "Normal_Vip_Upgrade.json";
  // Both levels need a row in the table, or no notice appears.
  if (!g_oTblVipRight.Get(from) || !g_oTblVipRight.Get(to)) return;
  // A notice still there from the level before is taken away first, so that two quick rises do not
  // leave two of them.
  TipWnd::Get()->RemoveTipLayoutFromJsonFile(file);
  const Ui notice = TipWnd::Get()->ShowTipLayoutFromJsonFile(file, 229);
  notice["AtlasLabel_Vip_Number1"].Text(from);
  notice["AtlasLabel_Vip_Number2"].Text(to);
  const auto* const text = g_oTblString.Get(100101);
  notice["Label_Vip_Text"].Text(text ? text->StringDesc : "");
  notice["Button_Tips_Confirm"].Tap([] {
    TipWnd::Get()->setEnabled(false);
    OpenDialog(kDialogVipRights);
  });
}

void NormalSceneData::ShowOpenNewLeaderEquip(const CTblLeaderEquip::CItem* row) {
  if (!row) return;
  const Ui notice = CommonWnd::Get()->ShowCommonLayoutFromJsonFile("Normal_Equip_New.json",
                                                                   [] { OpenDialog(kDialogLeaderEquip); });
  notice["Image_Equip_Icon"].Image(Format("equipicon/%d.png", row->EquipID));
  sound().playEffect("audio/effect/shenqi-huode.mp3");
}

// --- Red points of the leader ---

bool NormalSceneData::HasPromoteRedPoint() const {
  if (!CheckSystemOpen(kSystemHonor)) return false;
  const tagGMDT_HONOR_BAG& honor = CGMPlayer::GetInstance()->m_oHonorBag;
  const auto* const rank = g_oTblHonor.Get(honor.m_nHonorRank);
  // Honor equal to the cost is enough: at a cost of 500, 499 gives no point and 500 does. A rank
  // without a row gives none.
  return rank && honor.m_nHonor >= int64_t{rank->Cost};
}

bool NormalSceneData::HasLeaderInfoRedPoint() const {
  // Gives way to the promotion point, so the two are never on for the same state of the player.
  return CheckSystemOpen(kSystemHonor) && !HasPromoteRedPoint() &&
         CGMPlayer::GetInstance()->m_oHonorBag.m_oVecGiven.empty();
}

bool NormalSceneData::HasTongShuaiRedPoint() const {
  CGMPlayer& player = *CGMPlayer::GetInstance();
  const auto first = g_oTblTongShuai.Get(1);
  const uint32_t held = first.empty() ? 0 : player.GetItemCountByID(first[0].CostItem.ItemID);
  return std::ranges::any_of(player.m_oHonorBag.m_oVecTongShuai, [&](const tagGMDT_TONGSHUAI& line) {
    const auto levels = g_oTblTongShuai.Get(line.m_nPost);
    // Rows start at 0, so the current level is the index of the next one: a line at level 3 is
    // checked against levels[3], the fourth row. The size test must come first, as a line at its
    // highest level has no further row. The player's level is a limit too: at level 10, a line at
    // 10 gets no point.
    return line.m_nLevel < levels.size() && held >= levels[line.m_nLevel].CostItem.Count &&
           line.m_nLevel < player.m_nLevel;
  });
}
