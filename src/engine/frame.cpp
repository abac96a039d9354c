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
  vertices.used = indices.used = 0;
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

// The last command when the new part can go out with it, else a new one.
Command& Frame::extend(Command&& look, size_t newVertices) {
  Commands& all = list();
  look.clip = clip();
  if (!all.empty() && all.back().draws() && all.back().z == look.z && all.back().looksLike(look) &&
      all.back().vertices + newVertices <= maxVertices)
    return all.back();
  look.firstVertex = vertices.used;
  look.firstIndex = indices.used;
  return all.emplace_back(std::move(look));
}

// Moves both to the end of the pools, one after the other, unless the first is there already.
void Frame::append(Command& to, const Command& more) {
  const auto copy = [&](const Command& from, size_t base) {
    Vertex* corners = vertices.take(from.vertices);
    std::copy_n(vertices.items.data() + from.firstVertex, from.vertices, corners);
    uint16_t* index = indices.take(from.indices);
    for (size_t i = 0; i < from.indices; ++i) index[i] = uint16_t(indices.items[from.firstIndex + i] + base);
  };
  if (to.firstVertex + to.vertices != vertices.used) {
    const size_t vertex = vertices.used, index = indices.used;
    copy(to, 0);
    to.firstVertex = vertex;
    to.firstIndex = index;
  }
  copy(more, to.vertices);
  to.vertices += more.vertices;
  to.indices += more.indices;
}

void Frame::arrange(Commands& all) {
  for (Command& command : all)
    if (command.mask) {
      arrange(command.mask->shape);
      arrange(command.mask->content);
    }
  const auto lower = [](const Command& a, const Command& b) { return a.z < b.z; };
  if (std::is_sorted(all.begin(), all.end(), lower)) return;
  std::stable_sort(all.begin(), all.end(), lower);
  Commands merged;
  for (Command& next : all) {
    if (!merged.empty() && merged.back().draws() && next.draws() && merged.back().looksLike(next) &&
        merged.back().vertices + next.vertices <= maxVertices)
      append(merged.back(), next);
    else
      merged.push_back(std::move(next));
  }
  all = std::move(merged);
}

void Frame::upload(uint32_t now) {
  if (context != now) glGenBuffers(2, buffers);
  context = now;
  glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.used * sizeof(Vertex)), vertices.items.data(),
               GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.used * 2), indices.items.data(), GL_STREAM_DRAW);
}

}  // namespace engine::drawing
