// The campaign's map: a page for each chapter, the list of all, and the chests for their stars.
#include <algorithm>

#include "base/text.h"
#include "engine/layout.h"
#include "engine/particles.h"
#include "features/campaign/chapter_widget.h"
#include "features/campaign/hero_campaign_data.h"
#include "features/common/reward_offer.h"
#include "features/common/row_list.h"
#include "features/common/window_words.h"
#include "features/explore/galaxy_explore_data.h"
#include "model/campaign_data.h"
#include "model/new_point_data.h"
#include "model/player.h"
#include "tables/base_tables.h"
#include "ui/item_got_view.h"
#include "ui/page_container.h"
#include "ui/slide_panel.h"

using namespace engine;

namespace {

constexpr int kStarsOfStage = 3, kChaptersInRow = 3;
constexpr uint32_t kNotReached = 1000134, kChapterNeedsLevel = 1000233;

Byte Type() { return Byte(campaign().getChapterType()); }
int LastOpened() { return campaign().GetLastChapter(Type()); }

const CTblChapter::CItem* ChapterRow(int chapter, Byte type = Type()) {
  const auto rows = g_oTblChapter.Get(type);
  return chapter >= 1 && chapter <= std::ssize(rows) ? &rows[size_t(chapter - 1)] : nullptr;
}

// The stars of a chapter, and its three chests: one for each third of them.
struct Stars {
  int got = 0, stages = 0;
  const tagGMDT_CHAPTER* record = nullptr;

  explicit Stars(int chapter)
      : got(campaign().GetChapterStars(Byte(chapter), Type())),
        stages(ChapterRow(chapter) ? int(ChapterRow(chapter)->Campaigns.size()) : 0),
        record(campaign().GetChapterByTypeAndID(Type(), Word(chapter))) {}
  int GetAll() const { return stages * kStarsOfStage; }
  float GetPercent() const { return stages ? float(got) * 100 / float(GetAll()) : 0; }
  int GetNeeded(int chest) const { return (chest + 1) * stages; }
  bool IsEarned(int chest) const { return record && stages > 0 && got >= GetNeeded(chest); }
  bool IsDrawn(int chest) const { return record && CBitFlag(record->m_oVecRewardDraw).IsSet(Word(chest)); }
};

class CampaignMainWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void Enter(bool opened) override;
  void Leave(bool) override;
  void UpdateWnd() override { campaign().setCampMainWndDirty(true); }
  void setEnabled(bool enabled) override;
  void update(float) override;

 private:
  void BindChapterPanel();
  void BindBottomPanel();
  bool ChooseFirstStage();
  void OnType(Byte type);
  void ShowType();
  void ShowRedPoints();

  void AddPassedChapterWidget();
  void OnSlide(SLDirection direction);
  void ShowChapter(int chapter);
  void ShowNextChapter();
  void RefreshChapterPanel();
  void RefreshBottomPanel();
  void OnChest(int chest);

  void AddAllChaptersInfo();
  void FillChapterItem(const Ui& item, int chapter);
  void OnChapterItem(int chapter);
  void ShowList(bool on);
  void OnChapterButtonClick() { ShowList(m_oMap.IsShown()); }
  void OnBack();

  Ui m_oNormalTab, m_oEliteTab, m_oMap, m_oListButton, m_oChests[3], m_oHeroButton;
  RowList m_oList;
  RefPtr<Widget> m_poChapterItem;
  RefPtr<PageContainer> m_poPages = make<PageContainer>();
  RefPtr<SlidePanel> m_poSlide = make<SlidePanel>();
  Byte m_nPagesType = 0;
};

void CampaignMainWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Battle_CheckPoint.json");
  m_oNormalTab = m_oRoot["Button_Tips_Normal"].Tap(guarded(this, [this] { OnType(CampaignData::kNormal); }));
  m_oEliteTab = m_oRoot["Button_Tips_JingYing"].Tap(guarded(this, [this] { OnType(CampaignData::kElite); }));
  BindExtraLayout();
  BindChapterPanel();
  BindBottomPanel();
  campaign().setNewCampOpen(0);  // back from a battle, the tutorial points at the new stage at once
}

