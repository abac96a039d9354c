#include <GLES2/gl2.h>
#include <gmock/gmock.h>

#include <thread>

#include "tests/support/picture.h"

namespace engine {

void PrintTo(Color c, std::ostream* out) {
  *out << int(c.r) << ',' << int(c.g) << ',' << int(c.b) << ',' << int(c.a);
}

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using DrawingTest = PictureTest;

constexpr Color black{0, 0, 0}, red{255, 0, 0}, green{0, 255, 0}, blue{0, 0, 255}, white;

RefPtr<Texture> plain(Color color, int side = 20) { return make<Texture>(filled(side, side, color)); }

TEST_F(DrawingTest, SpritesLieUprightAndFlipAndTurn) {
  const auto texture = make<Texture>(quarters(20));
  show(make<Sprite>(texture), 20, 20);
  show(make<Sprite>(texture), 50, 20)->setFlip(true, false);
  show(make<Sprite>(texture), 80, 20)->setFlip(false, true);
  show(make<Sprite>(texture), 20, 60)->setRotation(90);
  draw();
  const auto corners = [&](int x, int y) {
    return std::vector{at(x - 5, y + 5), at(x + 5, y + 5), at(x - 5, y - 5)};
  };
  EXPECT_THAT(corners(20, 20), ElementsAre(red, green, blue));
  EXPECT_THAT(corners(50, 20), ElementsAre(green, red, white));
  EXPECT_THAT(corners(80, 20), ElementsAre(blue, white, red));
  EXPECT_THAT(corners(20, 60), ElementsAre(blue, red, white));
  EXPECT_EQ(at(90, 90), black);
  EXPECT_EQ(renderer().getDrawCalls(), 1u);
}

TEST_F(DrawingTest, SheetFramesAreTurnedBackAndKeepWhatWasTrimmed) {
  // The same 20 x 10 picture, left half red and right half green, stored upright and a quarter turn
  // clockwise.
  Image sheet = filled(64, 32, blue);
  const auto fill = [&](int x, int y, int w, int h, Color c) {
    for (int i = 0; i < w * h; ++i)
      std::copy_n(&c.r, 4, &sheet.pixels[size_t((y + i / w) * 64 + x + i % w) * 4]);
  };
  fill(2, 2, 10, 10, red);
  fill(12, 2, 10, 10, green);
  fill(40, 4, 10, 10, red);
  fill(40, 14, 10, 10, green);
  ASSERT_TRUE(savePng(sheet, folder + "sheet.png"));
  const auto frame = [](std::string name, std::string rows) {
    return "<key>" + name + "</key><dict>" + rows + "</dict>";
  };
  const auto number = [](std::string key, int n) {
    return "<key>" + key + "</key><real>" + std::to_string(n) + "</real>";
  };
  const std::string size = number("width", 20) + number("height", 10);
  write("sheet.plist",
        "<plist><dict><key>frames</key><dict>" + frame("upright", number("x", 2) + number("y", 2) + size) +
            frame("turned", number("x", 40) + number("y", 4) + size + "<key>rotated</key><true/>" +
                                number("fullWidth", 40) + number("fullHeight", 30) + number("offsetX", 10) +
                                number("offsetY", -5)) +
            frame("outside", number("x", 50) + number("y", 2) + size) + frame("empty", "") +
            "</dict></dict></plist>");
  ASSERT_TRUE(textures().loadSheet("sheet.plist"));
  EXPECT_THAT(lines, ElementsAre(HasSubstr("2 frames")));
  EXPECT_FALSE(textures().frame("outside"));
  show(make<Sprite>("upright"), 20, 20);
  Sprite* turned = show(make<Sprite>("turned"), 50, 50);
  EXPECT_EQ(turned->getContentSize(), (Size{40, 30}));
  draw();
  EXPECT_THAT((std::vector{at(12, 20), at(28, 20), at(20, 26)}), ElementsAre(red, green, black));
  EXPECT_THAT((std::vector{at(52, 45), at(68, 45), at(45, 45), at(60, 55)}),
              ElementsAre(red, green, black, black));
  turned->setFlip(true, true);
  draw();
  EXPECT_THAT((std::vector{at(48, 55), at(32, 55), at(55, 55)}), ElementsAre(red, green, black));
}

TEST_F(DrawingTest, BrokenFilesGiveNothingAndOneLineEach) {
  write("cut.png", "\x89PNG\r\n\x1a\n");
  write("text.png", "not a picture");
  write("cut.plist", "<plist><dict><key>frames</key><dict>");
  write("alone.plist", "<plist><dict><key>frames</key><dict/></dict></plist>");
  for (int i = 0; i < 3; ++i)
    for (const char* name : {"cut.png", "text.png", "missing.png", ""})
      EXPECT_FALSE(make<Sprite>(name)->isLoaded());
  EXPECT_EQ(lines.size(), 3u);
  for (const char* name : {"cut.plist", "missing.plist", "alone.plist"})
    EXPECT_FALSE(textures().loadSheet(name));
  EXPECT_EQ(lines.size(), 6u);
  show(make<Sprite>("cut.png"), 50, 50);
  draw();
  EXPECT_EQ(at(50, 50), black);
}

TEST_F(DrawingTest, ANinePatchKeepsItsBorders) {
  Image frame = filled(12, 12, red);
  for (int i = 0; i < 16; ++i)
    std::copy_n(&green.r, 4, &frame.pixels[size_t((4 + i / 4) * 12 + 4 + i % 4) * 4]);
  const auto texture = make<Texture>(frame);
  Sprite* sprite = show(make<Sprite>(texture), 50, 50);
  sprite->setNinePatch({4, 4, 4, 4});
  sprite->setContentSize({80, 60});
  draw();
  EXPECT_THAT((std::vector{at(12, 50), at(25, 50), at(75, 50), at(88, 50)}),
              ElementsAre(red, green, green, red));
  EXPECT_THAT((std::vector{at(50, 22), at(50, 35), at(50, 65), at(50, 78)}),
              ElementsAre(red, green, green, red));
}

TEST_F(DrawingTest, LightAddsUpAndOpacityMixes) {
  show(make<Sprite>(plain(red)), 30, 30);
  show(make<Sprite>(plain(green)), 30, 30)->setBlend(additiveBlend);
  show(make<Sprite>(plain(red)), 70, 30);
  show(make<Sprite>(plain(green)), 70, 30)->setOpacity(128);
  draw();
  EXPECT_EQ(at(30, 30), (Color{255, 255, 0}));
  EXPECT_NEAR(at(70, 30).r, 127, 1);
  EXPECT_NEAR(at(70, 30).g, 128, 1);
}

TEST_F(DrawingTest, GlobalOrderIsStableAndStillBatches) {
  const auto a = plain(red), b = plain(green);
  for (int i = 0; i < 200; ++i) {
    Sprite* sprite = show(make<Sprite>(i % 2 ? a : b), 50, 50);
    sprite->setGlobalZ(i % 2 ? 1 : 2);
  }
  show(make<Sprite>(plain(blue, 10)), 50, 50)->setGlobalZ(2);
  draw();
  EXPECT_EQ(at(50, 50), blue);
  EXPECT_EQ(at(43, 43), green);
  EXPECT_EQ(renderer().getDrawCalls(), 3u);
  EXPECT_EQ(renderer().getQuadCount(), 201u);
}

TEST_F(DrawingTest, CallsJoinAcrossWhatTheyDontCover) {
  const auto a = plain(red), b = plain(green);
  for (const float y : {15.f, 40.f, 65.f}) {
    show(make<Sprite>(a), 20, y);
    show(make<Sprite>(b), 50, y);
  }
  draw();
  EXPECT_EQ(renderer().getDrawCalls(), 2u);
  show(make<Sprite>(a), 55, 40);
  draw();
  EXPECT_EQ(renderer().getDrawCalls(), 3u);
  EXPECT_THAT((std::vector{at(20, 40), at(42, 40), at(55, 40)}), ElementsAre(red, green, red));
}

TEST_F(DrawingTest, AShaderMayMoveWhatItDraws) {
  write("plain.fsh", "void main() { gl_FragColor = vec4(0.0, 1.0, 0.0, 1.0); }");
  write("aside.vsh", R"(
attribute vec4 a_position;
uniform mat4 u_matrix;
void main() { gl_Position = u_matrix * (a_position + vec4(50.0, 0.0, 0.0, 0.0)); })");
  const auto a = plain(red);
  show(make<Sprite>(a), 20, 80);
  show(make<Sprite>(a), 20, 20)->setMaterial(make<Material>(loadProgram("plain.fsh", "aside.vsh")));
  show(make<Sprite>(a), 75, 20);
  draw();
  EXPECT_THAT((std::vector{at(62, 20), at(75, 20)}), ElementsAre(green, red));
}

TEST_F(DrawingTest, ManySpritesOfOneTextureGoOutInAFewCalls) {
  const auto texture = plain(white, 16);
  for (int i = 0; i < 20000; ++i)
    show(make<Sprite>(texture), float(i % 100), float(i / 200))->setRotation(float(i));
  draw();
  EXPECT_LE(renderer().getDrawCalls(), 2u);
  EXPECT_EQ(at(99, 99), white);
  EXPECT_EQ(at(50, 0), white);
}

struct Window : Node {
  Rect area;
  void visit(Renderer& out, const Affine& parent, Color tint) override {
    out.pushClip(area);
    Node::visit(out, parent, tint);
    out.popClip();
  }
};

TEST_F(DrawingTest, ClipsCutToWhatTheyShare) {
  const auto outer = make<Window>(), inner = make<Window>();
  outer->area = {10, 10, 50, 50};
  inner->area = {40, 40, 50, 50};
  outer->add(make<ColorLayer>(red, Size{100, 100}));
  outer->add(inner);
  inner->add(make<ColorLayer>(green, Size{100, 100}));
  show(outer, 0, 0);
  draw();
  EXPECT_THAT((std::vector{at(9, 30), at(10, 10), at(39, 39), at(40, 40), at(59, 59), at(60, 60)}),
              ElementsAre(black, red, red, green, green, black));
}

TEST_F(DrawingTest, StencilsCutAlsoInvertedAndNested) {
  const auto box = [](float x, float side) {
    auto layer = make<ColorLayer>(white, Size{side, side});
    layer->setPosition(x, x);
    return layer;
  };
  const auto outer = make<Clip>(box(10, 60)), inner = make<Clip>(box(30, 20), true);
  outer->add(inner);
  inner->add(make<ColorLayer>(green, Size{100, 100}));
  show(outer, 0, 0);
  show(make<ColorLayer>(blue, Size{5, 5}), 0, 0);  // after them nothing is cut
  draw();
  EXPECT_THAT((std::vector{at(8, 8), at(12, 12), at(40, 40), at(55, 55), at(75, 75), at(2, 2)}),
              ElementsAre(black, green, black, green, black, blue));
  outer->setStencil(nullptr);
  draw();
  EXPECT_THAT((std::vector{at(8, 8), at(40, 40)}), ElementsAre(green, black));
}

TEST_F(DrawingTest, AStencilsSeeThroughPixelsCount) {
  Image ring = filled(20, 20, white);
  for (size_t i = 0; i < ring.pixels.size() / 2; ++i) ring.pixels[i] = 0;  // upper half
  const auto shape = make<Sprite>(make<Texture>(ring));
  shape->setPosition(50, 50);
  Clip* clip = show(make<Clip>(shape), 0, 0);
  clip->add(make<ColorLayer>(green, Size{100, 100}));
  draw();
  EXPECT_THAT((std::vector{at(50, 55), at(50, 45), at(50, 65)}), ElementsAre(green, green, black));
}

constexpr char tinted[] = R"(
varying vec2 v_texCoord;
uniform sampler2D u_texture;
uniform vec3 u_tint;
uniform float u_more;
void main() { gl_FragColor = vec4(texture2D(u_texture, v_texCoord).rgb * u_tint + vec3(0.0, 0.0, u_more), 1.0); })";

