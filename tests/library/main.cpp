// libgame.so loads, starts and ends. It draws no frame, so it needs no graphics.
#include "app/door.h"

int main(int count, char** arguments) {
  if (count != 3 || !door::start({{arguments[1]}, arguments[2], 640, 960})) return 1;
  door::end();
}
