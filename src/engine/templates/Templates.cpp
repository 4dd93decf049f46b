/*
 * Builds object trees from XML templates, keeping each parsed file in sheets until Forget. Build
 * makes a switched-off root and Fill walks the XML below it: object attributes are applied and
 * components attached at once, but component fields are queued in _fields. The queue runs when the
 * tree is complete, and only then does the root get its own active state. A used template is
 * filled into the object before the attributes and children of the Use element, so that these
 * override it.
 */
#include "engine/templates/Templates.h"

#include <pugixml.hpp>

#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"

namespace {

// One template file, read once.
struct Sheet {
    // The text is kept to turn node offsets into line numbers; pugixml parses a copy of its own.
    std::string path, text;
    pugi::xml_document document;

    std::string Place(const pugi::xml_node& node) const {
        const auto offset = static_cast<std::size_t>(std::max<std::ptrdiff_t>(0, node.offset_debug()));
        const auto line =
            1 +
            std::count(text.begin(), text.begin() + static_cast<std::ptrdiff_t>(std::min(offset, text.size())), '\n');
        return path + ".xml:" + std::to_string(line) + ": ";
    }
};

// Builder holds references to sheets while more are loaded, which works because the map owns them
// by pointer and growing it doesn't move them. A null entry stands for a template that is absent
// or malformed.
std::unordered_map<std::string, std::unique_ptr<Sheet>> sheets;

const Sheet* Find(const std::string& path) {
    const auto known = sheets.find(path);
    if (known != sheets.end()) return known->second.get();
    // The null entry is made before reading, so a failure is remembered too and isn't tried again
    // until Forget.
    auto& sheet = sheets[path];
    auto text = Resources::GetText(path + ".xml");
    if (!text) return nullptr;
    sheet = std::make_unique<Sheet>();
    sheet->path = path;
    sheet->text = std::move(*text);
    const auto result = sheet->document.load_buffer(sheet->text.data(), sheet->text.size());
    if (!result) {
        const auto line = 1 + std::count(sheet->text.begin(), sheet->text.begin() + result.offset, '\n');
        Log::Error(path + ".xml:" + std::to_string(line) + ": " + result.description());
        sheet.reset();
    }
    return sheet.get();
}

// Each is min x, min y, max x, max y as fractions of the parent, with y going up. Equal values pin
// the widget along that axis, different ones stretch it: fill-top spans the full width at the top
// edge.
const std::unordered_map<std::string_view, glm::vec4> kAnchors = {
    {"center", {.5, .5, .5, .5}}, {"left", {0, .5, 0, .5}},      {"right", {1, .5, 1, .5}},
    {"top", {.5, 1, .5, 1}},      {"bottom", {.5, 0, .5, 0}},    {"top-left", {0, 1, 0, 1}},
    {"top-right", {1, 1, 1, 1}},  {"bottom-left", {0, 0, 0, 0}}, {"bottom-right", {1, 0, 1, 0}},
    {"fill", {0, 0, 1, 1}},       {"fill-x", {0, .5, 1, .5}},    {"fill-y", {.5, 0, .5, 1}},
    {"fill-top", {0, 1, 1, 1}},   {"fill-bottom", {0, 0, 1, 0}}, {"fill-left", {0, 0, 0, 1}},
    {"fill-right", {1, 0, 1, 1}}};

class Builder {
public:
    SceneObject* Build(const std::string& path, SceneObject* parent) {
        const Sheet* sheet = Find(path);
        if (!sheet) return nullptr;
        // Everything is put together while switched off; it wakes up whole.
        SceneObject& root = SceneObject::New("", parent);
        root.SetActive(false);
        _open.push_back(path);
        Fill(*sheet, sheet->document.document_element(), root, root);
        _open.pop_back();
        // Each batch is moved out first, so a field queued while it runs would land in a fresh
        // vector and have its turn in the next round.
        while (!_fields.empty()) {
            const auto fields = std::exchange(_fields, {});
            for (const auto& set : fields) set();
        }
        root.SetActive(_activeRoot);
        return &root;
    }

private:
    void Fill(const Sheet& sheet, const pugi::xml_node& node, SceneObject& object, SceneObject& root) {
        if (std::string_view(node.name()) == "Use") {
            const std::string path = node.attribute("template").value();
            const Sheet* used = Find(path);
            // _open is the chain from the outermost template to this one: when A uses B and B uses
            // A, it holds A and B, and the second A is refused. Using one template twice side by
            // side is allowed, because it is popped once filled. After an error the object stays,
            // without the attributes and children given here.
            if (!used || std::ranges::find(_open, path) != _open.end()) {
                const char* problem = used ? "this template uses itself: " : "there is no template ";
                return Log::Error(sheet.Place(node) + problem + path);
            }
            _open.push_back(path);
            // The object is passed as the root too, so "/Name" inside the used template starts at
            // that template's own top. What is set after this uses the outer root again.
            Fill(*used, used->document.document_element(), object, object);
            _open.pop_back();
        }
        SetAttributes(sheet, node, object, root);
        FillChildren(sheet, node, object, root);
    }

