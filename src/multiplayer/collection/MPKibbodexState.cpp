/*
 * Lists the online species in their fixed order and marks each from the player's own data.
 * Choosing one opens its entry page. kibbodexInfo outlasts that detour and remembers the last
 * choice for the next time the UI is built; going back from the list drops it.
 */
#include "multiplayer/collection/MPKibbodexState.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/screens/KibbodexUI.h"

REGISTER_COMPONENT(MPKibbodexState);

void MPKibbodexState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPKibbodex/MPKibbodex";
}

void MPKibbodexState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    // A reference to the shared pointer itself, so that a newly made info is stored for
    // UIAboutHandler, too.
    auto& info = MPSharedStateInfo::kibbodexInfo;
    if (!info) info = std::make_shared<MPKibbodexInfo>(eStateOrigin::NONE);  // a link led here
    const MPPlayerData& player = *App::net->player->data;
    const auto contains = [](const std::vector<std::string>& species, const std::string& id) {
        return std::ranges::find(species, id) != species.end();
    };
    std::vector<KibbodexRow> rows;
    for (const std::string& id : MPKibboDefs::GetListOfOrderedKibboIds()) {
        // Caught and owned are separate marks: a species that was caught and then released has the
        // first but not the second.
        rows.push_back({MPKibboDefs::GetSpecies(id), contains(player.kibbodexSeen, id),
                        contains(player.kibbodexCaught, id), !player.GetAllKibboDatasOfId(id).empty()});
    }
    auto& kibbodex = static_cast<KibbodexUI&>(*ui());
    // The totals are the lengths of the player's lists, not a count of marked rows, so an id
    // without a row would still be counted.
    kibbodex.SetUp(std::move(rows), static_cast<int>(player.kibbodexSeen.size()),
                   static_cast<int>(player.kibbodexCaught.size()),
                   info->lastSelectedKibboId);
    Listen(kibbodex.AboutEvent, &MPKibbodexState::UIAboutHandler);
    Listen(kibbodex.BackEvent, &MPKibbodexState::UIBackHandler);
}

void MPKibbodexState::UIAboutHandler(const std::string& id) {
    MPKibbodexInfo& info = *MPSharedStateInfo::kibbodexInfo;
    info.lastSelectedKibboId = id;
    // Adds KIBBODEX to the origin by which the player got here, so the earlier one isn't lost.
    MPSharedStateInfo::kibbodexEntryInfo = std::make_shared<MPKibbodexEntryInfo>(info.origin | eStateOrigin::KIBBODEX);
    MPSharedStateInfo::kibbodexEntryInfo->selectedKibboId = id;
    App::states->GoTo("MPKibbodexEntryState");
}

void MPKibbodexState::UIBackHandler() {
    MPSharedStateInfo::kibbodexInfo = nullptr;
    App::states->GoBack();
}
