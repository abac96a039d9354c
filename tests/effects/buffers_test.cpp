// What draws from buffers of its own, and the drawings that help to debug.
#include <functional>

#include "effect_test.h"
#include "effects/primitives/chain_line.h"
#include "effects/primitives/lightning_bolt.h"
#include "effects/primitives/shader_sprites.h"
#include "effects/primitives/sprite3d.h"

using namespace engine;
using namespace Eff;

namespace {

// Empty braces give white here, not black: the default Color is not all zeros.
constexpr Color black{0, 0, 0}, red{255, 0, 0}, green{0, 255, 0}, white{};

// Runs a test's own drawing code as part of the scene's drawing, with the transform and colour the
// node has at that moment. An empty std::function throws when called, so paint must be set before
// the next draw().
struct Painting : Node {
  void draw(Renderer& renderer) override { paint(renderer, drawnTransform(), drawnColor()); }
  std::function<void(Renderer&, const Affine&, Color)> paint;
};

struct BuffersTest : EffectTest {
  Painting* painting(decltype(Painting::paint) paint, float x = 0, float y = 0) {
    Painting* const node = show(make<Painting>(), x, y);
    node->paint = std::move(paint);
    return node;
  }
  // Submits the mesh once and afterwards only draws it, so a later change to the mesh needs a
  // submit of its own.
  Painting* showMesh(const RefPtr<EffVertices>& mesh, float x, float y) {
    buffers->submit(mesh);
    return painting(
        [this](Renderer& renderer, const Affine& transform, Color tint) {
          buffers->draw(renderer, texture, transform, tint, normalBlend, nullptr, 0);
        },
        x, y);
  }
  // A grey of 100 makes factors easy to read: 2 gives 200, 1 gives 100, and nothing is cut off at
  // 255.
  RefPtr<Texture> texture = make<Texture>(filled(2, 2, {100, 100, 100}));
  RefPtr<EffIndexVBO> buffers = make<EffIndexVBO>();
};

TEST_F(BuffersTest, MeshesStayOnTheCardUntilTheyAreSubmitted) {
  const auto mesh = make<EffMesh>();
  mesh->positions = {{0, 0}, {20, 0}, {0, 20}};
  mesh->texCoords.resize(3);
  mesh->colors.assign(3, {2, 1, 0, 1});
  mesh->triangles = {{0, 1, 2}};
  Node* const node = showMesh(mesh, 40, 40);
  show(make<Sprite>("dot.png"), 10, 10);
  draw();
  EXPECT_EQ(at(45, 45), (Color{200, 100, 0})) << "a colour above 1 brightens";
  EXPECT_EQ(at(10, 10), red) << "the renderer's own drawing goes on";
  // Moves the corner in the mesh alone. The new colour shows at the next draw because it is passed
  // as the tint, while the triangle keeps its old shape until the positions are submitted.
  mesh->positions[1].x = -20;
  node->setColor(green);
  draw();
  EXPECT_EQ(at(45, 45), (Color{0, 100, 0}));
  buffers->submit(EffIndexVBO::Positions);
  // The second round draws after the context was lost, so the buffers must be filled again without
  // another submit.
  for (const char* when : {"submitted", "after a loss of the context"}) {
    draw();
    EXPECT_EQ(at(45, 45), black) << when;
    EXPECT_EQ(at(35, 45), (Color{0, 100, 0})) << when;
    host.loseContext();
  }
  const Image painted = drawToTexture(node, {100, 100})->read();
  // Row 54 is y 45 counted from the other edge (99 - 45). A pixel takes 4 bytes, and the 1 picks
  // green.
  EXPECT_EQ(painted.pixels[(54 * 100 + 35) * 4 + 1], 100) << "upright in a texture too";
}

TEST_F(BuffersTest, WiresAreLines) {
  const auto wire = make<EffMeshWire>();
  wire->positions = {{0, 0}, {40, 0}, {0, 40}, {40, 40}};
  wire->texCoords.resize(4);
  wire->lines = {{0, 1}, {2, 3}};
  // The half puts the lines at y 10.5 and 50.5, through the middle of pixel rows 10 and 50. Each
  // adds 100 to the sum below.
  showMesh(wire, 10, 10.5f);
  draw();
  EXPECT_EQ(at(30, 10).r + at(30, 50).r, 200);
  EXPECT_EQ(at(20, 20), black);
}

// --- Outlines ---

struct OutlineTest : EffectTest {
  // A diamond 40 wide on the last of so many bones, which moves 20 to the right in a second.
  EffectSprite3D* diamond(int bones, int64_t order = -1) {
    // All corners hang on the last bone, so the still ones before it only raise the number of
    // bones the outline has to cope with.
    std::string list, name = "diamond" + std::to_string(bones) + ".c3b";
    for (int i = 1; i < bones; ++i) list += R"({"name": "still"},)";
    write(name, R"({"bones": [)" + list + R"({"name": "b", "keys": [{"time": 1, "at": [20, 0, 0]}]}],
      "corners": [[0, 20, 0, 0, 0, "b"], [20, 0, 0, 0, 0, "b"], [0, 0, 20, 0, 0, "b"], [-20, 0, 0, 0, 0, "b"],
                  [0, 0, -20, 0, 0, "b"], [0, -20, 0, 0, 0, "b"]],
      "faces": [[0, 2, 1], [0, 3, 2], [0, 4, 3], [0, 1, 4], [5, 1, 2], [5, 2, 3], [5, 3, 4], [5, 4, 1]]})");
    const auto model = EffectSprite3D::createFromObjFileAndTexture(name, "dot.png");
    const auto outline = Effect3DOutline::create();
    outline->setOutlineColor({0, 1, 0});
    outline->setOutlineWidth(0.2f);
    model->addEffect(outline, order);
    return show(model, 50, 50);
  }
  // The copy throws if the files are already there, so call this once in a test.
  void useShaders() { std::filesystem::copy(SOURCE_DIR "/samples/3dtest", folder + "3dtest"); }
};

