/*
 * Declares the state behind the friend search: handlers for the events of its UI, and helpers that
 * turn the result of a request into words.
 */
#pragma once

#include "app/PlainState.h"
#include "content/multiplayer/MPOpponentData.h"
#include "content/text/LocalizedText.h"

enum class eFriendSendRequestError;
class MPFriendAddUI;

// Finds somebody by name and asks them to be a friend.
class MPFriendAddState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    MPFriendAddUI* friendAddUI() const;

    void UISearchForUserHandler(const std::string& username);
    void UISendFriendRequestHandler(const MPFriendData& found);
    void ShowOutcome(const MPFriendData& found, eFriendSendRequestError error);
    // Meant for real errors; NONE would get the general failure text, so ShowOutcome deals with it
    // first.
    static const LocalizedText& Refusal(const MPFriendData& found, eFriendSendRequestError error);
    void UIInviteHandler();
    void UIBackHandler();

    static constexpr const char* kInvitationLink = "https://glimora.example/play";
};
