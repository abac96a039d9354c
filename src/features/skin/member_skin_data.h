#pragma once
#include <vector>

#include "base/base_data.h"
#include "model/properties.h"
#include "net/records/plane.h"
#include "ui/curve_scroll_view.h"

struct tagGMPKG_MEMBER_SKIN_ACTIVE_ACK;
struct tagGMPKG_MEMBER_SKIN_DATA_ACK;
struct tagGMPKG_MEMBER_SKIN_LOAD_ACK;
struct tagGMPKG_MEMBER_SKIN_STARUP_ACK;
struct tagGMPKG_MEMBER_SKIN_UNLOAD_ACK;

// The skins of planes that the player owns.
class MemberSkinData : public client_base::Single<MemberSkinData> {
 public:
  enum SelectOption { All = 0, GradeSSS = 1, GradeSP = 2, OwnPlanes = 3 };
  static constexpr Word kNone = 0xFFFF;

  // --- Requests; their answers come as notices ---
  static void RequestBag();
  static void RequestSkinActive(Word skin);
  static void RequestSkinLoad(Word skin);
  static void RequestSkinUnload(Word skin);
  static void RequestSkinStarUp(Word skin);

  // --- Answers. All notices but the first carry the number of a skin. ---
  void SetBag(const tagGMPKG_MEMBER_SKIN_DATA_ACK& answer);
  void SetSkinActive(const tagGMPKG_MEMBER_SKIN_ACTIVE_ACK& answer);
  void SetSkinLoad(const tagGMPKG_MEMBER_SKIN_LOAD_ACK& answer);
  void SetSkinUnload(const tagGMPKG_MEMBER_SKIN_UNLOAD_ACK& answer);
  void SetSkinStarUp(const tagGMPKG_MEMBER_SKIN_STARUP_ACK& answer);

  Word GetSkinData(Word skin) const;  // its star; kNone if it isn't owned
  Word GetSkinNum(Word skin) const;   // how many skins of its plane are owned; kNone unless that is an SP
  static Word GetTopStar(Word skin);
  void GetSkinProp(PropList& props, std::vector<Word>& skins) const;  // appends
  // What all skins add to one of the flown plane's properties.
  int64_t GetCollectionBonus(Word prop, int64_t base) const;
  // The share of extra pieces that the skins of its plane bring, with this one; in percent, 0 for none.
  int GetExtraPiece(Word skin) const;
  // False, and the list as it was, when no skin fits.
  bool SetSkinList(std::vector<CurveScrollView::STC_LIST_ITEM>* list, SelectOption option) const;

  // --- Red points ---
  bool CanActivate(Word skin) const;
  bool CanStarUp(Word skin) const;
  bool HasActive() const;
  bool HasStarUp() const;
  bool HasRedPoint() const;

 private:
  std::vector<tagGMDT_MEMBER_SKIN> m_oVecSkin;
};
inline MemberSkinData& skins() { return *MemberSkinData::GetInstance(); }
