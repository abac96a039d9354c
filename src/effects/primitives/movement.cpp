#include "effects/primitives/movement.h"

#include <algorithm>
#include <limits>

#include "engine/log.h"

using namespace engine;

// --- One movement ---

RefPtr<Movement> Movement::createMovement(float seconds, Work work) {
  auto movement = make<Movement>();
  movement->SetDuration(seconds);
  movement->work_ = std::move(work);
  return movement;
}

void Movement::SetDuration(float seconds) {
  duration_ = seconds;
  elapsed_ = 0;
  over_ = false;
}

void Movement::SetFunctionWork(Work work, bool restart) {
  work_ = std::move(work);
  if (restart) elapsed_ = 0;
}

// Without a duration it acts at once, and wholly.
void Movement::SetTarget(MovementProtocol* target) {
  if (target_) return;
  target_ = target;
  if (duration_ > 0 || !work_) return;
  float progress = 1;
  work_(target, progress, 1);
  over_ = true;
  reverse_ = false;
}

MovementProtocol* Movement::driven() const {
  MovementProtocol* const part = part_.empty() ? target_ : target_->GetPartMovementProtocolByKey(part_);
  if (!part) log("Not Found Res For MovementProtocol");
  return part;
}

void Movement::UpdateMovement(float dt) {
  if (over_) return;
  elapsed_ += dt;
  float progress =
      std::clamp(elapsed_ / std::max(duration_, std::numeric_limits<float>::epsilon()), 0.f, 1.f);
  if (reverse_) progress = 1 - progress;
  if (work_ && target_) {
    const Work work = work_;
    if (MovementProtocol* const part = driven()) work(part, progress, previous_);
    previous_ = progress;
  }
  if (progress == 1 || (reverse_ && progress == 0)) over_ = true;
}

void Movement::Restart() {
  elapsed_ = previous_ = 0;
  over_ = false;
}

// --- Several ---

RefPtr<SequenceMovement> SequenceMovement::createSequenseMovement() { return make<SequenceMovement>(); }

RefPtr<SequenceMovement> SequenceMovement::createSequenseMovement(const Movements& children) {
  auto sequence = make<SequenceMovement>();
  return sequence->initSequenceMovement(children) ? sequence : RefPtr<SequenceMovement>();
}

bool SequenceMovement::initSequenceMovement() {
  if (!children_.empty()) return false;
  over_ = false;
  index_ = 0;
  return true;
}

bool SequenceMovement::initSequenceMovement(const Movements& children) {
  if (children.empty() || !initSequenceMovement()) return false;
  children_ = children;
  return true;
}

void SequenceMovement::PushMovementTo(Movement* child) {
  if (child) children_.push_back(child);
}

void SequenceMovement::SetTarget(MovementProtocol* target) {
  Movement::SetTarget(target);
  for (const auto& child : children_) child->SetTarget(target);
}

void SequenceMovement::UpdateMovement(float dt) {
  if (over_ || !target_) return;
  if (children_.empty() || (children_[index_]->IsMovementOver() && index_ + 1 == children_.size())) {
    over_ = true;
    return;
  }
  if (children_[index_]->IsMovementOver()) ++index_;
  const RefPtr<Movement> child = children_[index_];
  child->UpdateMovement(dt);
}

void SequenceMovement::Restart() {
  Movement::Restart();
  index_ = 0;
  for (const auto& child : children_) child->Restart();
}

RefPtr<SpawnMovement> SpawnMovement::createSpawnMovement(const Movements& children) {
  auto spawn = make<SpawnMovement>();
  return spawn->initWithSpawnMovement(children) ? spawn : RefPtr<SpawnMovement>();
}

bool SpawnMovement::initWithSpawnMovement(const Movements& children) {
  if (children.empty()) return false;
  over_ = false;
  children_ = children;
  return true;
}

void SpawnMovement::SetTarget(MovementProtocol* target) {
  Movement::SetTarget(target);
  for (const auto& child : children_) child->SetTarget(target);
}

void SpawnMovement::UpdateMovement(float dt) {
  if (over_) return;
  bool stepped = false;
  for (const auto& child : Movements(children_)) {
    if (child->IsMovementOver()) continue;
    child->UpdateMovement(dt);
    stepped = true;
  }
  over_ = !stepped;
}

void SpawnMovement::Restart() {
  over_ = false;
  for (const auto& child : children_) child->Restart();
}

RefPtr<RepeatMovement> RepeatMovement::createRepeatMovement(Movement* inner, int count) {
  auto movement = make<RepeatMovement>();
  movement->initRepeat(inner, count);
  return movement;
}

bool RepeatMovement::initRepeat(Movement* inner, int count) {
  inner_ = inner;
  count_ = count;
  over_ = false;
  return true;
}

void RepeatMovement::SetTarget(MovementProtocol* target) {
  Movement::SetTarget(target);
  if (inner_) inner_->SetTarget(target);
}

