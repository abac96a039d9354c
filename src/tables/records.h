/*
 * Defines the small records that a column holds singly or as a vector. FIELDS gives each a fields
 * method that passes its members to a callable in one call, so shared code can fill or read a
 * record without knowing its type. The order given to FIELDS decides which part of a cell goes to
 * which member, whatever the order of declaration, and a member left out isn't passed on. The
 * empty braces start the numbers at zero.
 */
#pragma once
#include <cstdint>
#include <string>

// Records that stand in one cell of a table: the fields separated by ";", records of a list by "|".

// The members in the cell's order.
#define FIELDS(...)          \
  template <class Use>       \
  auto fields(Use use) {     \
    return use(__VA_ARGS__); \
  }

// "1001;5|1002;20" as a list is five of item 1001 and twenty of item 1002. Ids end at 65535,
// counts go far higher.
struct tagSTblItemCount {
  uint16_t ItemID{};
  uint32_t Count{};
  FIELDS(ItemID, Count)
};
// The value is signed, so "3;-20" can lower a property.
struct tagSTblProp {
  uint16_t PropID{};
  int32_t Value{};
  FIELDS(PropID, Value)
};
// For factors instead of amounts: "3;1.25" keeps its fraction, which tagSTblProp could not.
struct tagSTblPropCoe {
  uint16_t PropID{};
  double Coe{};
  FIELDS(PropID, Coe)
};
// Two values for one property: "5;100;200" sets PropID 5, Value1 100 and Value2 200.
struct tagSTblMultiProp {
  uint16_t PropID{};
  uint32_t Value1{}, Value2{};
  FIELDS(PropID, Value1, Value2)
};
struct tagSTblItemProb {
  uint16_t ItemID{};
  uint32_t Count{}, Prob{};
  FIELDS(ItemID, Count, Prob)
};
struct tagSTblItemOutput {
  uint16_t SystemID{};
  int32_t Param1{}, Param2{};
  FIELDS(SystemID, Param1, Param2)
};
// There is no id here, so what is counted has to come from another column, such as HigherID in
// CTblMemberHighCom.
struct tagSTblCountProb {
  uint32_t Count{}, Prob{};
  FIELDS(Count, Prob)
};
struct tagSTblIDProb {
  uint16_t ID{};
  uint32_t Prob{};
  FIELDS(ID, Prob)
};
// Both parts are 8 bits wide and end at 255.
struct tagSTblMemberPingJia {
  uint8_t Value{}, Grade{};
  FIELDS(Value, Grade)
};
struct tagSTblLevelRange {
  uint16_t Low{}, High{};
  FIELDS(Low, High)
};
struct tagSTblBattlePara {
  int16_t Value1{}, Value2{};
  FIELDS(Value1, Value2)
};
struct tagSTblBattleAttrPara {
  int16_t ID{};
  double Value{};
  FIELDS(ID, Value)
};
struct tagSTblBattleLocationValue {
  int16_t X{}, Y{};
  FIELDS(X, Y)
};
struct tagSTblBattleAttrValue {
  uint16_t AttrID{};
  double Value{};
  FIELDS(AttrID, Value)
};
// The formula is kept as text, and an empty string is its default.
struct tagSTblBattleFormula {
  uint16_t ID{};
  std::string Formula;
  FIELDS(ID, Formula)
};
struct tagSTblBattleSkillBuff {
  uint16_t ID{};
  uint8_t Value{};
  FIELDS(ID, Value)
};
struct tagSTblBattleBoxSize {
  uint16_t Width{}, Height{};
  FIELDS(Width, Height)
};
struct tagSTblBattleDouble {
  double Value1{}, Value2{};
  FIELDS(Value1, Value2)
};
struct tagSTblBattleTripo {
  uint16_t ID{};
  double Value1{}, Value2{};
  FIELDS(ID, Value1, Value2)
};
// The wide ID stands between two 8-bit fields: "1;300;5" is type 1, ID 300, level 5.
struct tagSTblBattleStrEvent {
  uint8_t Type{};
  uint16_t ID{};
  uint8_t Level{};
  FIELDS(Type, ID, Level)
};
struct tagSTblChapterReward {
  uint16_t Value1{}, Value2{};
  FIELDS(Value1, Value2)
};
// Count has 8 bits here but 16 in tagSTblVIPLimit, so a count of 300 fits only there.
struct tagSTblCampaignVipLimit {
  uint8_t VIP{}, Count{};
  FIELDS(VIP, Count)
};
struct tagSTblCampaignDrawCost {
  uint8_t Value1{}, Value2{};
  uint32_t Cost{};
  FIELDS(Value1, Value2, Cost)
};
// The wide value comes first: "300;5" fits, while in "5;300" the second part is too large for 8
// bits.
struct tagSTblCampaignPassTime {
  uint32_t Value1{};
  uint8_t Value2{};
  FIELDS(Value1, Value2)
};
struct tagSTblCampaignDieTime {
  uint32_t Value1{};
  uint8_t Value2{};
  FIELDS(Value1, Value2)
};
// Prob has 16 bits here and 32 in the other records with a Prob.
struct tagSTblDropGroup {
  uint16_t GroupID{}, Prob{};
  FIELDS(GroupID, Prob)
};
// The first two parts may have fractions, the last three are whole and may be negative:
// "0.5;1.2;10;20;-1".
struct tagSTblStoreCost {
  double Value1{}, Value2{};
  int16_t Value3{}, Value4{}, Value5{};
  FIELDS(Value1, Value2, Value3, Value4, Value5)
};
struct tagSTblTreasureCritProb {
  uint8_t Value1{};
  int16_t Value2{};
  FIELDS(Value1, Value2)
};
struct tagSTblFuLiGiftVIPLimit {
  uint8_t VIP{};
  uint16_t Count{};
  FIELDS(VIP, Count)
};
struct tagSTblFuLiSevenCZPackage {
  uint32_t Recharge{};
  uint16_t PackageID{};
  FIELDS(Recharge, PackageID)
};
struct tagSTblFuLiSevenDare {
  uint32_t Value{};
  int32_t Target{};
  uint32_t Amount{};
  FIELDS(Value, Target, Amount)
};
struct tagSTblSkillAddPercent {
  uint16_t AttrID{};
  double Percent{};
  FIELDS(AttrID, Percent)
};
struct tagSTblSkillAddValue {
  uint16_t AttrID{};
  int32_t Value{};
  FIELDS(AttrID, Value)
};
// Same fields as tagSTblSkillFormulaPara2, but a separate type, so a function for one doesn't take
// the other.
struct tagSTblSkillFormulaPara1 {
  uint16_t AttrID{};
  double Factor{}, Addend{};
  FIELDS(AttrID, Factor, Addend)
};
struct tagSTblSkillAttrValue {
  uint16_t Value1{}, Value2{};
  int32_t Value3{};
  FIELDS(Value1, Value2, Value3)
};
struct tagSTblSkillFormulaPara2 {
  uint16_t AttrID{};
  double Factor{}, Addend{};
  FIELDS(AttrID, Factor, Addend)
};
struct tagSTblMoneyCost {
  uint8_t Type{};
  uint32_t Count{};
  FIELDS(Type, Count)
};
struct tagSTblFuLiGiftCost {
  uint8_t Times{};
  uint32_t Cost{};
  FIELDS(Times, Cost)
};
struct tagSTblLotteryPackage {
  uint16_t PackageID{};
  int16_t Value{};
  FIELDS(PackageID, Value)
};
struct tagSTblMemberTechProp {
  uint16_t PropID{};
  int32_t Value{};
  FIELDS(PropID, Value)
};
struct tagSTblIcon {
  uint16_t Quality{};
  uint32_t Icon{};
  FIELDS(Quality, Icon)
};
struct tagSTblPieceCount {
  uint16_t Quality{};
  uint32_t Count{};
  FIELDS(Quality, Count)
};
struct tagSTblVIPLimit {
  uint8_t VIP{};
  uint16_t Count{};
  FIELDS(VIP, Count)
};
struct tagSTblDailyLevelActive {
  uint16_t Level{};
  uint32_t Active{};
  FIELDS(Level, Active)
};
struct tagSTblYuanLiSkill {
  uint16_t TrickID{};
  uint32_t Value{};
  FIELDS(TrickID, Value)
};
struct tagSTblTestAttr {
  int16_t Value1{}, Value2{};
  std::string Text;
  FIELDS(Value1, Value2, Text)
};
// The longest record, with 14 fields. One added in the middle moves the place of all later ones,
// so the cells have to change with it.
struct tagSTblEffContainerItem {
  uint32_t EffID{};
  std::string Name;
  uint8_t Type{};
  std::string ResPath;
  int32_t ZOrder{};
  double PosX{}, PosY{}, ScaleX{}, ScaleY{}, RotationX{}, RotationY{}, Lighting{}, Speed{};
  uint8_t Additive{};
  FIELDS(EffID, Name, Type, ResPath, ZOrder, PosX, PosY, ScaleX, ScaleY, RotationX, RotationY, Lighting,
         Speed, Additive)
};
struct tagSTblEffConfMapItem {
  uint32_t EffID{}, ConfID{};
  FIELDS(EffID, ConfID)
};
struct tagSTblEffConfItem {
  std::string Name, Value;
  FIELDS(Name, Value)
};
struct tagSTblEffActionParamItem {
  std::string Param;
  uint8_t Loop{};
  FIELDS(Param, Loop)
};
struct tagSTblEffSeqItem {
  uint32_t Value1{}, Value2{}, Value3{};
  FIELDS(Value1, Value2, Value3)
};
// These two separate their fields by ",".
struct tagSTblEffActionItem {
  // A constant of the type, not a field, so it takes no room in a record and isn't in FIELDS.
  // "7,0,500|8,1,750" is a list of two: effect 7 after 500 milliseconds and effect 8 after 750.
  static constexpr char separator = ',';
  uint32_t EffID{};
  uint8_t PlayIndex{};
  uint32_t Delay{};  // milliseconds
  FIELDS(EffID, PlayIndex, Delay)
};
struct tagSTblEffTypeConfMapItem {
  static constexpr char separator = ',';
  uint16_t EffType{};
  uint32_t ConfID{};
  // Signed, so an entry can be put before those with order 0.
  int32_t Order{};
  FIELDS(EffType, ConfID, Order)
};