TEST_F(OutlineTest, FollowsTheBonesAndLiesBehindTheBody) {
  useShaders();
  for (const auto& [bones, order] : {std::pair{1, -1}, {2, -1}, {60, 1}}) {
    SCOPED_TRACE(bones);
    EffectSprite3D* const model = diamond(bones, order);
    draw();
    EXPECT_EQ(at(50, 50), red);
    // The body's corner is at 50 + 20 = 70, so 74 lies in the outline and 80 beyond it.
    EXPECT_EQ(at(74, 50), green);
    EXPECT_EQ(at(80, 50), black);
    model->setTime(1);
    model->setColor({255, 100, 255});
    host.loseContext();
    draw();
    // The bone adds 20, which takes the outline from 74 to 94, and the model's colour tints its
    // green down to 100.
    EXPECT_EQ(at(94, 50), (Color{0, 100, 0}));
    EXPECT_EQ(at(26, 50), black);
    model->remove();
  }
  EXPECT_TRUE(lines.empty()) << lines[0];
}

// A sheet that faces the viewer has no far side, however it is mirrored.
TEST_F(OutlineTest, ShowsOnlyTheFarSide) {
  useShaders();
  write("sheet.c3b", R"({"corners": [[-20, -20, 0], [20, -20, 0], [0, 20, 0]], "faces": [[0, 1, 2]]})");
  const auto sheet = show(EffectSprite3D::create("sheet.c3b"), 50, 50);
  // With a clear texture the sheet itself leaves no trace, so the middle pixel tells of the
  // outline alone.
  sheet->setTexture(make<Texture>(filled(1, 1, {0, 0, 0, 0})));
  sheet->addEffect(Effect3DOutline::create(), -1);
  for (const float scale : {1.f, -1.f})
    for (const float turn : {0.f, 180.f}) {
      // A negative scale reverses the order of the corners on the screen. What shows must still
      // depend on the turn only.
      sheet->setScaleX(scale);
      sheet->setTurn({0, turn, 0});
      draw();
      EXPECT_EQ(at(50, 50), turn == 0 ? black : white) << scale << " " << turn;
    }
}

TEST_F(OutlineTest, IsLeftOutWithOneLogLineWhenItCannotBeDrawn) {
  // One bone fails for want of the shaders, 61 although they are there; 60 still work in the test
  // above. Two draws must log one line between them, and the body is drawn regardless.
  for (const int bones : {1, 61}) {
    if (bones > 1) useShaders();
    lines.clear();
    EffectSprite3D* const model = diamond(bones);
    draw();
    draw();
    EXPECT_EQ(at(50, 50), red);
    EXPECT_EQ(at(74, 50), black);
    EXPECT_EQ(lines.size(), 1u) << bones;
    model->remove();
  }
}

// --- To debug ---

TEST_F(BuffersTest, DebugDrawingsTraceBeamsAndChains) {
  savePng(filled(30, 30, red), folder + "tile.png");
  const auto beam = show(LaserEffect::create("tile.png"), 20, 10);
  beam->SetLength(50);
  const auto chain = show(GrowChainLiner::createWithFilePath("dot.png"), 75.5f, 5.5f);
  chain->setStartPointAndEndPoint({0, 0}, {0, 40});
  // Added last, so the traced lines come on top of the pictures.
  painting([&](Renderer& renderer, const Affine&, Color) {
    beam->DebugDraw(renderer);
    chain->DebugDraw(renderer);
  });
  draw();
  EXPECT_EQ(at(8, 55), white) << "the second tile's left side";
  EXPECT_EQ(at(32, 67), red);
  EXPECT_EQ(at(70, 20), white) << "a link's foot";
  EXPECT_EQ(at(65, 25), white) << "its left side";
  EXPECT_EQ(at(70, 25), red);
}

TEST_F(BuffersTest, DebugDrawingsTraceBolts) {
  savePng(filled(8, 8, black), folder + "lightingSeg.png");
  const auto sprite = show(LightingSprite::createLightingSprite("lightingSeg.png"), 0, 0);
  // The middle is at y 50.5 and half the height is 48, so the top edge runs at 98.5, through pixel
  // row 98. The black picture cannot be mistaken for a line.
  sprite->SetPoint({48, 50.5f}, {52, 50.5f});  // one piece, whose picture is 32 by 96
  sprite->GenSeges();
  sprite->GenQuad();
  const auto bolt = show(make<LightingBoltSprite>(), 0, 0);
  bolt->setStartAndEnd({48, 50.5f}, {52, 50.5f});
  bolt->genLighting();
  const std::function<void(Renderer&)> outlines[] = {
      [&](Renderer& renderer) { sprite->DebugDraw(renderer); },
      [&](Renderer& renderer) { bolt->debugDraw_segWireFrame(renderer, 1); }};
  for (const auto& outline : outlines) {
    Node* const over = painting([&](Renderer& renderer, const Affine&, Color) { outline(renderer); });
    draw();
    EXPECT_EQ(at(50, 98), white);
    EXPECT_EQ(at(50, 80), black);
    over->remove();
  }
  // Now the bolt traces itself while it is drawn: the line follows its path at y 50.5 and not the
  // picture's edge.
  bolt->setDebugDrawing(true);
  draw();
  EXPECT_EQ(at(50, 50), white);
  EXPECT_EQ(at(50, 98), black);
}

}  // namespace
