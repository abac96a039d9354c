#include "features/store/goods.h"

#include "app/item_object.h"
#include "app/message_wnd.h"
#include "app/quality.h"
#include "app/text.h"
#include "engine/director.h"
#include "home/dialog_ui_layer.h"
#include "home/normal_scene_data.h"

std::string ItemPicture(Word item) { return Format("dailyicon/%u.png", item); }

ItemObject* ShowGoodsIcon(const Ui& panel, Word item, int64_t count) {
  ItemObject* const icon = ItemObject::PutInto(panel);
  if (!icon) return nullptr;
  icon->UpdateItemByItemId(item);
  icon->UpdateItemCount(count);
  icon->SetItemInfoTouchEnable(true);
  return icon;
}

void ShowGoodsName(const Ui& label, Word item) {
  const auto* const row = g_oTblItem.Get(item);
  label.Text(row ? row->Name : "");
  if (row) SetTextNameColor(label, row->Color);
}

void TellPurchase(Word item, int64_t count, uint32_t text) {
  const auto* const row = g_oTblItem.Get(item);
  if (row) MessageWnd::CenterMessage(GetStr(text, GetHtmlColorByQuality(row->Quality), row->Name, count));
}

void DropWnd(UIBaseWnd& wnd) {
  auto* const home = NormalSceneData::GetInstance();
  engine::director().keep(&wnd);
  if (home->IsOpen(&wnd)) return home->PopToDialogNext(&wnd);
  if (auto* const layer = home->getDialogLayer()) layer->RemoveDialog(&wnd);
}