TEST_F(DrawingTest, ShadersTakeTheirOwnValuesAndIgnoreUnknownOnes) {
  write("tint.fsh", tinted);
  write("broken.fsh", "void main() { gl_FragColor = nothing; }");
  const auto material = [](const char* file) { return make<Material>(loadProgram(file)); };
  const auto one = material("tint.fsh"), two = material("tint.fsh"), broken = material("broken.fsh");
  one->setVec3("u_tint", {1, 0, 0});
  one->setFloat("u_more", 1);
  one->setFloat("u_unknown", 1);
  two->setVec3("u_tint", {0, 1, 0});
  const auto texture = plain(white);
  show(make<Sprite>(texture), 20, 50)->setMaterial(one);
  show(make<Sprite>(texture), 50, 50)->setMaterial(two);
  show(make<Sprite>(texture), 80, 50)->setMaterial(broken);
  show(make<Sprite>(texture), 80, 80)->setMaterial(material("missing.fsh"));
  draw();
  draw();
  EXPECT_THAT((std::vector{at(20, 50), at(50, 50), at(80, 50), at(80, 80)}),
              ElementsAre(Color{255, 0, 255}, green, white, white));
  EXPECT_THAT(lines, ElementsAre(HasSubstr("missing.fsh"), HasSubstr("broken.fsh")));
}