void CampaignMainWnd::BindChapterPanel() {
  constexpr int slideAreaTag = 177706;
  FindWidgets(
      {{"Panel_Chapter", m_oMap},
       {"Button_Tips_zhangjie", m_oListButton, Ui::In{m_oMap}, &CampaignMainWnd::OnChapterButtonClick},
       {"Image_Treasure_Chests%d", m_oChests, &CampaignMainWnd::OnChest}});
  const RefPtr<Widget> row = loadLayout("Battle_Chapter_Selection.json");
  if (const auto* first = Ui(row.get())["Panel_Chapter_Selection1"].As<Widget>())
    m_poChapterItem = first->clone();
  m_oList.Bind(m_oRoot["ScrollView_Chapter_Selection"].Hide(), row.get());
  if (!m_oMap) return;
  m_poPages->init();
  m_poPages->setContentSize({640, 735});
  m_oMap.Get()->add(m_poPages);
  Node* const area = m_oRoot.Get()->findByTag(slideAreaTag);
  m_poSlide->setTargetPanel(area ? area : m_poPages.get(), false, SlidePanel::Horizontal);
  m_poSlide->setThreshold(80);
  m_poSlide->m_oEndedCallback = [this](Vec2, SLDirection direction) { OnSlide(direction); };
  add(m_poSlide);
}

void CampaignMainWnd::BindBottomPanel() {
  m_oRoot["Button_Fanhui"].Tap(this, &CampaignMainWnd::OnBack);
  RedPointOf(m_oRoot["Button_Chapter"].Tap([] {
    if (PassesGate(kSystemExploration)) OpenDialog(kDialogGalaxyExplore);
  })).Hide();
  const auto* const heroes = g_oTblSystem.Get(kSystemHeroCampaign);
  m_oHeroButton = m_oRoot["Button_Jingying_Putong"].Show(!heroes || heroes->OpenLevel != kNeverOpens).Tap([] {
    HeroCampaignData::GetInstance()->setIsJump(false);
    OpenDialog(kDialogHeroCampaign);
  });
  RedPointOf(m_oHeroButton).Hide();
}

// --- Coming and going ---

// False: the chapters aren't there yet.
bool CampaignMainWnd::ChooseFirstStage() {
  CampaignData& data = campaign();
  if (data.getJumpToCamp()) {
    if (data.getSelectChapter() > LastOpened()) {
      data.setSelectChapter(1);
      data.setSelectCheckPoint(1);
    }
  } else if (data.getIsFirstTime()) {
    const auto* const last = ChapterRow(LastOpened());
    if (!last) return false;
    const bool allowed = last->OpenLv <= player().m_nLevel;
    data.setSelectChapter(Word(allowed ? LastOpened() : LastOpened() - 1));
    if (allowed) data.setSelectCheckPoint(Word(data.GetLastCheckPoint(Type())));
  }
  data.setIsFirstTime(false);
  return true;
}

void CampaignMainWnd::Enter(bool opened) {
  setUpdating(true);
  campaign().IsValidData();
  ShowType();
  if (!ChooseFirstStage()) return;
  UpdateWnd();
  ShowList(false);
  const bool atLast = opened && !campaign().getJumpToCamp() && LastOpened() > 0;  // 0: its data has to come
  campaign().setSelectChapter(Word(std::max<int>(atLast ? LastOpened() : campaign().getSelectChapter(), 1)));
  GalaxyExploreData::GetInstance()->RequestData();
}

void CampaignMainWnd::Leave(bool) {
  setUpdating(false);
  campaign().setJumpToCamp(false);
  campaign().setNewCampOpen(0);
}

void CampaignMainWnd::setEnabled(bool enabled) {
  UIBaseWnd::setEnabled(enabled);
  m_poSlide->setTouchEnabled(enabled);
}

void CampaignMainWnd::OnBack() {
  if (m_oMap.IsShown()) {
    CloseTopDialog();
  } else {
    ShowList(false);
  }
}

void CampaignMainWnd::update(float) {
  ShowRedPoints();
  if (!campaign().getCampMainWndDirty()) return;
  campaign().setCampMainWndDirty(false);
  ShowType();
  m_poPages->JumpToPage(campaign().GetSelectChapterIdx());
  RefreshChapterPanel();
  RefreshBottomPanel();
}

// --- Normal and elite chapters ---

void CampaignMainWnd::OnType(Byte type) {
  if (m_poPages->IsBusy() || (type == CampaignData::kElite && !PassesGate(kSystemEliteCampaign))) return;
  campaign().setChapterType(Char(type));
  campaign().setJumpToCamp(false);
  campaign().setSelectChapter(Word(std::max(LastOpened(), 1)));
  ShowType();
  UpdateWnd();
}

