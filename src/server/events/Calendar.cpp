#include "server/events/Calendar.h"

Calendar::Calendar(GameServer& server, const std::string& event, Listener onPhase)
    : _server(server),
      _name(event),
      _plan(server.Config("events").As<Plan>("/" + event + "/calendar")),
      _onPhase(std::move(onPhase)),
      _told(server.store, "calendar_" + event) {
    for (std::size_t i = 0; i < _plan.phases.size(); ++i) {
        const std::string place = "/" + event + "/calendar/phases/" + std::to_string(i) + "/minutes";
        server.Config("events").Check(place, _plan.phases[i].phase == "ACTIVE", kLongest);
        _length += _plan.phases[i].minutes * 60;
    }
    if (_length <= 0) throw std::runtime_error("events.json: " + event + " takes no time");
    // Not before all services are there.
    _next = _server.schedule.After(0, [this] { Wait(); });
    _clockWatch = _server.schedule.OnClockSet([this] { Wait(); });
}

int Calendar::EventAt(double time) const {
    return static_cast<int>(std::floor((time - _plan.first.seconds) / _length));
}

Calendar::Stage Calendar::StageOf(int event, int phase) const {
    Stage stage{.event = event, .phase = phase, .id = _name + "-" + std::to_string(event)};
    if (const Mark* told = _told.Find(_name); told && told->clocks > 0) stage.id += "-" + std::to_string(told->clocks);
    stage.begins = _plan.first.seconds + event * _length;
    for (int i = 0; i < phase; ++i) stage.begins += _plan.phases[static_cast<std::size_t>(i)].minutes * 60;
    const Phase& of = _plan.phases.at(static_cast<std::size_t>(phase));
    stage.name = of.phase;
    stage.ends = stage.begins + of.minutes * 60;
    return stage;
}

Calendar::Stage Calendar::current() const {
    if (const Mark* told = _told.Find(_name)) return StageOf(*told);
    const int running = EventAt(_server.schedule.Now());
    return running < 0 ? StageOf(-1, static_cast<int>(_plan.phases.size()) - 1) : StageOf(running, 0);
}

double Calendar::BeginOf(std::string_view phase) const {
    const auto found = std::ranges::find(_plan.phases, phase, &Phase::phase);
    if (found == _plan.phases.end()) throw std::logic_error("no such phase");
    return StageOf(current().event, static_cast<int>(found - _plan.phases.begin())).begins;
}

bool Calendar::IsClockBehind() const {
    static constexpr double kCorrected = 60;  // seconds by which clocks are set without anybody noticing
    const Mark* told = _told.Find(_name);
    return told && StageOf(*told).begins > _server.schedule.Now() + kCorrected;
}

Calendar::Mark Calendar::Next() const {
    const int running = std::max(0, EventAt(_server.schedule.Now()));
    const Mark* told = _told.Find(_name);
    if (!told) return {running, 0};
    if (told->phase + 1 < std::ssize(_plan.phases)) return {told->event, told->phase + 1, told->clocks};
    if (IsClockBehind()) return {running, 0, told->clocks + 1};
    return {std::max(told->event + 1, running), 0, told->clocks};
}

void Calendar::Wait() {
    const Mark next = Next();
    const bool isHurried = next.phase > 0 && IsClockBehind();
    _next = _server.schedule.At(isHurried ? 0 : StageOf(next).begins, [this] { Begin(); });
}

void Calendar::Begin() {
    const Mark next = Next();
    _told.ChangeOrAdd(_name) = next;
    Wait();
    _onPhase(StageOf(next));
}
