/*
 * Holds two sets of choices: _given is what counts and is stored, _chosen gathers changes until
 * they are settled. The Update methods touch _chosen alone; Settle() turns it into _given, stores
 * it and tells the handler. Questions about consent are answered from _given, while the preference
 * centre is shown _chosen.
 */
#include "platform/LocalConsentService.h"

LocalConsentService::LocalConsentService(Preferences& preferences, Json domain)
    : _preferences(preferences), _domain(std::move(domain)) {
    if (const auto kept = _preferences.Get(kKey)) {
        _isAnswered = true;
        _given = Read(*kept);
    }
    // Required groups are added at each start, so one that became required after the player
    // answered counts too. On this non-const _domain, [] also creates a missing "groups" as null,
    // which the const methods rely on when they look it up.
    for (const Json& group : _domain["groups"]) {
        if (group.value("required", false)) _given.groups.insert(group.value("id", ""));
    }
    _chosen = _given;
}

// A list alone has the groups, as all games wrote it that knew nothing else.
LocalConsentService::Choice LocalConsentService::Read(const std::string& kept) {
    Choice choice;
    // Broken text gives a discarded value instead of an exception; at() then throws on it, and the
    // choice comes back empty. One missing key has the same effect on the whole choice.
    const Json read = Json::parse(kept, nullptr, false);
    try {
        if (read.is_array()) return {.groups = read};
        return {read.at("groups"),
                read.at("objections"),
                {{VendorList::COMMON, read.at("vendors")}, {VendorList::GOOGLE, read.at("googleVendors")}},
                read.at("vendorInterests")};
    } catch (const Json::exception&) {
        return {};
    }
}

std::string LocalConsentService::Write(const Choice& choice) {
    // at() needs both vendor lists to be there, even if empty; Choice starts out with them.
    return Json{{"groups", choice.groups},
                {"objections", choice.objections},
                {"vendors", choice.vendors.at(VendorList::COMMON)},
                {"googleVendors", choice.vendors.at(VendorList::GOOGLE)},
                {"vendorInterests", choice.vendorInterests}}
        .dump();
}

void LocalConsentService::Start(const Json&) {
    handler(Event::VENDOR_LIST_AVAILABLE, {});
    handler(Event::BANNER_DATA_AVAILABLE, {});
}

ConsentService::Json LocalConsentService::PreferenceCenterData() const {
    Json data = _domain.value("preferences", Json::object());
    data["groups"] = _domain["groups"];
    for (Json& group : data["groups"]) {
        const std::string id = group.value("id", "");
        group["status"] = _chosen.groups.contains(id);
        // Objections are what is kept, so a group that nobody touched shows its interest as on.
        group["interest"] = !_chosen.objections.contains(id);
    }
    return data;
}

ConsentService::Json LocalConsentService::VendorListData() const {
    Json vendors = Json::array();
    for (const Json& group : _domain["groups"]) {
        for (const Json& partner : group.value("partners", Json::array())) vendors.push_back(partner);
    }
    return {{"vendors", vendors}};
}

// The last parameter is ignored: the group changes alone, without any relatives.
void LocalConsentService::UpdateConsent(const std::string& groupId, bool value, bool) {
    if (value) _chosen.groups.insert(groupId);
    else _chosen.groups.erase(groupId);
}

void LocalConsentService::UpdateLegitimateInterest(const std::string& groupId, bool value) {
    if (value) _chosen.objections.erase(groupId);
    else _chosen.objections.insert(groupId);
}

void LocalConsentService::UpdateVendorConsent(VendorList list, const std::vector<std::string>& ids, bool value) {
    for (const std::string& id : ids) _chosen.vendors[list][id] = value;
}

void LocalConsentService::UpdateVendorLegitimateInterest(const std::string& id, bool value) {
    _chosen.vendorInterests[id] = value;
}

ConsentService::Json LocalConsentService::UnsavedVendors(VendorList list) const {
    Json unsaved = Json::object();
    const auto& given = _given.vendors.at(list);
    // With a=true given and a=false, b=true chosen, both are unsaved. A vendor without a saved
    // answer counts whatever its new value is.
    for (const auto& [id, value] : _chosen.vendors.at(list)) {
        const auto saved = given.find(id);
        if (saved == given.end() || saved->second != value) unsaved[id] = value;
    }
    return unsaved;
}

// A "no" in either list is enough. A vendor who was never asked about isn't refused.
bool LocalConsentService::IsRefused(const Choice& choice, const std::string& vendor) {
    return std::ranges::any_of(choice.vendors, [&](const auto& list) {
        const auto answer = list.second.find(vendor);
        return answer != list.second.end() && !answer->second;
    });
}

void LocalConsentService::Settle(Answer answer) {
    if (answer == Answer::CLOSE) ForgetUnsaved();
    // Answers to single vendors go as well; otherwise an earlier "no" to one would outlast
    // ACCEPT_ALL.
    if (answer == Answer::ACCEPT_ALL || answer == Answer::REJECT_ALL) _chosen = {};
    Json changes = Json::array();
    for (const Json& group : _domain["groups"]) {
        const std::string id = group.value("id", "");
        if (group.value("required", false) || answer == Answer::ACCEPT_ALL) _chosen.groups.insert(id);
        if (answer == Answer::REJECT_ALL) _chosen.objections.insert(id);
        for (const Json& partner : group.value("partners", Json::array())) {
            const std::string vendor = partner.value("id", "");
            // If a chosen group has partners x and y and y was refused, x is reported active and y
            // inactive.
            const bool isActive = _chosen.groups.contains(id) && !IsRefused(_chosen, vendor);
            changes.push_back({{"sdk_SdkId", vendor}, {"sdk_status", isActive ? "active" : "inactive"}});
        }
    }
    // Saved before the handler is called, so that it already meets the new answers when it asks
    // for them.
    _given = _chosen;
    _isAnswered = true;
    _preferences.Set(kKey, Write(_given));
    handler(Event::CONSENT_CHANGED, {{"changes", changes}});
    handler(Event::RECEIPT_AVAILABLE, {});
}
