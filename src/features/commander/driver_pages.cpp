// The commanders' window: the list of all, and the page on which one grows.
#include <algorithm>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/commander/commanders.h"
#include "features/common/gestures.h"
#include "features/common/growth.h"
#include "features/common/paged_wnd.h"
#include "features/common/plane_looks.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/lineup/new_get_wnd.h"
#include "features/role_equip/role_equip_data.h"
#include "net/packets/commander.h"
#include "ui/icon_object.h"
#include "ui/item_count.h"
#include "ui/motions.h"
#include "ui/quality.h"

using namespace engine;
using namespace normal_scene_ui;
using commanders::Track;

namespace {

class DriverRootWnd : public PagedWnd {
 public:
  void InitWnd(void*) override {
    LoadPagedLayout("Normal_CommanderRole_Root.json");
    m_oLineUp =
        m_oRoot["Panel_Main_Root_Bottom"]["Button_ShangZheng"].Tap([] { OpenDialog(kDialogDriverField); });
    Listen(this, "NC_DRIVER_ACTIVE", &DriverRootWnd::RefreshShangZhengRP);
  }

  void Enter(bool opened) override {
    PagedWnd::Enter(opened);
    if (opened) PushPage(WidgetManager::kDriverMain);
    RefreshShangZhengRP();
  }

  Word getSelectID() const { return m_nSelectID; }  // for the second page
  void Advance(Word commander) {
    m_nSelectID = commander;
    PushPage(WidgetManager::kDriverAdvance);
  }

 private:
  void RefreshShangZhengRP() { m_oLineUp["common_new_information"].Show(commanders::HasPositionToFill()); }

  Ui m_oLineUp;
  Word m_nSelectID = 0;
};

bool isOwned(Word commander) { return player().m_oLeader.GetDriverByID(commander) != nullptr; }

std::string qualityText(const CTblCommander::CItem& row, const tagGMDT_COMMANDER& record) {
  const auto* const quality = g_oTblCommanderQuality.Get(row.QualityUpType, record.m_nQuality);
  return quality ? quality->Display : "";
}

void showHead(const Ui& top, const char* portrait, const CTblCommander::CItem& row,
              const tagGMDT_COMMANDER& record) {
  top["Label_Name"].Text(row.Name);
  top["AtlasLabel_Level"].Text(record.m_nLevel);
  top[portrait].Image(Format("commandericon/%d.png", row.ID));
  top["Label_Quality"].Text(qualityText(row, record));
  top["Image_Quality"].Image(GetElementByID(Byte(row.Advance)));
}

// --- The list ---

class DriverMainWidget : public LayoutPage {
 public:
  bool init() override {
    using Page = DriverMainWidget;
    if (!LoadJsonFile("Normal_Commander_List.json")) return false;
    FindWidgets({{"Panel_Commander_middle", m_oMiddle},
                 {"Panel_Commander", m_oStage},
                 {"Button_Commander_treasure", Ui::Hidden, Ui::In{m_oMiddle}},
                 {"Button_shangzhen", &Page::OnChuZhanClick, Ui::In{m_oMiddle}},
                 {"Button_Wingman_Active", m_oGo, &Page::OnGoClick, Ui::In{m_oMiddle}}});
    m_oList = m_oRoot["Panel_Hangar_Bottom"]["ScrollView_Hangar_List"];
    m_oStars.BindMedals(m_oMiddle["Panel_Star"]);
    OnSwipe(this, m_oMiddle["Panel_Slide"],
            {.threshold = 80,
             .moved = [this](float offset) { ShiftModel(offset); },
             .ended = [this](int way) { Step(way); }});
    MakeIcons();
    Listen(this, "NC_DRIVER_INFO_UPDATE", &Page::Refresh);
    Listen(this, "NC_DRIVER_FIELD_UPDATE", &Page::Refresh);
    Listen(this, "NC_DRIVER_ACTIVE", &Page::OnDriverActiveCallback);
    return true;
  }

  void UpdateWidget() override {
    m_oVecID = commanders::Listed();
    m_oVecID.resize(m_oVecIcon.size());
    if (m_oVecID.empty()) return;
    for (size_t i = 0; i < m_oVecID.size(); ++i) {
      const Word id = m_oVecID[i];
      m_oVecIcon[i]->setCenterImageName(Format("commandericon/%d.png", id));
      m_oVecIcon[i]->setLocked(!isOwned(id));
      m_oVecIcon[i]->setRedPoint(isOwned(id) ? CanGrow(id) : PriceOf(id) && HoldsCost(*PriceOf(id)));
    }
    Select(Index() % m_oVecID.size());
  }

 private:
  static bool CanGrow(Word id) {
    return commanders::PositionOf(id) != 0 && RoleEquipData::DriverUpRPById(id);
  }

