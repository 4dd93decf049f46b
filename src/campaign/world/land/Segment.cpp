/*
 * Finds a segment's map and node holders by the names of its children in SetUp, which has to run
 * before the lists drawn from the holders can hold anything.
 */
#include "campaign/world/land/Segment.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(Segment);

void Segment::Describe(ComponentType& type) { type.Field("keepsNodesUpright", &Segment::keepsNodesUpright); }

void Segment::SetUp(const std::string& material) {
    const SceneObject* mesh = object().Find("Mesh");
    _map = mesh ? mesh->Get<SegmentMap>() : nullptr;
    // Comes after the map is looked up, since SetMaterial does nothing without one.
    SetMaterial(material);
    _basicNodesHolder = object().Find("BasicNodes");
    _nonBasicNodesHolder = object().Find("NonBasicNodes");
    // The quaternion of no turn, w first.
    if (keepsNodesUpright && _nonBasicNodesHolder) _nonBasicNodesHolder->transform().SetRotation({1, 0, 0, 0});
}

void Segment::SetMaterial(const std::string& material) {
    if (_map && !material.empty()) _map->material = material;
}

// A missing holder gives an empty list, so callers need no check of their own.
template <class T>
static std::vector<T*> AllBelow(const SceneObject* holder) {
    return holder ? holder->GetAllInChildren<T>(true) : std::vector<T*>();
}

std::vector<PlaceholderNode*> Segment::GetAllNodePlaceholders() const { return AllBelow<PlaceholderNode>(&object()); }
std::vector<PlaceholderNode*> Segment::GetAllBasicNodePlaceholders() const {
    return AllBelow<PlaceholderNode>(_basicNodesHolder.get());
}
std::vector<PlaceholderNode*> Segment::GetAllNonBasicNodePlaceholders() const {
    return AllBelow<PlaceholderNode>(_nonBasicNodesHolder.get());
}
std::vector<AdvancedNode*> Segment::GetAllNodes() const { return AllBelow<AdvancedNode>(&object()); }
