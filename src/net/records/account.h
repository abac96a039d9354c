#pragma once
#include "net/wire/fields.h"

// Guest login: part of the login request.
struct tagGMDT_BIG_LOGIN_GUEST {
  Str<101> m_strGuestAccount;
  Str<256> m_strBoundleID, m_strAdID, m_strZEMAServerID;
  WIRE(c(r.m_strGuestAccount, r.m_strBoundleID, r.m_strAdID, r.m_strZEMAServerID))
};

// Login through the platform SDK: part of the login request.
struct tagGMDT_BIG_LOGIN_ZEMASDK {
  Str<1024> m_strTrelTicket;
  Str<256> m_strBoundleID, m_strAdID, m_strZEMAServerID;
  WIRE(c(r.m_strTrelTicket, r.m_strBoundleID, r.m_strAdID, r.m_strZEMAServerID))
};
