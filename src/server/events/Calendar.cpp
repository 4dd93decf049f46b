/*
 * Turns the clock into a series of phases and tells the listener of each. What was told last is
 * stored in _told as a Mark; Next works out from it and the time what comes after, Wait sets a
 * timer for that, and Begin stores the new mark, calls the listener and waits again. Times are
 * counted from the plan's first moment, so delays don't add up.
 */
#include "server/events/Calendar.h"

Calendar::Calendar(GameServer& server, const std::string& event, std::vector<Phase> phases, Listener onPhase, bool isHeld)
    : _server(server),
      _name(event),
      _plan(Read(std::move(phases))),
      _onPhase(std::move(onPhase)),
      _isHeld(isHeld),
      _told(server.store, "calendar_" + event) {
    for (const Phase& phase : _plan.phases) _length += phase.minutes * 60;
    // Not before all services are there.
    _next = _server.schedule.After(0, [this] { Wait(); });
    _clockWatch = _server.schedule.OnClockSet([this] { Wait(); });
}

Calendar::Plan Calendar::Read(std::vector<Phase> phases) const {
    const SettingsFile& events = _server.Config("events");
    const std::string place = "/" + _name + "/calendar";
    Plan plan = events.As<Plan>(place);
    auto known = phases.begin();
    for (std::size_t i = 0; i < plan.phases.size(); ++i) {
        const auto& [name, minutes] = plan.phases[i];
        const std::string here = place + "/phases/" + std::to_string(i);
        // The search goes on from behind the last match, so a name that is repeated or out of
        // order is refused. Phases the settings leave out keep 0 minutes.
        known = std::find_if(known, phases.end(), [&](const Phase& phase) { return phase.phase == name; });
        if (known == phases.end()) {
            std::string all;
            for (const Phase& phase : phases) all += " " + phase.phase;
            events.Refuse(here + "/phase", "\"" + name + "\" isn't one of" + all + " in this order");
        }
        if (name == "ACTIVE" && minutes < 1) events.Refuse(here + "/minutes", "less than one");
        known++->minutes = minutes;
    }
    // ACTIVE's minute also keeps _length above zero when the other phases are 0; EventAt divides
    // by it.
    if (std::ranges::find(phases, "ACTIVE", &Phase::phase)->minutes < 1) events.Refuse(place + "/phases", "ACTIVE is missing");
    plan.phases = std::move(phases);
    return plan;
}

int Calendar::EventAt(double time) const {
    return static_cast<int>(std::floor((time - _plan.first.seconds) / _length));
}

Calendar::Stage Calendar::StageOf(int event, int phase) const {
    Stage stage{.event = event, .phase = phase, .id = _name + "-" + std::to_string(event)};
    // After the clock was set back twice, event 3 of the arena is "arena-3-2". Begin stores the
    // mark before it asks for the stage, so the count is the new one.
    if (const Mark* told = Told(); told && told->clocks > 0) stage.id += "-" + std::to_string(told->clocks);
    stage.begins = _plan.first.seconds + event * _length;
    for (int i = 0; i < phase; ++i) stage.begins += _plan.phases[static_cast<std::size_t>(i)].minutes * 60;
    const Phase& of = _plan.phases.at(static_cast<std::size_t>(phase));
    stage.name = of.phase;
    stage.ends = stage.begins + of.minutes * 60;
    return stage;
}

Calendar::Stage Calendar::current() const {
    if (const Mark* told = Told()) return StageOf(*told);
    const int running = EventAt(_server.schedule.Now());
    return running < 0 || !_isHeld ? StageOf(-1, static_cast<int>(_plan.phases.size()) - 1) : StageOf(running, 0);
}

double Calendar::BeginOf(std::string_view phase) const {
    const auto found = std::ranges::find(_plan.phases, phase, &Phase::phase);
    if (found == _plan.phases.end()) throw std::logic_error("no such phase");
    return StageOf(current().event, static_cast<int>(found - _plan.phases.begin())).begins;
}

std::optional<Wire::Moment> Calendar::nextEvent() const {
    return _isHeld ? std::optional(Wire::Moment(StageOf(current().event + 1, 0).begins)) : std::nullopt;
}

bool Calendar::IsClockBehind() const {
    static constexpr double kCorrected = 60;  // seconds by which clocks are set without anybody noticing
    const Mark* told = Told();
    return told && StageOf(*told).begins > _server.schedule.Now() + kCorrected;
}

Calendar::Mark Calendar::Next() const {
    const int running = std::max(0, EventAt(_server.schedule.Now()));
    const Mark* told = Told();
    if (!told) return {running, 0};
    if (told->phase + 1 < std::ssize(_plan.phases)) return {told->event, told->phase + 1, told->clocks};
    if (IsClockBehind()) return {running, 0, told->clocks + 1};
    // With event 5 told to its end and event 8 due by now, 8 is next and 6 and 7 are passed over.
    // The +1 keeps a finished event from beginning again.
    return {std::max(told->event + 1, running), 0, told->clocks};
}

void Calendar::Wait() {
    const Mark next = Next();
    if (next.phase == 0 && !_isHeld) return _next.Cancel();
    // An event that has begun is still led through its remaining phases, at once, when the clock
    // was set back or no other is held.
    const bool isHurried = next.phase > 0 && (IsClockBehind() || !_isHeld);
    _next = _server.schedule.At(isHurried ? 0 : StageOf(next).begins, [this] { Begin(); });
}

// A listener that fails takes back all that this step has done, and the phase comes at once again, but without it: the
// event goes on.
void Calendar::Begin() {
    const Mark next = Next();
    // If the listener throws, the reset isn't reached: _beginning still holds the mark, and the
    // retry, set up before the call, finds it equal and leaves the listener out.
    const bool hasFailed = std::exchange(_beginning, next) == next;
    _next = _server.schedule.After(0, [this] { Begin(); });
    _told.ChangeOrAdd(_name) = next;
    if (!hasFailed) _onPhase(StageOf(next));
    _beginning.reset();
    Wait();
}
