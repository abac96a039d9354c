#pragma once
#include <map>
#include <string>

#include "base/ui_base_wnd.h"

class ArenaFrame;

// A page of either arena: one of its two views, or a pop-up.
class ArenaBaseLayout : public engine::Layout {
 public:
  ~ArenaBaseLayout() override;
  void loadJsonFiles(ArenaFrame& owner, const char* file);
  void updateData();  // while it is shown

  virtual void stopScrollViewActions() {}
  virtual void showCosts() {}  // its window is on top again
  // Of the top panel.
  void runEnterMoveAction();
  void runLeaveMoveAction(int side);  // -1 left, 1 right

 protected:
  virtual void onLoadRes() {}
  virtual void onUpdateData() {}
  void setTopPanel(const char* name);

  ArenaFrame* m_poOwner = nullptr;
  const Ui m_oRoot = this;

 private:
  void slideTop(engine::Vec2 to, bool springy);

  Ui m_oTop;
  engine::Vec2 m_oTopRest;
};

// What the windows of both arenas are: opponents or the top list in the middle, pop-ups over a dimmer.
class ArenaFrame : public UIBaseWnd {
 public:
  void Enter(bool opened) override;
  void AskAgain() override;
  virtual void TouchBackButton();

  // Each is made once, and brought up to date whenever it is shown.
  template <class Page = ArenaBaseLayout>
  Page& ShowPopUp(const char* file, const char* closeButton = "Button_Tips_Close") {
    auto& page = m_mapPopUp[file];
    if (!page) loadPopUp(*(page = engine::make<Page>()), file, closeButton);
    openPopUp(*page);
    return static_cast<Page&>(*page);
  }
  void ClosePopUp(engine::Node* page);

  engine::Layout* getBackgroundWidget();
  void runBackGroundAction(bool show, uint8_t opacity = 204);

 protected:
  struct View {
    engine::RefPtr<ArenaBaseLayout> page;
    const char* file;
  };
  void build(const char* file, View challenge, View ranking);
  void openPopUp(engine::Node& page);
  virtual void showView(bool ranking, bool animate);

  bool m_bRanking = false;

 private:
  void loadPopUp(ArenaBaseLayout& page, const char* file, const char* closeButton);
  void onRanking();

  engine::RefPtr<ArenaBaseLayout> m_poChallenge, m_poRanking;
  std::map<std::string, engine::RefPtr<ArenaBaseLayout>> m_mapPopUp;
  engine::RefPtr<engine::Layout> m_poDimmer;
};
