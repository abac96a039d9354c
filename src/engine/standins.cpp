#include "engine/standins.h"

#include <atomic>

#include "engine/director.h"
#include "engine/files.h"
#include "engine/font.h"
#include "engine/layout.h"
#include "engine/utf8.h"

namespace engine {
namespace {
// Atomic because pictures are asked for on loading threads while setStandIns may change it.
std::atomic<bool> on = false;

// --- Pictures: drawn on any thread, hence with a font of their own ---

struct Pen {
  std::mutex mutex;
  std::unique_ptr<Font> font = Font::openSystemFont();
};
// Made at the first call and never deleted, so that a thread still drawing at exit finds its font.
// Whoever uses the font must hold the mutex: box and digitPicture take it, the write functions
// rely on that and must not lock again.
Pen& pen() {
  static Pen* const pen = new Pen;
  return *pen;
}

// Mixes the colour in by share / 255 and drops whatever lies outside, so letters may run over the
// edge. A channel of 200 with black at a share of 128 becomes 200 - 100 = 100.
void put(Image& image, int x, int y, Color color, int share) {
  if (x < 0 || y < 0 || x >= image.width || y >= image.height) return;
  uint8_t* pixel = &image.pixels[size_t(y * image.width + x) * 4];
  const uint8_t parts[] = {color.r, color.g, color.b};
  for (int i = 0; i < 3; ++i) pixel[i] = uint8_t(pixel[i] + (parts[i] - pixel[i]) * share / 255);
  // The larger alpha wins, so a letter's soft edge doesn't make holes in an opaque box.
  pixel[3] = std::max(pixel[3], uint8_t(share));
}

// One letter with its pen at (x, base line y from above). Answers its width.
int write(Image& image, char32_t code, int x, int y, int pixels) {
  Rect box;
  const Image letter = pen().font->render(code, pixels, 0, box);
  // The font's measures are fractions of the letter size, upwards from the base line, while rows
  // count downwards. At 12 pixels, a box from -0.25 with height 1 has its top 9 rows above the
  // base line.
  const int left = x + int(std::lround(box.x * float(pixels)));
  const int top = y - int(std::lround((box.y + box.height) * float(pixels)));
  for (int row = 0; row < letter.height; ++row)
    for (int column = 0; column < letter.width; ++column)
      put(image, left + column, top + row, {}, letter.pixels[size_t(row * letter.width + column) * 4 + 3]);
  return int(std::lround(pen().font->getAdvance(code) * float(pixels)));
}

// Breaks between any two letters once half a letter no longer fits. With a width of 150 and 11
// pixels, a letter that would start beyond x = 142 goes to the next line, 13 rows further down;
// put drops what falls below the picture.
void write(Image& image, std::string_view text, int pixels) {
  int x = 4, y = pixels + 2;
  for (const char32_t code : decodeUtf8(text)) {
    if (x + pixels / 2 > image.width - 3) {
      x = 4;
      y += pixels + 2;
    }
    x += write(image, code, x, y, pixels);
  }
}

Image box(std::string_view label, int width, int height, int pixels) {
  const std::lock_guard guard(pen().mutex);
  // The colour depends on the label alone, so a name looks the same wherever it turns up in a run.
  // The ranges stay dark under the light letters and edge: a hash of 100 gives red 60, green 51
  // and blue 70.
  const size_t hue = std::hash<std::string_view>()(label);
  const Color fill{uint8_t(40 + hue % 80), uint8_t(50 + hue / 80 % 80), uint8_t(70 + hue / 6400 % 100)};
  Image image{width, height, std::vector<uint8_t>(size_t(width) * size_t(height) * 4)};
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      const bool edge = x == 0 || y == 0 || x == width - 1 || y == height - 1;
      put(image, x, y, edge ? Color{200, 210, 230} : fill, 255);
    }
  write(image, label, pixels);
  return image;
}

std::string_view bareName(std::string_view path) {
  // "ui/shop.png" becomes "shop". Without a slash, rfind's npos + 1 wraps to 0 and nothing is cut;
  // without a dot, the rest stays whole. The result points into the caller's string.
  path.remove_prefix(path.rfind('/') + 1);
  return path.substr(0, path.rfind('.'));
}

// --- Widgets ---

constexpr float cellWidth = 150, border = 4, header = 16;
// In the 150 x 22 picture, only column 146 and row 18 stretch, which keeps the edge as thin as it
// was drawn.
constexpr Rect patch{cellWidth - 4, header + 2, 1, 1};  // the label keeps its size when the box grows

// Puts the box into the texture cache under the bare name and answers that name, to be used as a
// picture path. The box is finished, and the pen unlocked, before add locks the cache.
// TextureCache::keep takes the two locks the other way round, so holding both here could deadlock.
std::string boxPicture(const std::string& name) {
  textures().add(name, box(name, int(cellWidth), int(header) + 6, 11));
  return name;
}

RefPtr<Widget> button(const std::string& name) {
  auto widget = make<Button>(boxPicture(name));
  widget->setNinePatch(patch);
  return widget;
}
template <class T>
RefPtr<Widget> pictured(const std::string& name) {
  return make<T>(boxPicture(name));
}
template <class T>
RefPtr<Widget> panel(const std::string& name) {
  auto widget = make<T>();
  widget->setBackgroundImage(boxPicture(name), patch);
  return widget;
}
RefPtr<Widget> text(const std::string& name) { return make<Text>(name, 13); }
RefPtr<Widget> atlas(const std::string&) { return make<TextAtlas>("0123", "stand-in digits", 10, 16); }
RefPtr<Widget> checkBox(const std::string& name) {
  textures().add("stand-in mark", box("x", 14, 16, 12));
  return make<CheckBox>(boxPicture(name), "stand-in mark");
}
RefPtr<Widget> slider(const std::string& name) {
  textures().add("stand-in mark", box("x", 14, 16, 12));
  auto widget = make<Slider>(boxPicture(name), std::string(), "stand-in mark");
  widget->setPercent(50);
  return widget;
}
RefPtr<Widget> field(const std::string& name) { return make<TextField>(name, 13); }

// Ties a name's prefix and the type asked for to the function that makes such a widget.
struct BoxKind {
  const char* prefix;
  const std::type_info& type;
  RefPtr<Widget> (*create)(const std::string& name);
};
// The first row with a matching type wins, and the very first row serves when neither name nor
// type is known. No prefix begins another, so their order doesn't matter.
const BoxKind boxKinds[] = {
    {"Panel_", typeid(Layout), panel<Layout>},
    {"Button_", typeid(Button), button},
    {"Label_", typeid(Text), text},
    {"Image_", typeid(ImageView), pictured<ImageView>},
    {"CheckBox_", typeid(CheckBox), checkBox},
    {"AtlasLabel_", typeid(TextAtlas), atlas},
    {"LoadingBar_", typeid(LoadingBar), pictured<LoadingBar>},
    {"ProgressBar_", typeid(LoadingBar), pictured<LoadingBar>},
    {"ScrollView_", typeid(ScrollView), panel<ScrollView>},
    {"ListView_", typeid(ListView), panel<ListView>},
    {"Slider_", typeid(Slider), slider},
    {"TextField_", typeid(TextField), field},
    {"RadialBar_", typeid(RadialBar), pictured<RadialBar>},
};

const BoxKind* byPrefix(const std::string& name) {
  for (const BoxKind& kind : boxKinds)
    if (name.starts_with(kind.prefix)) return &kind;
  return nullptr;
}

// The type asked for decides, and the name only helps where the type leaves it open. "Button_ok"
// asked for as an ImageView becomes an ImageView; "ListView_items" asked for as a Layout becomes a
// ListView, so that a later request for the list itself still fits.
const BoxKind& kindFor(const std::string& name, const std::type_info& type) {
  const BoxKind* const named = byPrefix(name);
  const bool scrolls = named && (named->type == typeid(ScrollView) || named->type == typeid(ListView));
  if (scrolls && (type == typeid(Layout) || type == typeid(ScrollView))) return *named;  // they are that, too
  for (const BoxKind& kind : boxKinds)
    if (kind.type == type) return kind;
  return named ? *named : boxKinds[0];
}

// --- Places: rows of boxes from the upper left, each box as large as what it holds ---

struct BoxPlace {
  Widget* widget;
  Vec2 corner;  // from the parent's upper left, downwards
  Size size;
};
struct Places {
  std::vector<BoxPlace> all;
  Size size;  // that they need
};

Size sizeOf(Widget& widget, float width, float cell);

Places placesIn(const Widget& parent, float width, float cell) {
  Places places;
  float x = border, y = header, row = 0;
  for (const auto& child : parent.getChildren()) {
    auto* widget = dynamic_cast<Widget*>(child.get());
    if (!widget || !widget->isStandIn()) continue;
    const Size size = sizeOf(*widget, width - 2 * border, cell);
    // The first box of a row stays even if it is too wide, or it would only leave an empty row
    // behind. With a width of 320, boxes of 150 start at 4 and 158; the third would end at 462,
    // beyond 316, and begins a new row.
    if (x > border && x + size.width > width - border) {
      x = border;
      y += std::exchange(row, 0) + border;
    }
    places.all.push_back({widget, {x, y}, size});
    x += size.width + border;
    row = std::max(row, size.height);
    places.size = {std::max(places.size.width, x), y + row + border};
  }
  return places;
}

void settle(const Places& places, float top) {
  for (const auto& [widget, corner, size] : places.all) {
    const Vec2 anchor = widget->getAnchor();
    // Turns a corner measured downwards into a position measured upwards, at the widget's anchor.
    // With a top of 100, a corner at 16, a height of 30 and an anchor of 0.5, y is 100 - 16 - 15 =
    // 69.
    widget->setPosition(corner.x + size.width * anchor.x, top - corner.y - size.height * (1 - anchor.y));
  }
}

Size sizeOf(Widget& widget, float width, float cell) {
  // A scroll view keeps a fixed height of five cells, and its inner part takes up whatever the
  // rows need. This has to come before the test for clipping layouts, since a scroll view is a
  // Layout too.
  if (auto* scroll = dynamic_cast<ScrollView*>(&widget)) {
    const Places held = placesIn(*scroll->getInner(), width, cell);
    scroll->setContentSize({width, 5 * cell});
    scroll->setInnerSize(held.size);
    settle(held, scroll->getInnerSize().height);
    return scroll->getContentSize();
  }
  // One that code has put there to clip what it holds: a list.
  if (const auto* layout = dynamic_cast<Layout*>(&widget); layout && layout->isClipping())
    return widget.getContentSize();
  const Places held = placesIn(widget, width, cell);
  const Size size{std::max(held.size.width, cellWidth), std::max(held.size.height, cell)};
  const bool isText = dynamic_cast<Text*>(&widget) || dynamic_cast<TextAtlas*>(&widget);
  // Texts keep the size of their letters, but their place in the row still counts as a full cell.
  if (!isText) widget.setContentSize(size);
  settle(held, size.height);
  return size;
}

Widget* standInAbove(const Widget& widget) {
  // Looks through ancestors of any kind, unlike standInAround, which stops at the direct parent.
  for (Node* node = widget.getParent(); node; node = node->getParent())
    if (auto* above = dynamic_cast<Widget*>(node); above && above->isStandIn()) return above;
  return nullptr;
}

// Null for one that lies in something of the code's own, which no other stand-in measures.
Widget* standInAround(const Widget& widget) {
  Node* parent = widget.getParent();
  // Children of a scroll view hang in its inner node, so the view itself counts as their parent.
  auto* view = parent ? dynamic_cast<ScrollView*>(parent->getParent()) : nullptr;
  if (view && view->getInner() == parent) parent = view;
  auto* around = dynamic_cast<Widget*>(parent);
  return around && around->isStandIn() ? around : nullptr;
}

constexpr float usualCell = 30, leastCell = 12;

void arrangeAll(Widget& root) {
  const Size size = root.getContentSize(), screen = director().getDesignSize();
  // Without a layout file the root has no size to keep and grows with what it holds.
  if (root.getLayoutFile().empty()) {
    sizeOf(root, screen.width - 4 * border, usualCell);
    return;
  }
  // A layout's root keeps its size, so the cells shrink instead, from 30 in steps of 3 down to 12.
  // At 12 the rows stay as they are, even if they don't fit.
  float cell = usualCell;
  Places places = placesIn(root, size.width, cell);
  while (places.size.height > size.height && cell > leastCell) places = placesIn(root, size.width, cell -= 3);
  settle(places, size.height);
}
}  // namespace

