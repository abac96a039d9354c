#pragma once
#include <string>
#include <vector>

// The specification of a tree of bullets: root(child,child,...). A child is a specification itself, or * for
// the root's own bullet. Broken texts, which may come with the tables, are split as far as they go.
std::string getChild(const std::string& spec,
                     int index);  // an index outside the list takes its nearest child
std::string getExcludeRoot(const std::string& spec, std::string& root);  // the group with its parentheses
std::vector<std::string> getAllChild(const std::string& group);
