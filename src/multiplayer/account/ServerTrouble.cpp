/*
 * Puts into words why the game server can't be reached, from what the network controller and its
 * HTTP part report. A problem with the player's own server comes first, and the HTTP trouble is
 * looked at only if there is none.
 */
#include "multiplayer/account/ServerTrouble.h"

#include "app/App.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "net/NetworkController.h"
#include "net/NetworkHTTP.h"
#include "platform/OwnServer.h"

// The server as its address names it: "play.example.org:24790".
static std::string Place() {
    const std::string& address = NetworkDefs::GameEndpoint();
    const std::size_t start = address.find("://") + 3;
    return address.substr(start, address.find('/', start) - start);
}

std::string ServerTrouble::InWords() {
    if (const std::string problem = App::net->ownServerProblem(); problem == OwnServer::kNewerData)
        return MPTextDefs::MP_SERVER_OWN_NEWER().value_or("");
    else if (!problem.empty()) return Format(MPTextDefs::MP_SERVER_OWN_FAILED(), problem);
    if (NetworkDefs::servers.isOwnGame) return {};  // it starts again by itself
    switch (App::net->http->trouble()) {
        case eHttpTrouble::NONE: return {};
        case eHttpTrouble::SILENCE: return Format(MPTextDefs::MP_SERVER_SILENT(), Place());
        case eHttpTrouble::UNKNOWN_HOST: return Format(MPTextDefs::MP_SERVER_UNKNOWN(), Place());
        case eHttpTrouble::CLOSED: return Format(MPTextDefs::MP_SERVER_CLOSED(), Place());
        case eHttpTrouble::OTHER_KEY: return Format(MPTextDefs::MP_SERVER_OTHER_KEY(), Place());
        case eHttpTrouble::STRANGER: return Format(MPTextDefs::MP_SERVER_STRANGER(), Place());
    }
    return {};
}

// True also when there is no trouble at all.
bool ServerTrouble::MayPass() {
    return App::net->ownServerProblem().empty() && App::net->http->trouble() != eHttpTrouble::OTHER_KEY;
}
