#include <utility>

#include "features/common/asking_wnd.h"
#include "features/common/drop_lists.h"
#include "features/common/shortcuts.h"
#include "features/welfare/vivo_center_data.h"
#include "features/welfare/windows.h"
#include "net/packets/welfare_events.h"
#include "platform/sdk_manager.h"
#include "ui/item_got_view.h"

void VivoCenterData::reqGetFlag(std::function<void()> onDone) {
  Ask(this, tagGMPKG_FULI_CHANNEL_DATA_REQ(),
      [this, onDone = std::move(onDone)](const tagGMPKG_FULI_CHANNEL_DATA_ACK& answer) {
        if (answer.m_nResult != 0) return;
        m_nClaimedFlag = answer.m_nClaimedFlag;
        if (onDone) onDone();
      });
}

namespace {
class VivoCenterRewardWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_VivoCenter_Reward.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    m_oRoot["Button_get"].Tap(this, &VivoCenterRewardWnd::claim);
    m_oRoot["Button_VivoCenter"].Tap([] {  // to be started again from there
      SDKManager::JumpVivoGameCenter();
      SDKManager::quitGame();
    });
  }

  void AskAgain() override {
    VivoCenterData::GetInstance()->reqGetFlag(engine::guarded(this, [this] { UpdateWnd(); }));
  }

  void UpdateWnd() override {
    const ItemCounts items = FirstGroupItems(PackageOfParam(328));
    if (items.empty()) return;
    ShowItems(m_oRoot, items, 2);
    const bool offered = isClaimed() || SDKManager::isLauncherFromVivoGameCenter();
    m_oRoot["Button_VivoCenter"].Show(!offered);
    ShowClaimable(m_oRoot["Button_get"].Show(offered), !isClaimed());
  }

 private:
  static bool isClaimed() { return VivoCenterData::GetInstance()->m_nClaimedFlag == 1; }

  void claim() {
    if (isClaimed()) return;
    Ask(this, tagGMPKG_FULI_CHANNEL_DAYREWARD_REQ(),
        [this](const tagGMPKG_FULI_CHANNEL_DAYREWARD_ACK& answer) {
          if (answer.m_nResult != 0) return;
          ItemGotView::ShowWithItems(answer.m_oVecGetItem);
          UpdateWnd();
        });
  }
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeVivoCenterRewardWnd() { return engine::make<VivoCenterRewardWnd>(); }