void setStandIns(bool enabled) {
  if (enabled) pen();  // opened here, on the main thread
  on = enabled;
}
bool hasStandIns() { return on; }

Image standInPicture(const std::string& path) { return on ? box(bareName(path), 96, 96, 13) : Image(); }

RefPtr<Node> makeStandIn(const std::string& name, Size size) {
  if (!on) return {};
  // Only the picture is limited to 8 to 512 pixels a side; the sprite is given the size asked for.
  // A size of 1000 x 4 gets a picture of 512 x 8.
  const int width = std::clamp(int(size.width), 8, 512), height = std::clamp(int(size.height), 8, 512);
  auto sprite = make<Sprite>(make<Texture>(box(name, width, height, 12)));
  sprite->setContentSize(size);
  return sprite;
}

RefPtr<Texture> digitPicture(const std::string& path, int cellWidth, int cellHeight, char first) {
  // Cells without an area can't be drawn, so those go the usual way through the cache, as existing
  // files do.
  if (!on || files().exists(path) || cellWidth <= 0 || cellHeight <= 0) return textures().load(path);
  constexpr int signs = 16;
  // Nothing below may call the texture cache while the pen is locked; the result is a new texture
  // at each call and isn't cached.
  const std::lock_guard guard(pen().mutex);
  Image image{cellWidth * signs, cellHeight, {}};
  image.pixels.resize(size_t(image.width) * size_t(image.height) * 4);
  // Keeps the letters within narrow cells: 10 x 16 gives min(16, 15) = 15 pixels, with the base
  // line at 13.
  const int pixels = std::min(cellHeight, cellWidth * 3 / 2);
  for (int i = 0; i < signs; ++i)
    write(image, char32_t(uint8_t(first) + i), i * cellWidth, pixels * 9 / 10, pixels);
  return make<Texture>(std::move(image));
}

