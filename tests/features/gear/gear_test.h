#pragma once
#include "dialogs/dialog_ui_layer.h"
#include "features/mystery/mystery_equip_data.h"
#include "features/plane/battle_plane_data.h"
#include "net/dispatch.h"
#include "net/packets/ids.h"
#include "support/model.h"
#include "support/screen.h"
#include "tables/base_tables.h"
#include "tables/companion_tables.h"
#include "tables/item_tables.h"
#include "ui/common_wnd.h"
#include "ui/message_wnd.h"
#include "ui/net_message_wnd.h"

// A player of level 10 to whom every feature is open, and words for windows that are made of stand-ins.
struct GearTest : ModelTest, Screen {
  GearTest() {
    player.m_nLevel = 10;
    std::vector<std::string> systems;
    for (int system = 1; system < 100; ++system) systems.push_back(std::to_string(system) + " 1 1");
    rows(g_oTblSystem, "SystemID OpenLevel OpenCond", systems);
  }

  // Each of these texts is its own number.
  static void texts(const std::vector<int>& ids) {
    std::vector<std::string> cells;
    for (const int id : ids) cells.push_back(Format("%d %d", id, id));
    rows(g_oTblString, "ID StringDesc", cells);
  }
  void hold(Word item, Word count, Byte kind = 1) {
    std::erase_if(player.m_oVecItems, [=](const tagGMDT_ITEM& record) { return record.m_nItem == item; });
    if (count) player.m_oVecItems.push_back({Word(10000 + item), item, kind, count});
  }
  Ui open(Dialog_Type type, int number = 0) {
    if (SceneManager::GetInstance()->GetSceneType() != kSceneHome) goHome();
    const Ui wnd = OpenDialogAt(type, number);
    step(1);
    requests.take();
    return wnd;
  }
  std::vector<Word> sent() {
    std::vector<Word> ids = requests.take();
    std::erase(ids, GMPKG_PING);
    return ids;
  }
  // The packet's handler first, then whoever has asked.
  template <class Request, class Ack>
  void reply(Ack ack) {
    ProcGameServerProto(Ack::kId, &ack);
    requests.answer<Request>(ack);
    GlobalLogicData::GetInstance()->getNetMessageWnd()->StopEff();
    step(0.05f);
  }
  void click(const Ui& widget) {
    ASSERT_TRUE(widget.As<engine::Widget>());
    widget.As<engine::Widget>()->click();
    step(0.05f);
  }
  // The rows of a list: what holds a widget of that name.
  static std::vector<Ui> rowsWith(const Ui& list, const std::string& name) {
    std::vector<Ui> found;
    for (const auto& child : list.Get()->getChildren()) {
      if (child->getName() == name) found.emplace_back(list);
      for (const Ui& row : rowsWith(child.get(), name)) found.push_back(row);
    }
    return found;
  }
};

// The same small world of equipment for a plane and for a mystery. Items 8100 + 100 n fit slot n + 1.
struct GearEquipTest : GearTest {
  static constexpr Word kUnit = 7, kPlain = 8100, kFine = 8101, kRefinable = 8102, kStarDust = 700;

  explicit GearEquipTest(bool mystery = false)
      : model(mystery ? static_cast<EquipModel&>(*MysteryEquipData::GetInstance())
                      : *BattlePlaneData::GetInstance()) {
    std::vector<std::string> items{"8101 Fine 350 4", "8102 Rare 403 5", "700 Dust 100 1"};
    std::vector<std::string> pieces{"8101 Fine 1 2 1;200 8102 8100;2|700;1 700;3 40 1 1.5 500",
                                    "8102 Rare 1 3 1;300 0 0;0 0;0 60 1 1 0"};
    std::vector<std::string> levels, stars;
    for (int slot = 1; slot <= kEquipSlots; ++slot) {
      items.push_back(Format("%d Plain 300 4", 8000 + 100 * slot));
      pieces.push_back(Format("%d Plain %d 0 1;100 8101 8100;2 700;1 20 1 1 100", 8000 + 100 * slot, slot));
    }
    for (int level = 1; level <= 30; ++level)
      levels.push_back(Format("%d 10|20|30|40|50|60 %d", level, level));
    for (int star = 0; star <= 21; ++star)
      stars.push_back(Format("1 %d %d 70 2;%d 700;5 3;50", star, star < 21 ? 100 : 0, star));
    rows(g_oTblItem, "ItemID Name Quality Color", items);
    const std::string columns =
        "ID EquipName EquipPos QualityDisplay Prop UpGetItem UpCostItem SplitGetItem RebirthCostDiamond "
        "StarID ";
    rows(g_oTblMemberEquip, columns + "LevelUpGoldCoe UpCostGold", pieces);
    rows(g_oTblMysteryEquip, columns + "LevelUpCostCoe UpCostValue", pieces);
    rows(g_oTblMemberEquipLevel, "Level GoldCost PropCoe", levels);
    rows(g_oTblMysteryEquipLevel, "Level Cost PropCoe", levels);
    rows(g_oTblMemberEquipStar, "ID StarLevel NeedExp SingleExp Prop StarUp1 StarUp2", stars);
    rows(g_oTblMysteryEquipStar, "ID StarLevel NeedExp SingleExp Prop StarUp1 StarUp2", stars);
    player.m_oMemberBag.AddNewMemberByGMDT_MEMBER({.m_nPlane = kUnit, .m_nLevel = 1});
    player.m_oMysteryBag.UpdateMystery({.m_nMystery = kUnit, .m_nLevel = 1});
    BattlePlaneData::GetInstance()->setSelectPlane(kUnit);
    MysteryEquipData::GetInstance()->setSelectMystery(kUnit);
    model.setSelectEquipPos(1);
  }

  tagGMDT_ITEM piece(Word slot, Word item, Word level = 1, Word star = 0, Int starExp = 0) const {
    tagGMDT_ITEM record{slot, item, model.Kind().facts.itemKind, 1};
    if (model.Kind().IsMystery()) {
      record.m_oMystery = {.m_nLevel = level, .m_nStar = star, .m_nStarExp = starExp};
    } else {
      record.m_oEquip = {.m_nLevel = level, .m_nStar = star, .m_nStarExp = starExp};
    }
    return record;
  }
  std::vector<tagGMDT_ITEM>& worn() { return model.Kind().Unit(kUnit)->worn; }
  void wearAll(Word level) {
    worn().clear();
    for (Word slot = 1; slot <= kEquipSlots; ++slot)
      worn().push_back(piece(slot, Word(8000 + 100 * slot), level));
  }
  void setMoney(Int money) {
    (model.Kind().IsMystery() ? player.m_oMysteryWarBag.m_nPoint : player.m_nGold) = money;
  }

  EquipModel& model;
};

struct GearOfBothKinds : testing::WithParamInterface<bool>, GearEquipTest {
  GearOfBothKinds() : GearEquipTest(GetParam()) {}
  Word either(Word plane, Word mystery) const { return GetParam() ? mystery : plane; }
};
