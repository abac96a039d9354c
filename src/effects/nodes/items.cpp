#include <array>

#include "effects/nodes/animation.h"
#include "effects/nodes/container.h"
#include "effects/port.h"
#include "effects/primitives/motion.h"
#include "effects/primitives/particle_nodes.h"
#include "effects/primitives/ripple.h"
#include "effects/primitives/shader_sprites.h"
#include "effects/primitives/spiner.h"
#include "effects/primitives/sprite3d.h"
#include "effects/primitives/sprite_effects.h"
#include "engine/layout.h"
#include "engine/widget.h"
#include "tables/cells.h"

using namespace engine;

namespace {

// A configuration row's values by their place.
struct Values {
  // Points into the shared table and isn't a copy, so a change made through it is seen by whoever
  // reads the row later.
  CTblEffConf::CItem* row;
  explicit operator bool() const { return row != nullptr; }
  // The default stands in only for an absent row or cell; with three cells, index 3 gives the
  // default. A present cell is taken as it is, even when it holds 0.
  float operator()(size_t index, float otherwise = 0) const {
    if (!row || index >= row->ConfItemList.size()) return otherwise;
    return float(tables::toDouble(row->ConfItemList[index].Value));
  }
  Rect rect(size_t i) const { return {(*this)(i), (*this)(i + 1), (*this)(i + 2), (*this)(i + 3)}; }
};

// Goes through int64_t because turning a float outside the byte's range straight into uint8_t is
// undefined. The result wraps: 300 becomes 44 and -1 becomes 255.
uint8_t lowByte(float value) { return uint8_t(int64_t(value)); }
// For numbers that make no sense at 0 or below: such a cell gives the default too, not just an
// absent one.
float positive(float value, float otherwise) { return value > 0 ? value : otherwise; }

}  // namespace

// Builds the node of one item into its holder. Each answers null when there is nothing to show.
class EffItemBuilder {
 public:
  using Item = tagSTblEffContainerItem;
  EffItemBuilder(EffContainer& container, Item& item, Node* holder, uint8_t playIndex)
      : container_(container), item_(item), holder_(holder), playIndex_(playIndex) {}

  RefPtr<Node> build();

 private:
  using Build = RefPtr<Node> (EffItemBuilder::*)();
  // Indexed by the item's Type, 0 to 14, so the order of the rows is part of the data format.
  // Types 1 and 13 share armature(), which loads a different description file for 13.
  static const std::array<Build, 15> kinds;

  RefPtr<Node> particle();
  RefPtr<Node> armature();
  RefPtr<Node> image();
  RefPtr<Node> streak();
  RefPtr<Node> ripple();
  RefPtr<Node> startAndLoop();
  RefPtr<Node> magic();
  RefPtr<Node> group();
  RefPtr<Node> shaderSprite();
  RefPtr<Node> laser();
  RefPtr<Node> action();
  RefPtr<Node> fakeParticles();
  RefPtr<Node> model();
  RefPtr<Node> spine();

  std::string file(const char* ending) const { return item_.ResPath + ending; }
  // "ui/fire/boom" gives "boom". Without a slash rfind answers npos, adding 1 wraps to 0, and the
  // whole path is the name.
  std::string shortName() const { return item_.ResPath.substr(item_.ResPath.rfind('/') + 1); }
  Values confOf(const tagSTblEffConfMapItem* link) const {
    return {link ? g_oTblEffConf.Get(link->ConfID) : nullptr};
  }
  tagSTblEffConfMapItem* ownLink() const {
    return GetSTblEffConfMapItemByEffID(container_.m_pItem, item_.EffID);
  }
  Values actionConf() const {
    return confOf(GetActionSTblEffConfMapItemByEffID(container_.m_pItem, item_.EffID));
  }
  template <class T>
  T* mainNode() const {
    // A main node of another class gives null as well, and the caller then loads a node of its
    // own.
    return container_.m_bMainNode ? dynamic_cast<T*>(container_.m_pMainNode.get()) : nullptr;
  }
  template <class T>
  RefPtr<T> light(RefPtr<T> node) const {
    if (node && item_.Additive) node->setBlend(additiveBlend);
    return node;
  }
  void listen(Skeleton* skeleton, const std::string& playing, const std::string& name);

