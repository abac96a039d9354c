// The stages where a material of the leader's equipment drops.
#include "features/common/copies.h"
#include "features/common/growth.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/leader_equip/equip_data.h"
#include "model/campaign_data.h"
#include "tables/campaign_tables.h"
#include "ui/item_count.h"

namespace {
constexpr int kHeadTag = 107921, kDescriptionTag = 112281, kListTag = 107926, kRowTag = 112302,
              kLowerRowTag = 112384;

void showSource(const Ui& row, size_t index, Word stage) {
  const auto* const campaign = g_oTblCampaign.Get(stage);
  row["Image_Icon_Shape_Chapter"].Image(
      Format("normalscene/depot/artifact_checkpoint_icon%d.png", index + 1));
  row["Label_Material_Output"].Text("第%d章 第%d关", campaign ? campaign->ChapterID : 0, stage % 10);
  row.Tap([stage] {
    if (!CampaignData::GetInstance()->SetJumpToCampaign(stage)) return Toast(1000312);
    OpenDialog(kDialogCampaign);
  });
}

class EquipCollectWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Equip_Advance_Collect.json");
    BindCloseButton();
  }

  void UpdateWnd() override {
    const auto* const material = EquipData::GetInstance()->getTblCollectItem();
    const Ui list = FindByTag(m_oRoot, kListTag).Show(material && !material->Output.empty());
    if (!material) return;
    const Ui top = FindByTag(m_oRoot, kHeadTag), first = FindByTag(list, kRowTag);
    KeepItem(top["Panel_Icon_Shape_Equip"], material->ItemID);
    ShowItemName(top["Label_EquipName"], material->ItemID);
    top["Label_Own_Num"].Text(GetItemCountById(material->ItemID));
    FindByTag(m_oRoot, kDescriptionTag)["Label_Material_Description"].Text(material->ItemDesc);
    const float down = StepBetween(first, FindByTag(list, kLowerRowTag)).y;
    RemoveCopies(first);
    for (size_t i = 0; i < material->Output.size(); ++i)
      showSource(PlaceCopy(first, i, {0, down * float(i)}), i, material->Output[i]);
  }
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeEquipCollectWnd() { return engine::make<EquipCollectWnd>(); }
