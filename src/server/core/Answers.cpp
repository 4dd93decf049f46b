/*
 * Wraps a paying or giving action so that a repeated request gets the stored answer instead of a
 * second run. Once looks among the asker's kept answers for the hash of the request's id, and runs
 * the action only if there is none. Forget clears out askers who have been quiet for a while.
 */
#include "server/core/Answers.h"

#include "server/core/GameServer.h"
#include "server/core/Secret.h"

Answers::Answers(GameServer& server) : _server(server), _kept(server.store, "answer") {
    SQLite::Statement known(server.store.reader(), "select id from " + _kept.name());
    while (known.executeStep()) _last[known.getColumn(0).getText()] = server.schedule.Elapsed();
    _forgetting = server.schedule.Every(kPause, [this] { Forget(); });
}

std::string Answers::Once(const std::string& who, const Wire::Value& request, const std::function<std::string()>& act) {
    const auto given = request.find("request_id");
    if (given == request.end()) return act();  // an older game
    if (!given->is_string() || !ReadGuid(given->get_ref<const std::string&>())) throw Refusal{"FAILED"};
    const std::string& key = given->get_ref<const std::string&>();
    // Without a known asker the hash takes that place, so each such id has an entry of its own.
    const std::string hash = Secret::Hash(who + "/" + key), &asker = who.empty() ? hash : who;
    if (const Kept* kept = _kept.Find(asker)) {
        const auto known = std::ranges::find(kept->answers, hash, &Kept::Answer::request);
        if (known != kept->answers.end()) return Secret::Unseal(known->text, key);
    }

    // If this throws, nothing is kept, and the same id can be tried again.
    std::string answer = act();
    auto& answers = _kept.ChangeOrAdd(asker).answers;
    if (answers.size() == kMost) answers.erase(answers.begin());
    answers.push_back({hash, Secret::Seal(answer, key)});
    _last[asker] = _server.schedule.Elapsed();
    return answer;
}

void Answers::Forget() {
    std::erase_if(_last, [this](const auto& entry) {
        const bool isOld = entry.second + kTime <= _server.schedule.Elapsed();
        if (isOld) _kept.Remove(entry.first);
        return isOld;
    });
}
