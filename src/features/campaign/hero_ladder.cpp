#include "features/campaign/hero_ladder.h"

#include <algorithm>
#include <cmath>

#include "battle/barrage/random.h"
#include "dialogs/dialog_ui_layer.h"
#include "effects/primitives/chain_line.h"
#include "effects/primitives/spiner.h"
#include "engine/clock.h"
#include "engine/director.h"
#include "engine/sprite.h"
#include "features/campaign/hero_campaign_data.h"
#include "model/camp_line_data.h"
#include "model/campaign_data.h"
#include "ui/motions.h"
#include "ui/slide_panel.h"

using namespace engine;
using Heroes = HeroCampaignData;

namespace {

enum Layer { kStages, kStars, kSky };
constexpr float kParallax[] = {1, 0.6f, 0.36f};

enum Side { Left, Right, Above };
struct Constellation {
  size_t stage;
  Side side;
};

// Their pictures are numbered in this order.
constexpr Constellation kConstellations[] = {{3, Right},  {8, Right},  {13, Left},  {18, Left},  {23, Above},
                                             {28, Right}, {33, Right}, {38, Left},  {42, Left},  {47, Above},
                                             {53, Left},  {59, Above}, {64, Right}, {69, Above}, {74, Right},
                                             {79, Right}, {82, Left},  {88, Left},  {93, Above}, {98, Above}};

struct Look {
  const char* picture = nullptr;
  bool open = false;
};

// A boss can be fought again, and a chest looked into before it is reached. One that was the last stage
// passed when the ladder was built can, too, until the player gets further.
Look LookOf(unsigned stage, unsigned passedAtFirst) {
  const auto* const row = g_oTblHeroCampaign.Get(Word(stage));
  const unsigned passed = Heroes::GetInstance()->getLastPassedCamp();
  switch (row ? row->Type : 0) {
    case Heroes::kMonster:
      if (stage <= passed) return {"elite_monster_completed.png"};
      return stage == passed + 1 ? Look{"elite_monster_active.png", true} : Look{"elite_monster_clock.png"};
    case Heroes::kBoss:
      return stage <= passed + 1 ? Look{"elite_boss_active.png", true} : Look{"elite_boss_clock.png"};
    case Heroes::kChest:
      return {stage > passed ? "elite_gift_active.png" : "elite_gift_recived.png",
              stage > passed || (stage == passed && stage == passedAtFirst)};
    default: return {};
  }
}

RefPtr<Sprite> MakeStar(bool large) {
  const unsigned picture = RandValue(large ? 2 : 3) + 1;
  return make<Sprite>(
      Format(large ? "normalscene/checkpoint/star_l%d.png" : "normalscene/checkpoint/star_s%d.png", picture));
}

}  // namespace

HeroLadder::HeroLadder(const Ui& panel, const Ui& backdrop)
    : m_oPanel(panel), m_nPassedAtFirst(Heroes::GetInstance()->getLastPassedCamp()) {
  for (const auto& [layer, z] : {std::pair{kStages, 0}, {kStars, -5}, {kSky, -10}}) {
    const auto node = make<Node>();
    (layer == kStages ? panel : backdrop).Get()->add(node, z);
    m_oLayers[layer] = node.get();
  }
  if (auto* clip = panel.As<Layout>()) clip->setClipping(true);
  AddLadderWidget();
  AddLadderObjects();
  AddLadderBackground();
  BindDrag();
  const std::string marker = "uieffect/campaign_effect/jinying/eff_feijizhanyitexiao";
  const auto spine = Spiner::createWithFile(marker + ".json", marker + ".atlas", 1);
  spine->play("animation", 0);
  m_oLayers[kStages].Get()->add(spine, 5);
  m_oMarker = Ui(spine.get()).Hide();
  std::vector<Vec2> left;
  CampaignData::GetInstance()->LoadLadderPos(left, 1);
  Scroll(left[kStages].y);
}