  EffContainer& container_;
  Item& item_;
  Node* holder_;
  // Read differently by each kind: the number of a movement or animation for skeletons and models,
  // the number of a motion for group(). The other builders ignore it.
  uint8_t playIndex_;
};

// One more type: its builder, and its row here.
const std::array<EffItemBuilder::Build, 15> EffItemBuilder::kinds{
    &EffItemBuilder::particle, &EffItemBuilder::armature, &EffItemBuilder::image,
    &EffItemBuilder::streak,   &EffItemBuilder::ripple,   &EffItemBuilder::startAndLoop,
    &EffItemBuilder::magic,    &EffItemBuilder::group,    &EffItemBuilder::shaderSprite,
    &EffItemBuilder::laser,    &EffItemBuilder::action,   &EffItemBuilder::fakeParticles,
    &EffItemBuilder::model,    &EffItemBuilder::armature, &EffItemBuilder::spine,
};

// Doesn't check the range itself; AddEffItemNode has already refused types above 14, which would
// read past the table.
RefPtr<Node> EffItemBuilder::build() { return (this->*kinds[item_.Type])(); }

// --- Pictures and particles ---

RefPtr<Node> EffItemBuilder::particle() {
  const RefPtr<Particles> particles = Particles::load(file(".plist"));
  if (!particles) return {};
  if (item_.Additive) particles->setBlend(additiveBlend);
  if (!container_.m_bAutoRemove) return particles;
  // Holds the container weakly, because the particles may outlive it. The callback is looked up
  // when the particles end, so one that is set after the build is still found.
  particles->onFinish([weak = Weak<EffContainer>(&container_), effId = item_.EffID](Particles* ended) {
    // remove() may drop the last other reference, and the node is still needed for the playlist
    // and the callback.
    const RefPtr<Particles> keep(ended);
    const RefPtr<EffContainer> container(weak.get());
    ended->remove();
    // Fires only if the playlist gave the node up, so particles that it no longer knew end
    // silently.
    if (container && container->removeEffItemFromPlaylist(ended))
      Eff::fire(container->findCallBackEndByEffID(effId, 0), ended);
  });
  return particles;
}

RefPtr<Node> EffItemBuilder::image() {
  auto view = make<ImageView>(file(".png"));
  // The picture and its blending belong to the sprite inside the view, so loading is checked and
  // additive blending is set there.
  auto* const sprite = dynamic_cast<Sprite*>(view->getRenderNode());
  if (!sprite || !sprite->isLoaded()) return {};
  if (item_.Additive) sprite->setBlend(additiveBlend);
  return view;
}

RefPtr<Node> EffItemBuilder::streak() {
  const Values value = confOf(ownLink());
  const Color color{lowByte(value(3, 255)), lowByte(value(4, 255)), lowByte(value(5, 255))};
  return light(Eff::EffMotion::create(positive(value(0), 1.5f), value(1, 2), value(2, 50), color,
                                      file(".png"), holder_));
}

RefPtr<Node> EffItemBuilder::ripple() {
  const Values value = confOf(ownLink());
  // With a row, cells 4 to 7 are the area, and missing ones count as 0. The fixed area serves only
  // when there is no row at all.
  const Rect area = value ? value.rect(4) : Rect{35, 65, 30, 30};
  const auto sprite = Eff::EffRrippleSprite::createRippleSprite(
      file(".png"), positive(value(1), 8), area, value(0, 1024), value(2, 15), positive(value(3), 0.1f));
  // Without a row the drop area is placed anew from the sprite's own centre, which is known only
  // after the sprite has been made.
  if (sprite && !value) {
    const Vec2 center = sprite->getCenter();
    sprite->setDropArea({center.x, center.y, 30, 30});
  }
  return light(sprite);
}

RefPtr<Node> EffItemBuilder::magic() {
  auto node = make<MagicParticle>();
  node->UpdateByPtcFileAndEmitterName(file(".ptc"), "");
  return node;
}

// The holder moves, not the group.
RefPtr<Node> EffItemBuilder::group() {
  if (playIndex_ >= 1 && playIndex_ <= 11) Eff::port().runMotion(holder_, playIndex_);
  return make<Widget>();
}

// --- Sprites with shaders ---

