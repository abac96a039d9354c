/*
 * Takes the player through the version check that comes before the login. update looks at the
 * state each frame: it asks for the version, waits while the Java side works, then finishes by
 * switching to the login layer. The answer arrives in a callback, which chooses between updating,
 * finishing and a message that waits for the player. The rest shows the download's numbers and a
 * row of preview pictures that slide by timer or by swipe, guarded by one flag for showing and one
 * for sliding.
 */
#include "login/update_wnd.h"

#include "base/text.h"
#include "engine/action.h"
#include "engine/director.h"
#include "login/delta_updater.h"
#include "model/login_data.h"
#include "platform/jni_helper.h"
#include "ui/shader_effects.h"

using namespace engine;

UpdateWnd::UpdateWnd() = default;
UpdateWnd::~UpdateWnd() = default;

bool UpdateWnd::init() {
  if (!UIBaseWnd::init()) return false;
  LoadJsonFile("Update.json");
  m_oRoot.Hide();  // until there is a message
  FindWidgets({
      {"Image_Frame_Bg", m_oMessage, Ui::Hidden},
      {"Button_Tips_Confirm", m_oConfirm, Ui::In{m_oMessage}, &UpdateWnd::OnConfirmClick},
      {"Button_Tips_Cancel", m_oCancel, Ui::In{m_oMessage}, &UpdateWnd::OnCancelClick},
      {"Label_Update_Content", m_oContent, Ui::In{m_oMessage}},
      {"Panel_Download_Info", m_oDownload, Ui::Hidden},
      {"Image_Update_Progress_Bg", m_oProgressBg, Ui::In{m_oDownload}, Ui::Hidden},
      {"ProgressBar_Update", m_oBar},
      {"Label_Prompt", m_oPrompt},
      {"Panel_Prompt_Text", m_oNumbers, Ui::Hidden},
  });
  if (m_oMessage) m_oMessage.Get()->setLocalZ(999);
  // One round of the blinking takes four seconds, two to fade out and two to fade in.
  if (m_oProgressBg) m_oProgressBg.Get()->run(repeat(sequence({fadeOut(2), fadeIn(2)})));
  m_oBar.Percent(0);
  m_oPrompt.Text(GetStr(1000091)).Show();
  RunLiuGuangEffect(m_oBar, 10, 0.9f, 1.3f, true, false);
  KXJniHelper::BeforeCheckVersion();
  m_poUpdater = make<DeltaUpdater>();
  // The state machine is set going by this timer, 1.2 seconds after the window is built.
  after(1.2f, [this] { setUpdating(true); });
  return true;
}

void UpdateWnd::GoTo(State state) {
  // Indexed by State, so the names must keep the order of that enum.
  static constexpr const char* names[] = {"E_US_BEGIN", "E_US_GET_UPDATE_LIST", "E_US_UPDATE_DELTA",
                                          "E_US_FINISH", "E_US_WAITING"};
  KXJniHelper::androidLog(std::string("UpdateWnd::update(float dt) -- ") + names[state]);
  m_eState = state;
}

void UpdateWnd::update(float) {
  // The order of the tests lets a finished update go from E_US_UPDATE_DELTA through Finish within
  // one frame. While the list is fetched or the player is asked, no test matches and the window
  // idles.
  if (m_eState == E_US_BEGIN) AskVersion();
  if (m_eState == E_US_UPDATE_DELTA && KXJniHelper::GetUpdateFinished()) GoTo(E_US_FINISH);
  if (m_eState == E_US_FINISH) Finish();
}

void UpdateWnd::AskVersion() {
  // The state changes before the request, so the next frame doesn't ask twice and an answer that
  // comes at once isn't overwritten.
  GoTo(E_US_GET_UPDATE_LIST);
  m_poUpdater->DownloadAndroidUpdateFile(KXJniHelper::GetCheckVersionUrlSuffix(),
                                         guarded(this, [this](const std::string& text) { OnAnswer(text); }));
}

// The Java side updates the app. Without an answer the player may go on if the files fit the app.
void UpdateWnd::OnAnswer(const std::string& text) {
  if (!text.empty()) {
    KXJniHelper::HandleCheckVersionResult(text);
    return GoTo(E_US_UPDATE_DELTA);
  }
  LoginData* const login = LoginData::GetInstance();
  // Refreshes the version first, as the comparison below needs the one that belongs to the present
  // files.
  login->UpdateVersion();
  if (KXJniHelper::CompareVersionCode(login->getVersion())) return GoTo(E_US_FINISH);
  ShowMessage(kWrongVersion);
  GoTo(E_US_WAITING);
}

void UpdateWnd::Finish() {
  const int error = m_poUpdater->GetLastError();
  // A failed transfer or a bad answer doesn't keep the player out. With another error the state
  // stays E_US_FINISH, and the next frame looks again.
  if (error && error != DeltaUpdater::kTransferFailed && error != DeltaUpdater::kBadAnswer) return;
  m_poUpdater->CleanUpdater();
  // Without this the next frame would call Finish again and plan a second change of layer.
  setUpdating(false);
  after(0.16f, [] {
    // Read once more, since the update may have replaced the files after the last reading.
    LoginData::GetInstance()->UpdateVersion();
    LoginData::GetInstance()->GotoLayer(LoginData::kShowLogin);
  });
}

