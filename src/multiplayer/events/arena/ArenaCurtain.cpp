/*
 * Covers the arena's screen while it loads or while a rival is sought, and holds back input until
 * it has faded out. Both ways of closing go through Close, which notes the time; Open later reads
 * that time and the visible child to tell how long to wait. While it is closed for a search,
 * OnUpdate keeps changing the rival's picture.
 */
#include "multiplayer/events/arena/ArenaCurtain.h"

#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/MPArenaModeDefs.h"
#include "engine/core/Engine.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/KeyChoices.h"

REGISTER_COMPONENT(ArenaCurtain);

static constexpr float kFade = .25f, kShortestLoading = 1;
static constexpr double kFaceSeconds = .14;
static constexpr int kFaces = 7;

static double Now() { return Engine::Get().clock.time; }

// Neither touches nor keys reach what lies behind it.
void ArenaCurtain::Cover(bool isCovering) {
    object().Get<CanvasGroup>()->blocksTouches = isCovering;
    // The keys belong to the sibling "Frame", so the curtain has to hang beside it under the same
    // parent.
    object().parent()->Find("Frame")->Get<KeyChoices>()->SetEnabled(!isCovering);
}

void ArenaCurtain::Close(bool isSearching) {
    // A fade still running from Open would overwrite the alpha that is set after this.
    KillTweens(object().Get<CanvasGroup>());
    StopAllSteps();
    _isClosed = true;
    _closedAt = Now();
    Cover(true);
    ShowChild(*this, "Wheel", !isSearching);
    ShowChild(*this, "Search", isSearching);
}

void ArenaCurtain::CloseForLoading() {
    Close(false);
    object().Get<CanvasGroup>()->alpha = 1;
}

void ArenaCurtain::CloseForSearch(const std::string& playerAvatarId) {
    Close(true);
    SetChildText(*this, "Search/Heading/Label", MPArenaModeDefs::Text("ARENA_FINDING_OPPONENT_HEADING"));
    SetChildIcon(*this, "Search/Player", MPPlayerAvatarDefs::AssetID(playerAvatarId), eSpriteAssetType::FRONT);
    FadeTo(*object().Get<CanvasGroup>(), 1, kFade);
}

Steps ArenaCurtain::Open() {
    _isClosed = false;
    const bool isLoading = FindChild(*this, "Wheel")->isActiveSelf();
    // Closed at 10.0 and opened at 10.4, it waits 0.6 s more; opened at 12, it doesn't wait at
    // all.
    if (isLoading) co_await Seconds(std::max(0.0, _closedAt + kShortestLoading - Now()));
    co_await FadeTo(*object().Get<CanvasGroup>(), 0, kFade).Done();
    Cover(false);
}

// Some faces go by until the rival is found.
void ArenaCurtain::OnUpdate() {
    if (!_isClosed || Now() < _nextFaceAt || !FindChild(*this, "Search")->isActiveSelf()) return;
    _nextFaceAt = Now() + kFaceSeconds;
    _face = (_face + 1) % kFaces;
    // Spreads the seven faces over the whole list: with 21 ids, face 2 takes id 6 and face 6 takes
    // id 18.
    const auto id = MPPlayerAvatarDefs::GetId(_face * MPPlayerAvatarDefs::idCount() / kFaces);
    if (id) SetChildIcon(*this, "Search/Rival", MPPlayerAvatarDefs::AssetID(*id), eSpriteAssetType::FRONT);
}
