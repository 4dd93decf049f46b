#pragma once

#include "content/multiplayer/MPBattleData.h"
#include "content/multiplayer/MPRaidBossData.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"

class ComponentType;

// A little sign that pops up and shrinks away again.
class NetworkIcon : public Component {
public:
    void Show(bool value);
    void ShowWithAnim();
    void HideWithAnim();

    void OnCreate() override;

protected:
    explicit NetworkIcon(bool fades) : _fades(fades) {}
    // Both at once; the tween is the scale's.
    Tween Change(float size, Ease ease);

    static constexpr float _kAnimTime = .2f;

private:
    Steps AnimateIn();
    Steps AnimateOut();

    bool _fades, _isShown = false;
    Running _animInCo, _animOutCo;
};

// A request has failed. It pulses and goes by itself.
class NetworkErrorIcon : public NetworkIcon {
public:
    NetworkErrorIcon() : NetworkIcon(true) {}
    void ShowWithAnim();

private:
    Steps AnimateOn();
};

// Turns while the server takes its time.
class NetworkWaitingIcon : public NetworkIcon {
public:
    NetworkWaitingIcon() : NetworkIcon(true) {}
    void OnUpdate() override;

private:
    static constexpr float _waitingRotBy = -400;  // degrees a second
};

// A friend waits for an answer to an invitation. It swings until somebody looks.
class NetworkFriendBattleSign : public NetworkIcon {
public:
    NetworkFriendBattleSign() : NetworkIcon(false) {}
    void OnUpdate() override;

private:
    static constexpr float kSwing = 14, kSwingSpeed = 6;  // degrees; radians a second
    float _swing = 0;
};

// In a world it leads to the friend.
class NetworkFriendBattleIcon : public NetworkFriendBattleSign {
public:
    static void Describe(ComponentType& type);

private:
    void PressedHandler();
};

// On other screens nobody can press it.
class NetworkFriendBattleTag : public NetworkFriendBattleSign {};

// Small signs above all online screens: how the connection does, and whether a friend wants to fight.
class MPNotificaionLayer : public Component {
public:
    // There is one at most. It goes by itself when the player leaves the online mode.
    static void Instantiate();
    // While one can be seen in a world.
    static SceneObject* FriendBattleButton();

    void OnCreate() override;
    void OnUpdate() override;

private:
    void HTTPRequestErrorHandler() { _netErrorIcon->ShowWithAnim(); }
    void RequestDelayedStateChangedHandler(bool isDelayed);
    void NetRaidEventHandler(const std::shared_ptr<MPRaidBossData>&);

    static constexpr float _leftMarginForRaidBattle = 140;
    static inline Ref<MPNotificaionLayer> _instance;

    Ref<NetworkErrorIcon> _netErrorIcon;
    Ref<NetworkWaitingIcon> _netWaitingIcon;
    Ref<NetworkFriendBattleIcon> _netFriendBattleIcon;
    Ref<NetworkFriendBattleTag> _friendBattleTag;
    bool _isFriendWaiting = false;
    std::string _toldInvite;  // whose words are shown
};
