/*
 * Declares a window that holds a DeltaUpdater and the state of an update, shows messages with a
 * confirm and a cancel, and can show a download's progress beside preview images to page through.
 */
#pragma once
#include <vector>

#include "base/ui_base_wnd.h"

class DeltaUpdater;

// Finds out whether the app and its files are of today, before anybody logs in.
class UpdateWnd : public UIBaseWnd {
 public:
  enum State { E_US_BEGIN, E_US_GET_UPDATE_LIST, E_US_UPDATE_DELTA, E_US_FINISH, E_US_WAITING };
  enum Message { kTryAgain = 1, kDownload = 2, kWrongVersion = 3 };

  UpdateWnd();
  // Has no inline body: DeltaUpdater is incomplete in this header, and releasing the RefPtr to it
  // may need the full type.
  ~UpdateWnd() override;
  bool init() override;
  void update(float dt) override;
  State GetState() const { return m_eState; }

  void ShowMessage(int message);
  void OnConfirmClick();
  void OnCancelClick();

  // --- The progress of a download, with pictures to look at meanwhile ---
  void SetDownload(int percent, int64_t done, int64_t total);
  void SetTextInfo(const std::string& text);
  void SetPreviewImages(std::vector<engine::RefPtr<engine::Node>> images, engine::Node* anchor,
                        engine::Widget* touchPanel);
  void ShowDownloadingImage();
  void HideDownloadingImage();
  // Both directions share Slide, and the sign of the step tells them apart.
  void ShowNextImage() { Slide(1); }
  void ShowPreImage() { Slide(-1); }
  void OnSlideEndCallback(engine::Vec2 position, int direction);

 private:
  void GoTo(State state);
  void AskVersion();
  void OnAnswer(const std::string& text);
  void Finish();
  void Slide(int step);
  void ShowProgress(bool on);

  engine::RefPtr<DeltaUpdater> m_poUpdater;
  State m_eState = E_US_BEGIN;
  int m_nMessage = 0;
  Ui m_oMessage, m_oConfirm, m_oCancel, m_oContent, m_oDownload, m_oProgressBg, m_oBar, m_oPrompt, m_oNumbers;

  std::vector<engine::RefPtr<engine::Node>> m_oVecImage;
  // Weak, so the window doesn't keep the anchor alive, unlike the images, which it holds by
  // RefPtr.
  engine::Weak<engine::Node> m_oAnchor;
  Ui m_oTouchPanel;
  size_t m_nImage = 0;
  bool m_bSliding = false, m_bShowing = false;
};