RefPtr<Node> EffItemBuilder::shaderSprite() {
  const auto sprite = light(EffectSprite2D::create(file(".png")));
  if (!sprite) return {};
  sprite->setUpdating(true);
  container_.updateSpriteEffect(sprite, &item_);
  return sprite;
}

RefPtr<Node> EffItemBuilder::laser() {
  const auto beam = light(LaserEffect::create(file(".png")));
  const Values value = confOf(ownLink());
  // Without a row the beam is shown as created and updating isn't switched on for it here.
  if (!beam || !value) return beam;
  beam->setUniformFloat("u_lighting", value(0, 1));
  beam->setUniformFloat("u_speed", value(1, 1));
  beam->UpdateActionParamList(value(2), value(3), value(4));
  beam->setUpdating(true);
  return beam;
}

RefPtr<Node> EffItemBuilder::action() {
  const auto sprite = light(ActionEffect::create(file(".png")));
  if (!sprite) return {};
  // 0 means not configured and leaves the shader's value alone. This comes before the steps are
  // read, so a first step with its own lighting channel wins over the item's value.
  if (item_.Lighting != 0) sprite->setUniformFloat("u_lighting", float(item_.Lighting));
  if (item_.Speed != 0) sprite->m_fActionSpeed = float(item_.Speed);
  // Updating is switched on only when the row held at least one usable step; otherwise the sprite
  // stays a still picture.
  if (sprite->UpdateActionParamList(actionConf().row)) sprite->setUpdating(true);
  return sprite;
}

RefPtr<Node> EffItemBuilder::fakeParticles() {
  const auto system = FakeParticleSystem::create(file(".png"));
  if (!system) return {};
  if (item_.Additive) system->setBlendFunc(additiveBlend);
  if (item_.Lighting != 0) system->setUniformFloat("u_lighting", float(item_.Lighting));
  if (item_.Speed != 0) system->UpdateActionSpeed(float(item_.Speed));
  if (CTblEffConf::CItem* const steps = actionConf().row) system->UpdateActionParamList(steps);
  const auto* const link = ownLink();
  const Values value = confOf(link);
  // An item without a link passes null on purpose, while a link whose row can't be found skips the
  // call and leaves the system as it was created.
  if (!link || value) system->UpdateFakeParticleParamList(value.row);
  return system;
}

void EffContainer::updateSpriteEffect(EffectSprite2D* sprite, const Item* item) {
  const auto* const list = GetVecSTblEffTypeConfMapItemByEffID(m_pItem, item->EffID);
  if (!list) return;
  // Cells 0 and 1 are the anchor and cell 7 the small scale. A round grows to cell 6 in cell 2
  // seconds while fading in over cell 3, waits cell 8, shrinks back to cell 7 in cell 4 while
  // fading out over cell 5, and waits cell 9. Scale and opacity are set beforehand so that the
  // first round starts like the later ones.
  const auto pulse = [sprite](const Values& value) {
    sprite->setAnchor(value(0), value(1));
    sprite->setScale(value(7));
    sprite->setOpacity(0);
    sprite->run(repeat(sequence(
        {together({ease(Ease::BackOut, scaleTo(value(2), value(6))), fadeIn(value(3))}), wait(value(8)),
         together({ease(Ease::BackIn, scaleTo(value(4), value(7))), fadeOut(value(5))}), wait(value(9))})));
  };
  for (const tagSTblEffTypeConfMapItem& entry : *list) {
    // A ConfID of 0 means no row. For types 0, 2 and 3 the effect is still attached then, with the
    // values it was created with; only the pulse of type 1 needs its row.
    const Values value{entry.ConfID ? g_oTblEffConf.Get(entry.ConfID) : nullptr};
    if (entry.EffType == 0) {
      const auto outline = createEffect<EffectOutline>();
      sprite->addEffect(outline, entry.Order);
      if (!value) continue;
      outline->setUniformVec3("u_outlineColor", {value(0, 1), value(1, 0.2f), value(2, 0.3f)});
      outline->setUniformFloat("u_radius", value(3, 0.01f));
      outline->setUniformFloat("u_threshold", value(4, 1.75f));
    } else if (entry.EffType == 1) {
      if (value) pulse(value);
    } else if (entry.EffType == 2) {
      const auto lighting = createEffect<EffectAimLighting>();
      sprite->addEffect(lighting, entry.Order);
      if (!value) continue;
      lighting->setUniformFloat("u_opacity", value(0, 1));
      lighting->UpdateActionParamList(value(1), value(2, 1), value(3, 1));
    } else if (entry.EffType == 3) {
      const auto moving = createEffect<EffectMovingY>();
      sprite->addEffect(moving, entry.Order);
      if (value) moving->setUniformFloat("u_speed", value(0, 1));
    }
  }
}