// Other windows change the type, too.
void CampaignMainWnd::ShowType() {
  if (std::exchange(m_nPagesType, Type()) == Type()) return;
  const bool elite = Type() == CampaignData::kElite;
  m_oNormalTab.Face(elite ? "battleui/Button_treasure_putong.png"
                          : "battleui/Button_treasure_putong_xuanze.png");
  m_oEliteTab.Face(elite ? "battleui/Button_treasure_jingying_xuanze.png"
                         : "battleui/Button_treasure_jingying.png");
  m_oRoot["Image_Battle_Root_Bg"].Image(elite ? "normalscene/checkpoint/CheckPiont_bg3.png"
                                              : "normalscene/checkpoint/CheckPiont_bg1.png");
  AddPassedChapterWidget();
  if (m_oList.View().IsShown()) AddAllChaptersInfo();
}

void CampaignMainWnd::ShowRedPoints() {
  const bool elite = Type() == CampaignData::kElite;
  const bool inNormal = campaign().HasNormalCampaignChest(), inElite = campaign().HasJingYingCampaignChest();
  RedPointOf(m_oNormalTab).Show(elite && inNormal);
  RedPointOf(m_oEliteTab).Show(!elite && inElite);
  RedPointOf(m_oListButton).Show(elite ? inElite : inNormal);
}

// --- The pages ---

// A chapter that can't be built gets an empty page, so that the others keep their places.
void CampaignMainWnd::AddPassedChapterWidget() {
  m_poPages->ClearPage();
  for (int chapter = 1; ChapterRow(chapter); ++chapter) {
    const RefPtr<Layout> page = ChapterWidget::CreateByChapterIndex(size_t(chapter));
    m_poPages->AddPage(page ? page : make<Layout>());
  }
}

void CampaignMainWnd::OnSlide(SLDirection direction) {
  if (m_poPages->IsBusy() || !m_oMap.IsShown() || home().GetTopDialog() != this) return;
  if (direction == kSlideLeft) ShowNextChapter();
  if (direction == kSlideRight) ShowChapter(campaign().getSelectChapter() - 1);
}

void CampaignMainWnd::ShowChapter(int chapter) {
  if (!ChapterRow(chapter) || m_poPages->IsBusy()) return;
  campaign().setSelectChapter(Word(chapter));
  m_poPages->ScrollToPage(chapter - 1);
  RefreshChapterPanel();
  RefreshBottomPanel();
}

void CampaignMainWnd::ShowNextChapter() {
  const int chapter = campaign().getSelectChapter() + 1;
  const auto* const row = ChapterRow(chapter);
  if (!row) return Toast(1000232);                        // that was the last
  if (row->OpenLv == kNeverOpens) return Toast(3000255);  // not released yet
  if (row->OpenLv > player().m_nLevel) return Toast(kChapterNeedsLevel, row->OpenLv);
  if (chapter > LastOpened()) return Toast(kNotReached);
  ShowChapter(chapter);
}

void CampaignMainWnd::RefreshChapterPanel() {
  auto* const page = dynamic_cast<ChapterWidget*>(m_poPages->GetPage(campaign().GetSelectChapterIdx()));
  if (!page) return;
  page->RefreshPanel();
  if (const auto* fresh = ChapterRow(campaign().getNewChapterOpen(), campaign().getNewChapterTypeOpen())) {
    if (fresh->OpenLv <= player().m_nLevel) {
      Toast(1000164, fresh->ChapterName);
    } else {
      Toast(1000165, fresh->OpenLv);
    }
  }
  campaign().setNewChapterOpen(0);
  campaign().setNewChapterTypeOpen(0);
}

// --- Stars and chests ---