// --- Messages ---

void UpdateWnd::ShowMessage(int message) {
  m_nMessage = message;
  // This message is never shown: the download goes on without asking.
  if (message == kDownload) return GoTo(E_US_UPDATE_DELTA);
  if (message == kWrongVersion) {
    m_oContent.Text(GetStr(1000562));
    m_oConfirm.Text(GetStr(1000043));
  }
  if (message == kTryAgain) m_oContent.Text(GetStr(1000559));
  // init has hidden the whole layout, so showing the message alone wouldn't make it visible.
  m_oRoot.Show();
  m_oMessage.Show();
}

void UpdateWnd::OnConfirmClick() {
  m_oMessage.Hide();
  // After a wrong version the check starts over from the first address; a plain retry leaves the
  // address as it is.
  if (m_nMessage == kWrongVersion) m_poUpdater->UseFirstAddress();
  if (m_nMessage == kDownload) return GoTo(E_US_UPDATE_DELTA);
  if (m_nMessage != kWrongVersion && m_nMessage != kTryAgain) return;
  // Finish may have switched updating off, and without it E_US_BEGIN would never be acted on.
  setUpdating(true);
  GoTo(E_US_BEGIN);
}

void UpdateWnd::OnCancelClick() {
  director().end();
  KXJniHelper::quitGame();
}

// --- Progress ---

void UpdateWnd::SetDownload(int percent, int64_t done, int64_t total) {
  // The prompt and the numbers take turns: SetTextInfo does the reverse.
  m_oPrompt.Hide();
  m_oNumbers.Show();
  m_oNumbers["AtlasLabel_Prompt_1"].Text("%d:", percent);
  m_oNumbers["AtlasLabel_Prmopt_2"].Text("%s/%s", AutoUnitScale(done), AutoUnitScale(total));
}

void UpdateWnd::SetTextInfo(const std::string& text) {
  m_oPrompt.Text(text).Show();
  m_oNumbers.Hide();
}

void UpdateWnd::SetPreviewImages(std::vector<RefPtr<Node>> images, Node* anchor, Widget* touchPanel) {
  m_oVecImage = std::move(images);
  m_oAnchor = anchor;
  m_oTouchPanel = touchPanel;
  // Starting at 0 keeps the index within the new list, which may be shorter than the old one.
  m_nImage = 0;
}

void UpdateWnd::ShowProgress(bool on) {
  for (const Ui& part : {m_oProgressBg, m_oBar, m_oPrompt, m_oNumbers}) part.Show(on);
}

void UpdateWnd::ShowDownloadingImage() {
  if (m_oVecImage.empty() || !m_oAnchor) return;
  m_oDownload.Show();
  ShowProgress(true);
  m_oAnchor->setVisible(true);
  // May be called repeatedly during a download. Each call shows the parts again, but the timer and
  // the first placing happen once, until HideDownloadingImage resets the flag.
  if (std::exchange(m_bShowing, true)) return;
  m_oTouchPanel.Touchable();
  m_oVecImage[m_nImage]->setPosition(m_oAnchor->getPosition());
  every(
      3, [this](float) { ShowNextImage(); }, "images");
}

void UpdateWnd::HideDownloadingImage() {
  ShowProgress(false);
  if (!std::exchange(m_bShowing, false)) return;
  m_oTouchPanel.Touchable(false);
  cancel("images");
}

void UpdateWnd::OnSlideEndCallback(Vec2, int direction) {
  if (direction == 1) ShowNextImage();
  if (direction == 2) ShowPreImage();
}

// The next one comes from the right, the one before from the left.
void UpdateWnd::Slide(int step) {
  // A swipe or a timer tick during a slide is dropped, so no picture is caught halfway.
  if (m_bSliding || m_oVecImage.empty() || !m_oAnchor) return;
  constexpr float seconds = 0.48f, gap = 100;
  const size_t count = m_oVecImage.size();
  // leaving is taken before m_nImage changes. Adding count keeps a step back in range: with 3
  // pictures at index 0, step -1 gives (0 + 3 - 1) % 3 = 2, the unsigned wrap cancelling out.
  Node *const leaving = m_oVecImage[m_nImage],
              *const coming = m_oVecImage[m_nImage = (m_nImage + count + size_t(step)) % count];
  const Vec2 place = m_oAnchor->getPosition();
  const auto beside = [&](const Node* image, bool right) {
    const float width = image->getContentSize().width;
    // For a picture 600 wide and an anchor at x = 400, the place on the right is 1100 and the one
    // on the left is -700.
    return Vec2{right ? place.x + width + gap : -gap - width, place.y};
  };
  leaving->run(together({moveTo(seconds, beside(leaving, step < 0)), fadeOut(seconds)}));
  coming->setPosition(beside(coming, step > 0));
  coming->setOpacity(0);
  coming->run(together({moveTo(seconds, place), fadeIn(seconds)}));
  m_bSliding = true;
  // Lasts as long as the movement, so the next slide can start when the picture has arrived.
  after(seconds, [this] { m_bSliding = false; });
}
