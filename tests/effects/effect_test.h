/*
 * Sets up what the effect tests share: small effect files in the test's folder, a clock that moves
 * only by step(), and helpers that build table rows and record callbacks. A container gets its row
 * through the global effect table, so the row has to be there before the container looks it up.
 * Tables and file caches outlast a test, and the destructor therefore empties them.
 */
#pragma once
#include <gtest/gtest.h>

#include "effects/nodes/container.h"
#include "engine/clock.h"
#include "engine/particles.h"
#include "support/picture.h"
#include "tables/effect_tables.h"

// A scene, a folder with a few effect files, and containers put together in the test.
struct EffectTest : PictureTest {
  EffectTest() {
    using namespace engine;
    engine::clock().set(1'000'000);
    Particles::purge();  // an earlier test may have looked for them in vain
    savePng(filled(10, 10, {255, 0, 0}), folder + "dot.png");
    const std::string moving = R"({"bones": [{"name": "hand", "picture": "dot.png"}], "animations": [
      {"name": "start", "seconds": 0.4}, {"name": "loop", "seconds": 0.4, "loop": true}, {"name": "end", "seconds": 0.4}]})";
    write("wave.xml", moving);
    write("wave.json", moving);
    write("still.xml", R"({"bones": [{"name": "hand"}], "animations": [{"name": "start", "seconds": 0.4}]})");
    write("burst.plist", R"(<plist version="1.0"><dict>
      <key>maxParticles</key><real>10</real><key>duration</key><real>0.2</real>
      <key>particleLifespan</key><real>0.5</real><key>textureFileName</key><string>dot.png</string></dict></plist>)");
  }
  ~EffectTest() override {
    g_oTblEffContainer.Reset();
    engine::Armature::removeFiles();
    engine::Skeleton::purge();
    engine::clock().useSystem();
  }

  void step(float seconds) {
    // Goes in whole steps of 0.1 s, so 0.25 takes three. The small limit keeps rounding errors
    // from adding a step. Clock and director must move together.
    for (; seconds > 1e-4f; seconds -= 0.1f) {
      engine::clock().advance(100);
      engine::director().step(0.1f);
    }
  }

  using Item = tagSTblEffContainerItem;
  static Item item(uint32_t id, uint8_t type, const std::string& path) {
    return {.EffID = id,
            .Name = path + std::to_string(id),
            .Type = type,
            .ResPath = path,
            .ScaleX = 1,
            .ScaleY = 1};
  }
  // On the scene, with a row of its own.
  engine::RefPtr<EffContainer> container(std::initializer_list<Item> items,
                                         const EffActionLists& lists = {}) {
    // Counts on across tests, so no two rows share a name.
    static int count = 0;
    CTblEffContainer::CItem row;
    row.EffIndex = "test" + std::to_string(++count);
    row.EffItemList.assign(items);
    row.EffActionList = lists;
    g_oTblEffContainer._AddItem(row.EffIndex, &row);
    const auto fresh = engine::make<EffContainer>();
    fresh->UpdateEffContainer(row.EffIndex, false);
    return show(fresh, 50, 50);
  }
  EffNodeCallback tell(std::string what) {
    // Holds the fixture by a plain pointer, so it must not be called once the test is over.
    return [this, what](engine::Node*) { heard += what + " "; };
  }
  std::string heard;
};
