#pragma once

#include <string_view>

#include "content/Wire.h"

// What a request of the game asks of the server, and what it answers, is declared once, in this folder:
//
//   struct JoinRoom {
//       static constexpr Request kRequest{"/session/join-room"};
//       using Reply = RoomJoinedResponse;  // Nothing, where the answer carries nothing
//       std::string world_id;
//       WIRE_FIELDS(world_id)
//   };
//
// The game sends it with NetworkHTTP::Send, the server answers it with a handler of the same type.

// Where the session's id stands in the body.
enum class eSessionKey { FIRST, LAST, NONE };

struct Request {
    std::string_view path;
    eSessionKey session = eSessionKey::FIRST;
    // It spends or gives something, or can't be done again for another reason, and must happen once: it carries a
    // "request_id", by which the server knows it when it comes again, and has a connection of its own, so that the
    // library never sends it twice by itself.
    bool spends = false;
    float timeout = 60;  // seconds
};

// Never from the game's own chance, which begins anew with each run: an id that was used before brings an old answer.
std::string NewRequestId();

struct Nothing {
    WIRE_FIELDS()
};

template <class R>
concept ServerRequest = Wire::Record<R> && requires {
    { R::kRequest } -> std::convertible_to<const Request&>;
    typename R::Reply;
};
