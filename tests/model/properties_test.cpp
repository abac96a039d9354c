/*
 * Checks the arithmetic on property lists: their worth in combat points, scaling by coefficients,
 * percentage raises, and the rounding for the wire.
 */
#include "model/properties.h"

#include <cmath>

#include "support/model.h"

namespace {
struct Properties : ModelTest {};

// The sum is a weighted one with the fraction cut off: 7 of property 1 give 14, and 4.89 of
// property 4 gives 48. Property 5 is worth nothing without 6. Negative sums and NaN end at 0 and
// huge ones at the 32-bit maximum.
TEST_F(Properties, AreWorthCombatPoints) {
  player.m_nLevel = 50;
  const struct {
    PropList props;
    uint32_t points;
  } cases[] = {{{}, 0},
               {{{2, 900}, {7, 900}, {8, 900}, {9, 900}, {10, 900}, {18, 900}}, 0},
               {{{1, 7}}, 14},
               {{{3, 5}, {3, 7}}, 120},
               {{{5, 2000}}, 0},
               {{{5, 2000}, {6, 300}}, 600},
               {{{15, 100}}, 100},
               {{{16, 10}, {17, 2}}, 60},
               {{{4, 4.89}}, 48},
               {{{11, 1}, {12, 1}, {13, 1}, {14, -9}}, 0},
               {{{1, 1e300}}, 4294967295},
               {{{1, std::nan("")}}, 0}};
  for (const auto& [props, points] : cases) EXPECT_EQ(GetCombatPointByProp(props), points);
  player.m_nLevel = 0;
  EXPECT_EQ(GetCombatPointByProp(PropList{{15, 100}, {16, 10}, {17, 10}}), 0u);
}

TEST_F(Properties, AreScaledAndRaised) {
  PropList list;
  // The first coefficient for a property counts, so 100 becomes 150 and not 200.
  GetBasicPropValuesCoe({{4, 100}, {5, 8}}, {{4, 1.5}, {4, 2}}, list);
  EXPECT_THAT(values(list), ElementsAre(Prop(4, 150), Prop(5, 8)));

  PropMap base{{3, {3, 400}}, {1, {1, 10}}};
  // Raises are in ten-thousandths: 400 * 1.25 = 500. Property 9 finds nothing to raise and adds no
  // entry.
  GetAddPropValues({{8, {8, 2500}}, {9, {9, 5000}}}, base);
  EXPECT_THAT(values(base), ElementsAre(Prop(1, 10), Prop(3, 500)));
}

// Halves are rounded away from zero: 2.5 is sent as 3 and -2.5 as -3. The output is added to and
// not cleared.
TEST_F(Properties, ABagKnowsItsNumbersAfterAReset) {
  CGMPropBag bag;
  bag.AddPropValues({{3, 1}, {9, 5}, {3, 1.5}});
  tagGMDT_PROP_BAG out;
  bag.GetGMDT_PROP_BAG(out);
  bag.Reset();
  bag.AddPropValue({9, -2.5});
  bag.GetGMDT_PROP_BAG(out);
  bag.GetVecGMDT_PROP(1, out.m_oVecProps);
  std::vector<std::pair<int, int>> sent;
  for (const tagGMDT_PROP& prop : out.m_oVecProps) sent.emplace_back(prop.m_nProp, prop.m_nValue);
  EXPECT_THAT(sent, ElementsAre(Prop(3, 3), Prop(9, 5), Prop(0, 0), Prop(9, -3)));
}
}  // namespace
