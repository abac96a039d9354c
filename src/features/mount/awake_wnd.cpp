// Awakening: ten stages of a hundred levels, each filled with bottles and then broken through.
#include <algorithm>

#include "features/common/gestures.h"
#include "features/common/growth.h"
#include "features/common/prices.h"
#include "features/common/prop_rows.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/mount/mount_data.h"
#include "features/mount/mount_wnds.h"
#include "net/packets/mount.h"
#include "tables/base_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_count.h"
#include "ui/showcase.h"

using namespace engine;

namespace {

// Levels count from 0, so the last one is 10 * 100 - 1 = 999.
constexpr int kStages = 10, kStageLevels = 100, kLastLevel = kStages * kStageLevels - 1;
constexpr uint32_t kGainText = 4000361;

// 0 when no kind of bottle is held or chosen.
Word bottle() { return MountData::GetInstance()->getExpBottleType(); }

// Of the selected mount. Stages count from 0.
struct Awakening {
  // Stays false when no mount is selected or when the mount or its level has no table row. As row
  // is only looked up once mount is found, a true Awakening has both pointers.
  Awakening() {
    const tagGMDT_ITEM* const item = MountData::GetInstance()->getSelectMountData();
    if (!item) return;
    // For the selected mount the slot serves as its position: it is half of the key into the
    // awakening table and names the mount in the requests.
    position = Byte(item->m_nSlot);
    level = item->m_oMount.m_nAwakeLevel;
    exp = item->m_oMount.m_nAwakeExp;
    mount = g_oTblGuaZai.Get(item->m_nItem);
    row = mount ? At(level) : nullptr;
  }

  explicit operator bool() const { return row != nullptr; }
  // Takes an int so that a level of -1, which GainsAt asks for in the first stage, gives null
  // instead of wrapping round in the cast to Word.
  const CTblGuaZaiAwake::CItem* At(int at) const {
    return at < 0 ? nullptr : g_oTblGuaZaiAwake.Get(position, Word(at));
  }
  int Stage() const { return level / kStageLevels; }
  // Zero or less once the level is filled. Needs a valid row.
  int64_t Lacking() const { return int64_t{row->UpNeedExp} - exp; }

  // What the stage of that level has brought up to it.
  PropRows GainsAt(int at) const {
    PropRows gains = At(at) ? PropRowsOf(At(at)->Prop) : PropRows();
    // The rows hold running totals, so the last level of the stage before is taken off. Level 250
    // gives 250 / 100 * 100 - 1 = 199; level 57 gives -1, which has no row, so the total stands as
    // it is.
    const auto* const before = At(at / kStageLevels * kStageLevels - 1);
    // Values are paired by index, so both rows must list their properties in the same order.
    for (size_t i = 0; before && i < std::min(gains.size(), before->Prop.size()); ++i)
      gains[i].value -= before->Prop[i].Value;
    return gains;
  }

  // Only sends the request. The level and experience in this object stay as they were read, so
  // build a new Awakening to see the result.
  void Feed(int64_t bottles) const {
    tagGMPKG_GUAZAI_AWAKE_REQ request{position};
    request.m_oVecSrcItem.push_back({bottle(), Int(bottles)});
    SendAndWait(request);
  }

