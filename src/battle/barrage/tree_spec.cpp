#include "battle/barrage/tree_spec.h"

#include <algorithm>

std::string getExcludeRoot(const std::string& spec, std::string& root) {
  const size_t open = spec.find('(');
  if (open == std::string::npos) return root = spec;
  const size_t close = spec.rfind(')');
  root = spec.substr(0, open);
  const bool closed = close != std::string::npos && close > open;
  return spec.substr(open, closed ? close - open + 1 : std::string::npos);
}

std::vector<std::string> getAllChild(const std::string& group) {
  if (group.empty() || group[0] != '(') return {group};
  std::vector<std::string> children;
  size_t start = 1;
  int depth = 0;
  for (size_t i = 0; i < group.size(); ++i) {
    if (group[i] == '(') ++depth;
    if (group[i] == ')') --depth;
    if (group[i] != ',' || depth != 1) continue;
    children.push_back(group.substr(start, i - start));
    start = i + 1;
  }
  if (start + 1 < group.size()) children.push_back(group.substr(start, group.size() - 1 - start));
  return children;
}

std::string getChild(const std::string& spec, int index) {
  std::string root;
  const std::vector<std::string> children = getAllChild(getExcludeRoot(spec, root));
  if (children.empty()) return root;
  const std::string& child = children[size_t(std::clamp(index, 0, int(children.size()) - 1))];
  return child == "*" ? root : child;
}
