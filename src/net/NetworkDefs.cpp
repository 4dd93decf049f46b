/*
 * Builds addresses and headers for requests and takes apart what comes back. Failures to read a
 * body are thrown as Wire::Mismatch, which the templates in the header turn into an absent reply;
 * error codes are plain text there until matched with an enum.
 */
#include "net/NetworkDefs.h"

#include <cctype>
#include <regex>

#include "content/Build.h"
#include "engine/core/Format.h"

NetworkHTTPRequest::NetworkHTTPRequest() : endPoint(NetworkDefs::GameEndpoint()) {}

std::string NetworkHTTPRequest::GetURI() const {
    return path ? NetworkDefs::CombineUri({endPoint, *path}) : NetworkDefs::CombineUri({endPoint});
}

std::optional<std::string> NetworkHTTPRequest::GetPostDataJson() const {
    return postData ? std::optional(postData->Text()) : std::nullopt;
}

std::string NetworkDefs::EnvironmentLetter() {
    return ENVIRONMENT().empty() ? "" : std::string(1, static_cast<char>(std::tolower(ENVIRONMENT().front())));
}

std::string NetworkDefs::HEADER_VALUE() { return Format("{0}/{1}", PlatformName(), Build::kVersion); }

std::string NetworkDefs::CombineUri(std::initializer_list<std::string_view> uriParts) {
    const auto isSlash = [](char c) { return c == '/' || c == '\\'; };
    if (uriParts.size() == 0) return {};
    std::string uri(*uriParts.begin());
    while (!uri.empty() && isSlash(uri.back())) uri.pop_back();
    // Slashes are cut from the end of the first part and the start of the later ones: "a//", "/b"
    // and "c" give "a/b/c". An empty part still adds its slash.
    for (const std::string_view* part = uriParts.begin() + 1; part != uriParts.end(); ++part) {
        const auto start = std::ranges::find_if_not(*part, isSlash);
        uri += '/';
        uri.append(start, part->end());
    }
    return uri;
}

std::map<std::string, std::string, std::less<>> NetworkDefs::GetURIQueryValues(std::string_view uri) {
    // A key without a value doesn't match, so "?a=1&a=2&b=" yields just a=1.
    static const std::regex pattern("[?&](\\w[\\w.]*)=([^?&]+)");
    std::map<std::string, std::string, std::less<>> values;
    const std::string text(uri.substr(0, 4096));  // longer ones come from no honest place, and would be slow to read
    for (std::sregex_iterator match(text.begin(), text.end(), pattern), end; match != end; ++match) {
        values.emplace((*match)[1], (*match)[2]);
    }
    return values;
}

Json::Value NetworkDefs::ReadBody(const NetworkHTTPResponse& response, bool mayBeNull) {
    std::optional<Json::Value> body = Json::TryParse(response.jsonStr());
    // Null passes only where the reply type is optional; elsewhere it counts as unreadable.
    if (!body || (body->is_null() && !mayBeNull)) throw Wire::Mismatch("nothing");
    return std::move(*body);
}

std::string NetworkDefs::ErrorCode(const NetworkHTTPResponse& response) {
    std::string code;
    const Json::Value body = Json::Parse(response.jsonStr());
    if (body.is_object() && body.contains("error")) Json::Read(body["error"], "code", code);
    // Passed on as it is, "NONE" would match the enum's success value and turn the failure into a
    // success.
    return code == "NONE" ? "" : code;  // it failed, whatever it says
}
