#pragma once
#include <functional>
#include <vector>

#include "features/common/asking_wnd.h"
#include "net/records/store.h"

class ItemObject;
struct tagGMPKG_STORE_BUY_ACK;
struct tagGMPKG_STORE_BUY_NUM_ACK;

// What tells one such store from the others. Name only what differs.
struct StoreKind {
  enum Clock : uint8_t {
    ServerDay,  // by the server's time, without whole days
    Plain,      // by the store's own clock
    Spaced,     // the same as "01: 02: 05"
  };
  // Of widgets; "Panel/Label" looks for the one in the other.
  struct Names {
    const char* page = nullptr;  // shown from the start
    const char* list = nullptr;  // a scroll view that grows with the rows
    const char* row = "Panel_Shop_List";
    const char* balance = "AtlasLabel_Money_Number";
    const char* refreshPrice = "AtlasLabel_Treasure_Quantity";
    const char* refreshPanel = nullptr;  // holds count-down, count, icon and button
    const char* refreshIcon = "Image_Diamond";
    const char* cells = "Panel_Shop_Goods_Bg%d";
    const char* icon = "Panel_Shop_Icon";
    const char* price = "AtlasLabel_Money_Number";
    const char* bought = "Image_Shop_Purchased";
  };

  StoreType type{};
  const char* layout = "";
  std::function<int64_t()> balance;
  size_t slots = 6;
  Names names;
  Word money = 0;  // the item whose picture stands beside the balance and the prices; 0: the layout's own
  Clock clock = ServerDay;
  bool ownClockText = false;       // the layout's label only marks the place
  bool plainNames = false;         // without the item's colour; goods need no item row then
  bool plainRefreshPrice = false;  // never with the count held
  uint32_t boughtText = 1000198;   // 0: no toast, the stamp grows instead
  std::function<bool(const tagGMDT_STORE_ITEM&)>
      canBuy;  // tells the player why not; none: the server decides
  std::function<void(const Ui& cell, ItemObject& icon, const tagGMDT_STORE_ITEM&)> decorate;
  std::function<void()> onRefreshed;  // the player has paid for new goods
};

// Eight goods for the points of an arena.
StoreKind PointStore(StoreType type, const char* layout, std::function<int64_t()> points);

// Runs such a store on a layout: goods, purchases, the refresh and the count-down. Its timers run while it is
// in the scene.
class StoreShelf : public engine::Node {
 public:
  static StoreShelf* AddTo(engine::Node& owner, const Ui& layout, StoreKind kind);
  StoreShelf(const Ui& layout, StoreKind kind);

  // The answer's handler has the open window redraw. `then` hears whether the goods have come.
  void Request(std::function<void(bool arrived)> then = {});
  void Redraw();  // and counts down from now on
  void ShowBalance();
  void HideGoods();  // and puts back cells that were left sliding
  void StopClock();
  void AskAgain();  // while it is shown

 private:
  void makeCells(const Ui& row);
  bool canShow(const tagGMDT_STORE_ITEM& goods) const;
  void showGoods();
  void fillCell(const Ui& cell, const tagGMDT_STORE_ITEM& goods);
  void showRefreshPrice();
  int showTimeLeft();
  void tick();
  void renew();
  void buy(size_t index);
  void showPurchase(const tagGMDT_STORE_ITEM& goods, const tagGMPKG_STORE_BUY_ACK& answer);
  void stamp(const Ui& cell);
  void refresh();
  void slideOut();
  void slideBack(size_t cells);

  static constexpr float kFirstPause = 10, kLaterPause = 60;  // after asking in vain for new goods

  StoreKind m_oKind;
  Ui m_oBalance, m_oTime, m_oRefreshed, m_oRefreshPrice, m_oRefreshIcon;
  std::vector<Ui> m_oVecRow, m_oVecCell;
  std::vector<engine::Vec2> m_oVecHome;  // of the cells
  bool m_bRefreshing = false;            // the new goods are sliding in
  float m_fPause = kFirstPause;
};

// A dialog that is such a store; it opens when the goods have come.
class StoreWnd : public AskingWnd {
 public:
  explicit StoreWnd(StoreKind kind) : m_oKind(std::move(kind)) {}
  void InitWnd(void* param) override;
  void Enter(bool opened) override;
  void Leave(bool closed) override;
  void UpdateStoreWnd() override { m_poShelf->Redraw(); }

 protected:
  void AskForData() override;

  StoreShelf* m_poShelf = nullptr;  // a child

 private:
  void OnStoreBuyNumCallback(const tagGMPKG_STORE_BUY_NUM_ACK& answer);

  StoreKind m_oKind;
};
