/*
 * Keeps the three ports in use without owning them; they point at the defaults until
 * SetBarragePorts replaces them.
 */
#include "battle/barrage/port.h"

static BattlePort g_oNoBattle;
static ScenePort g_oNoScene;
static BodyPort g_oNoBody;
BarragePorts g_oBarragePorts{&g_oNoBattle, &g_oNoScene, &g_oNoBody};

void SetBarragePorts(BattlePort* battle, ScenePort* scene, BodyPort* body) {
  g_oBarragePorts = {battle ? battle : &g_oNoBattle, scene ? scene : &g_oNoScene, body ? body : &g_oNoBody};
}