void RepeatMovement::UpdateMovement(float dt) {
  if (over_) return;
  if (!inner_ || (inner_->IsMovementOver() && count_ != -1 && --count_ <= 0)) {
    over_ = true;
    return;
  }
  if (inner_->IsMovementOver()) inner_->Restart();
  const RefPtr<Movement> inner = inner_;
  inner->UpdateMovement(dt);
}

// --- Their carrier ---

MovementRes MovementRes::createMovementRes(std::string name, Loader loader) {
  return {std::move(name), std::move(loader), nullptr};
}

MovementProtocol* MovementRes::LoadRes(MovementProtocol* owner) { return loaded = loader(owner); }

MovementProtocol::~MovementProtocol() = default;

void MovementProtocol::RunMovement(Movement* movement) {
  if (!movement) return;
  const RefPtr<Movement> keep(movement);
  movement->SetTarget(this);
  running_.push_back(keep);
  openMovementUpdate();
}

// The places stay until the next step: one may be running.
void MovementProtocol::StopMovment(Movement* movement) {
  if (movement)
    std::replace(running_.begin(), running_.end(), RefPtr<Movement>(movement), RefPtr<Movement>());
}

void MovementProtocol::StopAllMovements() {
  closeMovementUpdate();
  std::fill(running_.begin(), running_.end(), RefPtr<Movement>());
}

void MovementProtocol::RemoveAllMovement() {
  std::fill(groupRuns_.begin(), groupRuns_.end(), RefPtr<Movement>());
  groups_.clear();
  StopAllMovements();
}

void MovementProtocol::SaveGroupMovment(std::map<std::string, RefPtr<Movement>> groups) {
  groups_.merge(groups);
}

void MovementProtocol::RunGroupMovmentByKey(const std::string& key, int repeat) {
  std::fill(groupRuns_.begin(), groupRuns_.end(), RefPtr<Movement>());
  const auto found = groups_.find(key);
  if (found == groups_.end()) return;
  RefPtr<Movement> movement = found->second;
  if (repeat != 0) movement = RepeatMovement::createRepeatMovement(movement, repeat);
  movement->Restart();
  groupRuns_.push_back(movement);
  openMovementUpdate();
}

MovementProtocol* MovementProtocol::GetPartMovementProtocolByKey(const std::string& key) {
  const auto found = parts_.find(key);
  if (found != parts_.end()) return found->second;
  log("Not Found The MovementProtocol By Key %s", key.c_str());
  return nullptr;
}

void MovementProtocol::PreparedRes(std::vector<MovementRes> parts) {
  for (MovementRes& part : parts) {
    if (parts_.contains(part.name)) {
      log("The Key For Group was loaded!");
    } else {
      parts_[part.name] = part.LoadRes(this);
    }
  }
}

Movement::Work MovementProtocol::GetMoveToMovement(Vec2 offset) {
  if (!host_) return {};
  return [start = host_->getPosition(), offset](MovementProtocol* part, float& progress, float) {
    if (part->host_) part->host_->setPosition(start + offset * progress);
  };
}

static const char* const updateKey = "openMovementUpdate";

void MovementProtocol::openMovementUpdate() {
  if (!host_ || (open_ && host_->isScheduled(updateKey))) return;  // a removed host has lost its timers
  open_ = true;
  host_->every(
      0, [this](float dt) { movementUpdate(dt); }, updateKey);
}

void MovementProtocol::closeMovementUpdate() {
  if (std::exchange(open_, false)) host_->cancel(updateKey);
}

void MovementProtocol::movementUpdate(float dt) {
  if (!open_) return;
  bool stepped = false;
  const auto step = [&](const RefPtr<Movement>& movement) {
    if (!movement || movement->IsMovementOver()) return false;
    movement->UpdateMovement(dt);
    return stepped = true;
  };
  for (size_t i = 0; i < running_.size(); ++i) {  // steps may start others
    const RefPtr<Movement> movement = running_[i];
    if (!step(movement)) running_[i] = nullptr;
  }
  std::erase(running_, nullptr);
  for (size_t i = 0; i < groupRuns_.size(); ++i) step(RefPtr<Movement>(groupRuns_[i]));
  std::erase(groupRuns_, nullptr);
  if (!stepped) StopAllMovements();
}

RefPtr<Noder> Noder::createNoder() {
  auto node = make<Noder>();
  node->initNoder();
  return node;
}

bool Noder::initNoder() {
  SetHostNode(this);
  return true;
}

RefPtr<Spriter> Spriter::createWithFilePath(const std::string& path) {
  auto sprite = make<Spriter>();
  return sprite->initWithFile(path) ? sprite : RefPtr<Spriter>();
}

bool Spriter::initWithFile(const std::string& path) {
  SetHostNode(this);
  return load(path);
}
