#include "platform/LocalConsentService.h"

LocalConsentService::LocalConsentService(Preferences& preferences, Json domain)
    : preferences_(preferences), domain_(std::move(domain)) {
    for (const Json& group : domain_["groups"]) {
        if (group.value("required", false)) given_.insert(group.value("id", ""));
    }
    if (const auto kept = preferences_.Get(kKey)) {
        isAnswered_ = true;
        const Json ids = Json::parse(*kept, nullptr, false);
        if (ids.is_array()) {
            for (const Json& id : ids) given_.insert(id.is_string() ? id.get<std::string>() : "");
        }
    }
    chosen_ = given_;
}

void LocalConsentService::Start(const Json&) { handler(Event::BANNER_DATA_AVAILABLE, {}); }

ConsentService::Json LocalConsentService::PreferenceCenterData() const {
    Json data = domain_.value("preferences", Json::object());
    data["groups"] = domain_["groups"];
    for (Json& group : data["groups"]) group["status"] = chosen_.contains(group.value("id", ""));
    return data;
}

void LocalConsentService::UpdateConsent(const std::string& groupId, bool value, bool) {
    if (value) chosen_.insert(groupId);
    else chosen_.erase(groupId);
}

void LocalConsentService::Settle(Answer answer) {
    Json changes = Json::array();
    std::set<std::string> given;
    for (const Json& group : domain_["groups"]) {
        const std::string id = group.value("id", "");
        const bool isGiven = group.value("required", false) || answer == Answer::ACCEPT_ALL ||
                             (answer == Answer::SAVE && chosen_.contains(id)) ||
                             (answer == Answer::CLOSE && given_.contains(id));
        if (isGiven) given.insert(id);
        for (const Json& partner : group.value("partners", Json::array())) {
            changes.push_back(
                {{"sdk_SdkId", partner.value("id", "")}, {"sdk_status", isGiven ? "active" : "inactive"}});
        }
    }
    given_ = chosen_ = std::move(given);
    isAnswered_ = true;
    preferences_.Set(kKey, Json(given_).dump());
    handler(Event::CONSENT_CHANGED, {{"changes", changes}});
    handler(Event::RECEIPT_AVAILABLE, {});
}
