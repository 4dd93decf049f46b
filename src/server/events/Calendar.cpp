#include "server/events/Calendar.h"

Calendar::Calendar(GameServer& server, const std::string& event, Listener onPhase)
    : _server(server),
      _name(event),
      _plan(Wire::As<Plan>(server.Config("events").at(event).at("calendar"))),
      _onPhase(std::move(onPhase)),
      _told(server.store, "calendar_" + event) {
    for (const Phase& phase : _plan.phases) _length += phase.minutes * 60;
    if (_length <= 0) throw std::runtime_error("events.json: " + event + " takes no time");
    // Not before all services are there.
    _next = _server.schedule.After(0, [this] { Wait(); });
}

int Calendar::EventAt(double time) const {
    return static_cast<int>(std::floor((time - _plan.first.seconds) / _length));
}

Calendar::Stage Calendar::StageOf(int event, int phase) const {
    Stage stage{.event = event, .phase = phase, .id = _name + "-" + std::to_string(event)};
    stage.begins = _plan.first.seconds + event * _length;
    for (int i = 0; i < phase; ++i) stage.begins += _plan.phases[static_cast<std::size_t>(i)].minutes * 60;
    const Phase& of = _plan.phases.at(static_cast<std::size_t>(phase));
    stage.name = of.phase;
    stage.ends = stage.begins + of.minutes * 60;
    return stage;
}

Calendar::Stage Calendar::current() const {
    if (const Mark* told = _told.Find(_name)) return StageOf(told->event, told->phase);
    return StageOf(EventAt(_server.schedule.Now()), 0);
}

double Calendar::BeginOf(std::string_view phase) const {
    const auto found = std::ranges::find(_plan.phases, phase, &Phase::phase);
    if (found == _plan.phases.end()) throw std::logic_error("no such phase");
    return StageOf(current().event, static_cast<int>(found - _plan.phases.begin())).begins;
}

Calendar::Stage Calendar::Next() const {
    const int running = EventAt(_server.schedule.Now());
    const Mark* told = _told.Find(_name);
    if (!told) return StageOf(running, 0);
    if (told->phase + 1 < std::ssize(_plan.phases)) return StageOf(told->event, told->phase + 1);
    return StageOf(std::max(told->event + 1, running), 0);
}

void Calendar::Wait() {
    _next = _server.schedule.At(Next().begins, [this] { Begin(Next()); });
}

void Calendar::Begin(const Stage& stage) {
    Mark& told = _told.Find(_name) ? _told.Change(_name) : _told.Add(_name, {});
    told = {stage.event, stage.phase};
    Wait();
    _onPhase(stage);
}
