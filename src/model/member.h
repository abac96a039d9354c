#pragma once
#include <deque>

#include "net/wire/fields.h"

// A plane that the player owns.
class CGMMember {
 public:
  Word m_nMember = 0, m_nQuality = 0;
};

class CGMMemberBag {
 public:
  CGMMember* GetMemberByID(Word id);
  std::deque<CGMMember> m_oMembers;
};
