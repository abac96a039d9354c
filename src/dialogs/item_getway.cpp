// Where an item comes from, and the way there.
#include <algorithm>

#include "base/text.h"
#include "dialogs/dialog_ui_layer.h"
#include "dialogs/normal_scene_data.h"
#include "engine/widget.h"
#include "features/campaign/hero_campaign_data.h"
#include "features/chat/chat_data.h"
#include "model/campaign_data.h"
#include "model/player.h"
#include "tables/base_tables.h"
#include "tables/campaign_tables.h"
#include "tables/item_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_object.h"
#include "ui/message_wnd.h"
#include "ui/quality.h"

using namespace engine;

namespace {
constexpr uint32_t kNoSource = 2000034, kNotReached = 2000003, kLevelTooLow = 1000171;

// Features whose window opens as it is; the number goes with it.
struct Way {
  Word system;
  Dialog_Type type;
  int number = 0;
};
constexpr Way kWays[] = {
    {kSystemPlanes, kDialogBattlePlane},
    {kSystemPet, kDialogPet},
    {kSystemLeaderEquip, kDialogLeaderEquip},
    {kSystemBag, kDialogBag},
    {kSystemGiftStore, kDialogWelfareStore},
    {kSystemTreasure, kDialogTreasure},
    {kSystemDaily, kDialogDaily},
    {kSystemChat, kDialogChat},
    {kSystemFriends, kDialogFriends},
    {kSystemMail, kDialogMailbox},
    {kSystemSignIn, kDialogSignIn},
    {kSystemLottery, kDialogLottery},
    {kSystemFirstRecharge, kDialogFirstRecharge},
    {kSystemSevenDays, kDialogSevenDays},
    {kSystemWelfare, kDialogWelfareStore, 2},
    {kSystemEndless, kDialogEndlessBattle},
    {kSystemArena, kDialogArena},
    {kSystemLineUp, kDialogPlanesMix},
    {kSystemGuild, kDialogGuild},
    {kSystemAchieve, kDialogDaily},
    {kSystemBossTower, kDialogBossTower},
    {kSystemMemberStore, kDialogMemberStore},
    {kSystemNuclearCrisis, kDialogNuclearCrisis},
    {kSystemXFile, kDialogXFile},
    {kSystemArenaStore, kDialogArena},
    {kSystemTowerStore, kDialogTowerStore},
    {kSystemNebulaMine, kDialogNebulaMine},
    {kSystemVipStore, kDialogVIPStore},
    {kSystemSkyLadder, kDialogSkyLadder},
    {kSystemZiZuanStore, kDialogZiZuanStore},
    {kSystemRank, kDialogArenaRankStore},
    {kSystemFund, kDialogFund},
    {kSystemNuclearStore, kDialogNuclearStore},
    {kSystemFloorStore, kDialogDevilStoreRoot},
    {kSystemGuildBoss, kDialogGuildCreate},
    {kSystemDarkHunting, kDialogDarkHuntingStore},
    {kSystemMystery, kDialogMystery},
    {kSystemPatrol, kDialogInterstellarPatrol},
    {kSystemExploration, kDialogGalaxyExplore},
    {kSystemEquipStars, kDialogBattlePlaneEquipDetail},
    {kSystemFurnace, kDialogBattlePlaneSmelter},
    {kSystemMountCompose, kDialogGuazaiComposeRoot},
    {kSystemTenDraw, kDialogTreasureTenDrawRoot},
    {kSystemFlyingChess, kDialogFlyingChess},
    {kSystemMysteryWar, kDialogMysteryWar},
    {kSystemMine, kDialogMine},
    {kSystemYuanLiTower, kDialogYuanLiBossRoot},
};
}  // namespace

// Chapters and their campaigns count from 1.
static const CTblChapter::CItem* chapterAt(Byte group, int chapter) {
  const auto chapters = g_oTblChapter.Get(group);
  return chapter >= 1 && size_t(chapter) <= chapters.size() ? &chapters[size_t(chapter) - 1] : nullptr;
}

static Word campaignAt(Byte group, int chapter, int checkPoint) {
  const auto* const row = chapterAt(group, chapter);
  return row && checkPoint >= 1 && size_t(checkPoint) <= row->Campaigns.size()
             ? row->Campaigns[size_t(checkPoint) - 1]
             : Word(0);
}

// --- The list ---

void NormalSceneData::ShowItemGetwayWnd(Word item) {
  static constexpr const char* file = "Normal_Item_Getway.json";
  if (!g_oTblItem.Get(item)) return MessageWnd::CenterMessage(GetStr(kNoSource));
  CommonWnd::Get()->RemoveCommonLayoutFromJsonFile(file);
  handleGetwayLayout(CommonWnd::ShowLayout(file), item);
}

static void showItem(const Ui& top, const CTblItem::CItem& item) {
  if (ItemObject* const icon = ItemObject::PutInto(top["Panel_Icon_Shape_Plane"]))
    icon->UpdateItemByItemId(item.ItemID);
  top["Label_Icon_Name"].Text(item.Name);
  SetTextNameColor(top["Label_Icon_Name"], item.Color);
  top["AtlasLabel_Icon_Level"].Text(item.Level);
  const auto* const type = g_oTblItemType.Get(item.Type);
  top["Label_Icon_Type_Name"].Text(type ? type->TypeName : "");
}

