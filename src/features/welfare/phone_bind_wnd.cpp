// Binding a phone number: first the number, then the code that is sent to it.
#include <algorithm>

#include "features/common/asking_wnd.h"
#include "features/common/drop_lists.h"
#include "features/common/shortcuts.h"
#include "features/welfare/phone_bind_data.h"
#include "net/packets/phone.h"
#include "ui/item_got_view.h"
#include "ui/layout_helpers.h"
#include "ui/text_colors.h"

namespace {
constexpr int64_t kSecondsBetweenCodes = 60;
constexpr uint32_t kNumberHint = 1001203;

PhoneBindData& phoneBind() { return *PhoneBindData::GetInstance(); }
int64_t secondsToWait() {
  return phoneBind().m_nAskedAt + kSecondsBetweenCodes - player().GetCurServerTime();
}

bool isDigits(const std::string& text, size_t count) {
  return text.size() == count &&
         std::ranges::all_of(text, [](char sign) { return sign >= '0' && sign <= '9'; });
}
bool isPhoneNumber(const std::string& text) { return isDigits(text, 11) && text[0] == '1' && text[1] >= '3'; }

class PhoneBindWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_Phone_Bind.json");
    BindExtraLayout();
    CloseOnTap(m_oRoot["Button_Tips_Cancel"]);
    FindWidgets({{"TextField_Phone", m_oField},
                 {"Panel_Reward_Bind", m_oReward},
                 {"Button_Tips_Confirm", m_oConfirm, &PhoneBindWnd::onConfirm}});
    m_oRoot["Button_VCode_Get"].Tap([this] { sendGetRandCode(phoneBind().m_strPhone); });
    if (field()) ReplaceTextFieldFunction(field());
    const ItemCounts items = AllGroupItems(PackageOfParam(318));
    for (size_t i = 0; i < items.size() && i < 3; ++i)
      ShowItem(m_oReward[Format("Panel_Icon_Shape_Item%d", i)], items[i].m_nItem, items[i].m_nCount);
    if (secondsToWait() < 0) PhoneBindData::DestroyInstance();  // the number may have been mistyped
    initOther();
    every(1, [this](float) { countdownSchedule(); });
  }
  // The code may be on its way though the answer was lost.
  void AskAgain() override {
    if (!m_bWantsCode && secondsToWait() >= 0) initOther();
  }

 private:
  engine::TextField* field() const { return m_oField.As<engine::TextField>(); }

  void initOther() {
    m_bWantsCode = phoneBind().m_nAskedAt != 0;
    m_oField.Text("");
    if (field()) field()->setHint(GetStr(m_bWantsCode ? 1001207 : kNumberHint));
    m_oReward.Show(!m_bWantsCode);
    m_oConfirm.Text(GetStr(m_bWantsCode ? 1001208 : 1001209));
    m_oRoot["Label_Phone_Input"].Text(GetStr(m_bWantsCode ? 1001206 : 1001202));
    countdownSchedule();
  }

  void countdownSchedule() {
    const int64_t wait = secondsToWait();
    m_oRoot["Button_VCode_Get"].Show(m_bWantsCode && wait <= 0);
    m_oRoot["Label_VCode_CountDown"]
        .Show(m_bWantsCode && wait > 0)
        .Text(GetStr(1001210, kBlueText, kPlainText, wait, kBlueText));
  }

  void onConfirm() {
    const std::string typed = field() ? field()->getString() : "";
    if (m_bWantsCode) {
      bind(typed);
    } else {
      sendGetRandCode(typed);
    }
  }

  void sendGetRandCode(const std::string& phone) {
    if (!isPhoneNumber(phone)) return Toast(1001211);
    if (secondsToWait() >= 0) return;
    phoneBind().m_strPhone = phone;
    phoneBind().m_nAskedAt = player().GetCurServerTime();
    Ask(this, tagGMPKG_BIND_PHONE_RANDCODE_REQ{phone},
        [this](const tagGMPKG_BIND_PHONE_RANDCODE_ACK& answer) {
          if (answer.m_nResult != 0) return;
          phoneBind().m_nAskedAt = player().GetCurServerTime();
          initOther();
        });
  }

  void bind(const std::string& code) {
    if (!isDigits(code, 4)) return Toast(1001212);
    Ask(this, tagGMPKG_BIND_PHONE_REQ{phoneBind().m_strPhone, code},
        [this](const tagGMPKG_BIND_PHONE_ACK& answer) {
          if (answer.m_nResult != 0) return;
          home().CloseDialog(getDialogType());
          ItemGotView::ShowWithItems(answer.m_oVecItem);
        });
  }

  Ui m_oField, m_oReward, m_oConfirm;
  bool m_bWantsCode = false;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makePhoneBindWnd() { return engine::make<PhoneBindWnd>(); }