void CampaignMainWnd::RefreshBottomPanel() {
  static constexpr const char* metals[] = {"silver", "gold", "diamond"};
  const Stars stars(campaign().getSelectChapter());
  if (auto* bar = m_oMap["ProgressBar_Progress_Bar"].As<LoadingBar>()) {
    bar->stopAllActions();
    Eff::LoadingActionStyleEaseout(bar, 0.8f, 4, bar->getPercent(), stars.GetPercent());
  }
  m_oMap["Label_Star_Number"].Text("%d/%d", stars.got, stars.GetAll());
  m_oHeroButton["Image_Common_New_Reminder"].Show(NewPointData::GetInstance()->Check(kSystemHeroCampaign));
  for (int i = 0; const Ui& chest : m_oChests) {
    const bool earned = stars.IsEarned(i), waits = earned && !stars.IsDrawn(i);
    const char* const look = waits ? "_open_fill" : earned ? "_open" : "";
    if (!chest.Show().Image(Format("normalscene/checkpoint/%s_treasure%s.png", metals[i++], look))) continue;
    chest.Get()->removeAllChildren();
    if (const auto sparks = waits ? Particles::load("particle/campaign/lizi_0.plist") : RefPtr<Particles>()) {
      sparks->setPosition(chest.Get()->getCenter());
      chest.Get()->add(sparks);
    }
  }
}

void CampaignMainWnd::OnChest(int chest) {
  const auto* const row = ChapterRow(campaign().getSelectChapter());
  if (!row) return;
  const Stars stars(campaign().getSelectChapter());
  const auto claim = [chest] {
    campaign().RequestReward(Word(chest), [](const auto& items) { ItemGotView::ShowWithItems(items); });
  };
  ShowRewardOffer({.title = GetStr(1000231),
                   .items = chest == 0   ? row->Chest1
                            : chest == 1 ? row->Chest2
                                         : row->Chest3,
                   .state = ChestStateOf(stars.IsEarned(chest), stars.IsDrawn(chest)),
                   .refusal = stars.IsEarned(chest) ? "" : GetStr(2000022, stars.GetNeeded(chest)),
                   .claim = claim});
}

// --- The list of all chapters ---

// The layout of a row has the look of an item in its first slot.
void CampaignMainWnd::AddAllChaptersInfo() {
  const size_t chapters = m_poChapterItem ? g_oTblChapter.Get(Type()).size() : 0;
  m_oList.Show((chapters + kChaptersInRow - 1) / kChaptersInRow, [this](const Ui& row, size_t index) {
    for (int i = 1; i <= kChaptersInRow; ++i) {
      const int chapter = int(index) * kChaptersInRow + i;
      Node* const slot = row[Format("Panel_Chapter_Selection%d", i)].Show(ChapterRow(chapter)).Get();
      if (!slot || !ChapterRow(chapter)) continue;
      const RefPtr<Widget> item = m_poChapterItem->clone();
      item->setAnchor(0, 0);
      item->setPosition(0, 0);
      slot->removeAllChildren();
      slot->add(item, 0, Format("Panel_Chapter_%d", chapter));
      FillChapterItem(item.get(), chapter);
    }
  });
}

void CampaignMainWnd::FillChapterItem(const Ui& item, int chapter) {
  const Stars stars(chapter);
  item["Image_Chapter_Icon"].Image(Format("normalscene/checkpoint/chapter_bkg_%d.jpg", chapter));
  item["AtlasLabel_Number"].Text(chapter);
  item["Label_Chapter_Name"].Text(ChapterRow(chapter)->ChapterName);
  item["ProgressBar_Chapter"].Percent(stars.record && chapter < LastOpened() ? 100 : stars.GetPercent());
  item["Label_Number_Text"].Text("%d / %d", stars.got, stars.GetAll());
  RedPointOf(item).Show(campaign().HasChestToDraw(Word(chapter), Type()));
  item.Gray(chapter > LastOpened()).Tap(guarded(this, [this, chapter] { OnChapterItem(chapter); }));
}

void CampaignMainWnd::OnChapterItem(int chapter) {
  const auto* const row = ChapterRow(chapter);
  if (!row) return;
  if (player().m_nLevel < row->OpenLv) return Toast(1000172, row->OpenLv);
  if (chapter > LastOpened()) return Toast(kNotReached);
  ShowChapter(chapter);
  ShowList(false);
}

void CampaignMainWnd::ShowList(bool on) {
  m_oMap.Show(!on);
  m_oList.View().Show(on);
  if (!on) return;
  AddAllChaptersInfo();
  m_oList.ScrollTo(size_t(std::max(LastOpened() - 1, 0) / kChaptersInRow), 0.08f);
}

}  // namespace

RefPtr<UIBaseWnd> makeCampaignMainWnd() { return make<CampaignMainWnd>(); }
