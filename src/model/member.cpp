#include "model/member.h"

CGMMember* CGMMemberBag::GetMemberByID(Word id) {
  for (CGMMember& member : m_oMembers) {
    if (member.m_nMember == id) return &member;
  }
  return nullptr;
}
