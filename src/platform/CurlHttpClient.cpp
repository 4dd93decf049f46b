/*
 * Runs HTTP messages side by side on the caller's thread with libcurl's multi interface. Send sets
 * up a Transfer and returns its exchange at once; Update moves the bytes, fills in the outcome and
 * calls the message's finished handler. When a kept connection fails, new messages go to a new
 * pool in _connections, while those still under way stay with the old one in _former. A Transfer
 * must be gone before its pool is.
 */
#include "platform/CurlHttpClient.h"

#include <curl/curl.h>

#include <algorithm>
#include <csignal>

static constexpr long kLongestPause = 15;  // seconds
// Connections: one over which events come, and two for more to ask. Others play behind the same address.
static constexpr long kMostKept = 3;

// curl holds this object's address for its callbacks and reads the body in place, so a Transfer
// stays where it is on the heap until its handle is cleaned up.
struct CurlHttpClient::Transfer {
    HttpMessage message;
    std::shared_ptr<HttpExchange> exchange = std::make_shared<HttpExchange>();
    CURL* handle = curl_easy_init();
    curl_slist* headers = nullptr;
    CURLM* connections = nullptr;

    // The handle leaves its pool before it is cleaned up, and the headers go last because the
    // handle refers to them until then.
    ~Transfer() {
        curl_multi_remove_handle(connections, handle);
        curl_easy_cleanup(handle);
        curl_slist_free_all(headers);
    }

    int Status() const {
        long status = 0;
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        return static_cast<int>(status);
    }

    bool WasSent() const {
        long bytes = 0;
        curl_easy_getinfo(handle, CURLINFO_REQUEST_SIZE, &bytes);
        return bytes > 0;
    }

    // No new connection is also what a message reports that failed before it got out, hence the
    // test of WasSent().
    bool WasSentOverKeptConnection() const {
        long made = 0;
        curl_easy_getinfo(handle, CURLINFO_NUM_CONNECTS, &made);
        return WasSent() && made == 0;
    }

    // Returning less than count makes curl break off the transfer, which TroubleOf then reports as
    // SILENCE. With a limit of 100, pieces of 60 and 50 bytes end it at the second, and the body
    // keeps the first 60. A message with a receive handler bypasses both body and limit, and gets
    // its status early so that the handler can look at it.
    static std::size_t Write(const char* bytes, std::size_t, std::size_t count, void* data) {
        Transfer& transfer = *static_cast<Transfer*>(data);
        std::string& body = transfer.exchange->body;
        if (transfer.message.receive) {
            transfer.exchange->status = transfer.Status();
            return transfer.message.receive({bytes, count}) ? count : 0;
        }
        if (body.size() + count > transfer.message.limit) return 0;
        body.append(bytes, count);
        return count;
    }

    // The total is 0 while the length is unknown, so nothing is reported then. 512 of 2048 bytes
    // give 0.25; returning 0 lets the transfer go on.
    static int Progress(void* data, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
        const auto& progressed = static_cast<Transfer*>(data)->message.progressed;
        if (total > 0 && progressed) progressed(static_cast<float>(now) / static_cast<float>(total));
        return 0;
    }
};

CurlHttpClient::CurlHttpClient() {
    std::signal(SIGPIPE, SIG_IGN);  // else a server that hangs up on an encrypted line could end the game
    curl_global_init(CURL_GLOBAL_DEFAULT);
    StartAfresh();
}

// Each Transfer takes its handle out of its pool as it goes, so the transfers are cleared while
// the pools still exist, and curl itself is shut down last.
CurlHttpClient::~CurlHttpClient() {
    _transfers.clear();
    _former.clear();
    _connections.reset();
    curl_global_cleanup();
}

// The old pool is kept rather than closed, as transfers may still be running in it. Update drops
// it once none is left.
void CurlHttpClient::StartAfresh() {
    if (_connections) _former.push_back(_connections);
    _connections = Connections(curl_multi_init(), curl_multi_cleanup);
    curl_multi_setopt(_connections.get(), CURLMOPT_MAXCONNECTS, kMostKept);
}