  static const tagSTblItemCount* PriceOf(Word commander) {
    const auto* const row = g_oTblCommander.Get(commander);
    return row ? FirstCost(row->ActiveNeed) : nullptr;
  }

  void MakeIcons() {
    auto* const list = m_oList.As<ScrollView>();
    if (!list) return;
    list->setFlow(Layout::Flow::Horizontal);
    for (size_t i = 0; i < g_oTblCommander.Rows().size(); ++i) {
      const auto icon = IconObject::createWithType(IconObject::Commander, {90, 100});
      icon->autoContentSize(16, 0);
      Ui(icon.get()).Tap([this, i] { Select(i); });
      list->add(icon);
      list->setInnerSize({float(i + 1) * icon->getContentSize().width, icon->getContentSize().height});
      m_oVecIcon.push_back(icon);
    }
  }

  size_t Index() const { return size_t(std::ranges::find(m_oVecID, m_nSelected) - m_oVecID.begin()); }

  void Select(size_t index) {
    m_nSelected = m_oVecID[index];
    for (size_t i = 0; i < m_oVecIcon.size(); ++i) m_oVecIcon[i]->setSelected(i == index);
    Refresh();
  }

  void Refresh() { RedrawSoon(this, &DriverMainWidget::Redraw); }

  void Step(int way) {
    if (way == 0) return;
    if (m_oVecID.size() < 2) return Refresh();
    Select(StepAround(Index(), way, m_oVecID.size()));
    m_oList.As<ScrollView>()->scrollToPercent(float(Index()) * 100 / float(m_oVecID.size() - 1), 0, 0.5f);
  }

  void ShiftModel(float offset) {
    Place(m_oModel, {SizeOf(m_oStage).width / 2 + offset, PlaceOf(m_oModel).y});
  }

  void Redraw() {
    const auto* const row = g_oTblCommander.Get(m_nSelected);
    if (!row) return;
    const tagGMDT_COMMANDER record = commanders::RecordOf(m_nSelected);
    const bool owned = isOwned(m_nSelected), first = commanders::PositionOf(m_nSelected) == 1;
    showHead(m_oRoot["Panel_Commander_top"], "Image_touxiang", *row, record);
    m_oModel = ShowCommanderModel(m_oStage, row->CommanderModel, 110);
    ShiftModel(0);
    PropLabels{"Label_Commander_Attribute_Name", "Label_Commander_Attribute_Value", 3, "Panel_Attribute%d"}
        .Show(m_oMiddle, commanders::PropsOf(record));
    m_oMiddle["Panel_Star"].Show(owned);
    m_oStars.Show(record.m_nStar);
    m_oMiddle["Image_yishangzhen"].Show(first);
    m_oMiddle["Button_shangzhen"].Show(owned && !first);
    m_oGo.Image(owned ? "normalscene/common/button_Up.png" : "normalscene/common/button_active.png");
    RedPointOf(m_oGo).Show(CanGrow(m_nSelected));
    const tagSTblItemCount* const price = owned ? nullptr : PriceOf(m_nSelected);
    m_oMiddle["Label_Cost"].Text(price ? BlueCostText(*price) : "");
    const Ui slot = m_oMiddle["Panel_Icon_Shape_Material"].Show(price != nullptr);
    if (auto* icon = price ? KeepItem(slot, price->ItemID, ItemObject::Material) : nullptr)
      icon->SetItemInfoTouchEnable(true);
  }

  void OnGoClick() {
    if (isOwned(m_nSelected)) {
      if (auto* const root = FindWnd<DriverRootWnd>(kDialogDriverRoot)) root->Advance(m_nSelected);
    } else if (const auto* price = PriceOf(m_nSelected); price && CheckCost(*price)) {
      SendAndWait(tagGMPKG_COMMANDER_ACTIVE_REQ{{m_nSelected}});
    }
  }

  void OnChuZhanClick() { SendAndWait(tagGMPKG_COMMANDER_BATTLEFIELD_PUTON_REQ{1, m_nSelected}); }

  void OnDriverActiveCallback(const tagGMPKG_COMMANDER_ACTIVE_ACK& answer) {
    PlayEffectSound("zhihuiguan-jihuo");
    UpdateWidget();
    const auto news = make<NewGetWnd>();
    news->SetCommander(answer.m_oCommander.m_nCommander);
    news->Show();
  }