    void FillChildren(const Sheet& sheet, const pugi::xml_node& node, SceneObject& object, SceneObject& root) {
        for (const pugi::xml_node& child : node.children()) {
            const std::string_view kind = child.name();
            if (child.type() != pugi::node_element) continue;
            if (kind == "Object" || kind == "Use") {
                SceneObject& added = SceneObject::New("", &object);
                Fill(sheet, child, added, root);
            } else if (kind == "At") {
                const std::string path = child.attribute("path").value();
                // Looked up at once, so the object must have been made already; what a used
                // template contains has been, since Fill handles it first.
                if (SceneObject* below = object.Find(path)) {
                    SetAttributes(sheet, child, *below, root);
                    FillChildren(sheet, child, *below, root);
                } else {
                    Log::Error(sheet.Place(child) + "there is no object \"" + path + "\"");
                }
            } else {
                SetComponent(sheet, child, object, root);
            }
        }
    }

    void SetComponent(const Sheet& sheet, const pugi::xml_node& node, SceneObject& object, SceneObject& root) {
        const ComponentType* type = ComponentType::Find(node.name());
        if (!type) return Log::Error(sheet.Place(node) + "there is no component " + node.name());
        Component* component = nullptr;
        for (const auto& existing : object.components()) {
            // Reusing a component of the same registered type lets a Use element override fields
            // of one that its template attached: its values are queued later and so win. type
            // isn't null here, so unregistered components don't match.
            if (ComponentType::Of(*existing) == type) component = existing.get();
        }
        if (!component) {
            auto created = type->Create();
            component = created.get();
            object.Attach(std::move(created));
        }
        // References may point to what comes later in the file.
        _fields.push_back([this, &sheet, node, type, component, &object, &root] {
            for (const pugi::xml_attribute& attribute : node.attributes()) {
                Try(sheet, node, [&] {
                    if (std::string_view(attribute.name()) != "enabled") {
                        return type->Set(*component, attribute.name(), {attribute.value(), object, root});
                    }
                    bool enabled = true;
                    Read({attribute.value(), object, root}, enabled);
                    component->SetEnabled(enabled);
                });
            }
        });
    }

    // Catching around each attribute lets the others still be set when one can't be read.
    template <class Action>
    void Try(const Sheet& sheet, const pugi::xml_node& node, Action&& action) {
        try {
            action();
        } catch (const std::exception& error) {
            Log::Error(sheet.Place(node) + error.what());
        }
    }

    void SetAttributes(const Sheet& sheet, const pugi::xml_node& node, SceneObject& object, SceneObject& root) {
        Transform& transform = object.transform();
        // Done before the loop, so that a pos written ahead of size or anchor already meets a
        // widget.
        if (!transform.isWidget() && (node.attribute("size") || node.attribute("anchor"))) {
            transform.SetAnchoring({.sizeDelta = {0, 0}});
        }
        for (const pugi::xml_attribute& attribute : node.attributes()) {
            Try(sheet, node, [&] { SetAttribute(attribute.name(), {attribute.value(), object, root}); });
        }
    }

