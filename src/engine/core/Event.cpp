/*
 * Keeps an event's listeners as shared subscriptions, where an empty listener marks one as ended.
 * Clear, Remove and Listening::End just empty it; ForgetTheGone takes the entries out later. A
 * raise walks the copy from Current and so skips those that end meanwhile.
 */
#include "engine/core/Event.h"

#include <algorithm>
#include <ranges>

void EventBase::Clear() {
    for (const auto& subscription : _subscriptions) subscription->listener = nullptr;
}

bool EventBase::HasListeners() const {
    return std::ranges::any_of(_subscriptions, [](const auto& to) { return to->listener.IsAlive(); });
}

void EventBase::Add(std::shared_ptr<Subscription> subscription) {
    // Sweeping when the vector is full reuses ended places before it has to grow.
    if (_subscriptions.size() == _subscriptions.capacity()) ForgetTheGone();
    _subscriptions.push_back(std::move(subscription));
}

void EventBase::Remove(const MethodId& method) {
    for (const auto& subscription : _subscriptions | std::views::reverse) {
        // Passing over ended entries lets a repeated Remove reach the next older subscription.
        if (!subscription->listener || !(subscription->method == method)) continue;
        subscription->listener = nullptr;
        return;
    }
}

std::vector<std::shared_ptr<Subscription>> EventBase::Current() {
    ForgetTheGone();
    return _subscriptions;
}

void EventBase::ForgetTheGone() {
    std::erase_if(_subscriptions, [](const auto& subscription) { return !subscription->listener; });
}

void Listening::End() {
    for (const auto& subscription : std::exchange(_subscriptions, {})) subscription->listener = nullptr;
}
