/*
 * Indexes resource paths by bare file name, from the Default folder and then the set's, whose
 * entries replace those of the same name.
 */
#include "world/NodeResourcePool.h"

#include "engine/core/Format.h"
#include "engine/resources/Resources.h"

void NodeResourcePool::Load(const std::string& path, const std::string& setID) {
    _resourceDict.clear();
    for (const std::string& folder : {std::string("Default"), setID}) {
        if (folder.empty()) continue;
        for (std::string resource : Resources::List(Format(path, folder))) {
            // From "Nodes/Default/Tree.x" come the path "Nodes/Default/Tree" and the key "Tree".
            resource.resize(resource.rfind('.'));
            _resourceDict[resource.substr(resource.rfind('/') + 1)] = resource;
        }
    }
}

std::string NodeResourcePool::Get(const std::string& resourceName) const {
    const auto found = _resourceDict.find(resourceName);
    return found == _resourceDict.end() ? std::string() : found->second;
}
