/*
 * Gives the raid cells their medal sprites and rank colours; ranks other than 1 to 3 get a look
 * without a sprite, for which the cells use their own.
 */
#include "ui/multiplayer/MPRaidBossLook.h"

#include "engine/resources/Resources.h"
#include "engine/ui/Label.h"

MPRaidBossLook MPRaidBossLook::OfRank(int rank) {
    switch (rank) {
        case 1: return {"Cell_Gold", {0x99 / 255.f, 0x66 / 255.f, 0x29 / 255.f, 1}};
        case 2: return {"Cell_Silver", {0x66 / 255.f, 0x66 / 255.f, 0x66 / 255.f, 1}};
        case 3: return {"Cell_Bronze", {0xE4 / 255.f, 0xC9 / 255.f, 0x6B / 255.f, 1}, .2f};
        default: return {};
    }
}

// The rim is written even when it is 0, which clears one left by an earlier bronze.
void MPRaidBossLook::PaintRank(Label& label) const {
    label.color = rank;
    label.SetStylePart<&TextStyle::rimWidth>(rim);
}

std::shared_ptr<const Sprite> MPRaidBossLook::CellSprite(const std::string& name) {
    return Resources::GetSprite("Sprites/Multiplayer/MPRaidBoss/UI_RaidBoss_" + name);
}
