/*
 * Shows a dimension's land from above, takes presses on the ground as corners of a new bot path
 * and saves it as a JSON file. SelectDimension loads land, paths and item places. Presses and
 * buttons change _draft, and RefreshNodes must follow each change, since it rebuilds the markers,
 * the buttons' states and the drawn line. OnUpdate moves the camera and then sets the markers by
 * index, so they have to keep the draft's order: the start's cells, then the loop's.
 */
#include "tools/paths/BotPathingToolController.h"

#include <fstream>

#include "content/Json.h"
#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "engine/input/Input.h"
#include "engine/templates/Templates.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/world/Camera.h"
#include "multiplayer/world/nodes/MPBotPathDefs.h"
#include "multiplayer/world/nodes/MPNode.h"
#include "ui/MenuBtnBase.h"
#include "world/land/WorldTerrain.h"
#include "world/walking/Node3dSound.h"

// One position for each dimension, found at its number less one. The length of this list also
// decides how many dimension buttons there are.
static constexpr glm::vec2 kCameraPositions[] = {{37, 45}, {34, 44}, {62, 36}, {32, 42}, {42, 38}, {60, 41}, {52, 41}};
static constexpr int kDimensions = std::size(kCameraPositions);
static constexpr float kClosest = 5, kFurthest = 100, kZoom = 5, kMoveSpeed = 20;
static constexpr float kNotch = 120;              // which is what mice count for a notch of the wheel
static constexpr float kCameraHeight = 200;       // far enough for the ground to look flat
static constexpr glm::vec3 kDownwards{80, 0, 0};  // not straight, or nothing would stand before anything else
static constexpr glm::vec2 kLeftColumn{-850, 480}, kRightColumn{890, 480}, kRow{0, -66};
static constexpr float kButtonScale = .5f, kRim = .26f;

// ---- The canvas

MenuBtnBase& BotPathingToolController::AddButton(const std::string& title, glm::vec2 place,
                                                 std::function<void()> pressed) {
    SceneObject& made = *Templates::Instantiate("UI/Shared/Menu/Button", &_canvasRoot->object());
    made.transform().SetAnchoredPosition(place);
    made.transform().SetLocalScale(glm::vec3(kButtonScale));
    made.Get<Button>()->pressed = {this, std::move(pressed)};
    auto& button = *made.Get<MenuBtnBase>();
    button.SetTitle(title);
    return button;
}

void BotPathingToolController::OnStart() {
    _canvasRoot = &SceneObject::New("PathCanvas").Add<Canvas>();
    _renderer = &object().Add<BotPathingToolRenderer>();
    glm::vec2 place = kLeftColumn;
    for (int dimension = 1; dimension <= kDimensions; ++dimension, place += kRow)
        AddButton(Format("Dimension {0}", dimension), place, [this, dimension] { SelectDimension(dimension); });
    // Moves down a row before it places a button, while the loop above has already moved past its
    // last one. So a row stays free: the seventh dimension is at 84, the first tool at -48. Every
    // tool refreshes the nodes after its change.
    const auto add = [&](const char* title, std::function<void()> change) {
        return &AddButton(title, place += kRow, [this, change = std::move(change)] {
            change();
            RefreshNodes();
        });
    };
    // The title stays empty here because RefreshNodes sets it according to the mode.
    _modeSwitchBtn = add("", [this] { _draft.isEditingStart = !_draft.isEditingStart; });
    add("Remove", [this] { _draft.RemoveLast(); });
    add("Clear", [this] { _draft.Clear(); });
    add("Refresh", [this] { SelectDimension(_currentDimension); });
    _exportBtn = add("Save", [this] { OnExportCurrentPressed(); });
    // Comes after the buttons and the renderer, which these two calls use.
    SelectDimension(1);
    RefreshNodes();
}

void BotPathingToolController::ShowPathToggles() {
    // Paths already known keep their visibility, and new ones begin visible, so a path just saved
    // can be seen at once.
    _pathVisibilityStates.resize(_paths.size(), true);
    // Built anew each time, as the number of paths may have changed.
    for (const auto& toggle : _pathToggles) toggle->object().Destroy();
    _pathToggles.clear();
    for (std::size_t i = 0; i < _paths.size(); ++i) {
        MenuBtnBase& toggle = AddButton(std::to_string(i + 1), kRightColumn + kRow * static_cast<float>(i), [this, i] {
            _pathVisibilityStates[i] = !_pathVisibilityStates[i];
            ShowPathVisibility();
        });
        toggle.object().transform().SetSize({150, 132});
        auto& number = *toggle.object().Find("Face/Label")->Get<Label>();
        number.color = BotPathingToolRenderer::ColorOf(i);
        number.SetStylePart<&TextStyle::size>(60);
        number.SetStylePart<&TextStyle::rimWidth>(kRim);
        _pathToggles.emplace_back(&toggle);
    }
    ShowPathVisibility();
}