void NormalSceneData::handleGetwayLayout(const Ui& layout, Word item) {
  const auto* const row = g_oTblItem.Get(item);
  if (!layout || !row) return;
  showItem(layout["Panel_Item_Getway_Top"], *row);
  auto* const list = layout["ScrollView_Item_Getway_Bottom"].As<ScrollView>();
  auto* const model = layout["ScrollView_Item_Getway_Bottom"]["Panel_Item_Getway_List"].As<Widget>();
  if (!list || !model) return;
  const Size size = model->getContentSize();
  const auto& sources = row->ItemOutput;
  list->setInnerSize({list->getInnerSize().width, size.height * float(sources.size())});
  model->setVisible(!sources.empty());
  std::vector<RefPtr<Widget>> rows;
  for (size_t i = 0; i < sources.size(); ++i) rows.push_back(i == 0 ? RefPtr<Widget>(model) : model->clone());
  const float rest = model->getAnchor().y * size.height, top = list->getInnerSize().height;
  for (size_t i = 0; i < sources.size(); ++i) {
    if (i > 0) list->add(rows[i]);
    rows[i]->setPositionY(top - size.height * float(i + 1) + rest);
    setGetwayItemData(rows[i].get(), sources[i]);
  }
}

static std::string describe(const CTblSystem::CItem& system, const tagSTblItemOutput& source) {
  if (system.SystemID == kSystemHeroCampaign && source.Param2 != 0) {
    const auto* const stage = g_oTblHeroCampaign.Get(Word(source.Param2));
    return GetStr(1000543, stage ? stage->Name : std::string());
  }
  if (system.SystemID != kSystemCampaign && system.SystemID != kSystemEliteCampaign)
    return GetStr(system.TipsStringID);
  const auto* const chapter = chapterAt(CampaignData::kNormal, source.Param1);
  const Word id = campaignAt(CampaignData::kNormal, source.Param1, source.Param2);
  const auto* const campaign = g_oTblCampaign.Get(id);
  if (!chapter || !campaign) return {};
  return GetStr(system.TipsStringID, chapter->ChapterID, id % 10 ? id % 10 : 10, campaign->CampaignName);
}

void NormalSceneData::setGetwayItemData(const Ui& row, const tagSTblItemOutput& source) {
  const auto* const system = g_oTblSystem.Get(source.SystemID);
  if (!system) return;
  row["Image_Icon"].Image(Format("normalscene/getway/%d.png", system->Icon));
  row["Label_List_Name"].Text(system->Name);
  row["Label_List_Text"].Text(describe(*system, source));
  row.Touchable().Tap([this, source] { handleGetwayBySysID(source.SystemID, source.Param1, source.Param2); });
}

// --- The way there ---

bool NormalSceneData::CheckCondition(Word system) const {
  const auto* const row = g_oTblSystem.Get(system);
  if (!row || CGMPlayer::GetInstance()->m_nLevel >= row->OpenLevel) return true;
  MessageWnd::CenterMessage(GetStr(103, row->OpenLevel));
  return false;
}

static void goToCampaign(Byte group, int chapter, int checkPoint) {
  const Word campaign = campaignAt(group, chapter, checkPoint);
  if (campaign == 0) return;
  if (CampaignData::GetInstance()->SetJumpToCampaign(campaign)) {
    CampaignData::GetInstance()->setJumpToCamp(false);  // the map isn't opened, so it can't clear that
    OpenDialog(kDialogCampaignPrepare);
  } else {
    MessageWnd::CenterMessage(GetStr(kNotReached));
  }
}

static void goToHeroStage(int stage) {
  HeroCampaignData& hero = *HeroCampaignData::GetInstance();
  if (stage <= 0 || !NormalSceneData::GetInstance()->CheckCondition(kSystemHeroCampaign)) return;
  if (unsigned(stage) > hero.getLastPassedCamp() + 1) return MessageWnd::CenterMessage(GetStr(kNotReached));
  hero.setIsJump(true);
  hero.setJumpToID(unsigned(stage));
  hero.setSelectCampID(unsigned(stage));
  if (g_oTblHeroCampaign.Get(Word(stage))) OpenDialog(kDialogHeroCampPrepare);
}

void NormalSceneData::handleGetwayBySysID(Word system, int first, int second) {
  const auto* const row = g_oTblSystem.Get(system);
  if (!row) return;
  if (CGMPlayer::GetInstance()->m_nLevel < row->OpenLevel)
    return MessageWnd::CenterMessage(GetStr(kLevelTooLow));
  CommonWnd::Get()->setEnabled(false);
  switch (system) {
    case kSystemChat: ChatData::GetInstance()->setCurChannel(1); break;
    case kSystemArenaStore: CGMPlayer::GetInstance()->setIfJumpToArenaStore(true); break;
    case kSystemCampaign: return goToCampaign(CampaignData::kNormal, first, second);
    case kSystemEliteCampaign: return goToCampaign(CampaignData::kElite, first, second);
    case kSystemHeroCampaign: return goToHeroStage(second);
    case kSystemBuilding:
      if (first != 0) OpenDialogAt(kDialogBuilding, first);
      return;
    default: break;
  }
  const auto* const way = std::ranges::find(kWays, system, &Way::system);
  if (way != std::end(kWays)) OpenDialogAt(way->type, way->number);
}
