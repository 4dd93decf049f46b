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
// The game sends it with NetworkHTTP::Send, the server answers it with a handler of the same type. Where a type
// `Written` stands beside the reply, the server may answer with that: the same, with parts that it has written before.

// Where the session's id stands in the body. Without a body the request is a GET.
enum class eSessionKey { FIRST, LAST, NONE, NO_BODY };

struct Request {
    std::string_view path;
    eSessionKey session = eSessionKey::FIRST;
    // It spends or gives something, or can't be done again for another reason, and must happen once: it carries a
    // "request_id", by which the server knows it when it comes again, and has a connection of its own, so that the
    // library never sends it twice by itself.
    bool spends = false;
    // It changes nothing, so other questions may go beside it. Everything else waits until all before it is answered,
    // and what follows waits for it.
    bool asks = false;
    float timeout = 60;  // seconds; less where others wait
    // Of each text in it. Ids, names and secrets are shorter, and the server refuses what is longer.
    std::size_t longestText = 128;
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

bool HasLongerText(const Wire::Value& body, std::size_t longest);
// The server's way of reading a request.
template <ServerRequest R>
R ReadRequest(const Wire::Value& body) {
    if (HasLongerText(body, R::kRequest.longestText)) throw Wire::Mismatch("a text is too long");
    return Wire::As<R>(body);
}
