/*
 * Passes reports on to the advert, social and messaging controllers in App, copying each string
 * view into a string on the way. While a controller is null its reports are dropped, and an advert
 * counts as not ready.
 */
#include "services/ServiceSurroundings.h"

#include "app/App.h"
#include "services/BrazeController.h"
#include "services/BrazeDefs.h"
#include "services/IronSourceController.h"
#include "services/SocialController.h"

bool ServiceSurroundings::IsAdvertReady() const { return App::ironSource && App::ironSource->isAdAvailable(); }

void ServiceSurroundings::SubmitAchievement(std::string_view id, float percent) {
    if (App::social) App::social->SubmitAchievement(std::string(id), percent);
}

void ServiceSurroundings::LogUserAttribute(std::string_view name, bool value) {
    if (App::braze) App::braze->LogUserAttribute(std::string(name), value);
}

void ServiceSurroundings::LogTierEvent(std::string_view event, std::string_view tierName, int tier) {
    if (!App::braze) return;
    // The tier's name becomes a property key: tier 3 of "league" goes out as league = 3 beside the
    // current mode.
    App::braze->LogCustomEvent(std::string(event),
                               {{BrazeDefs::kGameModeKey, App::currentModeStr()}, {std::string(tierName), tier}});
}
