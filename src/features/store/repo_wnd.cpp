// Limited supplies of the game's systems, for diamonds.
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/common/count_choice.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "features/store/repo_data.h"
#include "net/packets/mode_stores.h"
#include "tables/shop_tables.h"
#include "ui/tip_wnd.h"

namespace {
normal_scene_ui::RepoData& supplies() { return *normal_scene_ui::RepoData::GetInstance(); }

void fillRow(const Ui& row, const CTblRepo::CItem& supply) {
  row["Label_Title"].Text(supply.Name);
  row["Label_Content"].Text(supply.Desc);
  row["Label_Diamond"].Text(supply.CostDiamod);
  row["Label_Action"].Text(GetStr(1001304, supplies().GetLeft(supply.System), supply.Max));
  row["Button_Tips_Confirm"].Tap([system = supply.System] {
    if (supplies().GetLeft(system) <= 0) return Toast(1001307);  // sold out
    TipWnd::Close();
    OpenDialogAt(kDialogRepoBuy, system);
  });
}

class RepoWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_REPO_Wnd.json");
    BindCloseButton();
    m_oList.Bind(m_oRoot["ScrollView_List"], m_oRoot["Panel_Item"],
                 [this](const Ui& row, size_t index) { fillRow(row, m_oVecSupply[index]); });
    Listen(this, "NC_REPO_BUY_ACK", &RepoWnd::OnRepoback);
    AskForData();
  }
  void AskAgain() override { AskForData(); }

 private:
  void AskForData() {
    Ask(this, tagGMPKG_REPO_DATA_REQ(), [this](const tagGMPKG_REPO_DATA_ACK& answer) { OnData(answer); });
  }

  void OnData(const tagGMPKG_REPO_DATA_ACK& answer) {
    const UIBaseWnd* const buying = FindOpenWnd(kDialogRepoBuy);
    const auto left = [buying] { return buying ? supplies().GetLeft(Word(buying->getParamNumber())) : 0; };
    const auto before = left();
    supplies().m_oVecRepo.clear();
    if (answer.m_nResult != 0) {
      home().PopTopSpecifyDialog(kDialogRepo);
      return;
    }
    supplies().m_oVecRepo = answer.m_oVecRepo;
    if (left() != before) home().CloseDialog(kDialogRepoBuy);  // the answer to a purchase was lost
    m_oVecSupply.clear();
    for (const auto* supply : OpenSupplies(player().m_nLevel)) m_oVecSupply.push_back(*supply);
    m_oList.Show(m_oVecSupply.size());
  }

  void OnRepoback(const tagGMPKG_REPO_ACK& answer) {
    Toast(1001308);
    supplies().m_oVecRepo = answer.m_oVecRepo;
    m_oList.Refresh();
    home().CloseDialog(kDialogRepoBuy);
  }

  std::vector<CTblRepo::CItem> m_oVecSupply;
  LongList m_oList;
};

// Opened with the system's number.
class RepoBuyWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Repo_Buy.json");
    BindCloseButton();
  }
  void Enter(bool) override {}  // the chosen count stays

  void UpdateWnd() override {
    if (home().getUpdateFromTipWnd()) return;
    const auto system = Word(getParamNumber());
    const auto* const supply = g_oTblRepo.Get(system);
    const int64_t left = supplies().GetLeft(system), price = supply ? supply->CostDiamod : 0;
    m_oRoot["Label_Icon_Name"].Text(GetStr(1001309, kBlueText, kPlainText, left, kBlueText));
    const auto show = [price, total = m_oRoot["AtlasLabel_Diamond_Number"]](int64_t count) {
      total.Text(count * price);
    };
    const auto count = ChooseCount(
        m_oRoot,
        {.most = left, .show = show, .maxButton = "Button_Tips_Max", .slider = CountChoice::IgnoresSteps});
    m_oRoot["Button_Tips_Confirm"].Tap([=] {
      if (player().m_nDiamond < *count * price) return Toast(1000400);
      Send(tagGMPKG_REPO_REQ{system, Int(*count)});
    });
  }
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeRepoWnd() { return engine::make<RepoWnd>(); }
engine::RefPtr<UIBaseWnd> makeRepoBuyWnd() { return engine::make<RepoBuyWnd>(); }
