#include "platform/LocalConsentService.h"

LocalConsentService::LocalConsentService(Preferences& preferences, Json domain)
    : preferences_(preferences), domain_(std::move(domain)) {
    if (const auto kept = preferences_.Get(kKey)) {
        isAnswered_ = true;
        given_ = Read(*kept);
    }
    for (const Json& group : domain_["groups"]) {
        if (group.value("required", false)) given_.groups.insert(group.value("id", ""));
    }
    chosen_ = given_;
}

// A list alone has the groups, as all games wrote it that knew nothing else.
LocalConsentService::Choice LocalConsentService::Read(const std::string& kept) {
    Choice choice;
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
    Json data = domain_.value("preferences", Json::object());
    data["groups"] = domain_["groups"];
    for (Json& group : data["groups"]) {
        const std::string id = group.value("id", "");
        group["status"] = chosen_.groups.contains(id);
        group["interest"] = !chosen_.objections.contains(id);
    }
    return data;
}

ConsentService::Json LocalConsentService::VendorListData() const {
    Json vendors = Json::array();
    for (const Json& group : domain_["groups"]) {
        for (const Json& partner : group.value("partners", Json::array())) vendors.push_back(partner);
    }
    return {{"vendors", vendors}};
}

void LocalConsentService::UpdateConsent(const std::string& groupId, bool value, bool) {
    if (value) chosen_.groups.insert(groupId);
    else chosen_.groups.erase(groupId);
}

void LocalConsentService::UpdateLegitimateInterest(const std::string& groupId, bool value) {
    if (value) chosen_.objections.erase(groupId);
    else chosen_.objections.insert(groupId);
}

void LocalConsentService::UpdateVendorConsent(VendorList list, const std::vector<std::string>& ids, bool value) {
    for (const std::string& id : ids) chosen_.vendors[list][id] = value;
}

void LocalConsentService::UpdateVendorLegitimateInterest(const std::string& id, bool value) {
    chosen_.vendorInterests[id] = value;
}

ConsentService::Json LocalConsentService::UnsavedVendors(VendorList list) const {
    Json unsaved = Json::object();
    const auto& given = given_.vendors.at(list);
    for (const auto& [id, value] : chosen_.vendors.at(list)) {
        const auto saved = given.find(id);
        if (saved == given.end() || saved->second != value) unsaved[id] = value;
    }
    return unsaved;
}

bool LocalConsentService::IsRefused(const Choice& choice, const std::string& vendor) {
    return std::ranges::any_of(choice.vendors, [&](const auto& list) {
        const auto answer = list.second.find(vendor);
        return answer != list.second.end() && !answer->second;
    });
}

void LocalConsentService::Settle(Answer answer) {
    if (answer == Answer::CLOSE) ForgetUnsaved();
    if (answer == Answer::ACCEPT_ALL || answer == Answer::REJECT_ALL) chosen_ = {};
    Json changes = Json::array();
    for (const Json& group : domain_["groups"]) {
        const std::string id = group.value("id", "");
        if (group.value("required", false) || answer == Answer::ACCEPT_ALL) chosen_.groups.insert(id);
        if (answer == Answer::REJECT_ALL) chosen_.objections.insert(id);
        for (const Json& partner : group.value("partners", Json::array())) {
            const std::string vendor = partner.value("id", "");
            const bool isActive = chosen_.groups.contains(id) && !IsRefused(chosen_, vendor);
            changes.push_back({{"sdk_SdkId", vendor}, {"sdk_status", isActive ? "active" : "inactive"}});
        }
    }
    given_ = chosen_;
    isAnswered_ = true;
    preferences_.Set(kKey, Write(given_));
    handler(Event::CONSENT_CHANGED, {{"changes", changes}});
    handler(Event::RECEIPT_AVAILABLE, {});
}