    // template and path are let through because Fill and FillChildren read them; any other unknown
    // name is an error.
    void SetAttribute(std::string_view name, const Field& field) {
        SceneObject& object = field.object;
        Transform& transform = object.transform();
        if (name == "name") object.SetName(std::string(field.text));
        else if (name == "pos") SetPosition(transform, field);
        else if (name == "euler") transform.SetLocalEuler(Vector(field));
        else if (name == "scale") transform.SetLocalScale(Vector(field));
        else if (name == "active") SetActive(field);
        else if (name == "size" || name == "anchor" || name == "pivot" || name == "margin") SetAnchoring(name, field);
        else if (name != "template" && name != "path")
            throw FieldError("objects have no \"" + std::string(name) + "\"");
    }

    static glm::vec3 Vector(const Field& field) {
        glm::vec3 value{0};
        if (field.Parts(' ').size() == 2) {
            glm::vec2 flat;
            Read(field, flat);
            return {flat, 1};
        }
        Read(field, value);
        return value;
    }

    static void SetPosition(Transform& transform, const Field& field) {
        // Only three numbers carry a depth, which goes in through the local position. A single
        // number counts for both x and y.
        if (field.Parts(' ').size() == 3) {
            const glm::vec3 position = Vector(field);
            transform.SetLocalPosition(position);
            if (transform.isWidget()) transform.SetAnchoredPosition(position);
        } else {
            glm::vec2 position;
            Read(field, position);
            transform.SetAnchoredPosition(position);
        }
    }

    void SetActive(const Field& field) {
        bool active = true;
        Read(field, active);
        // The outermost root only notes its state for Build to apply at the end; switching it on
        // here would wake the tree before its fields are set. In a used template _open is longer
        // than 1, so its root is set directly.
        if (&field.object == &field.root && _open.size() == 1) _activeRoot = active;
        else field.object.SetActive(active);
    }

    static void SetAnchoring(std::string_view name, const Field& field) {
        Anchoring anchoring = field.object.transform().anchoring();
        if (name == "size") Read(field, anchoring.sizeDelta);
        if (name == "pivot") Read(field, anchoring.pivot);
        if (name == "anchor") {
            glm::vec4 corners;
            const auto known = kAnchors.find(field.text);
            if (known != kAnchors.end()) corners = known->second;
            else Read(field, corners);
            anchoring.anchorMin = {corners.x, corners.y};
            anchoring.anchorMax = {corners.z, corners.w};
        }
        if (name == "margin") {
            glm::vec4 margin;
            Read(field, margin);
            const glm::vec2 low{margin.x, margin.y}, high{margin.z, margin.w};
            // With pivot (.5, .5) and margin "10 20 30 40", low is (10, 20) and high is (30, 40),
            // so sizeDelta is (-40, -60) and the position (-10, -10). The pivot is the one set so
            // far, so a pivot attribute has to stand before margin.
            anchoring.sizeDelta = -(low + high);
            anchoring.anchoredPosition = low * (1.0f - anchoring.pivot) - high * anchoring.pivot;
        }
        field.object.transform().SetAnchoring(anchoring);
    }

    std::vector<std::string> _open;  // templates being filled in, to notice one that uses itself
    std::vector<std::function<void()>> _fields;
    bool _activeRoot = true;
};

}  // namespace

SceneObject* Templates::Instantiate(const std::string& path, SceneObject* parent) {
    // A new Builder for each call keeps the queue and the chain of open templates separate when
    // one instantiation leads to another.
    return Builder().Build(path, parent);
}
// Parses the file on first asking, so a malformed template counts as absent.
bool Templates::Exists(const std::string& path) { return Find(path) != nullptr; }
// Must not run during a build, whose queued fields refer to the sheets.
void Templates::Forget() { sheets.clear(); }
