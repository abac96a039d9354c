/*
 * Draws the stage's ground: a scrolling column of background pictures, the map's tiles with their
 * items, effects, the skill shade and a round mask about the hero. The constructor builds the
 * fixed nodes, and Place then moves and scales the ground to a given offset and scale. Tiles join
 * at one end of a queue and leave at the other, while the background reuses its pictures in a
 * ring. Effects are known outside by small ids, which StageField maps back to their nodes.
 */
#include "battle/scenario/stage_field.h"

#include <algorithm>

#include "battle/barrage/object_ops.h"
#include "battle/battle_data.h"
#include "battle/core_manager.h"
#include "effects/nodes/container.h"
#include "effects/port.h"
#include "effects/primitives/tweens.h"
#include "engine/action.h"
#include "engine/director.h"
#include "engine/shader.h"

using namespace engine;

static Size FieldSize() { return director().getDesignSize(); }

namespace {
// Drawn as far aside as the layer that a shake moves. Hits and muzzles on it keep their places, so that no
// battle's course hangs on the pace of an action.
struct ShakenGround : Node {
  explicit ShakenGround(Node* shaken) : m_poShaken(shaken) {}
  void visit(Renderer& renderer, const Affine& parent, Color tint) override {
    const Vec2 aside = m_poShaken->getPosition();
    // Only the shaken layer's position is followed, and only while drawing; this node's own
    // position stays untouched.
    Node::visit(renderer, parent * Affine{1, 0, 0, 1, aside.x, aside.y}, tint);
  }
  RefPtr<Node> m_poShaken;
};
}  // namespace

StageField::StageField(Node* scene, Node* game) : m_poGame(game) {
  constexpr int z[] = {-6, -4, -1};
  // The gaps in these depths are used: the map goes between the first two layers at -5, the arena
  // layer between the last two at -2.
  for (int i = 0; i < 3; ++i) scene->add(m_poLayer[i] = make<Node>(), z[i]);
  if (BattleData::GetInstance()->getArenaBattleFlag()) AddArenaLayer(scene);

  // Needs the first layer, so it can't be made before the loop above.
  m_poMapRoot = make<ShakenGround>(m_poLayer[0]);
  m_poMapRoot->setContentSize(FieldSize());
  // Anchored at the middle of the lower edge, so a change of scale keeps that point in place.
  m_poMapRoot->setAnchor(0.5f, 0);
  m_poMapRoot->setPosition(FieldSize().width / 2, 0);
  scene->add(m_poMapRoot, -5);
  m_poMapRoot->add(m_poMapLayer = make<Node>(), -1);
  m_poShade =
      make<ColorLayer>(Color{0, 0, 0, 150}, Size{FieldSize().width * 1.3f, FieldSize().height * 1.5f});
  m_poShade->setAnchor(0.5f, 0.5f);
  m_poShade->setVisible(false);
  // Depth 0 lies above the low tile nodes (-2) and the transitions (-1) but below the middle and
  // top ones (4 and 8), which therefore aren't darkened.
  m_poMapLayer->add(m_poShade, 0);
  AddMask(game);
  Place(0, 1);
}

// The nodes may outlive this object in the scene, and the mask's action calls back into it.
StageField::~StageField() {
  m_poShade->stopAllActions();
  m_poMask->stopAllActions();
}

// Turned about: what the opponent does comes from above.
void StageField::AddArenaLayer(Node* scene) {
  const NodePtr layer = make<ColorLayer>(Color{0, 0, 0, 0}, FieldSize());
  layer->setCascade(false, false);
  layer->setAnchor(0.5f, 0.5f);
  // On fields taller than 1280 the layer's centre is brought down to about 568: a height of 1400
  // gives 132, and 700 - 132 = 568.
  const int down = FieldSize().height > 1280 ? int((FieldSize().height - 1136) / 2) : 0;
  layer->setPosition(FieldSize().width / 2, FieldSize().height / 2 - float(down));
  layer->setRotation(180);
  scene->add(layer, -2);
  // EstablishShield in the scenario needs this pointer to put up the shields.
  CoreManager::GetInstance()->m_poArenaLayer = layer;
}

void StageField::Place(float offset, float scale) {
  m_poMapRoot->setScale(scale);
  m_poMapLayer->setPositionY(offset);
  // The shade is a child of the map layer, so the offset is taken off again to keep it from
  // scrolling along.
  m_poShade->setPosition(FieldSize().width * 0.65f, FieldSize().height * 0.75f - offset);
  // Cancels the root's scale: at 0.5 the shade gets 4, which comes out as 2 on the screen. The
  // lower bound keeps a scale of 0 from dividing by zero.
  m_poShade->setScale(2 / std::max(scale, 0.01f));
}

