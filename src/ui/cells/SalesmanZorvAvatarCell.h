/*
 * Declares the cell of a costume, whose state is kept apart from whether it is the one being worn.
 * SetUp takes the state along with the texts, while SetAvatarCellState and SetAsActive change the
 * cell later on.
 */
#pragma once

#include "content/Currency.h"
#include "ui/lists/CellBase.h"

enum class eAvatarCellState : std::int32_t {
    LOCKED,  // its council requirement isn't met
    // The one state in which the cost bar shows.
    UNLOCKED,
    OWNED,
};

// A costume for the player's figure.
class SalesmanZorvAvatarCell : public CellBase {
public:
    static void Describe(ComponentType& type);

    void SetUp(const std::string& id, eAvatarCellState avatarCellState, const std::optional<std::string>& name,
               eCurrencyType currency, int cost, const std::string& assetID);
    void SetAvatarCellState(eAvatarCellState avatarCellstate);
    eAvatarCellState avatarCellState() const { return _avatarCellState; }
    // Marks the costume that the player wears.
    void SetAsActive(bool value);

    void SetUsed(bool value) override;
    void SetEnabled(bool value) override;
    void SetSelect(bool value) override;
    void OnCreate() override;

private:
    void ShowAsOwned();

    // The background of an owned costume, which Describe binds to the field "ownedSpr".
    std::shared_ptr<const Sprite> owenedSpr;
    eAvatarCellState _avatarCellState = eAvatarCellState::LOCKED;
    bool _isActive = false;
};