  Ui m_oMiddle, m_oStage, m_oModel, m_oGo, m_oList;
  FadingStars m_oStars;
  std::vector<RefPtr<IconObject>> m_oVecIcon;
  std::vector<Word> m_oVecID;  // of each icon
  Word m_nSelected = 0;
  OwnChoice m_oChoice{this, [this] { return m_nSelected; },
                      [this](int commander) {
                        m_nSelected = Word(commander);
                        UpdateWidget();
                      }};
};

// --- Level, quality and stars ---

class DriverAdvanceWidget : public LayoutPage {
 public:
  bool init() override {
    static constexpr const char* names[] = {"Upgrade", "Raise", "Star"};
    if (!LoadJsonFile("Normal_Commander_Advance.json")) return false;
    m_oTop = m_oRoot["Panel_Hangar_Top"];
    const Ui bottom = m_oRoot["Panel_Wingman_Advance_Bottom"];
    for (int kind = 0; kind < Track::kKinds; ++kind) {
      m_oSteps[kind] = bottom[Format("Panel_PlaneAdvance_%s1", names[kind])];
      m_oEnds[kind] = bottom[Format("Panel_PlaneAdvance_%s2", names[kind])];
      m_oSteps[kind]["Button_Intensify"].Tap([this, kind] { OnStep(kind); });
    }
    m_oStars[0].BindMedals(m_oTop["Panel_Star"]);
    m_oStars[1].BindMedals(m_oSteps[Track::kStar]["Panel_Star_1"]);
    if (const auto* root = FindWnd<DriverRootWnd>(kDialogDriverRoot)) m_nCommander = root->getSelectID();
    Listen(this, "NC_DRIVER_INFO_UPDATE", &DriverAdvanceWidget::OnDriverUpdateCallback);
    return true;
  }

  void UpdateWidget() override {
    const auto* const row = g_oTblCommander.Get(m_nCommander);
    if (!row) return;
    const tagGMDT_COMMANDER record = commanders::RecordOf(m_nCommander);
    showHead(m_oTop, "Image_Quality_bg", *row, record);
    ShowCommanderModel(m_oTop["Panel_Commander"], row->CommanderModel, 120);
    const PropRows props = commanders::PropsOf(record);
    for (size_t i = 0; i < 3; ++i)
      m_oTop[Format("Label_Attribute%d", i + 1)].Text(i < props.size() ? PropRowText(props[i]) : "");
    for (int kind = 0; kind < Track::kKinds; ++kind) ShowTrack(kind, Track(record, kind));
    m_oSteps[Track::kLevel]["Label_Level_Number"].Text(GetStr(4000202, record.m_nLevel));
    m_oSteps[Track::kQuality]["Label_Level_Number"].Text(qualityText(*row, record));
    for (FadingStars& stars : m_oStars) stars.Show(size_t(Track(record, Track::kStar).value));
  }

 private:
  void ShowTrack(int kind, const Track& track) {
    const Ui& panel = m_oSteps[kind].Show(!track.top);
    m_oEnds[kind].Show(track.top);
    if (!track.cost) return;
    ShowItem(panel["Panel_Icon_Shape_Item"], track.cost->ItemID);
    panel["Label_Upgrade_Exp_Num"].Text(BlueCostText(*track.cost, true));
    if (kind != Track::kStar)
      panel["ProgressBar_Intensify"].Percent(
          float(tables::percentOf(GetItemCountById(track.cost->ItemID), track.cost->Count)));
  }

  void OnStep(int kind) {
    const Track track(commanders::RecordOf(m_nCommander), kind);
    if (!track.cost || !CheckCost(*track.cost)) return;
    if (kind == Track::kLevel) {
      SendAndWait(tagGMPKG_COMMANDER_LEVELUP_REQ{{m_nCommander}});
    } else if (kind == Track::kQuality) {
      SendAndWait(tagGMPKG_COMMANDER_QUALITYUP_REQ{{m_nCommander}});
    } else {
      SendAndWait(tagGMPKG_COMMANDER_STARUP_REQ{{m_nCommander}});
    }
  }

  // The numbers 2 to 4 tell which track has grown.
  void OnDriverUpdateCallback(const Notice& notice) {
    static constexpr const char* sounds[] = {"shengji", "shengjie", "shengxin"};
    if (const uintptr_t kind = reinterpret_cast<uintptr_t>(notice.data) - 2; kind < Track::kKinds)
      PlayEffectSound(sounds[kind]);
    UpdateWidget();
  }

  Ui m_oTop, m_oSteps[Track::kKinds], m_oEnds[Track::kKinds];
  FadingStars m_oStars[2];
  Word m_nCommander = 0;
  OwnChoice m_oChoice{this, [this] { return m_nCommander; },
                      [this](int commander) {
                        m_nCommander = Word(commander);
                        UpdateWidget();
                      }};
};

}  // namespace

RefPtr<UIBaseWnd> makeDriverRootWnd() { return make<DriverRootWnd>(); }
RefPtr<BaseWidget> makeDriverMainWidget() { return make<DriverMainWidget>(); }
RefPtr<BaseWidget> makeDriverAdvanceWidget() { return make<DriverAdvanceWidget>(); }
