/*
 * Breaks a box into irregular triangles that get finer towards a point. A regular grid is laid
 * first, then cells near the point are split in four again and again, and at last the corners are
 * shifted at random and the unsplit cells cut into triangles. Cells refer to shared points by
 * index, so neighbours stay joined when a point moves. The steps must run in this order, because
 * midpoints are found by comparing positions, which the shifting spoils.
 */
#include "effects/primitives/crack.h"

#include <algorithm>
#include <cstdlib>
#include <limits>

using namespace engine;

namespace Eff {
namespace {

constexpr size_t mostCells = 1300;  // what a mesh can hold

// A cell of the grid: numbers of its corners, and of the points amid its sides where a finer neighbour has
// one.
struct IDquad {
  int upperLeft, upperRight, lowerLeft, lowerRight;
  bool split = false;
  int left = -1, right = -1, top = -1, bottom = -1;
};

class Crack {
 public:
  Crack(Size box, float cell) {
    int columns = 0, rows = 0;
    // Corners are numbered row by row from the top, so the one below a corner is its number plus
    // the columns. The inner loop counts the columns afresh in each row and ends with the same
    // number.
    for (float y = box.height + cell; y > -cell; y -= cell, ++rows) {
      columns = 0;
      for (float x = -cell; x <= box.width + cell; x += cell, ++columns) points_.push_back({x, y});
    }
    for (int row = 0; row + 1 < rows; ++row)
      for (int column = 0; column + 1 < columns; ++column) {
        const int corner = row * columns + column;
        cells_.push_back({corner, corner + 1, corner + columns, corner + columns + 1});
      }
    grid_ = int(points_.size());
  }

  void refine(Vec2 point, float smallest) {
    for (bool again = true; again;) {
      again = false;
      // The count is taken before the pass, so new cells wait for the next one. Split cells stay
      // in the list and count towards the limit too.
      for (size_t i = 0, count = cells_.size(); i < count && cells_.size() < mostCells; ++i) {
        if (cells_[i].split) continue;
        const float size = width(cells_[i]), away = (middle(cells_[i]) - point).length();
        // A cell is split while it is wider than half its distance from the point and its halves
        // stay above the smallest size. With a smallest of 5, a cell 40 wide at a distance of 60
        // is split (40 > 30, 20 > 5); one at 100 is not.
        if (!(size > away / 2 && size / 2 > smallest)) continue;
        split(i);
        again = true;
      }
    }
  }

  std::vector<Triangle> cut() {
    for (IDquad& cell : cells_) {
      if (cell.split) continue;
      // Midpoints are looked up for all cells before jitter(), as afterwards a midpoint no longer
      // lies halfway between its corners.
      cell.left = between(cell.upperLeft, cell.lowerLeft);
      cell.right = between(cell.upperRight, cell.lowerRight);
      cell.top = between(cell.upperLeft, cell.upperRight);
      cell.bottom = between(cell.lowerLeft, cell.lowerRight);
    }
    jitter();
    std::vector<Triangle> all;
    for (const IDquad& cell : cells_)
      if (!cell.split) cut(cell, all);
    return all;
  }

 private:
  Vec2 at(int point) const { return points_[size_t(point)]; }
  float width(const IDquad& cell) const { return at(cell.upperRight).x - at(cell.upperLeft).x; }
  Vec2 middle(const IDquad& cell) const { return (at(cell.upperLeft) + at(cell.lowerRight)) / 2; }
  int add(Vec2 point) {
    points_.push_back(point);
    return int(points_.size()) - 1;
  }

  // The point amid a side, if a split has made one.
  int between(int a, int b) const {
    constexpr float tolerance = 1e-4f;
    // Starts behind the grid's own points, as midpoints come from splits alone.
    return getPointInRangeEqualsToTargetPoint((at(a) + at(b)) / 2, points_, grid_, int(points_.size()) - 1,
                                              tolerance);
  }
  int betweenOrNew(int a, int b) {
    const int known = between(a, b);
    return known >= 0 ? known : add((at(a) + at(b)) / 2);
  }

