#pragma once
#include <string>

#include "base/ui_base_wnd.h"
#include "features/common/row_list.h"
#include "features/ladder/ladder_data.h"
#include "model/camp_line_data.h"

struct tagGMDT_RANK_OK;

// A floor as a path of checkpoints, its three chests, and the ranking in its place.
class LadderWnd : public UIBaseWnd {
 public:
  struct Look {
    const char* layout;
    Byte rankKind;
    Dialog_Type store, rankRewards;
  };

  LadderWnd(LadderPath& path, const Look& look) : m_poPath(&path), m_oLook(look) {}
  ~LadderWnd() override;
  void InitWnd(void*) override;
  void Enter(bool opened) override;
  void UpdateWnd() override;

 protected:
  enum View { kMain, kRank, kPrepare };

  virtual CampLineData::Points GetPoints() const = 0;
  virtual std::string GetCheckPointPicture(bool boss, bool reached) const = 0;
  virtual void DecorateCheckPoint(engine::Widget& /*checkPoint*/, int /*position*/) {}
  virtual void ShowFloor(const LadderFloor& floor) = 0;  // once its path is drawn
  virtual void OpenPrepare() = 0;
  virtual void OnBack();
  virtual void ShowMainParts(bool on);
  virtual void ShowRankView(const tagGMDT_RANK_OK& rank);

  void OnCheckPointClick(int position);
  void ShowMainView();
  void HideMainView();
  void HideRankView();
  void ShowButtons(View view);
  bool IsFloorDone() const;

  const engine::RefPtr<LadderPath> m_poPath;
  View m_nView = kMain;
  bool m_bMainShown = true;  // not while it slides
  Ui m_oFloor, m_oFloorName, m_oProgress, m_oCheckPoints, m_oChests[LadderFloor::kChests];

 private:
  void DrawPath(const LadderFloor& floor);
  void DrawCheckPoint(int position, engine::Vec2 place);
  void ShowChest(int chest);
  void OnChestClick(int chest);
  void OnRank();

  Look m_oLook;
  Ui m_oRankPanel, m_oRankView;
  RowList m_oRanks;
};

// What the next position holds, and how the player compares: a dialog, or a view of the mystery war.
class LadderPrepareView {
 public:
  void Bind(const Ui& layout, const Ui& fightButton, LadderPath& path);
  void Show(const Ui& bossPicture, const LadderStage& stage) const;

 private:
  Ui m_oLayout;
  engine::RefPtr<LadderPath> m_poPath;
};
