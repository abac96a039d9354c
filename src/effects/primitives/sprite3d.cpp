/*
 * Keeps a register of 3D models with their named animations, and plays these on sprites.
 * AsyLoadAllMessage reads an XML list into byFile_ and notes its name in fileByName_; it has to
 * run before createWithSprite3dName can find that name. A sprite keeps a pointer to its entry,
 * makes the action for an animation on first use and wraps it in start and end messages. The play
 * methods lead to playAnimateByType, which stops what was running.
 */
#include "effects/primitives/sprite3d.h"

#include <tinyxml2.h>

#include <algorithm>

#include "effects/callbacks.h"
#include "engine/files.h"
#include "engine/log.h"
#include "tables/cells.h"

using namespace engine;

// --- Models that are known ---

Spriter3DDataManager* Spriter3DDataManager::GetInstance() {
  static auto* const s_poSpriter3DDataManager = new Spriter3DDataManager;
  return s_poSpriter3DDataManager;
}

void Spriter3DDataManager::AsyLoadAllMessage(const std::string& model, const std::string& texture,
                                             const std::string& list) {
  // Loaded even when the list is known already.
  textures().load(texture);
  if (byFile_.contains(list)) return;
  // The entry exists before the list is read, so a list that fails is not tried again. Sprites
  // point into the map, so entries must stay.
  Spriter3DData& data = byFile_[list];
  data.texture = texture;
  data.model = model;
  LoadAnimationMessage(list, &data);
}

static void readAnimation(const tinyxml2::XMLElement& element, Spriter3DData& data) {
  const char *const name = element.Attribute("name"), *const from = element.Attribute("from"),
                    *const to = element.Attribute("to");
  if (!name || !from || !to) return;
  const auto number = [&](const char* key, float otherwise) {
    const char* const text = element.Attribute(key);
    return text ? float(tables::toDouble(text)) : otherwise;
  };
  // Kept as start and length in frames: 10 to 40 becomes 10 and 30. Of two animations with one
  // name the first stays.
  const double start = tables::toDouble(from);
  data.animations.emplace(
      name, Spriter3DAnimationData{name, float(start), float(tables::toDouble(to) - start), number("s", 1),
                                   number("fps", 30)});
}

void Spriter3DDataManager::GetAnimationByXML(const tinyxml2::XMLElement* arm, Spriter3DData* data) {
  for (auto* ani = arm->FirstChildElement("ani"); ani; ani = ani->NextSiblingElement("ani"))
    readAnimation(*ani, *data);
}

void Spriter3DDataManager::LoadAnimationMessage(const std::string& list, Spriter3DData* data) {
  const auto bytes = files().read(list);
  if (!bytes) return log("%s: missing", list.c_str());
  tinyxml2::XMLDocument document;
  if (document.Parse(bytes->data(), bytes->size()) != tinyxml2::XML_SUCCESS)
    return log("%s: %s", list.c_str(), document.ErrorStr());
  const auto* const root = document.RootElement();
  const auto* const arm = root ? root->FirstChildElement("arm") : nullptr;
  // Without a name the model couldn't be looked up, and its animations are left unread.
  if (!arm || !arm->Attribute("name")) return;
  data->name = arm->Attribute("name");
  GetAnimationByXML(arm, data);
  // An earlier list with the same name keeps it.
  fileByName_.emplace(data->name, list);
}

Spriter3DData* Spriter3DDataManager::GetDataByName(const std::string& name) {
  const auto found = fileByName_.find(name);
  if (found != fileByName_.end()) return &byFile_[found->second];
  // insert tells whether the name is new, so a missing name is logged once, not at each request.
  if (missing_.insert(name).second) log("Not Found Resouce the path %s", name.c_str());
  return nullptr;
}

static std::vector<std::string> namesOf(const Spriter3DData& data) {
  std::vector<std::string> names;
  // PlayAnimationWithIndex counts in this same order, so a place in this list is an index there.
  for (const auto& [name, animation] : data.animations) names.push_back(name);
  return names;
}

std::vector<std::string> Spriter3DDataManager::GetAllAnimationsNameBySpriterName(const std::string& name) {
  const auto found = fileByName_.find(name);
  return found == fileByName_.end() ? std::vector<std::string>() : namesOf(byFile_[found->second]);
}

std::vector<std::string> Spriter3DDataManager::GetAllanimationsNameByRespath(const std::string& path) {
  const auto found = byFile_.find(path + ".xml");
  return found == byFile_.end() ? std::vector<std::string>() : namesOf(found->second);
}

TimedPtr CreateAnimation(const std::string& model, float start, float seconds, float speed) {
  return playModel(model, start, seconds, speed);
}

// --- The sprite ---

EffectSprite3D::EffectSprite3D() = default;

RefPtr<EffectSprite3D> EffectSprite3D::createWithSprite3dName(const std::string& name) {
  const RefPtr<EffectSprite3D> sprite(new EffectSprite3D);
  return sprite->initWithSpriterName(name) ? sprite : RefPtr<EffectSprite3D>();
}

