// The small windows over a divine weapon: its properties, one of its raw stones, and the stones to choose
// from.
#include <algorithm>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/building/building_shen_bing_data.h"
#include "features/building/building_widgets.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "net/packets/build.h"
#include "ui/item_count.h"
#include "ui/item_object.h"
#include "ui/quality.h"

namespace {
using Stone = CTblYuanShi::CItem;

BuildingShenBingData& weapons() { return *BuildingShenBingData::GetInstance(); }

class ShenBingPropWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_ShenBing_Prop.json");
    BindCloseButton();
    const auto& props = weapons().m_mapProp;
    auto prop = props.begin();
    for (int i = 0; i < 9; ++i) {
      const Ui label = m_oRoot[Format("Label_Prop%d", i)].Show(prop != props.end());
      if (prop == props.end()) continue;
      label.Text(PropText(prop->first, prop->second, i < 3 ? kBlueText : kGreenText));
      ++prop;
    }
  }
};

// Its parameter is 1 when the bag has a better stone for the socket.
class YuanshiInfoWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_YuanShi_Info.json");
    BindCloseButton();
    m_oRoot["Button_Change"].Tap([] {
      if (home().PopTopSpecifyDialog(kDialogYuanshiInfo)) OpenDialog(kDialogBattleShenBingEquipSelect);
    });
  }

  void UpdateWnd() override {
    const Word id = weapons().m_nViewedStone;
    RedPointOf(m_oRoot["Button_Change"]).Show(getParamNumber() == 1);
    if (auto* const icon = ItemObject::PutInto(m_oRoot["Icon_Wgt"])) icon->UpdateItemByItemId(id);
    const Stone* const stone = g_oTblYuanShi.Get(id);
    for (size_t i = 0; i < 2; ++i) {
      const Ui label = m_oRoot[Format("Label_Prop%d", i)].Show(stone && i < stone->Prop.size());
      if (label.IsShown())
        label.Text(PropText(stone->Prop[i].PropID, stone->Prop[i].Value, i ? kGreenText : kBlueText));
    }
    if (!stone) return;
    weapons()._yuanshiPosIndex = stone->Pos;
    const Ui name = m_oRoot["Label_Name"].Text(stone->Name);
    if (stone->QualityShow) name.Color(GetColorByQuality(stone->Quality));
    if (const auto* item = g_oTblItem.Get(id)) m_oRoot["Label_Desc"].Text(item->ItemDesc);
    m_oRoot["Label_Score"].Text("[%s]%d", kPlainText, GetCombatPointByProp(stone->Prop));
  }
};

// Stone 0 empties the socket.
void equipYuanshi(Word stone) {
  Send(tagGMPKG_BUILD_SHENBING_YUANSHI_PUT_REQ{BuildingShenBingData::_shenBingType,
                                               weapons()._yuanshiPosIndex, stone});
}

void showStone(const Ui& row, const Stone& stone) {
  const auto* const item = g_oTblItem.Get(stone.ID);
  row["Label_Count"].Text(GetStr(1001028, kBlueText, "255,252,33", GetItemCountById(stone.ID)));
  row["Label_Equip_Name"].Text("[%s]%s", GetHtmlColorByQuality(item ? item->Quality : Word(0)), stone.Name);
  row["AtlasLabel_Zhan_Number"].Text(GetCombatPointByProp(stone.Prop));
  const Ui frame = row["Image_Equip_Icon_Bg"];
  if (auto* const icon = ItemObject::PutInto(frame, ItemObject::Equip)) icon->UpdateItemByItemId(stone.ID);
  ShowStoneQuality(frame["Label_QualityShow"], &stone);
  for (size_t i = 0; i < std::min<size_t>(stone.Prop.size(), 2); ++i)
    row[Format("Label_Attribute%d", i + 1)].Show().Text(PropText(stone.Prop[i].PropID, stone.Prop[i].Value));
  row["Label_Equiped_Prompt"].Hide();
  SetButtonLook(row["Button_Tips_Confirm"].Tap([id = stone.ID] { equipYuanshi(id); }), "yellow", 2003860);
}

class BattleShenBingEquipSelectWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_ShenBing_Equip_Change_List.json");
    BindCloseButton();
    m_oList.Bind(m_oRoot["ScrollView_Choose"], m_oRoot["Panel_Equip_Extract_List"]);
    m_oRoot["Button_UnEquip"].Tap([] {
      const Word fitted =
          BuildingShenBingData::GetStoneAt(BuildingShenBingData::_shenBingType, weapons()._yuanshiPosIndex);
      if (!fitted) return Toast(1001024);
      equipYuanshi(0);
    });
  }

  void UpdateWnd() override {
    auto stones = BuildingShenBingData::GetBagStones();
    std::erase_if(stones, [](const Stone* stone) { return stone->Pos != weapons()._yuanshiPosIndex; });
    std::ranges::sort(stones, std::greater(), &Stone::ID);
    m_oList.Show(stones.size(), [&](const Ui& row, size_t index) { showStone(row, *stones[index]); });
    m_oList.SlideIn(0.1f, 0.36f);
  }

 private:
  RowList m_oList;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeShenBingPropWnd() { return engine::make<ShenBingPropWnd>(); }
engine::RefPtr<UIBaseWnd> makeYuanshiInfoWnd() { return engine::make<YuanshiInfoWnd>(); }
engine::RefPtr<UIBaseWnd> makeBattleShenBingEquipSelectWnd() {
  return engine::make<BattleShenBingEquipSelectWnd>();
}