  Byte position = 0;
  int level = 0, exp = 0;
  const CTblGuaZai::CItem* mount = nullptr;
  const CTblGuaZaiAwake::CItem* row = nullptr;
};

void handleAwakeBtnTouch() {
  const Awakening now;
  if (!now) return;
  // One handler serves two steps: while experience is lacking it feeds one bottle, and once the
  // level is full it goes on to the breakthrough.
  if (now.Lacking() > 0) return now.Feed(1);
  const int quality = now.mount->Quality;
  // Below quality 500 the last two digits limit the stages. Quality 402 at level 99 compares 2
  // with 100 / 100 = 1 and passes; at level 199 it compares 2 with 2 and is refused. Adding 1 to
  // the level makes the limit bite on the last level of a stage, not after it.
  if (quality < 500 && quality % 100 <= (now.level + 1) / kStageLevels) return Toast(4000357);
  // A row without a cost gives null and needs no check.
  const tagSTblItemCount* const cost = FirstCost(now.row->UpCost);
  if (cost && !CheckCost(*cost)) return Toast(4000358);
  SendAndWait(tagGMPKG_GUAZAI_AWAKEUP_REQ{now.position});
}

void handleAwakeBtnQuickTouch() {
  const int vipLevel = GetParamInt32(350);
  if (player().m_nVipLevel < vipLevel) return Toast(4000557, vipLevel);
  const Awakening now;
  if (!now || now.Lacking() <= 0) return;
  if (bottle() == 0) return Toast(1001020);
  const int64_t held = GetItemCountById(bottle()), each = BottleExp(bottle());
  // The whole division keeps the bottles within what the level lacks: 250 lacking at 100 each
  // gives 2, or fewer if fewer are held. A bottle without an experience value would divide by
  // zero, so then all those held are sent.
  now.Feed(each > 0 ? std::min(now.Lacking() / each, held) : held);
}

void handleAwakeBtnPush() {
  // Repeats while the button is held. It feeds but never breaks through, so a long press can't
  // spend the breakthrough cost when the bar fills up. It also stops without a message when the
  // bottles run out.
  if (const Awakening now; now && now.Lacking() > 0 && GetItemCountById(bottle()) > 0) now.Feed(1);
}

// What each tenth of the stage brings.
void OnPnlAttrNodeClicked(int stage) {
  static constexpr const char* numbers[] = {"Label_Life_Attribute_Num", "Label_Attack_Attribute_Num",
                                            "Label_Defence_Attribute_Num"};
  static constexpr const char* captions[] = {"Label_Attribute_1", "Label_Life_Attribute",
                                             "Label_Attack_Attribute", "Label_Defence_Attribute"};
  const Awakening now;
  if (!now) return;
  const Ui layout = CommonWnd::ShowLayout("Normal_Guazai_Awake_Attribute.json");
  layout["Button_Close"].Tap([] { CommonWnd::Get()->setEnabled(false); });
  for (int tenth = 1; tenth <= 10; ++tenth) {
    const Ui panel = layout["Panel_Attribute"][Format("Panel_Guazaiwake_Attribute_%d", tenth)];
    // The last level of each tenth, counted from 0: stage 2 and tenth 3 give 200 + 30 - 1 = 229,
    // which players see as level 30.
    const int level = stage * kStageLevels + 10 * tenth - 1;
    const Color color = level <= now.level ? Color{45, 255, 129} : Color{41, 93, 121};
    const PropRows gains = now.GainsAt(level);
    // Gains fill the labels by index, and a label with no gain is blanked.
    for (size_t i = 0; i < std::size(numbers); ++i)
      panel[numbers[i]].Color(color).Text(i < gains.size() ? GetStr(kGainText, gains[i].value) : "");
    for (const char* caption : captions) panel[caption].Color(color);
  }
}

void showStage(const Ui& panel, int stage, const Awakening& now) {
  static constexpr const char* suffixes[] = {"", "_1", "_2"};
  const bool begun = stage <= now.Stage();
  // A finished stage is held at its own last level. With the mount at 250, stage 1 shows level
  // 199, as 100, and stage 2 shows level 250, as 51.
  const int level = std::min(now.level, (stage + 1) * kStageLevels - 1);
  panel["Image_Level_Bg"].Image(begun ? "normalscene/guazai/guazai_awake.png"
                                      : "normalscene/guazai/guazai_awakeoff.png");
  panel["Image_Level_awake"].Image(begun ? "normalscene/guazai/text_awake.png"
                                         : "normalscene/guazai/text_awakeoff.png");
  panel["Label_Guazai_Text"].Text(begun ? GetStr(4000360, stage + 1, level % kStageLevels + 1)
                                        : GetStr(4000362, stage + 1));
  // A stage not yet begun shows two lines of text in place of gains, with the numbers hidden.
  const PropRows rows =
      begun ? now.GainsAt(level) : PropRows{{GetStr(4000363, stage + 1)}, {GetStr(4000031)}};
  for (size_t i = 0; i < std::size(suffixes); ++i) {
    const Ui name = panel[Format("Label_Guazai_Atrribute_Name%s", suffixes[i])].Show(i < rows.size());
    const Ui number =
        panel[Format("Label_Guazai_Atrribute_Num%s", suffixes[i])].Show(begun && i < rows.size());
    // Skips only after both labels have been hidden, so a row left from an earlier draw doesn't
    // stay.
    if (i >= rows.size()) continue;
    name.Text(rows[i].name);
    number.Text(GetStr(kGainText, rows[i].value));
  }
}

class GuazaiAwakeWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Guazai_Awake.json");
    BindCloseButton();
    // m_oMain, m_oDown and m_oUpgrade are each filled by an entry above those that search inside
    // them.
    FindWidgets({{"Panel_Guazai_Awake_Main", m_oMain},
                 {"Panel_Level_%d", m_oStages, Ui::In{m_oMain}},
                 {"Panel_Guazai_Awake_Down", m_oDown},
                 {"Panel_GuazaiAwake_Upgrade", m_oUpgrade, Ui::In{m_oDown}},
                 {"Panel_Icon_Shape_Item", m_oBottle, Ui::In{m_oUpgrade}}});
    for (int stage = 0; stage < kStages; ++stage)
      m_oStages[stage]["Panel_Click"].Tap([stage] { OnPnlAttrNodeClicked(stage); });
    PlaySpine(m_oRoot["Panel_Guazai_Awake_Light_Eff"].Get(), "uieffect/feijijuexing1/eff_feijijuexing1",
              1.18f, true);
    m_oBottle.Tap([] { OpenDialog(kDialogGuazaiExpSelect); });
    m_oUpgrade["Button_Levelup_quick"].Tap(handleAwakeBtnQuickTouch);
    m_oUpgrade["Button_Intensify"].Tap(handleAwakeBtnTouch);
    m_oUpgrade["Image_MiniIcon"].Image("dailyicon/5701.png");
    const auto press = [] {
      handleAwakeBtnTouch();
      return true;
    };
    // The first press may feed or break through, but the repeats only feed.
    OnHold(this, m_oUpgrade["Button_Levelup"],
           {.press = press, .repeat = [](float) { handleAwakeBtnPush(); }});
    // Each new window starts with the first bottle held, which replaces an earlier choice.
    MountData::GetInstance()->setExpBottleType(MountData::FirstHeldBottle());
    Listen(this, "NC_GUAIZAI_AWAKE", &GuazaiAwakeWnd::OnAwakeCallback);
    Listen(this, "NC_GUAIZAI_AWAKEUP", &GuazaiAwakeWnd::OnAwakeupCallback);
  }

  void Enter(bool) override {
    Redraw();
    // Brings the current stage into view: stage 0 scrolls to 90 percent and stage 9 to 0. The cap
    // keeps the figure from going below 0.
    if (auto* const tree = m_oRoot["ScrollView_DNA"].As<ScrollView>())
      tree->scrollToPercent(0, float(90 - 10 * std::min(Awakening().Stage(), kStages - 1)));
  }

 private:
  void OnAwakeCallback() {
    PlaySpine(m_oUpgrade["ProgressBar_Intensify"].Get(), "uieffect/jin_du_tiao/xiao/eff_feijijindutiaoxiao");
    // Goes on to the other callback, so an answer to feeding shows both effects and redraws too.
    OnAwakeupCallback();
  }

  void OnAwakeupCallback() {
    PlaySpine(m_oRoot["Panel_Guazai_Awake_Eff"].Get(), "uieffect/feijijuexing2/eff_feijijuexing2");
    Redraw();
  }

  void Redraw() {
    const Awakening now;
    // The bar runs from 13 to 86 percent in whole numbers: level 500 gives 37 + 13 = 50, level 999
    // gives 73 + 13 = 86.
    m_oRoot["ProgressBar_DNA"].Percent(now ? float(now.level * 74 / 1000 + 13) : 0);
    if (!now) return;
    const Ui mount = m_oDown["Panel_Guazai_Icon"];
    KeepItem(mount["Panel_Guazai_Icon_Shape"], now.mount->ID, ItemObject::Equip);
    mount["Image_Name_Bg"]["Label_Guazai_Name"].Text(ItemName(now.mount->ID));
    PropLabels{"Label_Attribute_Name_%d", "Label_Attribute_Value_%d"}.Show(m_oDown["Panel_Atrribute_Text"],
                                                                           PropRowsOf(now.row->Prop));
    ShowProgress(now);
    ShowBottle();
    for (int stage = 0; stage < kStages; ++stage) showStage(m_oStages[stage], stage, now);
  }

  void ShowProgress(const Awakening& now) {
    // The last level never counts as full, as nothing follows it to break through to. There the
    // feeding buttons stay visible, but grey and untouchable.
    const bool last = now.level >= kLastLevel, full = !last && now.Lacking() <= 0;
    m_oUpgrade["Label_Level_Number"].Text(GetStr(4000359, now.level % kStageLevels + 1));
    m_oUpgrade["Label_Upgrade_Exp_Num"].Show(!last).Text(GetStr(4000355, now.exp, now.row->UpNeedExp));
    m_oUpgrade["ProgressBar_Intensify"].Percent(PercentOf(now.exp, now.row->UpNeedExp));
    for (const char* name : {"Label_Cost_Num", "Image_MiniIcon", "Button_Intensify"})
      m_oUpgrade[name].Show(full);
    for (const char* name : {"Button_Levelup", "Button_Levelup_quick"})
      m_oUpgrade[name].Show(!full).Gray(last).Touchable(!last);
    if (const auto* cost = FirstCost(now.row->UpCost))
      m_oUpgrade["Label_Cost_Num"].Text("%d/%d", GetItemCountById(cost->ItemID), cost->Count);
  }

  void ShowBottle() {
    // Without a chosen bottle no count is asked for; none chosen and none left look the same, with
    // the icon removed.
    const uint32_t held = bottle() ? GetItemCountById(bottle()) : 0;
    m_oBottle["Image_Exp_Choosed"].Show(held == 0);
    if (held == 0) return RemoveItem(m_oBottle);
    if (ItemObject* const icon = KeepItem(m_oBottle, bottle())) icon->UpdateItemCount(held);
  }

  Ui m_oMain, m_oDown, m_oUpgrade, m_oBottle, m_oStages[kStages];
};