std::string standInFor(const std::string& path) {
  // An empty path means that no picture is wanted and stays empty. Paths that differ only in
  // folder or ending share one box, since its key is the bare name.
  return !on || path.empty() || textures().frame(path) || files().exists(path)
             ? path
             : boxPicture(std::string(bareName(path)));
}

RefPtr<Widget> standInLayout(const std::string& path) {
  auto root = make<Layout>();
  root->setStandIn(true);
  root->setName(std::string(bareName(path)));
  // The file's path also tells arrangeAll to keep this root at the design size and shrink the
  // cells.
  root->setLayoutFile(path);
  root->setBackgroundImage(boxPicture(root->getName()), patch);
  root->setContentSize(director().getDesignSize());
  return root;
}

Widget* growStandIn(Widget& parent, const std::string& name, const std::type_info& kind) {
  const RefPtr<Widget> widget = kindFor(name, kind).create(name);
  widget->setName(name);
  widget->setStandIn(true);
  widget->setTouchEnabled(true);
  parent.add(widget);
  Widget* root = &parent;
  while (Widget* around = standInAround(*root)) root = around;
  if (standInAbove(*root)) {
    nestStandIn(*root);
  } else {
    arrangeAll(*root);
  }
  return widget;
}

void nestStandIn(Widget& root) {
  if (standInAbove(root)) sizeOf(root, director().getDesignSize().width - 4 * border, usualCell);
}

Node* Widget::findMissing(std::string_view name, const std::type_info& kind) const {
  return standIn_ && on ? growStandIn(const_cast<Widget&>(*this), std::string(name), kind) : nullptr;
}

}  // namespace engine
