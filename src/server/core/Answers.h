#pragma once

#include "server/core/Schedule.h"
#include "server/store/Table.h"

class GameServer;

// What pays or gives something does so once, however often it is asked for: a game whose answer got lost on the way
// asks again by the same "request_id", and is answered as before. An answer is kept in the same transaction as what it
// tells, and so that only who knows that id can read it: it may hold the secret of a new account.
class Answers {
public:
    explicit Answers(GameServer& server);

    // `who` asks: a player, or nobody known. `act` does it, and answers.
    std::string Once(const std::string& who, const Wire::Value& request, const std::function<std::string()>& act);

private:
    struct Kept {
        struct Answer {
            std::string request;  // its id's hash
            std::string text;     // sealed with that id
            WIRE_FIELDS(request, text)
        };
        std::vector<Answer> answers;  // the latest last
        WIRE_FIELDS(answers)
    };

    void Forget();

    static constexpr std::size_t kMost = 4;  // of one player: the game seldom asks for more at once
    static constexpr double kTime = 600;     // seconds after somebody's last one
    static constexpr double kPause = 60;

    GameServer& _server;
    Table<Kept> _kept;                              // by asker
    std::unordered_map<std::string, double> _last;  // when each asker got the last one
    Schedule::Plan _forgetting;
};
