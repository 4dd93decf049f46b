/*
 * Puts display, resources, input, sound and widgets together and drives them frame by frame. The
 * constructor registers what the Engine calls in its phases; Play measures the time, decides
 * whether a frame is drawn and waits for the next one. HurryOn sets a flag that counts for one
 * frame, as Play clears it while reading it.
 */
#include "engine/runtime/Runtime.h"

#include <chrono>
#include <stdexcept>
#include <thread>

#include "engine/input/Input.h"
#include "engine/resources/Resources.h"
#include "engine/runtime/WindowInput.h"
#include "engine/templates/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/world/Physics.h"

// A longer frame, after the computer slept or was busy, counts as this much.
static constexpr float kLongestFrame = .1f;
static constexpr std::chrono::duration<double> kFrame{1 / 60.0};
// While the player does something else.
static constexpr std::chrono::duration<double> kAsideFrame{1 / 20.0};

Runtime::Opened::Opened(const Options& options) {
    if (options.window) Display::Open(*options.window);
    else Display::OpenBlind(options.blindSize);
    if (const std::string why = Resources::Open(options.resources); !why.empty()) throw std::runtime_error(why);
}

// Runs after the other members are destroyed, as _opened is declared first: engine, sound and
// pointer are gone before the display closes.
Runtime::Opened::~Opened() {
    Input::Clear();
    Templates::Forget();
    Resources::Close();
    Display::Close();
}

static AudioDevice::Output SoundFor(const Runtime::Options& options) {
    const bool seen = options.window && options.window->visible;
    return seen ? AudioDevice::Output::SoundCard : AudioDevice::Output::Clock;
}

Runtime::Runtime(const Options& options) : _opened(options), _audio(SoundFor(options)) {
    _engine.input.Add([] { Input::BeginFrame(); });
    _engine.input.Add([this] { _pointer.Run(); });
    _engine.contacts.Add([] { Physics::FindContacts(); });
    _engine.layout.Add([this] { FollowDisplaySize(); });
    _engine.layout.Add([] {
        for (const Canvas* canvas : Canvas::AllActive()) LayoutGroup::ArrangeAll(canvas->object());
    });
    _engine.draw.Add([] {
        // Stands outside of the condition, so the loader is updated in frames that aren't drawn,
        // too.
        Resources::textures().Update();
        if (Display::drawsFrames) Display::Draw();
    });
}

Runtime::~Runtime() = default;

void Runtime::FollowDisplaySize() {
    // _size starts at zero, so the canvases are fitted in the first frame, too.
    if (std::exchange(_size, Display::size()) == Display::size()) return;
    for (Canvas* canvas : Canvas::AllActive()) canvas->FitDisplay();
}

void Runtime::Frame(float seconds) { _engine.Frame(seconds); }

void Runtime::Play(const std::function<void(float seconds)>& frame) {
    using Clock = std::chrono::steady_clock;
    WindowInput events;
    auto last = Clock::now(), shown = last;
    while (events.Take()) {
        const auto now = Clock::now();
        const bool isSeen = !Display::window()->isMinimised();
        // In a hurry a frame is drawn once 1/60 second has passed since the last one shown: with
        // frames of 2 ms, every ninth.
        Display::drawsFrames = (!std::exchange(_isInHurry, false) || now - shown >= kFrame) && isSeen;
        _audio.SetPaused(!isSeen);
        frame(std::min(std::chrono::duration<float>(now - last).count(), kLongestFrame));
        last = now;
        // A skipped frame is followed by the next at once; a minimised window goes on to the lines
        // below.
        if (!Display::drawsFrames && isSeen) continue;
        shown = now;
        // Where something new is shown, the screen sets the exact pace.
        const std::chrono::milliseconds spare(Display::Show() ? 1 : 0);
        if (_isInHurry) continue;
        std::this_thread::sleep_until(now + kFrame - spare);
        // Without focus, 16.7 ms of sleep are followed by up to 33.3 more, 50 in all, but an event
        // ends the wait early.
        if (!Display::window()->hasFocus()) events.Await(now + kAsideFrame - Clock::now());
    }
}