struct Custom : Node {
  std::function<void()> call;
  void draw(Renderer& out) override { out.custom(call, getGlobalZ()); }
};

TEST_F(DrawingTest, CustomDrawingMayLeaveTheStateInDisorder) {
  const auto custom = make<Custom>();
  custom->call = [] {
    drawToTexture(make<Sprite>(plain(blue)), {10, 10});
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glEnable(GL_SCISSOR_TEST);
    glScissor(0, 0, 1, 1);
    glColorMask(0, 0, 0, 0);
    glBlendFunc(GL_ZERO, GL_ZERO);
    glViewport(0, 0, 3, 3);
    glUseProgram(0);
    glBindBuffer(GL_ARRAY_BUFFER, 0);
    glDisableVertexAttribArray(0);
    glActiveTexture(GL_TEXTURE3);
  };
  show(make<Sprite>(plain(red)), 30, 50);
  show(custom, 0, 0);
  show(make<Sprite>(plain(green)), 70, 50);
  draw();
  EXPECT_THAT((std::vector{at(30, 50), at(70, 50), at(5, 5)}), ElementsAre(red, green, black));
}

TEST_F(DrawingTest, ATextureDrawnIntoLooksLikeTheNodesThemselves) {
  const auto group = make<Node>();
  const auto faint = make<Sprite>(make<Texture>(quarters(20)));
  faint->setOpacity(100);
  faint->setPosition(15, 15);
  const auto light = make<Sprite>(plain({90, 80, 70}, 10));
  light->setBlend(additiveBlend);
  light->setPosition(15, 15);
  group->add(faint);
  group->add(light);
  const auto target = drawToTexture(group, {40, 40});
  show(make<ColorLayer>(Color{40, 50, 60}, Size{100, 100}), 0, 0);
  show(group, 0, 0);
  show(make<Sprite>(target->getTexture()), 70, 20);  // its lower left at 50, 0
  draw();
  for (const auto& [x, y] : {std::pair{8, 8}, {22, 8}, {8, 22}, {22, 22}, {12, 12}, {18, 18}, {30, 30}}) {
    const Color direct = at(x, y), copied = at(x + 50, y);
    EXPECT_NEAR(direct.r, copied.r, 2) << x << ' ' << y;
    EXPECT_NEAR(direct.g, copied.g, 2) << x << ' ' << y;
    EXPECT_NEAR(direct.b, copied.b, 2) << x << ' ' << y;
  }
  const Image image = target->read();
  ASSERT_EQ(image.width, 40);
  const uint8_t* upperLeft = &image.pixels[(size_t(39 - 22) * 40 + 8) * 4];
  EXPECT_THAT(std::vector<int>(upperLeft, upperLeft + 3), ElementsAre(255, 0, 0));
  EXPECT_NEAR(upperLeft[3], 100, 1);
}

