#pragma once
#include "battle/barrage/port.h"

// What scripts put on the screen themselves. The battle core calls these with its nodes when its ports are
// asked, so that battles without a screen don't link the drawing.
void PlaceMissileAlert(engine::Node* display, engine::Node* marker, const MissileAlert& alert);
void ShowParticlesOn(engine::Node* model, const ParticleShow& show);