// Gives the host in lower case, so that it can be compared directly, or an empty string if the URL
// can't be taken apart.
std::string HostOf(const std::string& url) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
    char* host = nullptr;
    if (curl_url_set(parts.get(), CURLUPART_URL, url.c_str(), 0) != CURLUE_OK ||
        curl_url_get(parts.get(), CURLUPART_HOST, &host, 0) != CURLUE_OK)
        return {};
    std::string name(host);
    curl_free(host);
    std::ranges::transform(name, name.begin(), [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
    return name;
}

bool IsOnThisMachine(const std::string& url) {
    const std::string host = HostOf(url);
    return url.starts_with("http://") && (host == "127.0.0.1" || host == "localhost");
}

// The caller shares the exchange, so it can still be read after the Transfer has been erased.
std::shared_ptr<const HttpExchange> CurlHttpClient::Send(HttpMessage message) {
    auto transfer = std::make_unique<Transfer>();
    transfer->message = std::move(message);
    const HttpMessage& sent = transfer->message;
    CURL* handle = transfer->handle;
    for (const std::string& header : sent.headers)
        transfer->headers = curl_slist_append(transfer->headers, header.c_str());
    curl_easy_setopt(handle, CURLOPT_URL, sent.url.c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, IsOnThisMachine(sent.url) ? "http" : "https");
    curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, "https");
    // A message with a body stays with the address it was sent to; others follow up to five
    // redirects, and those to https alone.
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, sent.body ? 0L : 1L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(handle, CURLOPT_HTTPHEADER, transfer->headers);
    curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, static_cast<long>(sent.timeout * 1000));
    curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(sent.connectTimeout * 1000));
    if (sent.progressed) {  // a download may take long, but not stand still
        curl_easy_setopt(handle, CURLOPT_LOW_SPEED_LIMIT, 1L);
        curl_easy_setopt(handle, CURLOPT_LOW_SPEED_TIME, kLongestPause);
    }
    curl_easy_setopt(handle, CURLOPT_FRESH_CONNECT, sent.onFreshConnection ? 1L : 0L);
    // For the known host, the pinned key takes the place of the certificate checks. Redirects are
    // turned off as these settings would go along to the next host; this has to come after the
    // general setting above, since the last value counts.
    if (!known.key.empty() && HostOf(sent.url) == known.host) {
        curl_easy_setopt(handle, CURLOPT_PINNEDPUBLICKEY, known.key.c_str());
        curl_easy_setopt(handle, CURLOPT_SSL_VERIFYPEER, 0L);
        curl_easy_setopt(handle, CURLOPT_SSL_VERIFYHOST, 0L);
        curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 0L);
    }
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    // A name that is still being looked up must not hold up the frame that gives up on it.
    curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L);
    if (sent.body) {
        curl_easy_setopt(handle, CURLOPT_POST, 1L);
        // curl doesn't copy these bytes. The size is given separately, so the body may contain
        // zero bytes.
        curl_easy_setopt(handle, CURLOPT_POSTFIELDS, sent.body->data());
        curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(sent.body->size()));
    }
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, Transfer::Write);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, transfer.get());
    curl_easy_setopt(handle, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(handle, CURLOPT_XFERINFOFUNCTION, Transfer::Progress);
    curl_easy_setopt(handle, CURLOPT_XFERINFODATA, transfer.get());
    // Remembered here because _connections may be another pool by the time the destructor needs
    // this one.
    transfer->connections = _connections.get();
    curl_multi_add_handle(transfer->connections, handle);
    return _transfers.emplace_back(std::move(transfer))->exchange;
}

// Finds the transfer by the address of its exchange, and does nothing if it is already over. A
// stopped message doesn't hear finished, and its exchange stays unfinished.
void CurlHttpClient::Stop(const HttpExchange& exchange) {
    const auto found =
        std::ranges::find(_transfers, &exchange, [](const auto& transfer) { return transfer->exchange.get(); });
    if (found != _transfers.end()) _transfers.erase(found);
}

static eHttpTrouble TroubleOf(CURLcode result) {
    switch (result) {
        case CURLE_OK: return eHttpTrouble::NONE;
        case CURLE_COULDNT_RESOLVE_HOST: return eHttpTrouble::UNKNOWN_HOST;
        case CURLE_COULDNT_CONNECT: return eHttpTrouble::CLOSED;
        case CURLE_PEER_FAILED_VERIFICATION:
        case CURLE_SSL_PINNEDPUBKEYNOTMATCH: return eHttpTrouble::OTHER_KEY;
        case CURLE_SSL_CONNECT_ERROR:
        case CURLE_UNSUPPORTED_PROTOCOL:
        case CURLE_WEIRD_SERVER_REPLY: return eHttpTrouble::STRANGER;
        default: return eHttpTrouble::SILENCE;
    }
}

void CurlHttpClient::Update() {
    // Goes through a copy, since a failure or a finished handler can call StartAfresh, which adds
    // to _former.
    for (const Connections& former : std::vector(_former)) Update(former.get());
    std::erase_if(_former, [this](const Connections& former) {
        return std::ranges::none_of(_transfers, [&](const auto& one) { return one->connections == former.get(); });
    });
    Update(Connections(_connections).get());
}

void CurlHttpClient::Update(void* connections) {
    int count;
    curl_multi_perform(connections, &count);
    while (const CURLMsg* done = curl_multi_info_read(connections, &count)) {
        if (done->msg != CURLMSG_DONE) continue;
        const auto found =
            std::ranges::find(_transfers, done->easy_handle, [](const auto& transfer) { return transfer->handle; });
        // The result is read first, because curl's record of it isn't valid any longer once the
        // handle has been removed.
        const eHttpTrouble trouble = TroubleOf(done->data.result);
        // The transfer leaves the list before its handler runs, so the handler may send or stop
        // messages without disturbing this one. StartAfresh also comes before the handler, which
        // lets a message sent again from there use the new pool.
        const auto transfer = std::move(*found);
        _transfers.erase(found);
        transfer->exchange->trouble = trouble;
        transfer->exchange->status = trouble == eHttpTrouble::NONE ? transfer->Status() : 0;
        transfer->exchange->wasSent = transfer->WasSent();
        transfer->exchange->isFinished = true;
        // The others that were kept lead nowhere either.
        if (trouble != eHttpTrouble::NONE && transfer->WasSentOverKeptConnection()) StartAfresh();
        if (transfer->message.finished) transfer->message.finished(*transfer->exchange);
    }
}

// Waits for activity, at most as long as given, but moves no data: that takes an Update
// afterwards. Transfers with a receive handler don't count as due, so an open stream of events
// alone causes no wait.
void CurlHttpClient::AwaitAnswer(std::chrono::milliseconds longest) {
    const bool isDue = std::ranges::any_of(_transfers, [this](const auto& transfer) {
        return !transfer->message.receive && transfer->connections == _connections.get();
    });
    if (isDue) curl_multi_poll(_connections.get(), nullptr, 0, static_cast<int>(longest.count()), nullptr);
}