// --- Skeletons and models ---

// Whoever waits for the end hears of it once; for the node that stands for the container that is the
// container.
void EffItemBuilder::listen(Skeleton* skeleton, const std::string& playing, const std::string& name) {
  const Weak<EffContainer> weak(&container_);
  // A reused main node carries the container's name, because its builder passes m_strName, so it
  // lands here.
  if (container_.m_bMainNode && name == container_.m_strName) {
    // The main node may still have a listener from an earlier play; with nobody waiting now, it is
    // taken off.
    if (!container_.m_funcSeriesEnd && !container_.m_funcPlayEnd) return skeleton->onMovement({});
    return skeleton->onMovement([weak, skeleton, playing](MovementEvent event, const std::string& ended) {
      // Ends of other movements are ignored, so switching the skeleton to another movement isn't
      // taken for the end of this one.
      if (event == MovementEvent::Start || ended != playing) return;
      skeleton->onMovement({});
      if (const RefPtr<EffContainer> container{weak.get()}) container->reportPlayEnd();
    });
  }
  // Looked up now and kept in the listener, so unlike the container's report it still reaches its
  // owner when the container is gone.
  const EffNodeCallback callback = container_.findCallBackEndByEffID(item_.EffID, 0);
  if (!callback && !container_.m_bAutoRemove) return;
  skeleton->onMovement([weak, skeleton, playing, callback](MovementEvent event, const std::string& ended) {
    if (event == MovementEvent::Start || ended != playing) return;
    skeleton->onMovement({});
    const RefPtr<EffContainer> container(weak.get());
    // Without automatic removal the skeleton stays in place after its end and only the callback is
    // told.
    if (container && container->m_bAutoRemove) {
      skeleton->remove();
      container->removeEffItemFromPlaylist(skeleton);
    }
    Eff::fire(callback, skeleton);
  });
}

static RefPtr<Armature> loadArmature(const tagSTblEffContainerItem& item, const std::string& name) {
  const std::string& path = item.ResPath;
  // The three files share one path and differ in their endings. They must be registered before
  // create, which finds the armature by name alone.
  Armature::addFiles(path + ".png", path + ".plist", path + (item.Type == 13 ? ".ExportJson" : ".xml"));
  return Armature::create(name);
}

RefPtr<Node> EffItemBuilder::armature() {
  RefPtr<Armature> armature = mainNode<Armature>();
  const std::string name = armature ? container_.m_strName : shortName();
  if (!armature) armature = loadArmature(item_, name);
  const auto movements = armature ? armature->getAnimations() : std::vector<std::string>();
  // Also covers an armature that failed to load: its list is empty, so even index 0 is out of
  // range and the item counts as missing.
  if (playIndex_ >= movements.size()) return {};
  const std::string& playing = movements[playIndex_];
  armature->play(playing);
  armature->setSpeed(Eff::animationSpeed);
  // A looping movement has no end to wait for, so nobody is told and automatic removal doesn't
  // happen either.
  if (!armature->isLooping(playing)) listen(armature, playing, name);
  return light(armature);
}

RefPtr<Node> EffItemBuilder::startAndLoop() {
  const RefPtr<Armature> armature = loadArmature(item_, shortName());
  if (!armature) return {};
  Eff::PlayStartAndLoop(armature, {});
  return light(armature);
}

