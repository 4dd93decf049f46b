#pragma once

#include <algorithm>
#include <cstring>
#include <functional>
#include <memory>
#include <ranges>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/core/Guard.h"
#include "engine/core/Ref.h"

// A function that belongs to an object and falls silent once that is torn down, or waits no more.
template <class... Args>
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}
    template <class Owner, class Function>
        requires std::invocable<Function, Args...>
    Callback(Owner* owner, Function function)
        : _owner(owner), _patience(&owner->patience()), _function(std::move(function)) {}
    template <class Owner, class Base>
        requires std::derived_from<Owner, Base>
    Callback(Owner* owner, void (Base::*method)(Args...))
        : Callback(owner, [owner, method](Args... args) { (owner->*method)(std::forward<Args>(args)...); }) {}

    // Calls the function, if there is one and its owner still lives.
    void operator()(Args... args) const {
        if (!*this) return;
        auto function = _function;  // survives being replaced by its own call
        function(std::forward<Args>(args)...);
    }
    explicit operator bool() const { return _function && _owner && _patience; }

private:
    Ref<Object> _owner, _patience;
    std::function<void(Args...)> _function;
};

// A method of one object, by which whoever listens is known again.
struct MethodId {
    template <class Method>
    MethodId(const Object* listener, Method method) : listener(listener) {
        static_assert(sizeof method == sizeof this->method);
        std::memcpy(this->method, &method, sizeof method);
    }
    bool operator==(const MethodId& other) const {
        return listener == other.listener && std::memcmp(method, other.method, sizeof method) == 0;
    }

    const void* listener;
    char method[2 * sizeof(void*)];
};

// A listener's place at an event. Without a listener it is given up, also when the event is gone already.
struct Subscription {
    Ref<Object> listener;
};

// Tells many listeners, in the order in which they were added. Listeners may come and go while it is raised:
// those removed or torn down since are skipped, new ones hear the next time.
template <class... Args>
class Event {
public:
    template <class T, class Base>
        requires std::derived_from<T, Base>
    std::shared_ptr<Subscription> Add(T* listener, void (Base::*method)(Args...)) {
        if (_entries.size() == _entries.capacity()) ForgetTheGone();
        auto call = [listener, method](Args... args) { (listener->*method)(args...); };
        return _entries.emplace_back(new Entry{{listener}, {listener, method}, std::move(call)});
    }

    // Removes the newest subscription of this method; harmless if there is none.
    template <class T, class Base>
        requires std::derived_from<T, Base>
    void Remove(T* listener, void (Base::*method)(Args...)) {
        const MethodId id(listener, method);
        for (const auto& entry : _entries | std::views::reverse) {
            if (!entry->listener || !(entry->id == id)) continue;
            entry->listener = nullptr;
            return;
        }
    }

    void Clear() {
        for (auto& entry : _entries) entry->listener = nullptr;
    }

    void operator()(Args... args) {
        ForgetTheGone();
        const auto snapshot = _entries;
        for (const auto& entry : snapshot) {
            if (entry->listener) Guard(entry->listener.get(), [&] { entry->call(args...); });
        }
    }

    bool HasListeners() const {
        return std::ranges::any_of(_entries, [](const auto& entry) { return entry->listener.IsAlive(); });
    }

private:
    struct Entry : Subscription {
        MethodId id;
        std::function<void(Args...)> call;
    };

    void ForgetTheGone() {
        std::erase_if(_entries, [](const auto& entry) { return !entry->listener; });
    }

    std::vector<std::shared_ptr<Entry>> _entries;
};

// What somebody listens to for a while. All of it ends together, at the latest with this.
class Listening {
public:
    ~Listening() { End(); }

    template <class T, class Base, class... Args>
    void To(Event<Args...>& event, T* listener, void (Base::*method)(Args...)) {
        _subscriptions.push_back(event.Add(listener, method));
    }
    void End() {
        for (const auto& subscription : std::exchange(_subscriptions, {})) subscription->listener = nullptr;
    }

private:
    std::vector<std::shared_ptr<Subscription>> _subscriptions;
};
