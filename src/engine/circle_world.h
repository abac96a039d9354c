#pragma once
#include <functional>
#include <vector>

#include "engine/node.h"

namespace engine {

// Circles that go with nodes. Two touch only if one's category is in the other's contact mask.
class CircleWorld {
 public:
  struct Body {
    unsigned m_nId;  // of whatever it stands for
    Node* m_poNode;
    Vec2 m_oOffset;   // in the node's coordinates
    float m_fRadius;  // likewise
    unsigned m_nCategory = 0xFFFFFFFF, m_nCollision = 0xFFFFFFFF, m_nContact = 0;
  };
  struct Hit {
    unsigned m_nId;
    float m_fFraction;  // of the ray
    Vec2 m_oPoint, m_oNormal;
  };

  void Add(const Body& body);  // replaces that of the same object
  void Remove(unsigned id);    // before its node goes
  void Clear() {
    m_oVecBody.clear();
    m_oVecTouch.clear();
  }
  // Tells each pair once, when it begins to touch. Bodies may come and go meanwhile.
  void Step(const std::function<void(unsigned idA, unsigned idB)>& onBegin);
  // In the order of the ids. The function answers whether to go on.
  void RayCast(Vec2 from, Vec2 to, const std::function<bool(const Hit&)>& onHit) const;
  size_t Count() const { return m_oVecBody.size(); }

 private:
  std::vector<Body> m_oVecBody;  // by id
  std::vector<std::pair<unsigned, unsigned>> m_oVecTouch;
};

}  // namespace engine