RefPtr<Node> EffItemBuilder::spine() {
  RefPtr<Spiner> spiner = mainNode<Spiner>();
  // Compares by the full path, where armature() uses only its last part, so the container's name
  // must match in that form.
  const std::string name = spiner ? container_.m_strName : item_.ResPath;
  if (!spiner) spiner = Spiner::createWithFile(file(".json"), file(".atlas"), 1);
  if (!spiner->isLoaded()) return {};
  const auto animations = spiner->getAnimations();
  // An index beyond the list leaves a running animation alone; play is still called when nothing
  // is playing.
  if (playIndex_ < animations.size() || !spiner->isPlaying()) spiner->play(playIndex_, 0);
  // Asks which animation really plays instead of trusting playIndex_, since the line above may
  // have kept the old one.
  listen(spiner, spiner->getAnimation(), name);
  return light(spiner);
}

RefPtr<Node> EffItemBuilder::model() {
  RefPtr<EffectSprite3D> sprite = mainNode<EffectSprite3D>();
  const std::string name = sprite ? container_.m_strName : item_.ResPath;
  if (!sprite) {
    Spriter3DDataManager::GetInstance()->AsyLoadAllMessage(file(".c3b"), file(".png"), file(".xml"));
    sprite = EffectSprite3D::createWithSprite3dName(shortName());
  }
  if (!sprite) return {};
  sprite->PlayAnimationWithIndex(playIndex_, -1);
  const Weak<EffContainer> weak(&container_);
  EffectSprite3D* const shown = sprite;
  const bool main = container_.m_bMainNode && name == container_.m_strName;
  const EffNodeCallback callback = container_.findCallBackEndByEffID(item_.EffID, 0);
  // The main node answers to the container's two callbacks, other nodes to their own callback or
  // to automatic removal.
  const bool awaited =
      main ? container_.m_funcSeriesEnd || container_.m_funcPlayEnd : callback || container_.m_bAutoRemove;
  // A main node is used again, so its flag is also switched off when nobody waits; a new node
  // without a listener keeps its initial flag.
  if (main || awaited) sprite->m_bListenAnimation = awaited;
  if (awaited)
    sprite->OnListenToAnimation([weak, shown, main, callback](const std::string&, EffS3DMovementType type) {
      const RefPtr<EffContainer> container(weak.get());
      if (type != EffS3DMovementType::End || !container) return;
      // The main node and removed nodes report one end. Any other node leaves the flag on, so its
      // callback can hear of later ends too.
      if (main || container->m_bAutoRemove) shown->m_bListenAnimation = false;
      if (main) return Eff::fire(container->m_funcPlayEnd, container.get());
      if (container->m_bAutoRemove) container->removeEffItemFromPlaylist(shown);
      Eff::fire(callback, shown);
    });
  // Without this check each replay would add one more outline to the same sprite.
  if (sprite->hasEffects()) return light(sprite);  // a main node that is played again
  const auto outline = Effect3DOutline::create();
  outline->setOutlineColor({0, 0, 0});
  outline->setOutlineWidth(0.01f);
  sprite->addEffect(outline, -1);
  return light(sprite);
}

// --- The container's side ---

void EffContainer::AddEffItemNode(Item* item, Node* holder, uint8_t playIndex) {
  if (!item || !holder || item->Type > 14) return;
  // Holds the container until the end of this call, in case something called on the way drops the
  // last reference to it.
  const RefPtr<EffContainer> keep(this);
  RefPtr<Node> node = EffItemBuilder(*this, *item, holder, playIndex).build();
  if (!node) {
    reportMissing(item);
    node = makeStandIn(item->ResPath, {80, 80});
  }
  if (!node) return;
  holder->add(node);
  // The container's records of this holder must point to the new node before settle is called.
  for (Built& built : m_vecWidget)
    if (built.holder == holder) built.node = node;
  settle(item, holder, node);
}

// Whoever waits for the end of what can't be shown hears of it in the next frame.
void EffContainer::reportMissing(const Item* item) {
  // A looser test than the builders' equality: the name may stand anywhere in the path, so "boom"
  // also matches "ui/fire/boom_2".
  const bool main = m_bMainNode && item->ResPath.find(m_strName) != std::string::npos;
  const EffNodeCallback callback = findCallBackEndByEffID(item->EffID, 0);
  if (!callback && !(main && m_funcPlayEnd)) return;
  run(call([this, main, callback] {
    if (main) return reportPlayEnd();
    // There is no real node to hand over, so the callback gets an empty one that lives just for
    // the call.
    Eff::fire(callback, make<Node>().get());
  }));
}
