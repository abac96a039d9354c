// The patrol's window and its one page: a row for each task.
#include "engine/action.h"
#include "engine/layout.h"
#include "engine/sound.h"
#include "features/common/button_glow.h"
#include "features/common/paged_wnd.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/patrol/interstellar_patrol_data.h"
#include "features/patrol/wnds.h"
#include "net/packets/exploration.h"
#include "tables/explore_tables.h"
#include "tables/picks.h"
#include "ui/item_object.h"
#include "ui/list_actions.h"
#include "ui/motions.h"

using namespace engine;

namespace {

using Patrol = InterstellarPatrolData;
using TaskRow = CTblPatrolTask::CItem;

class InterstellarPatrolWnd : public PagedWnd {
 public:
  void InitWnd(void*) override { LoadPagedLayout("Normal_Patrol_Root.json"); }
  void Enter(bool opened) override {
    if (opened) PushPage(normal_scene_ui::WidgetManager::kPatrolMain);
  }

 private:
  void AskForData() override {
    if (patrol().IsBagHeld()) return ShowOnce();
    Ask(this, tagGMPKG_PATROL_DATA_REQ{}, [this](const tagGMPKG_PATROL_DATA_ACK& answer) { Opens(answer); });
  }
};

// A task, and the plane that is on it or has been chosen for it.
class TaskItem {
 public:
  TaskItem(const Ui& row, const Patrol::Task& task)
      : m_oRow(row), m_oGlow(row["Button_Tips_Confirm"], {1.5f, 2}, {1.5f, 2}), m_nTask(task.m_nTask) {
    Run(row["Image_Plane_Add"], repeat(sequence({fadeOut(1), fadeIn(1)})));
    if (const TaskRow* const info = g_oTblPatrolTask.Get(m_nTask)) ShowTask(*info);
    SetPlane(task.m_nPlane);
  }

  Word GetTask() const { return m_nTask; }
  Word GetPlane() const { return m_nPlane; }

  void SetPlane(Word plane) {
    m_nPlane = plane;
    const TaskRow* const info = g_oTblPatrolTask.Get(m_nTask);
    if (!info) return;
    const bool rare = info->Star >= Patrol::kRareStars;
    m_oRow["Label_Tips"].Show(plane == 0);
    m_oRow["Image_item_text"].Show(!rare);
    m_oRow["Image_item_jiaobiao"].Show(rare && plane != 0);
    PutPlane(m_oRow["Panel_Plane"]);
    if (ItemObject* const piece = PutPlane(m_oRow["Image_item_null"].Show(rare))) {
      const auto* const pieces =
          PlaneOf(plane) ? PatrolFragmentsOf(*info, PlaneOf(plane)->m_nQuality) : nullptr;
      piece->SetFragmentVisible(true);
      if (pieces) piece->UpdateItemCount(pieces->Count);
    }
    Refresh();
  }

  void Refresh() {
    const Patrol::Task* const task = patrol().GetTaskByID(m_nTask);
    const TaskRow* const info = g_oTblPatrolTask.Get(m_nTask);
    if (!task || !info) return;
    const Patrol::State state = Patrol::GetState(*task);
    m_oRow["Panel_Type1"].Show(state == Patrol::NotStarted);
    m_oRow["Panel_Type2"].Show(state == Patrol::Running);
    m_oRow["Panel_Type3"].Show(state == Patrol::Finished);
    m_oRow["Button_Plane_Click"].Touchable(state == Patrol::NotStarted);
    m_oGlow.Show(state == Patrol::Finished);
    ShowButton(state);
    if (state == Patrol::Running) ShowProgress(Patrol::GetSecondsLeft(*task), info->Time * 60);
  }

