/*
 * Small value types for 2D layout and drawing: points, sizes, boxes, 8-bit colours and affine
 * transforms. The defaults are neutral: an `Affine` begins as the identity and a `Color` as opaque
 * white, so multiplying by either changes nothing. Transforms carry points and chain by
 * multiplication, go back through `inverse`, and carry whole rectangles through `box`.
 */
#pragma once
#include <algorithm>
#include <cmath>
#include <cstdint>

namespace engine {

struct Vec2 {
  float x = 0, y = 0;
  constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
  constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
  constexpr Vec2 operator-() const { return {-x, -y}; }
  constexpr Vec2 operator*(float k) const { return {x * k, y * k}; }
  constexpr Vec2 operator/(float k) const { return {x / k, y / k}; }
  constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
  constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
  constexpr bool operator==(const Vec2&) const = default;
  constexpr float dot(Vec2 o) const { return x * o.x + y * o.y; }
  float length() const { return std::sqrt(dot(*this)); }
};

struct Vec3 {
  float x = 0, y = 0, z = 0;
  constexpr bool operator==(const Vec3&) const = default;
};

struct Size {
  float width = 0, height = 0;
  constexpr bool operator==(const Size&) const = default;
  constexpr Size operator*(float k) const { return {width * k, height * k}; }
};

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;
  constexpr bool operator==(const Rect&) const = default;
  constexpr bool contains(Vec2 p) const {
    return p.x >= x && p.x <= x + width && p.y >= y && p.y <= y + height;
  }
  // Boxes that only touch count as meeting, as `contains` counts the edges: x 0 to 10 and x 10 to
  // 20 intersect.
  constexpr bool intersects(const Rect& o) const {
    return x <= o.x + o.width && o.x <= x + width && y <= o.y + o.height && o.y <= y + height;
  }
};

struct Color {
  uint8_t r = 255, g = 255, b = 255, a = 255;
  constexpr bool operator==(const Color&) const = default;
  // Channels multiply as fractions of 255 and round down: 128 * 128 / 255 gives 64. The products
  // are ints, so they don't overflow a byte before the division.
  constexpr Color operator*(Color o) const {
    return {uint8_t(r * o.r / 255), uint8_t(g * o.g / 255), uint8_t(b * o.b / 255), uint8_t(a * o.a / 255)};
  }
};

inline constexpr float pi = 3.14159265358979f;
constexpr float radians(float degrees) { return degrees * (pi / 180); }
constexpr float degrees(float radians) { return radians * (180 / pi); }

// x' = a x + c y + tx, y' = b x + d y + ty
struct Affine {
  float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;
  constexpr bool operator==(const Affine&) const = default;
  constexpr Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  constexpr Affine operator*(const Affine& o) const {  // o first, then this
    return {a * o.a + c * o.b, b * o.a + d * o.b,        a * o.c + c * o.d,
            b * o.c + d * o.d, a * o.tx + c * o.ty + tx, b * o.tx + d * o.ty + ty};
  }
  // Of a flattened node (scale 0): the identity, so that no coordinate becomes infinite.
  constexpr Affine inverse() const {
    const float det = a * d - b * c;
    if (det == 0) return {};
    const float k = 1 / det;
    // With a = d = 2 and tx = 10, k is 0.25 and the new tx is -2 * 10 * 0.25 = -5: x = 3 goes to
    // 16, and back to 8 - 5 = 3.
    return {d * k, -b * k, -c * k, a * k, (c * ty - d * tx) * k, (b * tx - a * ty) * k};
  }
  // The box around a transformed rectangle.
  Rect box(const Rect& r) const {
    // All four corners count, since a turn or a mirroring can make any of them the outermost.
    const Vec2 p[] = {*this * Vec2{r.x, r.y}, *this * Vec2{r.x + r.width, r.y},
                      *this * Vec2{r.x, r.y + r.height}, *this * Vec2{r.x + r.width, r.y + r.height}};
    // The list form of `minmax` returns copies, so nothing refers to the temporary list
    // afterwards.
    const auto [left, right] = std::minmax({p[0].x, p[1].x, p[2].x, p[3].x});
    const auto [bottom, top] = std::minmax({p[0].y, p[1].y, p[2].y, p[3].y});
    return {left, bottom, right - left, top - bottom};
  }
};

}  // namespace engine
