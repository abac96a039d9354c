#pragma once
#include "engine/ref.h"

struct Notice;

namespace client_base {

// A model: the state of one subject and the rules over it.
class BaseData : public engine::Ref {
 public:
  ~BaseData() override;  // it stops listening to notices
  virtual bool Init() { return true; }
  virtual bool Reset() { return true; }
  virtual void Disconnect(const Notice& notice);
  virtual void Connect(const Notice& notice);
};

// Gives a model its one instance, made at first use. It can be asked for while it still sets itself up.
template <class T, class Base = BaseData>
class Single : public Base {
 public:
  static T* GetInstance() {
    if (!s_poInstance) {
      s_poInstance = new T;
      s_poInstance->retain();
      s_poInstance->Init();
    }
    return s_poInstance;
  }
  static T* GetInstNoNew() { return s_poInstance; }
  static void DestroyInstance() {
    if (T* const gone = s_poInstance) {
      s_poInstance = nullptr;
      gone->release();
    }
  }

 private:
  static inline T* s_poInstance = nullptr;
};

}  // namespace client_base