  // The state may have changed since its button was drawn, or just before the tap.
  void OnGoClick() {
    const Patrol::Task* const task = patrol().GetTaskByID(m_nTask);
    if (!task || IsSettling(GMPKG_PATROL_START_REQ) || IsSettling(GMPKG_PATROL_SPEEDUP_REQ)) return;
    if (Patrol::GetState(*task) != m_eShown) return Refresh();
    switch (Patrol::GetState(*task)) {
      case Patrol::NotStarted: return Start();
      case Patrol::Running: SendAndWait(tagGMPKG_PATROL_SPEEDUP_REQ{m_nTask}); break;
      case Patrol::Finished: SendAndWait(tagGMPKG_PATROL_END_REQ{m_nTask, 1}); break;
    }
  }

 private:
  void ShowTask(const TaskRow& info) const {
    m_oRow["Image_Task"].Image(Format("normalscene/patrol/back%d.png", info.Star == 1 ? 2 : info.Star));
    m_oRow["Label_Text"].Text(info.Name);
    m_oRow["Label_Exp"].Text(info.Exp);
    m_oRow["Label_Time"].Text(GetStr(4000041) + Patrol::GetTaskTime(info.Time * 60u));
    m_oRow["Label_Tips"].Text(GetStr(4000040));
    m_oRow["Panel_Type1"]["AtlasLabel_Diamond_Number"].Text(1);
    m_oRow["Panel_Type3"]["Label_Tips_Number"].Text(info.ThreeBonus);
    ShowItems(m_oRow, ToItemCounts(info.Award), 4);
    for (int star = 1; star <= 5; ++star) {
      m_oRow["Panel_Star"][Format("Image_star%d", star)].Image(
          star <= info.Star ? "normalscene/patrol/star.png" : "normalscene/patrol/kongxing.png");
    }
  }

  // Null without a plane.
  ItemObject* PutPlane(const Ui& panel) const {
    ItemObject* const icon = ItemObject::PutInto(panel, ItemObject::OwnPlane);
    Ui(icon).Show(m_nPlane != 0);
    if (!icon || m_nPlane == 0) return nullptr;
    icon->setLocalZ(2);
    icon->UpdateItemByItemId(m_nPlane);
    return icon;
  }

  void ShowButton(Patrol::State state) {
    m_eShown = state;
    static constexpr uint32_t captions[] = {4000149, 3000016, 3000201};  // collect, start, speed up
    auto* const button = m_oRow["Button_Tips_Confirm"].Text(GetStr(captions[state])).As<Button>();
    const std::string picture =
        state == Patrol::Running ? "common/common_button_big_blue" : "common/common_button_big_yellow";
    if (button) button->setTextures(picture + ".png", picture + "_click.png");
  }

  void ShowProgress(Dword left, int seconds) const {
    m_oRow["ProgressBar_Time"].Percent(float(std::max<int64_t>(100 - tables::percentOf(left, seconds), 0)));
    m_oRow["Label_Tips_Times"].Text(Patrol::GetTaskTime(left));
    m_oRow["Panel_Type2"]["AtlasLabel_Diamond_Number"].Text(Patrol::GetSpeedUpPrice(left));
  }

  void Start() const {
    if (m_nPlane == 0) return Toast(4000040);
    sound().playEffect("audio/effect/kaishixunluo.mp3");
    SendAndWait(tagGMPKG_PATROL_START_REQ{m_nTask, m_nPlane});
  }