// Lists the kinds of bottle. The choice goes into MountData, where bottle() reads it for the next
// feeding.
class GuazaiExpSelectWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Plane_Guazai_Exp.json");
    BindCloseButton();
  }

  void UpdateWnd() override {
    for (int i = 0; i < MountData::kBottleKinds; ++i) {
      // The bottles' item numbers run on from kFirstBottle, while the panels are numbered from 1.
      const auto item = Word(MountData::kFirstBottle + i);
      const uint32_t held = GetItemCountById(item);
      const Ui row = m_oRoot[Format("Panel_MinExp_Bg%d", i + 1)];
      row["Label_Exp_Name"].Text(ItemName(item));
      row["Label_Exp_Tag"].Text(GetStr(4000135, BottleExp(item)));
      ShowItem(row["Panel_Icon_Shape_Equip"], item, held);
      // The item is captured by value because the handler outlives this pass of the loop.
      row["Button_Tips_Confirm"].Enable(held > 0).Gray(held == 0).Tap([item] {
        MountData::GetInstance()->setExpBottleType(item);
        home().PopTopDialog();
      });
    }
  }
};

}  // namespace

RefPtr<UIBaseWnd> makeGuazaiAwakeWnd() { return make<GuazaiAwakeWnd>(); }
RefPtr<UIBaseWnd> makeGuazaiExpSelectWnd() { return make<GuazaiExpSelectWnd>(); }
