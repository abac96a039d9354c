// The YuanLi window, its first page with the master level, and the notice of a new level.
#include <algorithm>

#include "battle/core_manager.h"
#include "engine/skeleton.h"
#include "features/common/paged_wnd.h"
#include "features/common/window_words.h"
#include "features/yuanli/skill_tree.h"
#include "features/yuanli/yuan_li_data.h"
#include "features/yuanli/yuan_li_wnds.h"
#include "ui/showcase.h"
#include "ui/text_colors.h"

using namespace engine;
using normal_scene_ui::WidgetManager;

std::string YuanLiLine(const std::string& name, const std::string& value, const char* color) {
  return Format("[66,199,254]%s [%s]%s", name, color, value);
}

namespace {

constexpr uint32_t kMasterLevel = 4000518, kBonus = 4000523, kNoStar = 1000414;
constexpr const char* kPartNames[] = {"dongli", "jisheng", "shuangyi", "weiqi"};

WidgetManager& pages() { return *WidgetManager::GetInstance(); }
int MasterLevel() { return YuanLiData::GetRecord().m_nLevel; }
const CTblYuanLiMaster::CItem* MasterRow(int level) {
  return level >= 0 ? g_oTblYuanLiMaster.Get(Word(level)) : nullptr;
}

void SwapPage(WidgetManager::Type page) {
  pages().Pop(kDialogYuanLiRoot, [page] { pages().Push(kDialogYuanLiRoot, page); });
}

static void endFlightIn(const Node* owner) {
  CoreManager& core = *CoreManager::GetInstance();
  for (const Node* node = core.GetGameNode(); node; node = node->getParent()) {
    if (node == owner) return core.QuitBattle();
  }
}

class YuanLiRootWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override {
    UIBaseWnd::InitWnd(param);
    LoadJsonFile("Normal_Yuanli_Root.json");
    m_oPages = m_oRoot["Panel_Edit"];
    m_oRoot["Button_Fanhui"].Tap([] {
      if (pages().GetWidget(WidgetManager::kYuanLiSkill)) return SwapPage(WidgetManager::kYuanLiMain);
      pages().Pop(kDialogYuanLiRoot, CloseTopDialog);
    });
    BindExtraLayout();
    const std::string effect = "uieffect/yuanli_side/eff_feijiyuanlitexiao2";
    Armature::addFiles(effect + "0.png", effect + "0.plist", effect + ".ExportJson");
  }

  void Enter(bool opened) override {
    if (opened) {
      pages().Push(kDialogYuanLiRoot, WidgetManager::kYuanLiMain);
    } else {
      UIBaseWnd::Enter(false);
    }
  }
  void Leave(bool closed) override {
    endFlightIn(this);
    if (closed) pages().PopAllWidgetByDialogType(kDialogYuanLiRoot);
  }
};

class YuanLiSysMain : public LayoutPage {
 public:
  bool init() override;
  void UpdateWidget() override;
  void Leave() override;

 private:
  void ShowPlane();
  void ShowTotals();
  void ShowPart(Byte part);
  void ShowMaster();
  static void ShowLevel(const Ui& panel, int level, const char* color, bool withEffect);
};

bool YuanLiSysMain::init() {
  if (!LoadJsonFile("Normal_Yuanli_System_Main.json")) return false;
  m_oRoot["Button_chuzhan"].Tap(
      [this] { YuanLiData::GetInstance()->SwitchMasterEffect(guarded(this, [this] { ShowPlane(); })); });
  return true;
}

void YuanLiSysMain::UpdateWidget() {
  ShowTotals();
  for (Byte part = 1; part <= YuanLiData::kParts; ++part) ShowPart(part);
  ShowMaster();
  ShowPlane();
}

void YuanLiSysMain::Leave() {
  BaseWidget::Leave();
  endFlightIn(this);
}

// With the master's aura, which the button puts on and takes off.
void YuanLiSysMain::ShowPlane() {
  const bool worn = YuanLiData::GetRecord().m_nEffectFlag == 1;
  m_oRoot["Button_chuzhan"]
      .Show(MasterLevel() >= 2)
      .Face(worn ? "normalscene/yuanli/masterUnEquip.png" : "normalscene/yuanli/masterEquip.png");
  Node* const panel = m_oRoot["Panel_Plane"].Get();
  if (!panel) return;
  const Word id = player().m_oChuZhanBag.m_oLineUp.m_nPlane;
  const CGMMember* const plane = PlaneOf(id);
  ShowCorePlane(panel, {.plane = id,
                        .skin = plane ? plane->m_nSkin : Word(0),
                        .weapon = plane ? plane->m_nWeapon : Word(0),
                        .first = panel->getCenter(),
                        .second = panel->getCenter(),
                        .flightMs = 1});
}

void YuanLiSysMain::ShowTotals() {
  std::vector<std::string> lines;
  for (const auto& [prop, total] : GetYuanLiTotals())
    lines.push_back(
        YuanLiLine(prop == kYuanLiValueProp ? GetStr(4000515) : GetPropName(prop), Format("+%d", total)));
  lines.resize(4);
  for (int number = 1; const std::string& line : lines)
    m_oRoot["Panel_Bottom"][Format("Label_prop%d", number++)].Text(line);
}