void BotPathingToolController::ShowPathVisibility() {
    // Needs a state and a toggle for each path, which ShowPathToggles has made by then. A hidden
    // path's number shrinks to half its size.
    for (std::size_t i = 0; i < _paths.size(); ++i) {
        const float size = _pathVisibilityStates[i] ? 1 : .5f;
        _pathToggles[i]->object().Find("Face")->transform().SetLocalScale(glm::vec3(size));
    }
    _renderer->SetPathVisibilityStates(_pathVisibilityStates);
}

// ---- A dimension

void BotPathingToolController::SelectDimension(int dimension) {
    // Land and terrain hang below this object, so they go with it.
    if (_currentDimensionGO) _currentDimensionGO->Destroy();
    // Set before ShowPaths, which finds its files by this number.
    _currentDimension = dimension;
    _currentDimensionGO = &SceneObject::New("Dimension");
    SceneObject* land = Templates::Instantiate(Format("World/Multiplayer/Dimensions/MPDimension{0}", dimension),
                                               _currentDimensionGO.get());
    // Nobody there does anything.
    for (MPNode* node : land->GetAllInChildren<MPNode>(true)) node->SetEnabled(false);
    for (Node3dSound* sound : land->GetAllInChildren<Node3dSound>(true)) sound->SetEnabled(false);
    SceneObject::New("Terrain", _currentDimensionGO.get())
        .Add<WorldTerrain>()
        .Build(land->GetAllInChildren<SegmentMap>());
    // The view returns to the middle of the dimension but keeps its zoom.
    _middle = kCameraPositions[dimension - 1];
    ShowPaths();
}

void BotPathingToolController::ShowPaths() {
    // Both are loaded before the renderer and the toggles, which work on the loaded lists.
    LoadPaths();
    LoadItemPlacements();
    _renderer->DrawAllPaths(_paths, _itemPlacements);
    ShowPathToggles();
}

std::filesystem::path BotPathingToolController::PathFolder() const {
    return _project / Format("assets/paths/Dimension{0}", _currentDimension);
}

static Json::Value ReadFile(const std::filesystem::path& path) {
    // A file that can't be opened gives the parser an empty text.
    std::ifstream file(path);
    return Json::Parse(std::string(std::istreambuf_iterator<char>(file), {}));
}

void BotPathingToolController::LoadPaths() {
    // A directory is listed in no particular order. Sorting by name keeps each path's number and
    // colour the same from one load to the next.
    std::vector<std::filesystem::path> files(std::filesystem::directory_iterator(PathFolder()), {});
    std::ranges::sort(files);
    _paths.clear();
    for (const auto& file : files) _paths.push_back(MPBotPathDefs::Read(ReadFile(file)));
}

void BotPathingToolController::LoadItemPlacements() {
    const Json::Value worlds = ReadFile(_project / "server/config/worlds.json");
    if (!worlds.is_object()) return;
    _itemPlacements.clear();
    // The worlds count from 0 and the dimensions from 1.
    for (const Json::Value& cell :
         worlds["worlds"][static_cast<std::size_t>(_currentDimension - 1)]["pickups"]["placements"])
        _itemPlacements.emplace_back(cell[0], cell[1]);
}

// ---- Drawing a way

void BotPathingToolController::OnWorldPressed(glm::vec2 pixel) {
    _draft.Place(Coord::GetCoordFromPosition(Camera::main()->ToWorld(pixel)));
    RefreshNodes();
}

void BotPathingToolController::RefreshNodes() {
    // All markers are made anew rather than matched with the old ones. They get their places in
    // PlaceMarkers.
    for (const auto& node : _currentPathNodes) node->object().Destroy();
    _currentPathNodes.clear();
    const auto mark = [this](const std::string& text) {
        SceneObject& node = SceneObject::New("Node", &_canvasRoot->object());
        node.transform().SetAnchoring({.sizeDelta = {200, 80}});
        auto& label = node.Add<Label>();
        label.SetStyle({.size = 32,
                        .color = Color::White,
                        .horizontal = TextStyle::Horizontal::Center,
                        .vertical = TextStyle::Vertical::Middle,
                        .rimWidth = kRim});
        label.color = Color::White;
        label.SetText(text);
        _currentPathNodes.emplace_back(&label);
    };
    const int starts = static_cast<int>(_draft.start.size()), loops = static_cast<int>(_draft.loop.size());
    for (int i = 1; i <= starts; ++i) mark(Format("Start {0}", i));
    // The loop's first cell bears two names, because the saved start leads to it as well: after 3
    // cells of the start it reads "Start 4" and "Loop 1".
    for (int i = 1; i <= loops; ++i) mark(i == 1 ? Format("Start {0}\nLoop 1", starts + 1) : Format("Loop {0}", i));
    _modeSwitchBtn->SetTitle(_draft.isEditingStart ? "Mode: Start" : "Mode: Loop");
    _modeSwitchBtn->SetEnabled(_draft.CanSwitch());
    _exportBtn->SetEnabled(_draft.CanExport());
    // Drawn without the joining cell, which is added only for the file.
    _renderer->DrawCurrentPath(_draft.ToPath(false));
}

