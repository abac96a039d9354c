#include "engine/frame.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cmath>

namespace engine::drawing {

void Frame::begin(Size size, Rect view, Color color, RenderTarget* into) {
  design = {std::max(size.width, 1.f), std::max(size.height, 1.f)};
  viewport = view;
  clear = color;
  target = into;
  vertices.used = indices.used = ordered.used = firstVertex = 0;
  commands.clear();
  masks.clear();
  clips.clear();
  const float up = into ? -1.f : 1.f;  // a texture's first row is its top
  const float whole[16] = {
      2 / design.width, 0, 0, 0, 0, up * 2 / design.height, 0, 0, 0, 0, -1 / 4096.f, 0, -1, -up, 0, 1};
  std::copy(std::begin(whole), std::end(whole), matrix);
}

Scissor Frame::toPixels(const Rect& r) const {
  const float kx = viewport.width / design.width, ky = viewport.height / design.height;
  const float bottom = target ? design.height - r.y - r.height : r.y;
  const auto pixel = [](float at) { return int(std::lround(at)); };
  const int left = pixel(viewport.x + r.x * kx), low = pixel(viewport.y + bottom * ky);
  return {left, low, pixel(viewport.x + (r.x + r.width) * kx) - left,
          pixel(viewport.y + (bottom + r.height) * ky) - low};
}

static bool movesCorners(const Material* material) {
  const Program* const program = material ? material->getProgram() : nullptr;
  return program && !program->keepsPlaces();
}

// The last command when the new part can go out with it, else a new one.
Command& Frame::extend(Command&& look, size_t newVertices) {
  Commands& all = list();
  if (vertices.used + newVertices > firstVertex + maxVertices) firstVertex = vertices.used;
  look.firstVertex = firstVertex;
  look.clip = clip();
  if (!all.empty() && all.back().draws() && all.back().z == look.z && all.back().looksLike(look))
    return all.back();
  look.firstIndex = indices.used;
  if (movesCorners(look.material)) look.box = {{-Box::far, -Box::far}, {Box::far, Box::far}};
  return all.emplace_back(std::move(look));
}

// The call that the next one can go out with: it looks alike, and nothing after it lies under the next.
// `count` when there is none.
static size_t findAlike(const Commands& all, size_t count, const Command& next) {
  constexpr size_t farthest = 64;
  for (size_t i = count; next.draws() && i-- > 0 && count - i <= farthest;) {
    if (!all[i].draws()) break;
    if (all[i].looksLike(next)) return i;
    if (all[i].box.meets(next.box)) break;
  }
  return count;
}

// Makes one call of those that can go out together.
void Frame::join(Commands& all) {
  parts.clear();
  size_t count = 0;
  for (Command& next : all) {
    const size_t call = findAlike(all, count, next);
    parts.push_back({call, next.firstIndex, next.indices});
    if (call < count) {
      all[call].indices += next.indices;
      all[call].box.add(next.box);
    } else if (&all[count++] != &next) {
      all[call] = std::move(next);
    }
  }
  all.resize(count);
}

// Lays the indices of each call one after the other.
void Frame::order(Commands& all) {
  std::ranges::stable_sort(parts, {}, &Part::call);
  size_t first = ordered.used;
  for (Command& command : all) command.firstIndex = std::exchange(first, first + command.indices);
  for (const Part& part : parts)
    std::copy_n(indices.items.data() + part.first, part.count, ordered.take(part.count));
}

void Frame::arrange(Commands& all) {
  for (Command& command : all)
    if (command.mask) {
      arrange(command.mask->shape);
      arrange(command.mask->content);
    }
  const auto lower = [](const Command& a, const Command& b) { return a.z < b.z; };
  if (!std::is_sorted(all.begin(), all.end(), lower)) std::stable_sort(all.begin(), all.end(), lower);
  join(all);
  order(all);
}

void Frame::upload(uint32_t now) {
  if (context != now) glGenBuffers(2, buffers);
  context = now;
  glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.used * sizeof(Vertex)), vertices.items.data(),
               GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(ordered.used * 2), ordered.items.data(), GL_STREAM_DRAW);
}

}  // namespace engine::drawing
