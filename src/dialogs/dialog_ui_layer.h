#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "base/dialog_type.h"
#include "base/scene_base.h"
#include "net/wire/fields.h"

class UIBaseWnd;
struct tagGMDT_PLAYER_LESSINFO;

// Makes the home scene's windows by their dialog types and keeps them.
class NormalSceneDialogUILayer : public UIBaseLayer {
 public:
  using RechargeTipEnum = int;
  using ViewPlayerPropType = int;

  void InitLayer() override;
  // The window, on top of the stack; with `preload` only made. Null when its feature is closed, which the
  // player is told, or when there is no such type.
  UIBaseWnd* ShowDialog(Dialog_Type type, bool preload = false, void* param = nullptr);
  UIBaseWnd* GetDialog(Dialog_Type type) const;
  void InsertDialog(UIBaseWnd* wnd);
  void RemoveDialog(UIBaseWnd* wnd);
  void RemoveDialog(Dialog_Type type);

  // --- Gates: they tell the player why not ---
  bool CheckCondition(int system);
  bool CheckMineCondition();

  // --- Windows that are told more. Hidden again, they stay on the stack: what closes them is their close
  // button. ---
  void ShowRechargeDialog(bool, RechargeTipEnum tip);
  void ShowGuildApplyInfoDialog(bool show, int applicant);
  void ShowPlayerInfoWnd(bool show, int = 0);  // the player that PlayerInfoData names
  void ShowViewPlayerDialog(bool show, const std::string& name, const tagGMDT_PLAYER_LESSINFO* info,
                            bool isFriend);
  void ShowViewPlayerPropDialog(bool show, ViewPlayerPropType type);
  void ShowFriendsDialog(bool show);
  void ShowChatWnd(bool show, const std::string& partner, Byte channel);

  // --- The bar below every page ---
  void OnPlaneClick() { OpenAlone(kDialogBattlePlane); }
  void OnPetClick() { OpenAlone(kDialogPet); }
  void OnBagClick() { OpenAlone(kDialogBag); }
  void OnArtifactClick() { OpenAlone(62); }
  void OnLeaderEquipClick();
  void OnMainCityClick();

  // --- How many gift packs of an item to buy ---
  void ShowChooseBuyCountView(Word item, Word bought, Dialog_Type asker);
  Byte getChooseCount() const { return m_nChooseCount; }
  void setChooseCount(Byte count) { m_nChooseCount = count; }
  Dword getTotalCost() const { return m_nTotalCost; }
  void setTotalCost(Dword cost) { m_nTotalCost = cost; }

 private:
  UIBaseWnd* make(Dialog_Type type);
  bool isOpenToPlayer(Dialog_Type type, int system);
  template <class Wnd>
  Wnd* take(Dialog_Type type);  // the kept one or a new one
  void hide(Dialog_Type type, void (*leave)(engine::Node*, std::function<void(engine::Node*)>));
  void OpenAlone(Dialog_Type type);
  void buyGift(Word gift, Dialog_Type asker);

  std::map<Dialog_Type, engine::RefPtr<UIBaseWnd>> m_mapWnd;
  Byte m_nChooseCount = 0;
  Dword m_nTotalCost = 0;
};

// Outside of the home scene they do nothing.
UIBaseWnd* OpenDialog(Dialog_Type type, void* param = nullptr);
UIBaseWnd* OpenDialogAt(Dialog_Type type, int number);  // which the window reads by getParamNumber
void OpenRechargeDialog();

// The price of one day's n-th purchase, and of several in a row.
struct tagSTblFuLiGiftCost;
Dword GetNormalBuyCost(Byte n, const std::vector<tagSTblFuLiGiftCost>& steps);
Dword GetNormalBuyCostCount(Byte first, Byte last, const std::vector<tagSTblFuLiGiftCost>& steps);