static std::string TextOf(const std::vector<MPBotPathCoordData>& cells) {
    std::string text;
    // The text is empty only before the first cell, so commas stand between cells and none at the
    // end.
    for (const auto& [coord, stopDelay] : cells)
        text += (text.empty() ? "" : ",") + std::string("\n        ") +
                "{\"coord\": {\"x\": " + std::to_string(coord.x) + ", \"z\": " + std::to_string(coord.z) +
                "}, \"stopDelay\": 0}";
    return "[" + text + "\n    ]";
}

void BotPathingToolController::OnExportCurrentPressed() {
    const MPBotPath path = _draft.ToPath(true);
    // With 4 paths loaded the next is Path05.json. This presumes files numbered from 1 without
    // gaps. The leading zero keeps the sorting by name right, with Path10 after Path09.
    const std::string number = std::to_string(_paths.size() + 1);
    // The stream is a temporary, closed at the end of this statement, so ShowPaths already reads
    // the finished file.
    std::ofstream(PathFolder() / ("Path" + (number.size() < 2 ? "0" + number : number) + ".json"))
        << "{\n    \"start\": " << TextOf(path.start) << ",\n    \"loop\": " << TextOf(path.loop) << "\n}\n";
    _draft.Clear();
    ShowPaths();
}

// ---- Every frame

void BotPathingToolController::OnUpdate() {
    // The camera moves first, or the markers would lag a frame behind the ground.
    MoveCamera();
    PlaceMarkers();
    // Only the moment when the first touch begins counts, so holding or dragging adds no further
    // corners.
    if (Input::touches().empty() || Input::touches().front().phase != Touch::Began) return;
    const glm::vec2 pixel = Input::touches().front().position;
    // A press on a button of the canvas must not also place a corner beneath it.
    if (!_canvasRoot->Hit(pixel)) OnWorldPressed(pixel);
}

void BotPathingToolController::MoveCamera() {
    const float seconds = Engine::Get().clock.delta;
    // As numbers, opposite keys can be subtracted: one held gives 1 or -1, both cancel out.
    const auto isHeld = [](const char* arrow, const char* letter) {
        return static_cast<float>(Input::IsKeyHeld(arrow) || Input::IsKeyHeld(letter));
    };
    _middle += kMoveSpeed * seconds *
               glm::vec2(isHeld("Right", "D") - isHeld("Left", "A"), isHeld("Up", "W") - isHeld("Down", "S"));
    // Scaled by the frame's time and kept between 5 and 100, so the angle below stays in a usable
    // range.
    _size = std::clamp(_size - kZoom * kNotch * Input::wheel() * seconds, kClosest, kFurthest);
    Camera& camera = *Camera::main();
    // The zoom changes the angle and not the height. _size is half of what is seen 200 away: at
    // 100 the angle is 2 * atan(.5), about 53 degrees.
    camera.fieldOfView = 2 * glm::degrees(std::atan(_size / kCameraHeight));
    Transform& place = camera.object().transform();
    place.SetLocalEuler(kDownwards);
    // Steps back 200 from the point on the ground along the line of sight, so that point stays in
    // the centre. The rotation has to be set before it is used here.
    place.SetPosition(glm::vec3(_middle.x, 0, _middle.y) - place.rotation() * glm::vec3(0, 0, kCameraHeight));
}

void BotPathingToolController::PlaceMarkers() {
    // The same order as in RefreshNodes, which has made exactly one marker for each of these
    // cells.
    std::vector<Coord> cells = _draft.start;
    cells.insert(cells.end(), _draft.loop.begin(), _draft.loop.end());
    for (std::size_t i = 0; i < cells.size(); ++i) {
        const glm::vec2 pixel = Camera::main()->ToPixel(Coord::GetPositionFromCoord(cells[i]));
        _currentPathNodes[i]->object().transform().SetPosition(_canvasRoot->ToWorld(pixel));
    }
}
