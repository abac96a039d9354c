/*
 * Plays a composite explosion by its number. PlaySequence sends 6 and 8 to players of their own
 * and looks the others up in the table; a row without a score goes off in one call, while
 * PlayScore turns a score into a chain of waits and calls on the layer. Explode draws place, scale
 * and turn at random and adds the effect node. The layer must not be null, which
 * DoPlayCustomerizedEff checks before it calls.
 */
#include "battle/effects/sequence.h"

#include "battle/barrage/battle_ops.h"
#include "effects/nodes/factory.h"
#include "engine/action.h"
#include "engine/director.h"
#include "engine/skeleton.h"
#include "engine/sound.h"

using namespace engine;

static RefPtr<Node> CreateOnce(unsigned effect) {
  return CreateEffNodeByID(effect, [effect](Node* node) { StopEffNodeByID(node, effect); });
}

// --- Explosions. Each draws the same with and without an effect to show. ---

static Vec2 PlaceOnScreen(const Explosion& explosion) {
  // The coordinates of the explosion count cells here. On a screen 640 wide a cell is 168, so x =
  // -1 draws from -210 to -127: the cell's place, give or take a quarter of its width.
  const Size screen = director().getDesignSize();
  const int width = int(screen.width / 3.8), height = int(screen.height / 3);
  const int x = Loose(explosion.x.from * width - width / 4, width / 2).Draw();
  const int y = Loose(explosion.y.from * height - height / 2, height).Draw();
  return {float(x), float(y)};
}

static Vec2 PlaceOf(const Sequence& sequence, const Explosion& explosion, Vec2 here) {
  if (sequence.origin == Sequence::Screen) return here + PlaceOnScreen(explosion);
  const int x = explosion.x.Draw();
  const int y = explosion.y.Draw();
  unsigned aside = 0;
  // One value shifts both axes, so the scatter runs along a diagonal. Extra draws move the
  // battle's generator on, though their values are dropped.
  for (int draw = 0; sequence.scatter && draw < explosion.draws; ++draw) aside = RandValue(sequence.scatter);
  const Vec2 place{float(x) + float(aside), float(y) + float(aside)};
  return sequence.origin == Sequence::Here ? here + place : place;
}

static float DrawScale(const LooseScale& scale) {
  // With {.8, 5, .4} the tenths run from 0 to 4, which gives a scale of 0.32 to 0.48.
  const int tenths = scale.tenths ? std::rand() % scale.tenths : 0;
  return float((double(float(tenths) / 10) + scale.least) * scale.times);
}

static void Explode(Node* layer, const Sequence& sequence, const Explosion& explosion, Vec2 here) {
  const RefPtr<Node> node = CreateOnce(explosion.effect ? explosion.effect : sequence.effect);
  const Vec2 place = PlaceOf(sequence, explosion, here);
  // Without a least scale nothing is drawn, and the node keeps the scale it came with.
  const float scale = explosion.scale.least > 0 ? DrawScale(explosion.scale) : 0;
  const int turn = explosion.turn.Draw();
  if (node) {
    node->setPosition(place);
    if (scale > 0) node->setScale(scale);
    node->setRotation(float(turn));
    layer->add(node, 100);
  }
  if (auto* armature = dynamic_cast<Armature*>(node.get()); armature && explosion.speed > 0)
    armature->setSpeed(explosion.speed);
  if (const char* sound = explosion.sound ? explosion.sound : sequence.sound)
    engine::sound().playEffect(sound);
}

// --- The score ---

static void Blast(const char* sound) {
  ShakeTheScreen(25);
  engine::sound().playEffect(sound);
}

static void PlayNote(Node* layer, const Sequence& sequence, char note, Vec2 here) {
  switch (note) {
    case '*': ShakeTheScreen(14); break;
    case '!': Blast("audio/battle/effect/explode_skill.mp3"); break;
    case '#': Blast("audio/battle/effect/nuclearExplode.mp3"); break;
    default: Explode(layer, sequence, sequence.explosions.items[note - 'a'], here);
  }
}

static void PlayScore(Node* layer, const Sequence& sequence, Vec2 here) {
  Actions actions;
  // A blank becomes a wait of its phrase's beat, so notes between two blanks go off together. The
  // calls run later and hold the sequence by reference, which works because the rows of the table
  // live as long as the program.
  for (const Phrase& phrase : sequence.score)
    for (const char* note = phrase.notes; *note; ++note)
      actions.push_back(*note == ' ' ? wait(phrase.beat) : call([layer, &sequence, here, note = *note] {
        PlayNote(layer, sequence, note, here);
      }));
  layer->run(engine::sequence(std::move(actions)));
}

// --- Those that fade ---

static void PlayFadingMark(Node* layer, Vec2 here, int z) {
  const RefPtr<Node> node = CreateOnce(403);
  if (!node) return;
  node->setPosition(here);
  node->setScale(1);
  layer->add(node, z);
  node->run(fadeOut(6));
}

// At one of three sets of places, in turn.
static void PlayThreeMarks(Node* layer) {
  struct Place {
    Loose x, y;
  };
  static constexpr unsigned effects[] = {621, 621, 622};
  static constexpr Place places[][3] = {
      {{200, {665, 50}}, {420, {725, 50}}, {{400, 100}, {897, 50}}},
      {{{175, 50}, {705, 50}}, {{375, 50}, {715, 50}}, {{120, 100}, {607, 50}}},
      {{180, {695, 50}}, {320, {635, 50}}, {{200, 100}, {967, 50}}}};
  static unsigned played = 0;
  // The counter is kept between calls, whatever the layer, so the sets go 0, 1, 2, 0.
  const Place(&set)[3] = places[played++ % 3];
  RefPtr<Node> nodes[3];
  for (int i = 0; i < 3; ++i)
    if ((nodes[i] = CreateEffNodeByID(effects[i]))) layer->add(nodes[i], 20);
  // Numbers are drawn even for a missing node, and x before y in statements of their own, so the
  // order of draws from rand stays fixed.
  for (const int i : {2, 0, 1}) {
    const int x = set[i].x.Draw();
    const int y = set[i].y.Draw();
    if (nodes[i]) nodes[i]->setPosition(float(x), float(y));
  }
  for (const int i : {2, 0, 1}) {
    const int turn = Loose(0, 360).Draw();
    if (nodes[i]) nodes[i]->setRotation(float(turn));
  }
  for (int i = 0; i < 3; ++i)
    if (Node* node = nodes[i])
      node->run(engine::sequence(
          {fadeTo(1.6f, 60), call([node, effect = effects[i]] { StopEffNodeByID(node, effect); })}));
}

void PlaySequence(Node* layer, int number, Vec2 place, int z) {
  if (number == 6) return PlayFadingMark(layer, place, z);
  if (number == 8) return PlayThreeMarks(layer);
  const Sequence* const sequence = FindSequence(number);
  if (!sequence) return;
  if (sequence->score.count > 0) return PlayScore(layer, *sequence, place);
  for (const Explosion& explosion : sequence->explosions) Explode(layer, *sequence, explosion, place);
}
