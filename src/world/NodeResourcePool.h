#pragma once

#include <map>
#include <string>

// The templates of a world's nodes by name. Those of its own set go before the common ones.
class NodeResourcePool {
public:
    // The path has a {0} for the name of the set.
    void Load(const std::string& path, const std::string& setID);
    // The path of the template, or "".
    std::string Get(const std::string& resourceName) const;

private:
    std::map<std::string, std::string> _resourceDict;
};