  void split(size_t index) {
    cells_[index].split = true;
    // A copy, since the push_back calls below may move the vector's storage and leave a reference
    // dangling.
    const IDquad cell = cells_[index];
    const int left = betweenOrNew(cell.upperLeft, cell.lowerLeft);
    const int top = betweenOrNew(cell.upperLeft, cell.upperRight);
    const int right = betweenOrNew(cell.upperRight, cell.lowerRight);
    const int bottom = betweenOrNew(cell.lowerLeft, cell.lowerRight);
    const int centre = add(middle(cell));
    cells_.push_back({cell.upperLeft, top, left, centre});
    cells_.push_back({left, centre, cell.lowerLeft, bottom});
    cells_.push_back({top, cell.upperRight, centre, right});
    cells_.push_back({centre, right, bottom, cell.lowerRight});
  }

  // Moves each point by a share of the smallest cell at it.
  void jitter() {
    constexpr float share = 0.25f, none = std::numeric_limits<float>::max();
    std::vector<float> room(points_.size(), none);
    // All widths are gathered before a point moves, since width() reads the same points. A corner
    // shared by cells 40 and 20 wide gets 20 and moves by 5.
    for (const IDquad& cell : cells_)
      if (!cell.split)
        for (const int corner : {cell.upperLeft, cell.upperRight, cell.lowerLeft, cell.lowerRight})
          room[size_t(corner)] = std::min(room[size_t(corner)], width(cell));
    for (size_t i = 0; i < points_.size(); ++i) {
      const auto angle = float(std::rand() % 360 * 3.141592653589793 / 180);
      if (room[i] < none) points_[i] += Vec2{std::cos(angle), std::sin(angle)} * (share * room[i]);
    }
  }

  void cut(const IDquad& cell, std::vector<Triangle>& out) const {
    const auto [upperLeft, upperRight, lowerLeft, lowerRight, split, left, right, top, bottom] = cell;
    if (std::max({left, right, top, bottom}) < 0) {
      out.push_back({{at(upperLeft), at(lowerLeft), at(lowerRight)}});
      out.push_back({{at(upperLeft), at(lowerRight), at(upperRight)}});
      return;
    }
    const Vec2 centre = middle(cell);
    // A fan round the centre, going through the midpoint where there is one, so that the edge
    // matches the finer neighbour's and no gap opens. One divided side gives five triangles
    // instead of two, all wound the same way.
    const auto side = [&](int a, int b, int amid) {
      if (amid < 0) return out.push_back({{centre, at(a), at(b)}});
      out.push_back({{centre, at(a), at(amid)}});
      out.push_back({{centre, at(amid), at(b)}});
    };
    side(upperLeft, lowerLeft, left);
    side(lowerRight, upperRight, right);
    side(upperRight, upperLeft, top);
    side(lowerLeft, lowerRight, bottom);
  }

  std::vector<Vec2> points_;  // those of the grid, then those of splits
  std::vector<IDquad> cells_;
  int grid_ = 0;
};

}  // namespace

int getPointInRangeEqualsToTargetPoint(Vec2 target, const std::vector<Vec2>& points, int first, int last,
                                       float tolerance) {
  for (int i = std::max(first, 0); i <= last && i < int(points.size()); ++i) {
    const Vec2 way = points[size_t(i)] - target;
    if (std::abs(way.x) < tolerance && std::abs(way.y) < tolerance) return i;
  }
  return -1;
}

// The cell is doubled until the grid fits the limit: a box of 1000 by 1000 with cells of 20 gives
// 53 * 53 = 2809, too many, so 40 is used, with 28 * 28 = 784. A cell of 0 would never grow, hence
// the need for lengths above 0.
std::vector<Triangle> crackBox(Size box, Vec2 point, float cell, float smallest) {
  while ((box.width / cell + 3) * (box.height / cell + 3) > float(mostCells)) cell *= 2;
  Crack crack(box, cell);
  crack.refine(point, smallest);
  return crack.cut();
}

}  // namespace Eff
