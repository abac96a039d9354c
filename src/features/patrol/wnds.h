#pragma once

// Its data is the plane's number, 0 for none.
inline constexpr const char* kPatrolPlaneChosen = "NC_INTERSTELLAR_PATROL_SELECT_PLANE";