// After a battle it stands where it was.
HeroLadder::~HeroLadder() {
  if (auto* campaign = CampaignData::GetInstNoNew()) campaign->SaveLadderPos({{0, m_fScroll}}, 1);
}

// --- Building it ---

void HeroLadder::AddLadderWidget() {
  size_t vertex = 0;
  for (unsigned stage = 1; stage <= g_oTblHeroCampaign.Rows().size(); ++stage) {
    const auto point = make<ImageView>();
    point->setPosition(DrawLineAndFindNextPoint(vertex));
    point->setSwallowTouches(false);
    m_oLayers[kStages].Get()->add(point, 1, Format("Image_Point_%d", stage));
    m_oVecPoint.push_back(Ui(point.get()).Tap(guarded(this, [this, stage] { OnPointClick(stage); })));
    AddConstellation(stage, point->getPosition());
  }
}

// The path repeats upwards. Goes along it, past its bends, to the next place for a stage.
Vec2 HeroLadder::DrawLineAndFindNextPoint(size_t& vertex) {
  constexpr Byte bend = 2;
  const auto path = CampLineData::GetInstance()->GetLadderLine();
  const auto kinds = CampLineData::GetInstance()->GetLadderPoint();
  const auto placeOf = [path](size_t n) {
    return path[n % path.size()] + Vec2{0, float(n / path.size()) * std::trunc(path.back().y)};
  };
  const auto line = GrowChainLiner::createWithFilePath("normalscene/checkpoint/elite_line_active.png");
  do {
    if (line && vertex > 0) line->pushLine(placeOf(vertex - 1), placeOf(vertex));
    m_fHeight = std::max(m_fHeight, placeOf(vertex).y);
  } while (kinds[vertex++ % kinds.size()] == bend);
  if (line) {
    line->endLine();
    line->cleanNoUse();
    m_oLayers[kStages].Get()->add(line);
  }
  return placeOf(vertex - 1);
}

void HeroLadder::AddConstellation(size_t stage, Vec2 place) {
  const auto* const found = std::ranges::find(kConstellations, stage, &Constellation::stage);
  if (found == std::end(kConstellations)) return;
  const auto picture = make<Sprite>(Format("normalscene/herocamp/%d.png", found - kConstellations + 1));
  const auto [width, height] = picture->getContentSize();
  picture->setPosition(place + (found->side == Above ? Vec2{0, height + 26}
                                                     : Vec2{found->side == Left ? -width : width, -26}));
  m_oLayers[kStages].Get()->add(picture);
}

// Twenty stars that keep apart, as far as there is room.
void HeroLadder::AddLadderObjects() {
  constexpr int stars = 20, tries = 30;
  std::vector<Rect> taken;
  const auto isTaken = [&taken](const Rect& box) {
    return std::ranges::any_of(taken, [&box](const Rect& other) { return other.intersects(box); });
  };
  for (int i = 0; i < stars; ++i) {
    const bool large = RandValue(10) > 5;
    const RefPtr<Sprite> star = MakeStar(large);
    const auto share = [large] { return float(large ? RandValue(71) + 15 : RandValue(91) + 5) / 100; };
    for (int left = tries; left == tries || (left > 0 && isTaken(star->getBoundingBox())); --left) {
      star->setPositionX(share() * director().getDesignSize().width);
      star->setPositionY(share() * m_fHeight);
    }
    m_oLayers[kStars].Get()->add(star);
    if (large) star->setScale(float(RandValue(25) + 65) / 100);
    if (!large) TurnForever(star.get(), float(RandValue(60) + 120));
    taken.push_back(star->getBoundingBox());
  }
}

