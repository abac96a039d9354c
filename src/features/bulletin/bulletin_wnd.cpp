#include "features/bulletin/bulletin_wnd.h"

#include "base/strings.h"
#include "features/bulletin/bulletin_data.h"
#include "features/common/shortcuts.h"
#include "net/packets/player.h"
#include "platform/sdk_manager.h"

using namespace engine;

static void closeBoard() {
  constexpr Word kNoticesClosed = 3;
  Send(tagGMPKG_CLIENT_EVENT_RPT{kNoticesClosed});
  home().PopTopDialog();
  if (!BulletinData::GetInstance()->getAskedByPlayer()) BulletinData::GetInstance()->ShowSigninWnd();
}

void BulletinWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Announcement_Tips.json");
  m_oNotices.Bind(m_oRoot["ScrollView_Announcement"], m_oRoot["Panel_Announcement_List"]);
  m_oRoot["Button_Tips_Close"].Tap(closeBoard);
}

// The panel grows with its text.
static void fitNotice(const Ui& panel, bool linked) {
  Node* const title = panel["Label_Tab_Text"].Get();
  Node* const text = panel["Label_Announcement_Text"].Get();
  Node* const background = panel["Image_Announcement_List_Bg"].Get();
  if (!title || !text || !background) return;
  const float lines = text->getContentSize().height;
  const float inner = lines + (linked ? 140 : 70), outer = lines + (linked ? 150 : 100);
  panel.Get()->setContentSize({panel.Get()->getContentSize().width, outer});
  background->setContentSize({background->getContentSize().width, inner});
  background->setPositionY(outer - 10);
  title->setPositionY(inner - 10);
  text->setPositionY(outer - 70);
}

static void showNotice(const Ui& panel, const tagGMDT_NOTICE& notice) {
  const bool link = notice.m_nKind == BulletinData::kWithLink;
  const bool partner = notice.m_nKind == BulletinData::kWithPartnerLink;
  std::vector<std::string> parts;  // the text, and the address
  stringSplit(notice.m_strBody, link ? "|" : "", &parts);
  parts.resize(2);
  StringReplace(parts[0], "\\n", "\n");
  panel["Label_Tab_Text"].Text(notice.m_strTitle);
  if (auto* const text = panel["Label_Announcement_Text"].Text(parts[0]).As<Text>()) text->setWrapWidth(530);
  panel["Button_Tips_Confirm"].Show(link || partner).Tap([partner, address = parts[1]] {
    SDKManager::OpenUrl(partner ? BulletinData::GetYiYuanUrl() : address);
  });
  fitNotice(panel, link || partner);
}

void BulletinWnd::UpdateWnd() {
  const auto& notices = BulletinData::GetInstance()->GetNotices();
  m_oNotices.Show(notices.size(),
                  [&](const Ui& panel, size_t i) { showNotice(panel, notices.rbegin()[ptrdiff_t(i)]); });
}

RefPtr<UIBaseWnd> makeBulletinWnd() { return make<BulletinWnd>(); }
