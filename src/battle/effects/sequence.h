#pragma once
#include <cstdlib>
#include <initializer_list>

#include "battle/barrage/random.h"
#include "engine/node.h"

// Composite explosions, made by hand: which explosions there are, and the score by which they go off.

// A whole number from `from` on, one of `span` (below 0: downwards), drawn anew each time.
struct Loose {
  int from, span;
  constexpr Loose(int start = 0, int count = 0) : from(start), span(count) {}
  int Draw() const {
    if (span == 0) return from;
    return span > 0 ? from + std::rand() % span : from - std::rand() % -span;
  }
};

// (least + one of so many tenths, from 0 on) x times; without `least` as the effect comes.
struct LooseScale {
  double least, times;
  int tenths;
  constexpr LooseScale(double smallest = 0, int steps = 3, double factor = 1)
      : least(smallest), times(factor), tenths(steps) {}
};

struct Explosion {
  Loose x{}, y{};
  LooseScale scale{};
  Loose turn{};  // degrees
  const char* sound = nullptr;
  unsigned effect = 0;  // 0: the sequence's
  int draws = 1;        // from the battle's generator, where the sequence scatters; the last one counts
  float speed = 0;      // of its armature; 0: as it comes
};

// What happens in order: a letter is an explosion (a the first), * a shake, ! a blast, # a nuclear blast, and
// a blank waits for a beat.
struct Phrase {
  float beat = 0;  // seconds
  const char* notes = "";
};

struct Sequence {
  template <class T, int Most>
  struct List {
    T items[Most]{};
    int count = 0;
    constexpr List(std::initializer_list<T> from = {}) {
      for (const T& item : from) items[count++] = item;
    }
    constexpr const T* begin() const { return items; }
    constexpr const T* end() const { return items + count; }
  };
  enum Origin {
    Here,    // places count from where it is played
    Field,   // places are the layer's own
    Screen,  // from where it is played, in cells of a grid that covers the screen, with a nudge
  };

  int number;
  unsigned effect;
  Origin origin;
  const char* sound;  // of each explosion without its own
  unsigned scatter;   // up and to the right by less than that, drawn from the battle's generator
  List<Explosion, 12> explosions;
  List<Phrase, 5> score;  // none: all at once, and now
};

const Sequence* FindSequence(int number);  // null: none, or one that is no row (see PlaySequence)

// Sequences 1 to 34; others do nothing. Only the sixth asks for the z-order.
void PlaySequence(engine::Node* layer, int number, engine::Vec2 place, int z);
