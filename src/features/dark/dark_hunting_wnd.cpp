// The hunt above, the techniques below.
#include <algorithm>

#include "engine/sound.h"
#include "features/common/asking_wnd.h"
#include "features/common/row_list.h"
#include "features/common/window_words.h"
#include "features/dark/dark_hunting_data.h"
#include "features/dark/wnds.h"
#include "net/packets/dark.h"
#include "tables/base_tables.h"
#include "ui/common_wnd.h"
#include "ui/item_object.h"
#include "ui/list_actions.h"
#include "ui/motions.h"
#include "ui/shader_effects.h"

namespace {

using Boss = CTblDarkBoss::CItem;
using Tech = CTblDarkTech::CItem;

DarkHuntingData& hunting() { return *DarkHuntingData::GetInstance(); }
const tagGMDT_DARK_BAG& bag() { return DarkHuntingData::GetBag(); }

// The layout is kept, with what the last boss had: slots left over are emptied.
void showDrops(const Ui& tip, const Boss& boss) {
  for (size_t i = 0;; ++i) {
    const Ui slot = tip[Format("Panel_Icon_Shape_Item_%d", i)];
    if (!slot) return;
    const auto [item, count] = i < boss.DropDisplay2.size() ? boss.DropDisplay2[i] : tagSTblItemCount();
    FillSlot(slot, item, count);
    const bool isCertain = item != 0 && std::ranges::count(boss.MustDropDisplay, item) != 0;
    const Ui certain = slot["Image_MustDrop"].Show(isCertain);
    if (certain) certain.Get()->setLocalZ(1);
  }
}

void showTreasure() {
  const Boss* const boss = DarkHuntingData::GetBoss();
  if (!boss) return;
  const Ui tip = CommonWnd::ShowLayout("Normal_Hunting_Treasure.json");
  ShowItemTitle(tip["Label_Tips_Name"], boss->Treasure);
  if (auto* const icon = ShowItem(tip["Panel_Icon_Shape_Item"], boss->Treasure))
    icon->SetItemInfoTouchEnable(false);
  if (const auto* const item = g_oTblItem.Get(boss->Treasure)) tip["Label_Tips_text"].Text(item->ItemDesc);
  showDrops(tip, *boss);
}

// Darkened while the player lacks it.
void showNeededItem(const Ui& slot, Word item) {
  ItemObject* const icon = ShowItem(slot, item);
  if (!icon || hunting().CheckItemIsExitInBag(item)) return;
  const auto shade = engine::make<engine::Layout>();
  shade->setBackground({0, 0, 0, 160});
  shade->setContentSize(icon->getContentSize());
  icon->add(shade, 10);
}

class DarkHuntingWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Hunting_Root.json");
    BindExtraLayout();
    FindWidgets({{"Panel_Boss_Top", m_oTop},
                 {"Panel_Boss_Bottom", m_oBottom},
                 {"Image_Boss_Icon", m_oBossIcon, Ui::In{m_oTop}},
                 {"Button_Refresh", &DarkHuntingWnd::OnRefresh, Ui::In{m_oTop}}});
    m_oRoot["Label_Saodang_Cost"].Text(GetStr(4000023, GetParamInt32(kDarkSweepVipParam)));
    m_oTop["Button_Saodang"].Tap([] { OpenDialog(kDialogDarkHuntingChest); });
    m_oTop["Button_Chuji"].Tap([] { hunting().sendAttackReq(); });
    CloseOnTap(m_oRoot["Button_Fanhui"]);
    m_oRoot["Button_Tech"].Tap([] { OpenDialog(kDialogDarkHuntingStore); });
    m_oRoot["Button_gold"].Tap([] { OpenDialog(kDialogDarkHuntingLianChou); });
    const Ui list = m_oBottom["ScrollView_Boss_List"];
    m_oTechs.Bind(list, list["Panel_Boss_List1"]);
  }

  void AskForData() override {
    Ask(this, tagGMPKG_DARK_BAG_REQ{}, [this](const tagGMPKG_DARK_BAG_ACK&) { ShowOnce(); });
  }

  void Enter(bool opened) override {
    if (!opened) UpdateWnd();
  }

  void UpdateWnd() override {
    ShowHunt();
    ShowRefreshPrice();
    ShowLevel();
    ShowTechs();
  }

 private:
  // --- The hunt ---

  void ShowHunt() {
    const int limit = DarkHuntingData::GetHuntLimit();
    const Ui counts = m_oTop["Panel_Hunting_Top"];
    counts["Label_Battle_Level"].Text("%d/%d", limit - bag().m_nFought, limit);
    counts["AtlasLabel_Battle_Num_1"].Text(player().GetCombatPoint());
    const bool hunts = DarkHuntingData::HasHuntLeft();
    for (const char* name : {"Image_Boss_Name", "Image_Boss_Icon", "Panel_Treasure", "Button_Chuji"})
      m_oTop[name].Show(hunts);
    for (const char* name : {"Image_Finish", "Image_Boss_unknow"}) m_oRoot[name].Show(!hunts);
    if (const Boss* const boss = DarkHuntingData::GetBoss()) ShowBoss(*boss);
  }

  void ShowBoss(const Boss& boss) {
    m_oTop["Image_Boss_Name"].Image(DarkPicture(boss.TitlePicID));
    RunSignalEffect(m_oBossIcon.Image(DarkPicture((boss.ID - 1) % kDarkPictures + 1)));
    if (ItemObject* const icon = ShowItem(m_oTop["Panel_Treasure"], boss.Treasure)) {
      icon->SetItemInfoTouchEnable(false);
      icon->OnTap(showTreasure);
    }
  }

  void ShowRefreshPrice() {
    const auto isFree = [](const auto& row) { return row.Diamond < 1; };
    const auto* const next = g_oTblDarkRefresh.Get(Byte(bag().m_nRefreshed + 1));
    m_oTop["Label_Num_Max"].Show(!next);
    m_oTop["Panel_Cost_Free"].Show(next && isFree(*next));
    const Ui price = m_oTop["Panel_Cost_Diamond"].Show(next && !isFree(*next));
    if (!next) return;
    price["AtlasLabel_Diamond"].Text(next->Diamond);
    const auto free = std::ranges::count_if(g_oTblDarkRefresh.Rows(), isFree);
    if (isFree(*next)) m_oTop["Label_Cost_Num"].Text("%d/%d", free - next->Times + 1, free);
  }

  void OnRefresh() {
    if (IsSettling(GMPKG_DARK_REFRESH_BOSS_REQ)) return;
    if (!DarkHuntingData::HasHuntLeft()) return Toast(2003995);
    if (bag().m_nRefreshed >= g_oTblDarkRefresh.Rows().size()) return Toast(2003979);
    hunting().sendRefreshReq(engine::guarded(this, [this] {
      FadeIn(m_oBossIcon, 0.25f);
      ShowHunt();
      ShowRefreshPrice();
    }));
  }

  // --- Techniques ---

  void ShowLevel() {
    const Ui level = m_oBottom["Panel_Hunting_Tech"];
    level["Label_Tech_Level"].Text(GetStr(1000151, bag().m_nTechLevel));
    level["Label_Tech_Tips_2"].Text("(%d/%d)", bag().m_oVecDarkTech.size(),
                                    g_oTblDarkTech.Get(bag().m_nTechLevel).size());
    std::vector<tagGMDT_PROP> props;
    hunting().GetDarkProps(props);
    for (size_t i = 0; i < 3; ++i) {
      const Ui line = m_oBottom[Format("Panel_Hunting_Tech_Attribute%d", i + 1)].Show(i < props.size());
      if (i >= props.size()) continue;
      line["Label_Attribute_Name"].Text(GetStrNameByAttrID(props[i].m_nProp));
      line["Label_Attribute_Num"].Text(props[i].m_nValue);
    }
  }

  void ShowTechs() {
    std::vector<const Tech*> techs;
    for (const Tech& tech : g_oTblDarkTech.Get(bag().m_nTechLevel)) techs.push_back(&tech);
    std::ranges::stable_sort(techs, {},
                             [](const Tech* tech) { return hunting().checkTechIfActive(tech->ID); });
    const size_t rows = std::min(techs.size(), g_oTblDarkTech.Get(1).size());  // no more than at level 1
    m_oBottom["Image_Max_Level"].Show(techs.empty());
    m_oTechs.View().Show(!techs.empty());
    m_oTechs.Clear();
    m_oTechs.Show(rows, [&](const Ui& row, size_t index) { ShowTech(row, *techs[index]); });
  }

  void ShowTech(const Ui& row, const Tech& tech) {
    const std::string prop = tech.Prop.empty() ? "" : GetStrNameByAttrID(tech.Prop[0].PropID);
    row["Label_Cost_Tag_0"].Text(tech.Name);
    row["Label_Attribute_Name"].Text(prop);
    row["Label_Attribute_Num"].Text(prop.empty() ? "" : Format("+%d", tech.Prop[0].Value));
    for (size_t i = 0; i < std::min<size_t>(tech.ActiveItem.size(), 5); ++i)
      showNeededItem(row[Format("Panel_Icon_Shape_Item%d", i + 1)], tech.ActiveItem[i]);

    const bool active = hunting().checkTechIfActive(tech.ID), reached = player().m_nLevel >= tech.LevelLimit;
    const bool paid = hunting().CheckHasEnoughItemToActive(tech.ID);
    row["Image_Actived"].Show(active);
    row["Label_Levelrequire"].Show(!active && !reached).Text(GetStr(4000205, tech.LevelLimit));
    row["Button_Active"]
        .Show(!active && reached)
        .Enable(paid)
        .Gray(!paid)
        .Tap(engine::guarded(this, [this, id = tech.ID, name = tech.Name] { Activate(id, name); }));
  }

  void Activate(Byte tech, const std::string& name) {
    hunting().ActivateTech(tech, engine::guarded(this, [this, tech, name](Byte activated) {
                             engine::sound().playEffect("audio/effect/shenqi-huode.mp3");
                             if (activated == tech) Toast(2003994, name);
                             UpdateWnd();
                             RunScrollViewBottomToUp(0, 0.3f, m_oTechs.View().As<engine::ScrollView>());
                           }));
  }

  Ui m_oTop, m_oBottom, m_oBossIcon;
  RowList m_oTechs;
};

}  // namespace

engine::RefPtr<UIBaseWnd> makeDarkHuntingWnd() { return engine::make<DarkHuntingWnd>(); }
