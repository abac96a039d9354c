// Lists and other widgets that the finger moves, with made-up contents.
#include "app/kx_scroll_view.h"
#include "app/scene_manager.h"
#include "base/scene_base.h"
#include "engine/layout.h"
#include "host/openers.h"

using namespace engine;

static RefPtr<Layout> openSheet(const std::string& file) {
  const auto sheet = loadLayout<Layout>(file);
  SceneManager::GetInstance()->GetScene()->getTopLayer()->AddWidgetCustomized(sheet);
  return sheet;
}

static void openList(KXScrollView::AnimationType animation, uint64_t first, bool horizontal) {
  const Ui sheet = openSheet("List.json").get();
  sheet["Label_Title"].Text("List");
  KXScrollView* const list = KXScrollView::createFromScrollView(sheet["ScrollView_Rows"]);
  list->setHorizontal(horizontal);
  list->setCreateFunc([] { return loadLayout("List_Row.json"); });
  list->setUpdateFunc([](Widget* row, uint64_t index) {
    Ui(row)["Label_Rank"].Text(int64_t(index));
    Ui(row)["Label_Name"].Text("Player %d", int(index) * 7 % 1000);
    Ui(row)["Button_Look"].Tap([] {});
  });
  list->setItemCount(10000);
  list->setAnimationType(animation);
  list->move2Index(first);
  list->reloadData();
}

void addListOpeners(std::vector<Opener>& all) {
  const auto add = [&](const char* name, void (*open)()) {
    all.push_back({"window", name, "", [open] { openOnScene(open); }});
  };
  add("list", [] { openList(KXScrollView::Still, 0, false); });
  add("list-from-right", [] { openList(KXScrollView::FromRight, 0, false); });
  add("list-rising", [] { openList(KXScrollView::Rise, 0, false); });
  add("list-end", [] { openList(KXScrollView::Still, 9998, false); });
  add("list-across", [] { openList(KXScrollView::Still, 0, true); });
}