void HeroLadder::AddLadderBackground() {
  constexpr int pictures = 5;
  const float top = m_fHeight * kParallax[kSky] + SizeOf(m_oPanel).height;
  for (int i = 0, y = 0; float(y) <= top; ++i) {
    const auto tile = make<Sprite>(Format("normalscene/checkpoint/elite_bg%d.jpg", i % pictures + 1));
    if (tile->getContentSize().height < 1) return;
    tile->setAnchor(0, 0);
    tile->setPosition(0, float(y));
    m_oLayers[kSky].Get()->add(tile);
    y += int(tile->getContentSize().height);
  }
}

// --- How far the player is ---

void HeroLadder::ShowProgress() {
  for (unsigned stage = 1; stage <= m_oVecPoint.size(); ++stage) {
    if (const char* picture = LookOf(stage, m_nPassedAtFirst).picture)
      GetPoint(stage).Image(std::string("normalscene/checkpoint/") + picture);
  }
}

void HeroLadder::Mark(unsigned stage) {
  if (GetPoint(stage)) Place(m_oMarker.Show(), PlaceOf(GetPoint(stage)));
}

void HeroLadder::BurstChest(unsigned stage, std::function<void()> done) {
  const auto burst = GetPoint(stage) ? Armature::create("box_baozha") : RefPtr<Armature>();
  if (!burst) return done();
  burst->setPosition(PlaceOf(GetPoint(stage)));
  m_oLayers[kStages].Get()->add(burst, 5);
  burst->onMovement([burst = burst.get(), done](MovementEvent event, const std::string&) {
    if (event == MovementEvent::Start) return;
    done();
    burst->remove();
  });
  burst->play("Animation1", 1);
}

void HeroLadder::OnPointClick(unsigned stage) {
  if (m_bDragged || !LookOf(stage, m_nPassedAtFirst).open) return;
  Heroes::GetInstance()->setSelectCampID(stage);
  const bool chest = Heroes::GetInstance()->GetSelectRow()->Type == Heroes::kChest;
  OpenDialog(chest ? kDialogHeroCampReward : kDialogHeroCampPrepare);
}

// --- Scrolling ---

float HeroLadder::GetBottom() const { return std::min(SizeOf(m_oPanel).height - m_fHeight - 100, 0.f); }

void HeroLadder::Scroll(float y) {
  m_fScroll = std::clamp(y, GetBottom(), 0.f);
  for (size_t i = 0; i < std::size(m_oLayers); ++i) Place(m_oLayers[i], {0, m_fScroll * kParallax[i]});
}

void HeroLadder::DragTo(float y) {
  if (GetBottom() < y && y < 0) Scroll(y);
}

void HeroLadder::ScrollTo(unsigned stage) {
  if (GetPoint(stage)) Scroll(300 - PlaceOf(GetPoint(stage)).y);
}

void HeroLadder::BindDrag() {
  constexpr float steady = 5;  // a tap moves less
  const auto slide = make<SlidePanel>();
  add(slide);
  slide->setTargetPanel(m_oPanel.Get(), true, SlidePanel::Vertical);
  slide->m_oBeganCallback = [this](Vec2 finger) {
    StopGlide();
    m_fGrabbed = m_fScroll;
    m_fFinger = finger.y;
    m_nTouchedAt = engine::clock().steadyMilliseconds();
    m_bDragged = false;
    return true;
  };
  slide->m_oMovedCallback = [this](Vec2 way) {
    m_bDragged |= std::abs(way.y) >= steady;
    DragTo(m_fGrabbed + way.y);
  };
  slide->m_oEndedCallback = [this](Vec2 finger, SLDirection) { OnTouchEndCallback(finger.y - m_fFinger); };
  slide->setTouchEnabled(true);
}

// A short touch is a fling.
void HeroLadder::OnTouchEndCallback(float way) {
  if (engine::clock().steadyMilliseconds() - m_nTouchedAt > 200) return;
  const auto glide = [this, speed = way / 10, y = m_fScroll](float) mutable {
    speed /= 1.01f;
    y += speed;
    DragTo(y);
    if (std::abs(speed) < 1) StopGlide();
  };
  every(0.016f, glide, "glide");
}