// --- Tiles: three nodes each, whose origin is the tile's middle ---

static RefPtr<Node> PictureOf(const std::string& file, Vec2 anchor, Vec2 place) {
  const RefPtr<Node> picture = make<Sprite>(file);
  picture->setAnchor(anchor);
  picture->setPosition(place);
  return picture;
}

// The ending decides: "a.def" plays the effect "a", while any other name, or one without a dot, is
// a picture in the textures folder.
static RefPtr<Node> ItemOf(const std::string& image) {
  const size_t dot = image.rfind('.');
  if (dot == image.npos || image.substr(dot + 1) != "def")
    return make<Sprite>("battlescene/Maps/Textures/" + image);
  const RefPtr<EffContainer> effect = make<EffContainer>();
  effect->UpdateEffContainer(image.substr(0, dot), false);
  effect->PlayAction(0);
  return effect;
}

StageField::Tile StageField::_createTemplate(const TemplateMap& tile) {
  const Tile made{make<Node>(), make<Node>(), make<Node>()};
  const size_t end = tile.bgFile.find(';');
  // Just the name before the first semicolon is used. The upper copy starts one unit below the
  // middle, so the two overlap and leave no seam.
  if (end != tile.bgFile.npos) {  // one picture, upwards and downwards
    const std::string file = tile.bgFile.substr(0, end);
    made.low->add(PictureOf(file, {0.5f, 0}, {0, -1}), -32);
    made.low->add(PictureOf(file, {0.5f, 1}, {0, 0}), -32);
  } else if (!tile.bgFile.empty()) {
    made.low->add(PictureOf(tile.bgFile, {0.5f, 0.5f}, {0, 0}), -32);
  }
  for (const TemplateMapItemDef& item : tile.items) {
    const NodePtr node = ItemOf(item.image);
    node->setAnchor({0.5f, 0.5f});
    // Items count from the tile's lower left corner, the nodes from its middle. The halves are
    // taken before the conversion to float.
    node->setPosition(item.x - float(tile.width / 2), item.y - float(tile.height / 2));
    // Depths -1 to 7 go to the middle node, lower ones to the low node and higher ones to the top
    // node, which lets other things be drawn between them.
    const NodePtr& layer = item.zOrder < -1 ? made.low : item.zOrder > 7 ? made.top : made.middle;
    layer->add(node, item.zOrder);
  }
  return made;
}

void StageField::AddTile(const TemplateMap& tile, float center) {
  const Tile made = _createTemplate(tile);
  for (const NodePtr& node : {made.low, made.middle, made.top}) node->setPosition(320, center);
  m_poMapLayer->add(made.middle, 4);
  m_poMapLayer->add(made.low, -2);
  m_poMapLayer->add(made.top, 8);
  // Tiles must be added from the bottom up: DropTile takes the front of the queue as the lowest.
  m_oVecTile.push_back(made);
}

void StageField::DropTile() {
  if (m_oVecTile.empty()) return;
  const Tile gone = m_oVecTile.front();
  m_oVecTile.pop_front();
  for (const NodePtr& node : {gone.low, gone.middle, gone.top}) node->remove();
}

void StageField::_loadTranstion(const std::string& file, float y) {
  const NodePtr picture = make<Sprite>(file);
  // The centre sits 0.225 of the picture's height above y, so a picture 200 high is raised by 45.
  picture->setPosition(320, y + picture->getContentSize().height * 0.5f * 0.45f);
  m_poMapLayer->add(picture, -1);
}

// --- The background: a column of pictures, each two units over the last ---

void StageField::BuildBackground(const BattleMap& map) {
  int bottom = 0;
  for (const std::string& file : map.bgImages) {
    const RefPtr<Sprite> picture = make<Sprite>(file);
    const Size size = picture->getContentSize() * map.bgScale;
    picture->setScale(map.bgScale);
    picture->setPosition(size.width / 2, float(bottom) + size.height / 2);
    m_poLayer[0]->add(picture);
    m_oVecBackground.push_back(picture);
    // With pictures 1000 high after scaling, the first has its centre at 500, the next starts at
    // 998 and has its centre at 1498.
    bottom = int(float(bottom) + size.height - 2);
  }
}