TEST_F(DrawingTest, ALostContextBringsEverythingBack) {
  ASSERT_TRUE(savePng(quarters(20), folder + "file.png"));
  write("tint.fsh", tinted);
  show(make<Sprite>("file.png"), 20, 20);
  show(make<Sprite>(plain(red)), 50, 20);
  show(make<Sprite>(drawToTexture(make<ColorLayer>(green, Size{20, 20}), {20, 20})->getTexture()), 80, 20);
  const auto material = make<Material>(loadProgram("tint.fsh"));
  material->setVec3("u_tint", {0.5f, 0.5f, 1});
  show(make<Sprite>(plain(white)), 50, 70)->setMaterial(material);
  draw();
  const auto before = picture.pixels;
  EXPECT_EQ(at(80, 20), green);
  host.loseContext();
  draw();
  EXPECT_TRUE(picture.pixels == before);
}

TEST_F(DrawingTest, WorkersLoadPicturesThatTheMainThreadDraws) {
  for (int i = 0; i < 8; ++i)
    savePng(filled(10, 10, i % 2 ? red : green), folder + std::to_string(i) + ".png");
  workerFiles().setSearchPaths({folder});
  std::vector<std::thread> workers;
  for (int w = 0; w < 4; ++w)
    workers.emplace_back([] {
      for (int i = 0; i < 8; ++i) EXPECT_TRUE(textures().load(std::to_string(i) + ".png", workerFiles()));
    });
  for (auto& worker : workers) worker.join();
  workerFiles().setSearchPaths({});
  std::filesystem::remove(folder + "1.png");  // already read
  show(make<Sprite>("1.png"), 50, 50);
  draw();
  EXPECT_EQ(at(50, 50), red);
}

TEST(RendererWithoutContext, CollectsTheSame) {
  ASSERT_FALSE(renderer().hasContext());
  const auto scene = make<Scene>();
  for (int i = 0; i < 10; ++i) scene->add(make<Sprite>(plain(red)));
  bool drawn = false;
  const auto custom = make<Custom>();
  custom->call = [&] { drawn = true; };
  scene->add(custom);
  director().run(scene);
  director().step(0);
  director().draw();
  EXPECT_EQ(renderer().getQuadCount(), 10u);
  EXPECT_FALSE(drawn);
  EXPECT_FALSE(renderer().screenshot());
  EXPECT_FALSE(drawToTexture(scene, {10, 10})->read());
  director().reset();
}

}  // namespace
}  // namespace engine