// Twice: as the way to its tree, and with its progress. The first level has no star yet.
void YuanLiSysMain::ShowPart(Byte part) {
  const char* const name = kPartNames[part - 1];
  const int level = GetYuanLiStarLevel(part), stars = std::max(level - 1, 0),
            goal = std::clamp(MasterLevel(), 1, 5);
  const Ui entry = m_oRoot[Format("Panel_Part%d", part)], details = m_oRoot[Format("Panel_%s", name)];
  for (const auto& [panel, firstStar] : {std::pair{entry, 1}, {details, 0}}) {
    panel["Panel_item_icon"].Image(Format("normalscene/yuanli/yuanli_skill/yuanli_%s%d.png", name, stars));
    panel["Panel_item_bg"].Image(Format("normalscene/common/common_icon_b_%d.png", std::min(level, 6) * 100));
    for (int i = 0; i < 5; ++i) panel[Format("Image_star_%d", firstStar + i)].Show(i < stars);
  }
  RedPointOf(entry).Show(YuanLiData::CanActive(part));
  entry["Panel_item"].Tap([part] {
    YuanLiData::GetInstance()->setYuanLiState(E_YUNLI_STATE(part));
    SwapPage(WidgetManager::kYuanLiSkill);
  });
  details["Label_star"].Text(level > 0 ? GetStr(4000516, stars) : GetStr(kNoStar));
  if (auto* progress = details["Label_star_process"].Text(GetStr(4000517, stars, goal)).As<Text>())
    progress->setOutline({33, 49, 63, 255}, 1);
  details["ProgressBar_Intensify"].Percent(float(100 * stars / goal));
}

void YuanLiSysMain::ShowMaster() {
  const int level = MasterLevel();
  const Ui bottom = m_oRoot["Panel_Bottom"];
  m_oRoot["Label_StarName_Now"].Text(MasterRow(level) ? MasterRow(level)->EffectName : "");
  ShowLevel(bottom["Panel_yuanli_prop_now"].Show(), level, kPlainText, true);
  ShowLevel(bottom["Panel_yuanli_prop_next"].Show(MasterRow(level + 1)), level + 1, "83,254,131", level != 0);
  bottom["Img_max_star"].Show(!MasterRow(level + 1));
}

// What the level adds to the one before.
void YuanLiSysMain::ShowLevel(const Ui& panel, int level, const char* color, bool withEffect) {
  constexpr uint32_t firstName = 4000505, otherName = 4000510;
  const auto bonusOf = [](int of) -> int64_t {
    return MasterRow(of) && !MasterRow(of)->Prop.empty() ? MasterRow(of)->Prop[0].Value : 0;
  };
  const auto* const row = MasterRow(level);
  const std::string name = GetStr(level >= 1 && level <= 5 ? firstName + uint32_t(level) - 1 : otherName);
  panel["Label_prop1"].Text(row ? Format("[71,166,254]%s [46,231,255]%s", GetStr(kMasterLevel), name)
                                : "[71,166,254]" + GetStr(4000519));
  panel["Label_prop2"].Text(
      YuanLiLine(GetStr(kBonus), Format("+%d", row ? bonusOf(level) - bonusOf(level - 1) : 0), color));
  panel["Label_prop3"].Text(
      withEffect && row && !row->EffectName.empty() ? GetStr(firstName) + row->EffectName : "");
}

class YuanLiMasterUpWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override {
    UIBaseWnd::InitWnd(param);
    LoadJsonFile("Normal_YuanLi_Master_Up_Tips.json");
    m_oRoot.Tap(CloseTopDialog);
    ShowLevel(1, std::max(MasterLevel() - 1, 0), kPlainText);
    ShowLevel(2, MasterLevel(), kGreenText);
  }

 private:
  // Stars are counted from the second level on.
  void ShowLevel(int column, int level, const char* color) const {
    const auto sumAt = [](int of) -> int64_t { return of > 0 && MasterRow(of) ? MasterRow(of)->YuanLi : 0; };
    m_oRoot[Format("Label_Level_%d", column)].Text(level >= 2 ? GetStr(4000526, level - 1)
                                                              : GetStr(kMasterLevel) + " " +
                                                                    GetStr(level == 0 ? kNoStar : 1000486));
    if (level > 0 && !MasterRow(level)) return;
    m_oRoot[Format("Label_Result_Attribute%d", column)].Text("[66,199,254]%s[%s]+%d", GetStr(kBonus), color,
                                                             sumAt(level) - sumAt(level - 1));
  }
};

}  // namespace

RefPtr<UIBaseWnd> makeYuanLiRootWnd() { return make<YuanLiRootWnd>(); }
RefPtr<UIBaseWnd> makeYuanLiMasterUpWnd() { return make<YuanLiMasterUpWnd>(); }
RefPtr<normal_scene_ui::BaseWidget> makeYuanLiSysMain() { return make<YuanLiSysMain>(); }
