// Opening chests: the page, what a kind can hold, and buying what is missing.
#include <algorithm>
#include <cmath>
#include <functional>
#include <set>

#include "engine/action.h"
#include "features/common/button_glow.h"
#include "features/common/drop_lists.h"
#include "features/common/gestures.h"
#include "features/common/paged_wnd.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/explore/galaxy_explore_data.h"
#include "net/packets/exploration.h"
#include "net/packets/item.h"
#include "tables/item_tables.h"
#include "ui/item_got_view.h"
#include "ui/motions.h"

using namespace engine;

namespace {

constexpr int kKinds = GalaxyExploreData::kChestKinds;

void showKeyPicture(const Ui& image, Word key) {
  if (const auto* const row = g_oTblItem.Get(key)) image.Image(Format("dailyicon/%d.png", row->Icon));
}

// Three pictures on three places: in front, on the left and on the right.
class Carousel {
 public:
  enum Way { Left = 1, Right = 2 };  // by so many places

  void Bind(const Ui (&pictures)[kKinds], int front) {
    m_nFront = front;
    for (int kind = 0; kind < kKinds; ++kind) {
      m_oPictures[kind] = pictures[kind];
      m_oPlaces[SlotOf(kind)] = PlaceOf(pictures[kind]);
    }
  }

  int GetFront() const { return m_nFront; }

  void Turn(Way way) {
    Show(way, 1);
    m_nFront = (m_nFront + way) % kKinds;
  }

  // From 0 to 1. Each picture swings outwards on its way, the one behind half as far.
  void Show(Way way, float progress) const {
    const float arc = Eased(1 - std::abs(2 * progress - 1));
    for (int kind = 0; kind < kKinds; ++kind) {
      Node* const picture = m_oPictures[kind].Get();
      if (!picture) continue;
      const int from = SlotOf(kind), to = (from + way) % kKinds;
      const Vec2 move = m_oPlaces[to] - m_oPlaces[from];
      const Vec2 bend = Vec2{move.x < 0 ? -move.y : move.y, -std::abs(move.x)} * (from && to ? -0.15f : 0.3f);
      picture->setPosition(m_oPlaces[from] + move * Eased(progress) + bend * arc);
      picture->setScale(std::lerp(from ? 0.6f : 1.f, to ? 0.6f : 1.f, progress));
      picture->setOpacity(OpacityAt(picture->getPosition().y));
    }
  }

 private:
  int SlotOf(int kind) const { return (m_nFront + kKinds - kind) % kKinds; }

  // The sine between 15 and 75 degrees.
  static float Eased(float share) {
    const auto sine = [](float at) { return std::sin(radians(15 + 60 * at)); };
    return (sine(share) - sine(0)) / (sine(1) - sine(0));
  }

  uint8_t OpacityAt(float y) const {
    const float depth = std::abs(m_oPlaces[1].y - m_oPlaces[0].y);
    return depth > 0 ? uint8_t(255 * std::max(1 - 0.7f * std::abs(y - m_oPlaces[0].y) / depth, 0.f)) : 255;
  }

  Ui m_oPictures[kKinds];
  Vec2 m_oPlaces[kKinds];
  int m_nFront = 0;
};

class GalaxyExploreOpenChest : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_Explore_Guazai.json")) return false;
    const Ui top = m_oRoot["Panel_Explore_Top"];
    top.Find(this, {{"Image_treasure_bg_right", m_oChests[0]},
                    {"Image_treasure_bg_left", m_oChests[1]},
                    {"Image_treasure_bg", m_oChests[2]}});
    m_oCarousel.Bind(m_oChests, kKinds - 1);
    const auto on = [this](const char* name, auto call) { return m_oRoot[name].Tap(guarded(this, call)); };
    on("Image_Arrow_Left", [this] { Turn(Carousel::Left); });
    on("Image_Arrow_Right", [this] { Turn(Carousel::Right); });
    on("Image_Detail",
       [this] { OpenDialogAt(kDialogGalaxyExploreOpenChestPreview, m_oCarousel.GetFront()); });
    on("Button_onetime", [this] { Open(false); });
    ButtonGlow(on("Button_tentimes", [this] { Open(true); }), {1.3f, 2}, {1.5f, 1.5f});
    OnSwipe(this, top, {.threshold = 80, .ended = [this](int way) { OnSwiped(way); }});
    Listen(this, "RECEIVE_GALAXY_EXPLORE_CHEST", &GalaxyExploreOpenChest::OnOpened);
    for (const char* notice : {"NC_RECEIVE_GALAXY_CHEST_NTF", "RECEIVE_GALAXY_EXPLORE_DATA"})
      Listen(this, notice, &GalaxyExploreOpenChest::UpdateWidget);
    return true;
  }

  // A kind that can be opened comes to the front.
  void Enter() override {
    Appear();
    m_oCarousel.Show(Carousel::Left, 0);
    if (CanOpen(1)) return m_oCarousel.Turn(Carousel::Right);
    if (CanOpen(0)) m_oCarousel.Turn(Carousel::Left);
  }

  void Leave() override { Vanish(); }

  void UpdateWidget() override {
    for (int kind = 0; kind < kKinds; ++kind)
      m_oChests[kind]["Label_area_explore_0"].Text(galaxy().GetChestCount(kind));
    const int front = m_oCarousel.GetFront();
    m_oRoot["Label_key_number"].Text(galaxy().GetKeyCount(front));
    m_oRoot["Label_explore1"].Show(front == kKinds - 1);
    showKeyPicture(m_oRoot["Image_key"], galaxy().GetShortage(front, false).keys.m_nItem);
  }

 private:
  static constexpr int kTurnTag = 1;

  static bool CanOpen(int kind) {
    const auto shortage = galaxy().GetShortage(kind, false);
    return shortage.opening != 0 && shortage.IsNone();
  }

  void OnSwiped(int way) {
    if (way != 0 && !getAction(kTurnTag)) Turn(way > 0 ? Carousel::Left : Carousel::Right);
  }

  void Turn(Carousel::Way way) {
    const auto arrive = [this, way] {
      m_oCarousel.Turn(way);
      UpdateWidget();
    };
    stopByTag(kTurnTag);
    run(sequence({floatOver(0.5f, 0, 1, [this, way](float share) { m_oCarousel.Show(way, share); }),
                  call(arrive)}),
        kTurnTag);
  }

  void Open(bool tenTimes) {
    if (getAction(kTurnTag)) return;  // another kind is coming to the front
    const int kind = m_oCarousel.GetFront();
    const auto shortage = galaxy().GetShortage(kind, tenTimes);
    if (!shortage.IsNone()) {
      OpenDialogAt(kDialogGalaxyExploreBuyKey, 2 * kind + tenTimes);
    } else if (shortage.opening != 0) {
      SendAndWait(tagGMPKG_EXPLORE_OPEN_REQ{shortage.opening});
    }
  }

  void OnOpened(const tagGMPKG_EXPLORE_OPEN_ACK& answer) {
    ItemGotView::ShowWithItems(answer.m_oVecItem);
    UpdateWidget();
  }

  Ui m_oChests[kKinds];
  Carousel m_oCarousel;
};

class GalaxyExploreOpenChestPreviewWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Shilianchou_yulan2.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    m_oRows.Bind(m_oRoot["ScrollView_Gift_List"], m_oRoot["Panel_Gift_List1"]);
  }

  void UpdateWnd() override {
    constexpr int kInRow = 5;
    std::set<Word, std::greater<>> items;
    for (const bool tenTimes : {false, true}) {
      const auto* const opening =
          g_oTblExploreTreasure.Get(GalaxyExploreData::GetOpening(getParamNumber(), tenTimes));
      for (const auto& item : PackageItems(opening ? opening->PackageID : 0)) items.insert(item.m_nItem);
    }
    m_oRows.Clear();
    Ui row;
    for (int index = 0; const Word item : items) {
      if (index % kInRow == 0) row = m_oRows.Add();
      ShowItem(row[Format("Panel_Gift%d", index++ % kInRow + 1)], item);
    }
    m_oRows.Fit();
  }

 private:
  RowList m_oRows;
};

// Buys what an opening lacks, and opens at once.
class GalaxyExploreBuyKey : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Explore_Tips.json");
    for (const char* name : {"Button_Canel", "Button_Tips_Close"}) CloseOnTap(m_oRoot[name]);
    m_oRoot["Button_Buy"].Tap(this, &GalaxyExploreBuyKey::OnBuy);
    Listen(this, "RECEIVE_GALAXY_EXPLORE_DATA", &GalaxyExploreBuyKey::UpdateWnd);
  }

  void UpdateWnd() override {
    m_oShortage = galaxy().GetShortage(getParamNumber() / 2, getParamNumber() % 2);
    const auto [chest, chests] = m_oShortage.chests;
    ShowQuality(m_oRoot["Label_treasure_number"].Text("%s*%d", ItemName(chest), chests), chest);
    showKeyPicture(m_oRoot["Image_key"], m_oShortage.keys.m_nItem);
    m_oRoot["Label_keynumber"].Text(m_oShortage.keys.m_nCount);
    m_oRoot["Button_Buy"]["Label_key_number"].Text(m_oShortage.GetPrice());
  }

 private:
  static void ShowQuality(const Ui& label, Word item) {
    constexpr int kFirstPattern = 10008;
    const auto* const row = g_oTblItem.Get(item);
    auto* const text = label.As<Text>();
    if (text && row && row->Quality % 100 == 0 && row->Quality >= 100 && row->Quality <= 400)
      text->setFontPatternByTag(kFirstPattern + row->Quality / 100 - 1);
  }

  // What is missing may have come since it was shown.
  void OnBuy() {
    UpdateWnd();
    if (m_oShortage.IsNone()) return Open(m_oShortage.opening);
    if (player().m_nDiamond < m_oShortage.GetPrice()) return OpenRechargeDialog();
    tagGMPKG_ITEM_BUY_REQ request;
    for (const tagGMDT_ITEM_COUNT& missing : {m_oShortage.chests, m_oShortage.keys}) {
      if (missing.m_nCount > 0) request.m_oVecItem.push_back(missing);
    }
    Ask(&galaxy(), request, [opening = m_oShortage.opening](const tagGMPKG_ITEM_BUY_ACK& answer) {
      if (answer.m_nResult == 0) Open(opening);
    });
  }

  static void Open(Byte opening) {
    home().CloseDialog(kDialogGalaxyExploreBuyKey);
    SendAndWait(tagGMPKG_EXPLORE_OPEN_REQ{opening});
  }

  GalaxyExploreData::Shortage m_oShortage;
};

}  // namespace

RefPtr<normal_scene_ui::BaseWidget> makeGalaxyExploreOpenChest() { return make<GalaxyExploreOpenChest>(); }
// Opened at a kind of chest.
RefPtr<UIBaseWnd> makeGalaxyExploreOpenChestPreviewWnd() { return make<GalaxyExploreOpenChestPreviewWnd>(); }
// Opened at twice the kind, and one more for ten.
RefPtr<UIBaseWnd> makeGalaxyExploreBuyKey() { return make<GalaxyExploreBuyKey>(); }
