#include "server/core/Answers.h"

#include "server/core/GameServer.h"
#include "server/core/Secret.h"

Answers::Answers(GameServer& server) : _server(server), _kept(server.store, "answer") {
    SQLite::Statement holders(server.store.reader(), "select distinct holder from " + _kept.name());
    while (holders.executeStep()) _last[holders.getColumn(0).getText()] = server.schedule.Now();
    _forgetting = server.schedule.After(kPause, [this] { Forget(); });
}

std::string Answers::Once(const std::string& who, const Wire::Value& request, const std::function<std::string()>& act) {
    const auto given = request.find("request_id");
    if (given == request.end()) return act();  // an older game
    if (!given->is_string() || !ReadGuid(given->get_ref<const std::string&>())) throw Refusal{"FAILED"};
    const std::string& key = given->get_ref<const std::string&>();
    const std::string id = Secret::Hash(who + "/" + key), &holder = who.empty() ? id : who;
    if (const Kept* kept = _kept.Find(id)) return Secret::Unseal(kept->answer, key);

    std::string answer = act();
    _kept.Add(id, {Secret::Seal(answer, key)}, holder);
    while (_kept.Of(holder).size() > kMost) _kept.Remove(std::string(_kept.Of(holder).front()));
    _last[holder] = _server.schedule.Now();
    return answer;
}

void Answers::Forget() {
    std::erase_if(_last, [this](const auto& entry) {
        const bool isOld = !_server.schedule.IsToCome(entry.second + kTime, kTime);
        if (isOld) _kept.RemoveAllOf(entry.first);
        return isOld;
    });
    _forgetting = _server.schedule.After(kPause, [this] { Forget(); });
}
