#pragma once

// What the bullet engine asks of a battle, while one runs.
void BindBattlePorts();
void UnbindBattlePorts();
// What effects and the connection ask of battles; once, at start-up.
void BindBattleServices();
