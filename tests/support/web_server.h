#pragma once
#include "host/web_server.h"
