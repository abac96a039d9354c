/*
 * Declares movements, which receive time through UpdateMovement, and MovementProtocol, which
 * carries them for a node. SequenceMovement, SpawnMovement and RepeatMovement are movements
 * themselves, so they can nest, and they override SetTarget and UpdateMovement because the
 * movements inside them need the target and the time too. Movements are held by RefPtr, but a
 * movement points back to its target with a plain pointer. Noder and Spriter get both sides by
 * inheriting from an engine node and from the protocol.
 */
#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/sprite.h"

class MovementProtocol;

// Turns time into a progress from 0 to 1 and hands it to its work function. It may change the progress: 1
// ends the movement.
class Movement : public engine::Ref {
 public:
  using Work = std::function<void(MovementProtocol*, float& progress, float previous)>;
  static engine::RefPtr<Movement> createMovement(float seconds, Work work);
  void SetDuration(float seconds);
  virtual void SetFunctionWork(Work work, bool restart);
  virtual void SetTarget(MovementProtocol* target);  // the first one stays
  MovementProtocol* GetTarget() const { return target_; }
  bool IsMovementOver() const { return over_; }
  virtual void UpdateMovement(float dt);
  virtual void Restart();
  void SetPart(std::string key) { part_ = std::move(key); }  // drives that part of the target instead
  void SetReverse(bool reverse) { reverse_ = reverse; }

 protected:
  bool over_ = false;
  // Not an owning pointer: MovementProtocol is no Ref, so a movement can't keep its target alive.
  MovementProtocol* target_ = nullptr;

 private:
  MovementProtocol* driven() const;
  std::string part_;
  bool reverse_ = false;
  float duration_ = 0, elapsed_ = 0, previous_ = 0;
  Work work_;
};
using Movements = std::vector<engine::RefPtr<Movement>>;

// One after the other; each begins a frame after the one before has ended.
class SequenceMovement : public Movement {
 public:
  static engine::RefPtr<SequenceMovement> createSequenseMovement();
  static engine::RefPtr<SequenceMovement> createSequenseMovement(
      const Movements& children);  // null when empty
  bool initSequenceMovement();
  bool initSequenceMovement(const Movements& children);
  void PushMovementTo(Movement* child);
  void SetTarget(MovementProtocol* target) override;
  void UpdateMovement(float dt) override;
  void Restart() override;

 private:
  Movements children_;
  size_t index_ = 0;
};

// Holds several children but, unlike SequenceMovement, no index, so nothing in its own state
// singles out one child as the current one.
class SpawnMovement : public Movement {
 public:
  static engine::RefPtr<SpawnMovement> createSpawnMovement(const Movements& children);  // null when empty
  bool initWithSpawnMovement(const Movements& children);
  void SetTarget(MovementProtocol* target) override;
  void UpdateMovement(float dt) override;
  void Restart() override;

 private:
  Movements children_;
};

class RepeatMovement : public Movement {
 public:
  static engine::RefPtr<RepeatMovement> createRepeatMovement(Movement* inner, int count);  // -1: for ever
  bool initRepeat(Movement* inner, int count);
  void SetTarget(MovementProtocol* target) override;
  void UpdateMovement(float dt) override;

 private:
  engine::RefPtr<Movement> inner_;
  int count_ = 0;
};

struct MovementRes {
  using Loader = std::function<MovementProtocol*(MovementProtocol* owner)>;
  std::string name;
  Loader loader;
  // Null until something is loaded. The struct has no destructor and frees nothing, so the object
  // needs an owner elsewhere.
  MovementProtocol* loaded = nullptr;
  static MovementRes createMovementRes(std::string name, Loader loader);
  MovementProtocol* LoadRes(MovementProtocol* owner);
};

// Carries the movements of a node and steps them every frame while there are any.
class MovementProtocol {
 public:
  MovementProtocol() = default;
  // Copying is ruled out because movements keep the address of their target: a copied list would
  // hold movements that still point to the first object.
  MovementProtocol(const MovementProtocol&) = delete;
  MovementProtocol& operator=(const MovementProtocol&) = delete;
  virtual ~MovementProtocol();

  void RunMovement(Movement* movement);
  void StopMovment(Movement* movement);
  void StopAllMovements();
  void RemoveAllMovement();
  void SaveGroupMovment(std::map<std::string, engine::RefPtr<Movement>> groups);
  void RunGroupMovmentByKey(const std::string& key, int repeat);
  MovementProtocol* GetPartMovementProtocolByKey(const std::string& key);
  void PreparedRes(std::vector<MovementRes> parts);
  // Returns only the work function. It moves nothing until a Movement is created with it or gets
  // it through SetFunctionWork.
  Movement::Work GetMoveToMovement(engine::Vec2 offset);
  void openMovementUpdate();
  void closeMovementUpdate();
  void movementUpdate(float dt);

 protected:
  void SetHostNode(engine::Node* host) { host_ = host; }

 private:
  Movements running_, groupRuns_;
  // Plain pointers, unlike the RefPtr values of groups_: this map doesn't keep the parts alive.
  std::map<std::string, MovementProtocol*> parts_;
  std::map<std::string, engine::RefPtr<Movement>> groups_;
  bool open_ = false;
  // The protocol isn't a node itself, so a derived class passes the node in through SetHostNode;
  // it is null until then.
  engine::Node* host_ = nullptr;
};

class Noder : public engine::Node, public MovementProtocol {
 public:
  static engine::RefPtr<Noder> createNoder();
  bool initNoder();
};

class Spriter : public engine::Sprite, public MovementProtocol {
 public:
  static engine::RefPtr<Spriter> createWithFilePath(const std::string& path);  // null without the picture
  virtual bool initWithFile(const std::string& path);
};
