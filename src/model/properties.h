#pragma once
#include <map>
#include <vector>

#include "net/records/properties.h"
#include "tables/records.h"

// One property of anything that makes the player stronger.
struct CGMProp {
  Word m_nProp = 0;
  double m_nValue = 0;
};
using PropList = std::vector<CGMProp>;
using PropMap = std::map<Word, CGMProp>;  // each property once, summed

// --- From tables and records to a list, which they only append to ---
void GetBasicPropValues(const std::vector<tagSTblProp>& in, PropList& out, double factor = 1);
void GetBasicPropValues(const std::vector<tagGMDT_PROP>& in, PropList& out);
// A value whose property has a coefficient is multiplied by it.
void GetBasicPropValuesCoe(const std::vector<tagSTblProp>& in, const std::vector<tagSTblPropCoe>& coe,
                           PropList& out);

void GetBasicPropValuesMap(const PropList& in, PropMap& out);  // adds to what is there
bool IsAddAttr(Word prop);                                     // a percentage: 10000 is 100 % more
void GetAddPropValues(const PropMap& add, PropMap& base);      // raises the base values by those percentages

// --- What it is worth ---
uint32_t GetCombatPointByProp(const PropMap& props);
uint32_t GetCombatPointByProp(const PropList& props);
uint32_t GetCombatPointByProp(const std::vector<tagSTblProp>& props);

// For classes with a GetProps(PropList&).
template <class Source>
struct PropSource {
  void GetPropsMap(PropMap& map) const { GetBasicPropValuesMap(list(), map); }
  uint32_t GetCombatPoint() const { return GetCombatPointByProp(list()); }

 private:
  PropList list() const {
    PropList props;
    static_cast<const Source*>(this)->GetProps(props);
    return props;
  }
};

// Collects properties by their numbers.
class CGMPropBag {
 public:
  bool Init();  // every value 0; the entries stay
  void Reset() { Init(); }
  void AddPropValue(const CGMProp& prop);
  void AddPropValues(const PropList& props);
  const CGMProp* GetProp(Word prop) const;
  void GetGMDT_PROP_BAG(tagGMDT_PROP_BAG& out) const { GetVecGMDT_PROP(0, out.m_oVecProps); }
  void GetVecGMDT_PROP(Byte kind, std::vector<tagGMDT_PROP>& out) const;  // rounded; only kind 0 exists
  void Print() const;
  static void PrintVec(const PropList& props);

 private:
  PropMap m_mapProp;
};