  Ui m_oRow;
  ButtonGlow m_oGlow;
  Word m_nTask = 0, m_nPlane = 0;
  Patrol::State m_eShown = Patrol::NotStarted;
};

void onRefreshClick() {
  if (IsSettling(GMPKG_PATROL_REFRESH_REQ)) return;
  const auto* const price = patrol().GetTblRefreshItem();
  if (price && !price->Cost1.empty() && price->Cost1[0].ItemID == kItemDiamond &&
      !CheckDiamonds(price->Cost1[0].Count))
    return;
  const auto refresh = [] { SendAndWait(tagGMPKG_PATROL_REFRESH_REQ{}); };
  if (patrol().HasRareTaskWaiting()) {
    Confirm(GetStr(4000465), refresh);
  } else {
    refresh();
  }
}

class InterstellarPatrolMainWidget : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_Patrol_Main.json")) return false;
    m_oRows.Bind(m_oRoot["ScrollView_Task"], loadLayout("Normal_Patrol_Task.json").get());
    m_oRoot["Button_Tips_Refresh"].Tap(onRefreshClick);
    FindWidgets(
        {{"AtlasLabel_Diamond_Number", m_oPrice}, {"Image_Diamond", m_oPriceIcon}});  // rows have such, too
    Listen(this, "NC_INTERSTELLAR_PATROL_EVENT", &InterstellarPatrolMainWidget::UpdateWidget);
    Listen(this, "NC_INTERSTELLAR_PATROL_SPEEDUP", &InterstellarPatrolMainWidget::RefreshRows);
    Listen(this, kPatrolPlaneChosen, &InterstellarPatrolMainWidget::OnSelectPlaneCallback);
    every(1, [this](float) { RefreshRows(); });
    return true;
  }

  void Enter() override { Appear(); }
  void Leave() override { Vanish(); }

  void UpdateWidget() override {
    m_oVecItem.clear();
    m_oRows.Clear();
    for (const Patrol::Task& task : patrol().GetOrderedTasks()) AddRow(task);
    m_oRows.Fit();
    RunScrollViewBottomToUp(0.1f, 0.36f, m_oRows.View().As<ScrollView>());
    ShowRefreshPrice();
  }

 private:
  void AddRow(const Patrol::Task& task) {
    const Ui row = m_oRows.Add();
    const size_t index = m_oVecItem.size();
    row["Button_Tips_Confirm"].Tap(guarded(this, [this, index] {
      if (index < m_oVecItem.size()) m_oVecItem[index].OnGoClick();
    }));
    row["Button_Tips_Lingqu"].Tap([id = task.m_nTask] { SendAndWait(tagGMPKG_PATROL_END_REQ{id, 0}); });
    row["Button_Plane_Click"].Tap(guarded(this, [this, id = task.m_nTask] {
      m_nChoosing = id;
      OpenDialog(kDialogInterstellarPatrolSelectPlane);
    }));
    m_oVecItem.emplace_back(row, task);
  }

  void RefreshRows() {
    for (TaskItem& item : m_oVecItem) item.Refresh();
  }

  // A plane is chosen for one task at a time.
  void OnSelectPlaneCallback(const Notice& notice) {
    const auto plane = Word(reinterpret_cast<intptr_t>(notice.data));
    const auto chosen = std::ranges::find(m_oVecItem, m_nChoosing, &TaskItem::GetTask);
    if (plane == 0 || chosen == m_oVecItem.end()) return;
    for (TaskItem& item : m_oVecItem) {
      if (item.GetPlane() == plane) item.SetPlane(0);
    }
    chosen->SetPlane(plane);
  }

  void ShowRefreshPrice() {
    const auto* const price = patrol().GetTblRefreshItem();
    const bool costs = price && !price->Cost1.empty();
    const int free = Patrol::GetFreeRefreshes();
    m_oRoot["Label_Free"].Text(price && !costs ? GetStr(4000148, free - price->Times, free) : "");
    m_oPriceIcon.Show(costs);
    m_oPrice.Show().Text(costs ? std::to_string(price->Cost1[0].Count) : "");
  }

  RowList m_oRows;
  Ui m_oPrice, m_oPriceIcon;
  std::vector<TaskItem> m_oVecItem;
  Word m_nChoosing = 0;  // the task that has opened the choice of planes
};

}  // namespace

RefPtr<UIBaseWnd> makeInterstellarPatrolWnd() { return make<InterstellarPatrolWnd>(); }
RefPtr<normal_scene_ui::BaseWidget> makeInterstellarPatrolMainWidget() {
  return make<InterstellarPatrolMainWidget>();
}
