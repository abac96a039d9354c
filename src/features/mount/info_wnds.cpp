// The two windows that only tell: the mounts' proficiencies, and what evolution does.
#include "features/common/prop_rows.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/mount/mount_data.h"
#include "tables/companion_tables.h"

using namespace engine;

namespace {

// --- Proficiencies ---

class MountInfoWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Guazai_Achieve.json");
    BindCloseButton();
    const Ui bottom = m_oRoot["Panel_Achieve_Bottom"], view = bottom["ScrollView_Special"];
    // The boxes must keep the order of Tab, since Redraw compares the current index with kReached.
    m_oTabs.Bind(this, {bottom["CheckBox_Actived"], bottom["CheckBox_Unactived"]}, [this](int) { Redraw(); });
    m_oTabs.Select(kUnreached);
    m_oList.Bind(view, view["Panel_Special"], [this](const Ui& row, size_t i) { Fill(row, i); });
  }

  void Enter(bool) override { Redraw(); }

 private:
  enum Tab { kReached, kUnreached };

  void Redraw() {
    MountData::Proficiencies reached, unreached;
    MountData::GetProficientList(reached, unreached);
    if (unreached.empty()) {  // one tab is left, for those reached
      m_oTabs[kReached].Hide();
      m_oTabs.Select(kUnreached);
      m_oTabs[kUnreached]["Label_Unactived_Text"].Text(GetStr(2003970));
    }
    // Once nothing is left unreached, the remaining tab is the one for the unreached, so the test
    // for an empty list has to come first to show those reached.
    const auto& shown = unreached.empty() || m_oTabs.Current() == kReached ? reached : unreached;
    // Copied into a vector because the list asks for its rows by index. Fill reads it, so it has
    // to be set before Show.
    m_oVecShown.assign(shown.begin(), shown.end());
    m_oList.Show(m_oVecShown.size());

    const Ui top = m_oRoot["Panel_Achieve_Top"];
    // Those reached out of all: with 3 reached and 9 not, the text reads 3/12.
    const int64_t all = std::ssize(reached) + std::ssize(unreached);
    top["ProgressBar_Jingtong"].Percent(float(tables::percentOf(std::ssize(reached), all)));
    top["AtlasLabel_Progress"].Text("%u/%u", reached.size(), all);
    PropList props;
    player().m_oMountBag.GetPropsAchieve(props);
    PropLabels{"Label_Attr_Text%d", "Label_Attr_Value%d"}.Show(top, PropRowsOf(props));
  }

  void Fill(const Ui& row, size_t index) {
    // The id leads to the table row, and the count is the number of mounts that meet its quality,
    // as summed by GetProficientList. An id without a row leaves the widgets untouched.
    const auto [id, count] = m_oVecShown[index];
    const auto* const facts = g_oTblGuaZaiJingTong.Get(id);
    if (!facts) return;
    row["Label_Special_Name"].Text(facts->Name);
    PropLabels{"Label_Attr_Name%d", "Label_Attr_Value%d"}.Show(row, PropRowsOf(facts->Effect));
    // The count isn't capped at the need, so a proficiency that needs 5 can read (7/5).
    row["Label_Condition_Text"].Text(GetStr(facts->LimitDesc) + Format("(%u/%u)", count, facts->NeedNum));
  }

  Tabs m_oTabs;
  LongList m_oList;
  std::vector<std::pair<Byte, Byte>> m_oVecShown;
};

// --- What evolution does: only its layout ---

class GuazaiJinhuaTipsWnd : public UIBaseWnd {
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Guazai_Jinhua_Tips.json");
    BindCloseButton();
  }
};

}  // namespace

RefPtr<UIBaseWnd> makeMountInfoWnd() { return make<MountInfoWnd>(); }
RefPtr<UIBaseWnd> makeGuazaiJinhuaTipsWnd() { return make<GuazaiJinhuaTipsWnd>(); }
