// A plane's level, quality and equipment.
#include <algorithm>

#include "features/common/copies.h"
#include "features/common/gestures.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "features/gear/equip_wnd.h"
#include "features/lineup/plane_up_wnd.h"
#include "features/plane/hangar.h"
#include "net/packets/store.h"
#include "ui/item_count.h"
#include "ui/motions.h"
#include "ui/quality.h"
#include "ui/showcase.h"
#include "ui/text_colors.h"
#include "ui/ui_actions.h"

using namespace engine;
using namespace hangar;
using namespace normal_scene_ui;

namespace {

constexpr size_t kMainProps = 3;

using Quality = CTblMemberQuality::CItem;

const Quality* selectedQuality() {
  const CGMMember* const plane = SelectedPlane();
  return plane ? g_oTblMemberQuality.Get(plane->m_nPlane, plane->m_nQuality) : nullptr;
}

// The next step, or the first of the next band.
const Quality* nextOf(const Quality& now) {
  const Quality* const next = g_oTblMemberQuality.Get(now.MemberID, Word(now.Quality + 1));
  return next ? next : g_oTblMemberQuality.Get(now.MemberID, Word(now.Quality / 100 * 100 + 100));
}

PropRows mainPropsOf(const CGMMember& plane) {
  PropMap props;
  plane.GetMainProps(props);
  PropRows rows = PropRowsOf(props);
  rows.resize(std::min(rows.size(), kMainProps));
  return rows;
}

int expNeeded(const CGMMember& plane) {
  const auto* const row = g_oTblMemberLevel.Get(plane.m_nLevel);
  return row ? row->UpNeedExp : 0;
}

uint32_t bottlesHeld() { return GetItemCountById(Word(Planes().getExpBottleType())); }

void OnEquipTechClick() {
  if (!SelectedPlane()) return;
  if (SelectedPlane()->m_oVecEquips.size() < kEquipSlots) return Toast(4000158);
  OpenDialog(kDialogBattlePlaneEquipTech);
}

void OnStarClick() {
  const auto* const row = g_oTblMember.Get(Selected());
  if (!row || !PassesGate(kSystemStarPages)) return;
  if (row->MemberStar == 0) return Toast(4000093);
  OpenDialog(kDialogBattlePlaneWidgetStarUp);
}

void OnWeaponClick() {
  if (!PassesGate(kSystemSuperWeapon)) return;
  if (!tables::firstOf(g_oTblMemberWeapon.Rows(), &CTblMemberWeapon::CItem::MemberID, Selected()))
    return Toast(4000264);
  Push(WidgetManager::kSuperWeapon);
}

class BattlePlaneAdvance : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_Plane_Advance.json")) return false;
    BindTopPanel();
    const Ui middle = m_oRoot["Panel_PlaneAdvance_Mid"];
    middle.Find(this, {{"Panel_Plane_Attribute%d", m_oProps}});
    middle["Button_Upgrade_Attribute"].Tap([] { ShowDetailAttributePanel(Selected()); });
    BindBottomPanel();
    Listen(this, "PALEN_QUALITY_ERR", &Page::OnPlaneQualityErrCallback);
    Listen(this, "NC_STORE_BUY_NUM", &Page::OnPieceBuyNumCallback);
    Listen(this, "NC_EQUIP_REFINE_EXIT", &Page::Outdate);
    return true;
  }

  void Enter() override {
    LayoutPage::Enter();
    std::ranges::fill(m_oRolls, Roll());
    Outdate();
  }

  void Leave() override {
    LayoutPage::Leave();
    StopHold(this);
  }

  void UpdateWidget() override { ShowPlaneModel(m_oTop["Panel_Plane"], Selected()); }

  void update(float) override {
    const CGMMember* const plane = SelectedPlane();
    if (!Planes().getPlaneAdvanceDirty() || !plane) return;
    Planes().setPlaneAdvanceDirty(false);
    ShowHead(m_oTop, *plane);
    m_oStars.Show(StarsOf(*plane));
    ShowEquipment();
    ShowProps(m_oVecTold = mainPropsOf(*plane));
    ShowLevel(*plane);
    ShowQuality(selectedQuality());
    RedPointOf(m_oTop["Button_Star"]).Show(Planes().HasStarUpRP(Selected()));
    RedPointOf(m_oTop["Button_Superweapon"].Show(CheckSystemOpen(kSystemSuperWeapon)))
        .Show(Planes().HasSuperWeapon(Selected()));
  }

 private:
  using Page = BattlePlaneAdvance;

  void Outdate() { Planes().setPlaneAdvanceDirty(true); }

  void BindTopPanel() {
    m_oTop = FindTagged(m_oRoot, 123, "Panel_PlaneAdvance_Top");
    m_oStars.BindCopies(m_oTop["Image_Star"], -5);
    m_oTop["Button_Equip_Tech"].Tap(OnEquipTechClick);
    m_oTop["Button_Plane_Tech"].Tap([] { OpenDialog(kDialogBattlePlaneFastLevelUp); });
    m_oTop["Button_Dress"].Tap([] { Toast(4000139); });
    m_oTop["Button_Fate"].Tap([] { OpenDialog(kDialogBattlePlaneFate); });
    m_oTop["Button_Star"].Tap(OnStarClick);
    m_oTop["Button_Superweapon"].Tap(OnWeaponClick);
    for (EquipType slot = 1; Ui & panel : m_oSlots) {
      panel = m_oTop[Format("Panel_Icon_Shape_Equip_%d", slot)].Tap([slot] { Planes().OpenSlot(slot); });
      ++slot;
      if (!panel) continue;
      for (const auto& child : panel.Get()->getChildren()) Ui(child.get()).Touchable(false);
    }
  }

  void BindBottomPanel() {
    m_oBottom = FindTagged(m_oRoot, 108711, "Panel_PlaneAdvance_Bottom");
    m_oBottle =
        FindTagged(m_oBottom, 106085, "Panel_Bottle").Tap([] { OpenDialog(kDialogBattlePlaneExpSelect); });
    m_oPiece = FindTagged(m_oBottom, 88604, "Panel_Piece");
    m_oPieceBar = FindTagged(m_oBottom, 114454, "ProgressBar_Piece");
    m_oQualityMark = RedPointOf(m_oBottom);
    m_oBottom["Button_Upgrade"].Tap(this, &Page::OnUpgradeClick);
    OnHold(this, m_oBottom["Button_Intensify"],
           {.delay = 0.5f,
            .interval = 0.08f,
            .press = CheckBottle,
            .repeat = [this](float held) { AutoUseExpCallback(held); },
            .release =
                [this](bool ended) {
                  if (ended) UseExp();
                }});
    Planes().ChooseFirstBottle(Planes().getExpBottleType());
  }

  // --- What it shows ---

  void ShowEquipment() {
    bool anyLevelUp = false;
    for (EquipType slot = 1; const EquipSlot& offer : Planes().getPlaneEquip(Selected())) {
      const Ui& panel = m_oSlots[slot - 1];
      const bool levelUp = offer.state == EquipSlot::LevelUp;
      anyLevelUp |= levelUp;
      ShowGrowthMark(panel.Child("Image_Common_New_Information"), levelUp               ? GrowthMark::Arrow
                                                                  : offer.HasRedPoint() ? GrowthMark::RedPoint
                                                                                        : GrowthMark::None);
      ShowEquipItem(panel, Planes().GetWorn(Selected(), slot++));
    }
    RedPointOf(m_oTop["Button_Plane_Tech"]).Show(anyLevelUp);
  }

  static void ShowEquipItem(const Ui& panel, const std::optional<EquipPiece>& piece) {
    const auto* const old = KeptItem(panel);
    if (!piece) return RemoveItem(panel);
    const bool changed = !old || old->getItemId() != piece->Item();
    ItemObject* const icon = ShowEquipIcon(panel, *piece);
    if (!icon) return;
    icon->setTouchEnabled(false);
    icon->UpdateEquipRefineLvByRefineLv(piece->Record().m_oEquip.m_nRefineLevel);
    if (changed) icon->PlayScaleAnimate();
  }

  void ShowProps(const PropRows& props) {
    for (size_t i = 0; i < kMainProps; ++i) {
      if (!m_oProps[i].Show(i < props.size()).IsShown()) continue;
      m_oProps[i]["Label_Plane_Attribute_Name"].Text(props[i].name);
      RollProp(i, int(props[i].value));
    }
  }

  // The change rolls first, and then the value. Every bottle draws the page anew: what rolls goes on.
  void RollProp(size_t index, int to) {
    Roll& roll = m_oRolls[index];
    const bool isNew = roll.shown == 0;
    if (isNew) roll.shown = to;
    const int from = roll.shown, gain = to - from;
    if (gain == std::exchange(roll.change, gain) && !isNew) return;
    const Ui value = Still(m_oProps[index]["Label_Plane_Attribute_Value"]).Text(from);
    const Ui change = Still(m_oProps[index]["Label_Plane_Attriubete_Value_Inten"]).Text("");
    if (gain == 0) return;
    const auto done = [=, this](Node*) {
      change.Text("");
      RunRollNumberAction(value.Get(), from, to);
      m_oRolls[index] = {to};
    };
    if (gain > 0) return RunRollNumberAction(change.Get(), int(0.8 * gain), gain, done, "+");
    RunRollNumberAction(change.Get(), gain, 0, done);
  }

  void ShowLevel(const CGMMember& plane) {
    const bool top = !g_oTblMemberLevel.Get(Word(plane.m_nLevel + 1));
    m_oBottom["Panel_PlaneAdvance_Upgrade1"].Show(!top);
    m_oBottom["Panel_PlaneAdvance_Upgrade2"].Show(top);
    if (top) return;
    m_oBottom["Label_Upgrade_Exp_Num"].Text(
        GetStr(1000548, kBlueText, kPlainText, plane.m_nExp, expNeeded(plane)));
    m_oBottom["Label_Level_Number"].Text(GetStr(4000202, plane.m_nLevel));
    if (const Ui bar = m_oBottom["ProgressBar_Intensify"]; bar && bar.Get()->runningActions() == 0)
      bar.Percent(PercentOf(plane.m_nExp, expNeeded(plane)));
    m_oBottle["Image_Exp_Choosed"].Show(bottlesHeld() == 0);
    if (bottlesHeld() == 0) return RemoveItem(m_oBottle);
    if (ItemObject* const icon = KeepItem(m_oBottle, Word(Planes().getExpBottleType()))) {
      icon->setEffectOn(true);
      icon->UpdateItemCount(bottlesHeld());
    }
  }

  void ShowQuality(const Quality* now) {
    const Quality* const next = now ? nextOf(*now) : nullptr;
    m_oBottom["Panel_PlaneAdvance_Raise1"].Show(next != nullptr);
    m_oBottom["Panel_PlaneAdvance_Raise2"].Show(!next);
    if (!next) return;
    const Ui button = m_oBottom["Button_Upgrade"];
    if (const bool newBand = next->Description == "1"; player().m_nLevel >= now->QualityUpLevel) {
      button.Text(GetStr(newBand ? 2003988 : 2001514));
      button.Image(newBand ? "common/common_button_orange.png" : "common/common_button_big_blue.png");
    } else {
      button.Text(GetStr(2003987, now->QualityUpLevel));
    }
    const uint32_t held = GetItemCountById(now->QualityUpPiece), needed = now->QualityUpNumber;
    if (ItemObject* const icon = KeepItem(m_oPiece, now->QualityUpPiece)) {
      icon->SetItemInfoTouchEnable(true);
      icon->SetGetwayFlag(true);
      icon->UpdateItemCount(held);
    }
    m_oPieceBar.Percent(PercentOf(held, needed));
    m_oBottom["Label_Level"].Text(now->QualityDisplay).Color(GetColorByQuality(now->Quality));
    m_oBottom["Label_Plane_Advance_Desc"].Text(
        GetStr(2003989, kBlueText, held >= needed ? kGreenText : kRedText, held, kPlainText, needed));
    m_oBottom["AtlasLabel_Cost_Money"].Text(now->QualityUpGold);
    m_oQualityMark.Show(Planes().HasFragmentToQualityUp(now));
  }

  // --- Levels ---

  static bool CheckBottle() {
    PlayEffectSound("shengji");
    if (bottlesHeld() == 0) Planes().ChooseFirstBottle(Planes().getExpBottleType());
    if (bottlesHeld() == 0) home().ShowItemGetwayWnd(BattlePlaneData::kSmallBottle);
    return bottlesHeld() > 0;
  }

  void UseExp() {
    Planes().RequestUseExp(guarded(this, [this] { OnUseExpCallback(); }));
  }

  void AutoUseExpCallback(float held) {
    const UIBaseWnd* const top = home().GetTopDialog();
    if (!top || top->getDialogType() != kDialogBattlePlane) return;
    for (int left = held >= 7 ? 12 : held > 3 ? 6 : 1; left > 0; --left) UseExp();
  }

  void OnPlaneQualityErrCallback() { StopHold(this); }

  void OnUseExpCallback() {
    Outdate();
    const CGMMember* const plane = SelectedPlane();
    if (!plane) return;
    const PropRows before = std::exchange(m_oVecTold, mainPropsOf(*plane));
    std::vector<std::string> lines;
    for (size_t i = 0; i < std::min(before.size(), m_oVecTold.size()); ++i) {
      const int64_t gain = m_oVecTold[i].value - before[i].value;
      if (gain > 0) lines.push_back(Format("%s+%d", before[i].name, gain));
    }
    const Ui bar = m_oBottom["ProgressBar_Intensify"];
    GrowBarTo(bar, PercentOf(plane->m_nExp, expNeeded(*plane)));
    if (lines.empty()) return;
    ShowBanner(lines, MessageWnd::LevelUp);
    PlaySpine(bar.Get(), "uieffect/jin_du_tiao/xiao/eff_feijijindutiaoxiao");
  }

  // --- Qualities ---

  void OnUpgradeClick() {
    const Quality* const now = selectedQuality();
    if (!now) return;
    if (player().m_nLevel < now->QualityUpLevel) return Toast(1000216, now->QualityUpLevel);
    const tagSTblItemCount pieces{now->QualityUpPiece, now->QualityUpNumber};
    if (!HoldsCost(pieces) && now->Quality >= 100 && now->Quality < 300) return OfferPieces();
    if (CheckCost(pieces) && CheckGold(now->QualityUpGold))
      Planes().RequestUpgrade(guarded(this, [this] { OnUpgraded(); }));
  }

  void OnUpgraded() {
    PlayEffectSound("shengjie");
    Outdate();
    if (ItemObject* const icon = KeptItem(m_oPiece)) icon->PlayLiuGuang(false);
    home().setPlaneUpWndMember(Selected());
    home().setPlaneUpWndType(PlaneUpWnd::kQuality);
    OpenDialog(kDialogPlaneUp);
  }

  void OfferPieces() {
    Ask(this, tagGMPKG_STORE_DATA_REQ{kStorePlanes}, [this](const tagGMPKG_STORE_DATA_ACK& answer) {
      if (answer.m_nResult != 0) return Toast(1000313);
      player().m_nPieceCrystal = answer.m_nCrystal;
      if (const Quality* const now = selectedQuality()) m_oPurchase.Open(*now);
    });
  }

  void OnPieceBuyNumCallback() { m_oPurchase.OnBought(); }

  Ui m_oTop, m_oSlots[kEquipSlots], m_oProps[kMainProps];
  Ui m_oBottom, m_oBottle, m_oPiece, m_oPieceBar, m_oQualityMark;
  FadingStars m_oStars;
  PiecePurchase m_oPurchase;
  PropRows m_oVecTold;  // as they show: a level-up tells what it adds to them
  struct Roll {
    int shown = 0, change = 0;  // 0: none yet; nothing rolls
  } m_oRolls[kMainProps];
};

}  // namespace

RefPtr<BaseWidget> makeBattlePlaneAdvance() { return make<BattlePlaneAdvance>(); }
