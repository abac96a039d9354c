/*
 * Turns JSON text into a tree of widgets. A request by path goes to the cache first; on a miss the
 * file is read, parsed and built from the root down, and the finished tree stays behind as the
 * pattern for clones. Tables drive the building: a kind names its base and its properties, and a
 * property's function applies one JSON member to the widget. The text hook's results end up inside
 * the kept trees, so a new text hook empties the cache, while the built hook runs on each request
 * and needs no purge.
 */
#include "engine/layout.h"

#include <cmath>
#include <span>
#include <unordered_map>

#include "engine/director.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/standins.h"
#include "engine/value.h"

namespace engine {
namespace {
// The root has depth 0, so 65 levels are built and depth 65 is refused. The JSON may nest four
// times as deep, as a child takes two levels there: the "children" list and its own object.
constexpr int deepestWidget = 64;

struct Cache {
  std::unordered_map<std::string, RefPtr<Widget>> byPath;
  std::function<std::string(const std::string&)> text;
  std::function<void(const std::string&)> built;
};
Cache& cache() {
  static Cache* const cache = new Cache;
  return *cache;
}

// --- Reading values: whatever has another kind than expected counts as 0 or empty ---

bool isNumber(const Value& value) { return value.getKind() == Value::Kind::Number; }
bool isText(const Value& value) { return value.getKind() == Value::Kind::Text; }
float number(const Value& value) {
  // The clamp comes before the cast, since a double beyond the range of float has no defined
  // result there.
  return isNumber(value) ? float(std::clamp(value.number(), -1e6, 1e6)) : 0;
}
// The fallback is just for an index past the end; an entry that is there but no number gives 0.
float number(const Value& list, size_t index, float otherwise = 0) {
  return index < list.list().size() ? number(list[index]) : otherwise;
}
int whole(const Value& value) { return isNumber(value) ? value.integer() : 0; }
std::string text(const Value& value) { return isText(value) ? value.text() : std::string(); }
std::string shownText(const Value& value) { return cache().text ? cache().text(text(value)) : text(value); }
bool flag(const Value& value) { return value.getKind() == Value::Kind::Flag && value.flag(); }
// A list isn't spread: 2 gives {2, 2}, but [2] gives {2, 0}.
Vec2 pair(const Value& value) {  // a single number stands for both
  return isNumber(value) ? Vec2{number(value), number(value)} : Vec2{number(value, 0), number(value, 1)};
}
Rect rect(const Value& list) { return {number(list, 0), number(list, 1), number(list, 2), number(list, 3)}; }
uint8_t byte(float value) { return uint8_t(std::clamp(value, 0.f, 255.f)); }
// Alpha is 255 when the list ends before it, so [255, 128, 0] is opaque. Parts are cut to 0..255:
// 300 counts as 255.
Color color(const Value& list) {
  return {byte(number(list, 0)), byte(number(list, 1)), byte(number(list, 2)), byte(number(list, 3, 255))};
}
// "50%" is a share of the parent's size.
Vec2 measure(const Value& list, Size around) {
  // In a parent 640 wide, "50%" gives 50 / 100 * 640 = 320, while the number 50 stays 50.
  const auto one = [&](size_t i, float all) {
    if (!isText(list[i])) return number(list, i);
    return float(std::clamp(list[i].number(), -1e4, 1e4)) / 100 * all;
  };
  return {one(0, around.width), one(1, around.height)};
}
// The first one when the name is unknown.
template <class T>
T choice(const Value& value, std::initializer_list<std::pair<std::string_view, T>> names) {
  for (const auto& [name, meaning] : names)
    if (text(value) == name) return meaning;
  // Values that are no text end here too, so the first entry of a table is its default and the
  // order matters.
  return names.begin()->second;
}
Align align(const Value& value) {
  return choice<Align>(value, {{"left", Align::Start},
                               {"top", Align::Start},
                               {"middle", Align::Middle},
                               {"right", Align::End},
                               {"bottom", Align::End}});
}

// A number is the size alone.
TextStyle font(const Value& value, TextStyle style) {
  // Absent members keep what the given style has. Callers pass the widget's present style, so a
  // layout names just what differs.
  if (isNumber(value)) style.size = number(value);
  for (const auto& [name, part] : value.dictionary()) {
    if (name == "file") style.font = text(part);
    if (name == "size") style.size = number(part);
    if (name == "gap") style.lineGap = number(part);
    if (name == "align") style.horizontal = align(part);
    if (name == "valign") style.vertical = align(part);
    if (name == "outline") style.outline = color(part);
    if (name == "outlineWidth") style.outlineWidth = number(part);
    if (name == "shadow") style.shadow = color(part);
    if (name == "shadowOffset") style.shadowOffset = pair(part);
  }
  return style;
}

// --- The properties of each kind ---

RefPtr<Widget> build(const Value& object, Size around, int depth, const std::string& file);

struct Item {
  const Value& value;
  const Value& all;  // the widget's object, for properties that are set together
  Size around;       // the parent's size
  int depth;
  const std::string& file;
};
// One without a function is read along with another.
struct Property {
  const char* name;
  void (*set)(Widget&, const Item&) = nullptr;
};

Layout::Flow flow(const Value& value) {
  using enum Layout::Flow;
  return choice<Layout::Flow>(value, {{"free", Free}, {"down", Vertical}, {"right", Horizontal}});
}
ScrollView::Direction direction(const Value& value) {
  using enum ScrollView::Direction;
  return choice<ScrollView::Direction>(
      value, {{"down", Vertical}, {"right", Horizontal}, {"both", Both}, {"none", None}});
}

// Makes a lambda without captures, which converts to the plain pointer in Property. The cast is
// unchecked: a table must go with the widget's own class or a base of it. The variadic part lets
// the statements contain commas.
#define SET(type, ...)                    \
  [](Widget& widget, const Item& i) {     \
    auto& w = static_cast<type&>(widget); \
    __VA_ARGS__;                          \
  }

// clang-format off
const Property widgetProperties[] = {
    {"type"}, {"children"},
    {"name", SET(Widget, w.setName(text(i.value)))},
    {"tag", SET(Widget, w.setTag(whole(i.value)))},
    {"number", SET(Widget, w.setUserNumber(whole(i.value)))},
    {"size", SET(Widget, const Vec2 size = measure(i.value, i.around); w.setContentSize({size.x, size.y}))},
    {"at", SET(Widget, w.setPosition(measure(i.value, i.around)))},
    {"anchor", SET(Widget, w.setAnchor(pair(i.value)))},
    {"scale", SET(Widget, const Vec2 scale = pair(i.value); w.setScale(scale.x, scale.y))},
    {"rotation", SET(Widget, w.setRotation(number(i.value)))},
    {"skew", SET(Widget, w.setSkew(pair(i.value)))},
    {"color", SET(Widget, w.setColor(color(i.value)))},
    {"opacity", SET(Widget, w.setOpacity(byte(number(i.value))))},
    {"visible", SET(Widget, w.setVisible(flag(i.value)))},
    {"z", SET(Widget, w.setLocalZ(whole(i.value)))},
    {"touch", SET(Widget, w.setTouchEnabled(flag(i.value)))},
    {"swallow", SET(Widget, w.setSwallowTouches(flag(i.value)))},
    {"gray", SET(Widget, w.setGray(flag(i.value)))},
    {"enabled", SET(Widget, w.setEnabled(flag(i.value)))},
};
// One call sets the picture with its patch and the flow with its gap, so the second of each pair
// is read from the whole object. In this table a "patch" or "gap" by itself counts as known but
// changes nothing.
const Property layoutProperties[] = {
    {"background", SET(Layout, w.setBackground(color(i.value)))},
    {"picture", SET(Layout, w.setBackgroundImage(text(i.value), rect(i.all["patch"])))},
    {"patch"},
    {"clip", SET(Layout, w.setClipping(flag(i.value)))},
    {"gap"},
    {"flow", SET(Layout, w.setFlow(flow(i.value), number(i.all["gap"])))},
};
const Property imageProperties[] = {
    {"patch", SET(ImageView, w.setNinePatch(rect(i.value)))},
    {"picture", SET(ImageView, w.setTexture(text(i.value)))},
    {"flip", SET(ImageView, const std::string way = text(i.value); w.setFlip(way.find('x') != way.npos, way.find('y') != way.npos))},
    {"glow", SET(ImageView, w.setBlend(flag(i.value) ? additiveBlend : normalBlend))},
};
const Property textProperties[] = {
    {"font", SET(Text, w.setStyle(font(i.value, w.getStyle())))},
    {"text", SET(Text, w.setString(shownText(i.value)))},
    {"pattern", SET(Text, w.setFontPatternByTag(whole(i.value)))},
    {"typing", SET(Text, w.setTyping(number(i.value)))},
};
// Without "picture" nothing here is set. One number as "cell" makes square cells, "first" counts
// with its first byte or as '0' when empty, and the text doesn't pass the text hook.
const Property atlasProperties[] = {
    {"cell"}, {"first"}, {"text"},
    {"picture", SET(TextAtlas, const Vec2 cell = pair(i.all["cell"]); const std::string first = text(i.all["first"]);
                    w.setProperty(text(i.all["text"]), text(i.value), int(cell.x), int(cell.y), first.empty() ? '0' : first[0]))},
};
// "font", "titleColor" and "pattern" set the title to itself before they use getTitleText(), whose
// result they don't check for null. This passes on the shown title, so the text hook isn't run on
// it again.
const Property buttonProperties[] = {
    {"pressed"}, {"disabled"},
    {"patch", SET(Button, w.setNinePatch(rect(i.value)))},
    {"normal", SET(Button, w.setTextures(text(i.value), text(i.all["pressed"]), text(i.all["disabled"])))},
    {"title", SET(Button, w.setTitle(shownText(i.value)))},
    {"font", SET(Button, w.setTitle(w.getTitle()); w.getTitleText()->setStyle(font(i.value, w.getTitleText()->getStyle())))},
    {"titleColor", SET(Button, w.setTitle(w.getTitle()); w.getTitleText()->setColor(color(i.value)))},
    {"pattern", SET(Button, w.setTitle(w.getTitle()); w.getTitleText()->setFontPatternByTag(whole(i.value)))},
    {"grow", SET(Button, w.setPressedScale(number(i.value)))},
};
const Property checkBoxProperties[] = {
    {"cross"}, {"pressed"}, {"disabled"}, {"disabledCross"},
    {"normal", SET(CheckBox, w.setTextures(text(i.value), text(i.all["cross"]), text(i.all["pressed"]),
                                           text(i.all["disabled"]), text(i.all["disabledCross"])))},
    {"selected", SET(CheckBox, w.setSelected(flag(i.value)))},
};
const Property sliderProperties[] = {
    {"filled"}, {"ball"}, {"ballPressed"}, {"ballDisabled"},
    {"bar", SET(Slider, w.setTextures(text(i.value), text(i.all["filled"]), text(i.all["ball"]),
                                      text(i.all["ballPressed"]), text(i.all["ballDisabled"])))},
    {"percent", SET(Slider, w.setPercent(whole(i.value)))},
};
const Property loadingBarProperties[] = {
    {"patch", SET(LoadingBar, w.setNinePatch(rect(i.value)))},
    {"picture", SET(LoadingBar, w.setTexture(text(i.value)))},
    {"percent", SET(LoadingBar, w.setPercent(number(i.value)))},
    {"from", SET(LoadingBar, w.setDirection(choice<LoadingBar::From>(i.value, {{"left", LoadingBar::From::Left}, {"right", LoadingBar::From::Right}})))},
};
const Property radialBarProperties[] = {
    {"picture", SET(RadialBar, w.setTexture(text(i.value)))},
    {"percent", SET(RadialBar, w.setPercent(number(i.value)))},
    {"reversed", SET(RadialBar, w.setReversed(flag(i.value)))},
};
// "inner" is measured against the view's own size, not the parent's: in a view 300 wide, ["100%",
// 900] gives 300 x 900.
const Property scrollProperties[] = {
    {"direction", SET(ScrollView, w.setDirection(direction(i.value)))},
    {"inner", SET(ScrollView, const Vec2 size = measure(i.value, w.getContentSize()); w.setInnerSize({size.x, size.y}))},
    {"bounce", SET(ScrollView, w.setBounce(flag(i.value)))},
    {"inertia", SET(ScrollView, w.setInertia(flag(i.value)))},
};
// The model is built one level deeper, so models nested in models meet the depth limit as well. If
// build() refuses it, setModel() gets null.
const Property listProperties[] = {
    {"gap", SET(ListView, w.setGap(number(i.value)))},
    {"model", SET(ListView, w.setModel(build(i.value, w.getContentSize(), i.depth + 1, i.file)))},
};
const Property fieldProperties[] = {
    {"font", SET(TextField, w.setStyle(font(i.value, w.getLabel()->getStyle())))},
    {"maxLength", SET(TextField, w.setMaxLength(whole(i.value)))},
    {"password", SET(TextField, w.setPassword(flag(i.value)))},
    {"hint", SET(TextField, w.setHint(shownText(i.value)))},
    {"text", SET(TextField, w.setString(shownText(i.value)))},
};
// clang-format on
#undef SET

struct Kind {
  const char* name;
  RefPtr<Widget> (*create)();
  std::span<const Property> properties;
  const char* base = "Widget";
};
template <class T>
RefPtr<Widget> create() {
  return make<T>();
}

// Each base must name an entry of this table, since setProperties() uses the result of kindOf()
// unchecked. The created class must derive from the classes that the tables of its bases cast to.
const Kind kinds[] = {
    {"Widget", create<Widget>, widgetProperties, nullptr},
    {"Layout", create<Layout>, layoutProperties},
    {"Image", create<ImageView>, imageProperties},
    {"Text", create<Text>, textProperties},
    {"TextAtlas", create<TextAtlas>, atlasProperties},
    {"Button", create<Button>, buttonProperties},
    {"CheckBox", create<CheckBox>, checkBoxProperties},
    {"Slider", create<Slider>, sliderProperties},
    {"LoadingBar", create<LoadingBar>, loadingBarProperties},
    {"RadialBar", create<RadialBar>, radialBarProperties},
    {"ScrollView", create<ScrollView>, scrollProperties, "Layout"},
    {"ListView", create<ListView>, listProperties, "ScrollView"},
    {"TextField", create<TextField>, fieldProperties},
};

const Kind* kindOf(std::string_view name) {
  const auto found =
      std::find_if(std::begin(kinds), std::end(kinds), [&](const Kind& kind) { return kind.name == name; });
  return found == std::end(kinds) ? nullptr : found;
}

// In the tables' order, not the file's: a size comes before what depends on it. Answers how many members it
// knew.
size_t setProperties(Widget& widget, const Kind& kind, const Value& object, Size around, int depth,
                     const std::string& file) {
  // Bases go first: for a ListView the tables run Widget, Layout, ScrollView, ListView. So "size"
  // is set before "inner" and "model" are measured against it.
  size_t known = kind.base ? setProperties(widget, *kindOf(kind.base), object, around, depth, file) : 0;
  for (const Property& property : kind.properties) {
    const auto found = object.dictionary().find(property.name);
    if (found == object.dictionary().end()) continue;
    // Counted even without a function, since another property reads it; build() would otherwise
    // report it as meaningless.
    ++known;
    if (property.set) property.set(widget, {found->second, object, around, depth, file});
  }
  return known;
}

// A refused object gives null. Among children that leaves out just this branch; at the root the
// whole layout becomes null.
RefPtr<Widget> build(const Value& object, Size around, int depth, const std::string& file) {
  if (object.getKind() != Value::Kind::Dictionary || depth > deepestWidget) {
    log("layout %s: %s", file.c_str(), depth > deepestWidget ? "nested too deeply" : "a widget is no object");
    return {};
  }
  // A missing type means Layout, but a type that is no text becomes an empty name and counts as
  // unknown.
  const std::string type = object.dictionary().contains("type") ? text(object["type"]) : "Layout";
  const Kind* kind = kindOf(type);
  if (!kind) {
    log("layout %s: unknown type \"%s\"", file.c_str(), type.c_str());
    // A plain widget still takes the common properties and the children, so the rest of the tree
    // appears.
    kind = kindOf("Widget");
  }
  RefPtr<Widget> widget = kind->create();
  if (setProperties(*widget, *kind, object, around, depth, file) < object.dictionary().size())
    log("layout %s: %s \"%s\" has members that mean nothing", file.c_str(), type.c_str(),
        widget->getName().c_str());
  // Children come after the properties, as their percentages need this widget's final size. A
  // built child has read its own "z" already, so getLocalZ() gives add() the right layer.
  for (const Value& child : object["children"].list())
    if (const auto built = build(child, widget->getContentSize(), depth + 1, file))
      widget->add(built, built->getLocalZ());
  return widget;
}

RefPtr<Widget> copyOf(const std::string& path) {
  auto& known = cache().byPath;
  // The kept tree itself is never handed out, not even on the first request: a caller's changes
  // would show in later clones.
  if (const auto found = known.find(path); found != known.end()) return found->second->clone();
  const auto bytes = files().read(path);
  if (!bytes && hasStandIns()) return standInLayout(path);
  if (!bytes) log("layout %s is missing", path.c_str());
  const RefPtr<Widget> widget = bytes ? parseLayout(*bytes, path) : nullptr;
  if (!widget) return {};
  known[path] = widget;
  return widget->clone();
}
}  // namespace

RefPtr<Widget> parseLayout(std::string_view json, const std::string& name) {
  const Value file = parseJson(json, "layout " + name, {.deepest = 4 * deepestWidget});
  // The root's percentages are resolved here against the present design size. Clones keep the
  // result until the layouts are purged, even if the design size changes.
  const RefPtr<Widget> widget = file ? build(file, director().getDesignSize(), 0, name) : nullptr;
  if (widget) widget->setLayoutFile(name);
  return widget;
}

RefPtr<Widget> loadLayout(const std::string& path) {
  const RefPtr<Widget> widget = copyOf(path);
  if (const auto built = cache().built; widget && built) built(path);
  return widget;
}

void purgeLayouts() { cache().byPath.clear(); }

void setLayoutTextHook(std::function<std::string(const std::string&)> hook) {
  cache().text = std::move(hook);
  purgeLayouts();
}

void setLayoutBuiltHook(std::function<void(const std::string&)> hook) { cache().built = std::move(hook); }

}  // namespace engine
