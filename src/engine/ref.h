/*
 * Gives objects a count of their owners, and handles that notice when an object is gone. A RefPtr
 * adds to the count while it holds an object, and the step down to zero deletes the object. Weak
 * handles don't touch that count: they share a small record with the object, which its destructor
 * marks as dead. guarded puts such a handle in front of a callback and asks it at the time of the
 * call.
 */
#pragma once
#include <atomic>
#include <cstddef>
#include <cstdint>
#include <type_traits>
#include <utility>

namespace engine {

// Counted by the RefPtrs that hold it; deleted with the last one. Make such objects with make<T>(...).
class Ref {
 public:
  void retain() const { count_.fetch_add(1, std::memory_order_relaxed); }
  void release() const {
    // The release half publishes this owner's writes, the acquire half lets the deleting thread
    // see those of the others.
    if (count_.fetch_sub(1, std::memory_order_acq_rel) == 1) delete this;
  }
  uint32_t useCount() const { return count_.load(std::memory_order_relaxed); }

 protected:
  Ref() = default;
  // A copy starts with a count of 0 and no Life, since whoever holds the source doesn't hold the
  // copy.
  Ref(const Ref&) {}
  Ref& operator=(const Ref&) { return *this; }
  virtual ~Ref() {
    if (!life_) return;
    life_->alive = false;
    life_->drop();
  }

 private:
  template <class T>
  friend class Weak;
  struct Life {
    // The 1 stands for the object itself. With two Weaks it is 3; the object's end makes it 2, so
    // the record can still be read.
    std::atomic<uint32_t> holders{1};
    bool alive = true;
    void drop() {
      if (holders.fetch_sub(1) == 1) delete this;
    }
  };
  Life* life() const {
    if (!life_) life_ = new Life;
    return life_;
  }

  mutable std::atomic<uint32_t> count_{0};
  mutable Life* life_ = nullptr;
};

template <class T>
class RefPtr {
 public:
  RefPtr() = default;
  RefPtr(std::nullptr_t) {}
  RefPtr(T* object) : object_(object) {
    if (object_) object_->retain();
  }
  RefPtr(const RefPtr& other) : RefPtr(other.object_) {}
  RefPtr(RefPtr&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
  template <class U>
  requires std::is_convertible_v<U*, T*> RefPtr(const RefPtr<U>& other) : RefPtr(other.get()) {}
  ~RefPtr() {
    if (object_) object_->release();
  }
  // The argument is a counted copy and takes the old object away after the swap, so assigning a
  // pointer to itself doesn't bring the count to zero.
  RefPtr& operator=(RefPtr other) noexcept {
    std::swap(object_, other.object_);
    return *this;
  }

  T* get() const { return object_; }
  T* operator->() const { return object_; }
  T& operator*() const { return *object_; }
  operator T*() const { return object_; }

 private:
  T* object_ = nullptr;
};

template <class T, class... Arguments>
RefPtr<T> make(Arguments&&... arguments) {
  return RefPtr<T>(new T(std::forward<Arguments>(arguments)...));
}

// Knows whether its object still lives, without keeping it. Main thread only.
template <class T>
class Weak {
 public:
  Weak() = default;
  Weak(T* object) : object_(object), life_(object ? object->life() : nullptr) {
    if (life_) life_->holders.fetch_add(1);
  }
  Weak(const Weak& other) : object_(other.object_), life_(other.life_) {
    if (life_) life_->holders.fetch_add(1);
  }
  Weak(Weak&& other) noexcept
      : object_(std::exchange(other.object_, nullptr)), life_(std::exchange(other.life_, nullptr)) {}
  ~Weak() {
    if (life_) life_->drop();
  }
  Weak& operator=(Weak other) noexcept {
    std::swap(object_, other.object_);
    std::swap(life_, other.life_);
    return *this;
  }

  // object_ keeps its old address after the object's death, so alive has to be asked first.
  T* get() const { return life_ && life_->alive ? object_ : nullptr; }
  T* operator->() const { return get(); }
  explicit operator bool() const { return get() != nullptr; }

 private:
  T* object_ = nullptr;
  Ref::Life* life_ = nullptr;
};

// The callback, doing nothing once its owner is gone. For whatever outlives windows: answers, timers,
// threads.
template <class Function>
auto guarded(const Ref* owner, Function function) {
  return [owner = Weak<const Ref>(owner), function = std::move(function)](auto&&... arguments) mutable {
    if (owner) function(std::forward<decltype(arguments)>(arguments)...);
  };
}

}  // namespace engine
