/*
 * Lays out the campaign packets: loading chapters, chapter chests, a battle from start to end, and
 * plays bought or skipped through. Stage requests share one template that gives kind, chapter and
 * stage. Most acks use OkAck with the record of a success. The battle result and the revive ack
 * are written out because part of their layout depends on a field sent before it.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/campaign.h"

// The chapter's kind is 1 for normal, 2 for elite, 10 for difficult.
template <Word Id>
struct StageReq {
  // Comes from the template argument; begin, buying plays and playing without a battle differ in
  // nothing else.
  static constexpr Word kId = Id;
  Byte m_nChapterKind{}, m_nChapter{};
  Word m_nStage{};
  WIRE(c(r.m_nChapterKind, r.m_nChapter, r.m_nStage))
};

struct tagGMPKG_CAMP_BAG_REQ {
  static constexpr Word kId = GMPKG_CAMP_BAG_REQ;
  Byte m_nChapterKind{};
  WIRE(c(r.m_nChapterKind))
};

// Names the chapter kind, since a bag covers one kind only, and has no result field to report a
// failure with.
struct tagGMPKG_CAMP_BAG_ACK {
  static constexpr Word kId = GMPKG_CAMP_BAG_ACK;
  Byte m_nChapterKind{};
  tagGMDT_SUB_CAMP_BAG m_oCampBag;
  WIRE(c(r.m_nChapterKind, r.m_oCampBag))
};

// Opens with the same three fields as StageReq, in the same order, to place the campaign record
// that follows.
struct tagGMPKG_CAMP_CAMPACTIVE_NTF {
  static constexpr Word kId = GMPKG_CAMP_CAMPACTIVE_NTF;
  Byte m_nChapterKind{}, m_nChapter{};
  Word m_nStage{};
  tagGMDT_CAMPAIGN m_oCampaign;
  WIRE(c(r.m_nChapterKind, r.m_nChapter, r.m_nStage, r.m_oCampaign))
};

struct tagGMPKG_CAMP_CHAPTERACTIVE_NTF {
  static constexpr Word kId = GMPKG_CAMP_CHAPTERACTIVE_NTF;
  Byte m_nChapterKind{};
  tagGMDT_CHAPTER m_oChapter;
  WIRE(c(r.m_nChapterKind, r.m_oChapter))
};

struct tagGMPKG_CAMP_CHAPTER_REWARD_REQ {
  static constexpr Word kId = GMPKG_CAMP_CHAPTER_REWARD_REQ;
  Byte m_nChapterKind{}, m_nChapter{};
  Word m_nChest{};  // 0 to 2
  WIRE(c(r.m_nChapterKind, r.m_nChapter, r.m_nChest))
};

struct tagGMPKG_CAMP_CHAPTER_REWARD_ACK
    : OkAck<GMPKG_CAMP_CHAPTER_REWARD_ACK, tagGMDT_CAMP_CHAPTER_REWARD_OK> {};

// A battle.
struct tagGMPKG_CAMP_BEGIN_REQ : StageReq<GMPKG_CAMP_BEGIN_REQ> {};
struct tagGMPKG_CAMP_BEGIN_ACK : OkAck<GMPKG_CAMP_BEGIN_ACK, tagGMDT_CAMP_BEGIN_OK> {};

struct tagGMPKG_CAMP_RESULT_REQ {
  static constexpr Word kId = GMPKG_CAMP_RESULT_REQ;
  Byte m_nOutcome{};  // 1: won, 2: lost
  tagGMDT_CAMP_WIN_REQ m_oWin;
  // The win record is sent for outcome 1 alone. For outcome 2 the test 2 != 1 holds and the packet
  // ends after one byte. The outcome has to come first, as a reader decides by it whether more
  // follows.
  WIRE(c(r.m_nOutcome) && (r.m_nOutcome != 1 || c(r.m_oWin)))
};

struct tagGMPKG_CAMP_RESULT_ACK : OkAck<GMPKG_CAMP_RESULT_ACK, tagGMDT_CAMP_RESULT_OK> {};
struct tagGMPKG_CAMP_DRAWREWARD_REQ : EmptyReq<GMPKG_CAMP_DRAWREWARD_REQ> {};
struct tagGMPKG_CAMP_DRAWREWARD_ACK : OkAck<GMPKG_CAMP_DRAWREWARD_ACK, tagGMDT_CAMP_DRAWREWARD_OK> {};

struct tagGMPKG_CAMP_QUIT_REQ {
  static constexpr Word kId = GMPKG_CAMP_QUIT_REQ;
  Byte m_nMode{};  // 0: after a victory, 1: after a defeat, 2: given up
  WIRE(c(r.m_nMode))
};

// A notice in the shape of a plain result.
struct tagGMPKG_CAMP_QUIT_NTF : ResultAck<GMPKG_CAMP_QUIT_NTF> {};

struct tagGMPKG_CAMP_REVIVE_REQ {
  static constexpr Word kId = GMPKG_CAMP_REVIVE_REQ;
  Byte m_nRevive{};  // 1 for the first of the battle
  WIRE(c(r.m_nRevive))
};

struct tagGMPKG_CAMP_REVIVE_ACK {
  static constexpr Word kId = GMPKG_CAMP_REVIVE_ACK;
  Byte m_nRevive{};
  Int m_nResult{};
  tagGMDT_CAMP_REVIVE_OK m_oOk;
  // The revive number stands before the result here. Both are on the wire in any case, and m_oOk
  // follows only for result 0.
  WIRE(c(r.m_nRevive, r.m_nResult) && (r.m_nResult != 0 || c(r.m_oOk)))
};

// More plays, and plays without a battle.
struct tagGMPKG_CAMP_BUYCOUNT_REQ : StageReq<GMPKG_CAMP_BUYCOUNT_REQ> {};
struct tagGMPKG_CAMP_BUYCOUNT_ACK : OkAck<GMPKG_CAMP_BUYCOUNT_ACK, tagGMDT_CAMP_BUYCOUNT_OK> {};
struct tagGMPKG_CAMP_SAODANG_REQ : StageReq<GMPKG_CAMP_SAODANG_REQ> {};
struct tagGMPKG_CAMP_SAODANG_ACK : OkAck<GMPKG_CAMP_SAODANG_ACK, tagGMDT_CAMP_SAODANG_OK> {};
struct tagGMPKG_CAMP_SAODANG_DRAW_REQ : EmptyReq<GMPKG_CAMP_SAODANG_DRAW_REQ> {};
struct tagGMPKG_CAMP_SAODANG_DRAW_ACK : OkAck<GMPKG_CAMP_SAODANG_DRAW_ACK, tagGMDT_CAMP_SAODANG_DRAW_OK> {};
