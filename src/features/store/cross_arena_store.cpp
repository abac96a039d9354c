// The store of the cross-server arena. It opens at once, with the goods that it last had.
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/common/shortcuts.h"
#include "features/store/store_shelf.h"

namespace {
StoreKind crossArenaStore() {
  StoreKind kind = PointStore(kStoreCrossArena, "Normal_CrossArena_Galaxy_Store.json",
                              [] { return player().m_oCrossArenaBag.m_nPoint; });
  kind.names.row = "Panel_CrossArena_Galaxy_Store_List";
  kind.names.cells = "Panel_Goods_Bg%d";
  kind.names.icon = "Panel_Goods_Icon";
  kind.names.bought = "Image_Goods_Purchased";
  kind.onRefreshed = [] { Post("NC_CROSSARENA_CHANGE_REFRESH_ITEM_NTF"); };
  return kind;
}

class CrossArenaStoreDialog : public StoreWnd {
 public:
  CrossArenaStoreDialog() : StoreWnd(crossArenaStore()) {
    setIsPreLoadWnd(false);
    KXNotification::GetInstance()->BindNotification(this, "NC_CROSSARENA_POINT_CHANGE_NTF",
                                                    [this](const Notice&) { m_poShelf->ShowBalance(); });
  }
  void Enter(bool opened) override {
    m_poShelf->Redraw();
    if (opened) m_poShelf->Request();
  }
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeCrossArenaStoreDialog() { return engine::make<CrossArenaStoreDialog>(); }