RefPtr<EffectSprite3D> EffectSprite3D::create(const std::string& model) {
  return createFromObjFileAndTexture(model, "");
}

RefPtr<EffectSprite3D> EffectSprite3D::createFromObjFileAndTexture(const std::string& model,
                                                                   const std::string& texture) {
  const RefPtr<EffectSprite3D> sprite(new EffectSprite3D);
  // This way sets no data_, which the calls by animation name need.
  if (!sprite->Model::init(model)) return {};
  if (!texture.empty()) sprite->setTexture(textures().load(texture));
  return sprite;
}

bool EffectSprite3D::initWithSpriterName(const std::string& name) {
  data_ = Spriter3DDataManager::GetInstance()->GetDataByName(name);
  if (!data_ || data_->model.empty() || data_->name.empty() || data_->texture.empty()) return false;
  if (!Model::init(data_->model)) return false;
  setTexture(textures().load(data_->texture));
  return true;
}

TimedPtr EffectSprite3D::getAnimate3DByName(const std::string& name) {
  // Checked first, because operator[] below would add an empty animation.
  if (!data_ || !data_->animations.contains(name)) return {};
  TimedPtr& action = actions_[name];
  const Spriter3DAnimationData& a = data_->animations[name];
  // Frames become seconds: from 10 with length 30 at 30 fps starts at 0.33 and lasts 1. Without a
  // positive fps the result is null, not a division by zero.
  if (!action && a.fps > 0)
    action = CreateAnimation(data_->model, a.from / a.fps, a.duration / a.fps, a.speed);
  return action;
}

RefPtr<Action> EffectSprite3D::getActionWithAnimate3DByName(const std::string& name) {
  const TimedPtr animate = getAnimate3DByName(name);
  if (!animate) return {};
  const auto tell = [this, name](EffS3DMovementType type) {
    return call([this, name, type] {
      // Asked when the message is due, so listening can be switched while the animation plays.
      if (m_bListenAnimation) Eff::fire(callback_, name, type);
    });
  };
  return sequence({tell(EffS3DMovementType::Start), animate, tell(EffS3DMovementType::End)});
}

void EffectSprite3D::playAnimateByType(Action* action, int times) {
  // Holds the action in case stopAllActions releases it.
  const RefPtr<Action> next(action);
  stopAllActions();
  // 0 runs the action once, as it is. With null, everything has just been stopped.
  if (next) run(times == 0 ? next : repeat(next, times));
}

void EffectSprite3D::PlayAnimationWithName(const std::string& name, int times) {
  playAnimateByType(getActionWithAnimate3DByName(name), times);
}

void EffectSprite3D::PlayAnimationWithIndex(size_t index, int times) {
  // An index out of range leaves the present animation running, while an unknown name in
  // PlayAnimationWithName stops it.
  if (data_ && index < data_->animations.size())
    PlayAnimationWithName(std::next(data_->animations.begin(), ptrdiff_t(index))->first, times);
}

void EffectSprite3D::PlayAnimationWithIndexsVector(const std::vector<int>& indices, int times) {
  std::vector<std::string> names;
  for (const int index : indices)
    if (data_ && index >= 0 && size_t(index) < data_->animations.size())
      names.push_back(std::next(data_->animations.begin(), index)->first);
  PlayAnimationsWithVector(names, times);
}

void EffectSprite3D::PlayAnimationsWithVector(const std::vector<std::string>& names, int times) {
  Actions actions;
  // Unknown names are left out; when none remain, the running animation just stops. The count in
  // times is for the whole sequence.
  for (const std::string& name : names)
    if (RefPtr<Action> action = getActionWithAnimate3DByName(name)) actions.push_back(action);
  playAnimateByType(actions.empty() ? nullptr : sequence(actions).get(), times);
}

void EffectSprite3D::OnListenToAnimation(
    std::function<void(const std::string&, EffS3DMovementType)> callback) {
  callback_ = std::move(callback);
}

void EffectSprite3D::addEffect(Effect3DOutline* effect, int64_t order) {
  if (!effect) return;
  effect->setTarget(this);
  // Effects of equal order stay in the sequence they were added: a new 2 among 1, 2, 3 goes right
  // before the 3.
  const auto place = std::ranges::upper_bound(effects_, order, {}, &Entry::order);
  effects_.insert(place, {order, effect});
}

void EffectSprite3D::setEffect3D(Effect3D* effect) { main_ = effect; }

// There is no depth buffer, and the body hides the far side: so outlines of any order come before it.
void EffectSprite3D::draw(Renderer& renderer) {
  for (const Entry& entry : effects_) entry.effect->draw(renderer, drawnTransform());
  // The main effect takes the place of the model's own drawing; setEffect3D with null brings that
  // back.
  if (main_) {
    main_->draw(renderer, drawnTransform());
  } else {
    Model::draw(renderer);
  }
}