void StageField::_updateBGImage(const BattleMap& map) {
  for (const auto& picture : m_oVecBackground) picture->setPositionY(picture->getPosition().y - map.bgSpeed);
  if (m_oVecBackground.empty()) return;
  const auto half = [&](const Sprite& picture) {
    return picture.getContentSize().height * 0.5f * map.bgScale;
  };
  const RefPtr<Sprite> lowest = m_oVecBackground.front();
  // The lowest picture stays until its upper edge is below 0. At most one is moved up in a call.
  if (lowest->getPosition().y >= -half(*lowest)) return;
  m_oVecBackground.pop_front();
  // With a single picture the queue is empty now, so the picture is placed over its own old
  // position.
  const Sprite& last = m_oVecBackground.empty() ? *lowest : *m_oVecBackground.back();
  // Two halves of 500 put it 996 above the last one, an overlap of four units.
  lowest->setPositionY(last.getPosition().y + half(last) - 2 + half(*lowest) - 2);
  m_oVecBackground.push_back(lowest);
}

// --- Effects ---

uint8_t StageField::PlayEffect(int layer, const std::string& name) {
  Node* const parent = GetLayer(layer);
  if (!parent) return 0;
  const RefPtr<EffContainer> effect = make<EffContainer>();
  effect->UpdateEffContainer(name, false);
  effect->PlayAction(0);
  effect->setPosition(FieldSize().width / 2, FieldSize().height / 2);
  parent->add(effect);
  // Runs from 1 to 255 and then starts at 1 again; 0 is kept to tell the stage that nothing plays.
  const auto id = static_cast<uint8_t>(m_nEffectsPlayed++ % 255 + 1);  // never 0
  m_oVecEffect.emplace_back(id, effect);
  return id;
}

bool StageField::StopEffect(uint8_t id) {
  const auto found = std::ranges::find(m_oVecEffect, id, [](const auto& effect) { return effect.first; });
  if (found == m_oVecEffect.end()) return false;
  // Copied out first, since erasing the entry ends the iterator and the list's reference.
  const RefPtr<EffContainer> effect = found->second;
  m_oVecEffect.erase(found);
  effect->StopActionInSeries({}, true);
  return true;
}

void StageField::StopEffects() {
  // The list is emptied before the effects are stopped, so the loop walks a copy that nothing else
  // can change.
  for (const auto& [id, effect] : std::exchange(m_oVecEffect, {})) effect->StopActionInSeries({}, true);
}

// --- The mask ---

void StageField::AddMask(Node* game) {
  m_poMask = make<Sprite>("battlescene/shadow/BattleMask.jpg");
  // May be null. The mask is then a plain picture, and SetRadius and _updateMaskLayer do nothing.
  m_poMaskLook = Eff::port().shader("Shaders2D/round_mask.fsh", false);
  if (m_poMaskLook) {
    m_poMaskLook->setFloat("u_ratio", 1.775f);
    m_poMaskLook->setFloat("u_radius", 0);
    m_poMaskLook->setVec2("u_center", {0, 0});
    m_poMask->setMaterial(m_poMaskLook);
  }
  m_poMask->setAnchor(0, 0);
  m_poMask->setVisible(false);
  game->add(m_poMask, 100);
}

void StageField::SetRadius(float radius) {
  // The shader takes the radius as a share of 640, so 320 becomes 0.5.
  if (m_poMaskLook) m_poMaskLook->setFloat("u_radius", radius / 640);
}

void StageField::SetVisualMask(bool on, float radius, float seconds) {
  // An earlier glide must end first, or it would go on writing its own radius.
  m_poMask->stopAllActions();
  m_poMask->setVisible(on);
  if (!on) return;
  if (seconds <= 0) return SetRadius(m_fMaskRadius = radius);
  m_poMask->run(Eff::EasyCtrlAction::create(seconds, [this, radius](float progress) {
    // m_fMaskRadius stays at the starting value until the glide is complete, because each step is
    // reckoned from it: from 100 to 300, half the progress gives 200.
    SetRadius(m_fMaskRadius + progress * (radius - m_fMaskRadius));
    if (progress >= 1) m_fMaskRadius = radius;
  }));
}

void StageField::_updateMaskLayer() {
  const Size size = m_poMask->getContentSize();
  if (!m_poMask->isVisible() || !m_poMaskLook || size.width <= 0 || size.height <= 0) return;
  const BS_Vec2 hero = GetHeroPosition();
  // The centre is a share of the picture's size with y turned over: in a picture 640 by 1136, a
  // hero at (160, 284) gives (0.25, 0.75). The test above rules out a division by zero.
  m_poMaskLook->setVec2("u_center", {hero.x / size.width, (size.height - hero.y) / size.height});
}
