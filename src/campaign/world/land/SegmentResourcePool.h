#pragma once

#include <map>
#include <string>
#include <vector>

#include "content/SegmentType.h"

// The templates of a world's segments, by what they are for and where they open.
class SegmentResourcePool {
public:
    void LoadResourcesForSet(const std::string& worldID);

    // The path of a template: that of the given name, or else the next in turn. Empty if there is none of that kind.
    std::string Get(eSegmentType type, eSegmentJointType jointType, const std::string& resourceName = {});
    // The land that the segments lie in; "" for their own.
    const std::string& GetSegmentedMaterial() const { return _material; }
    int GetSegmentTypeCount(eSegmentType type, eSegmentJointType jointType) const;

private:
    struct Choice {
        std::vector<std::string> paths;
        std::size_t index = 0;
    };
    std::map<std::pair<eSegmentType, eSegmentJointType>, Choice> _segmentDict;
    std::string _material;
};
