#pragma once

#include "engine/core/Component.h"

// Falls before the arena's screen while it loads, and while a rival is looked for. Beside a CanvasGroup. Children:
// "Wheel", "Search" with "Heading/Label", "Player" and "Rival".
class ArenaCurtain : public Component {
public:
    bool isClosed() const { return _isClosed; }
    void CloseForLoading();
    // With everybody who might come.
    void CloseForSearch(const std::string& playerAvatarId);
    // Loading shows for a moment at least, so that nothing flickers.
    Steps Open();

    void OnUpdate() override;

private:
    void Cover(bool isCovering);
    void Close(bool isSearching);

    bool _isClosed = false;
    double _closedAt = 0, _nextFaceAt = 0;
    int _face = 0;
};
