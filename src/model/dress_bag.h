#pragma once
#include "model/lists.h"
#include "model/properties.h"
#include "net/records/plane.h"

// One costume of a plane.
class CGMDress : public tagGMDT_DRESS {
 public:
  bool Init(Word dress, Word level);
  void Reset() { Init(0, 0); }
  void GetActiveProps(PropList& out) const;   // for having it
  void GetCollectProps(PropList& out) const;  // for its level
  void GetWearProps(PropList& out) const;     // while it is worn
  void GetActiveProps(PropMap& map) const;
  void GetCollectProps(PropMap& map) const;
  void GetWearProps(PropMap& map) const;
  void GetProps(PropList& out, Word plane, Word worn) const;  // nothing for another plane
};

class CGMDressBag {
 public:
  void Reset() { m_oDresses.Clear(); }
  void UpdateBag(const tagGMDT_DRESS_BAG& bag);  // those not in the list stay
  void UpdateDress(const tagGMDT_DRESS& dress);
  CGMDress* GetDress(Word dress) const { return m_oDresses.Find(dress); }
  // What all costumes of a plane give it that wears one of them.
  void GetProps(PropList& out, Word plane, Word worn) const;
  void GetPropMaps(PropMap& map, Word plane, Word worn) const;

  KeptBag<CGMDress, &CGMDress::m_nDress> m_oDresses;
};
