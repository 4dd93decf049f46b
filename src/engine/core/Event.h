#pragma once

#include <cstring>
#include <functional>
#include <memory>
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

// A method of one object, by which whoever listens is called, and known again.
struct MethodId {
    template <class Method>
    MethodId(const Object* listener, Method method) : listener(listener) {
        static_assert(sizeof method == sizeof this->method);
        std::memcpy(this->method, &method, sizeof method);
    }
    bool operator==(const MethodId& other) const {
        return listener == other.listener && std::memcmp(method, other.method, sizeof method) == 0;
    }
    template <class Method>
    Method As() const {
        Method known;
        std::memcpy(&known, method, sizeof known);
        return known;
    }

    const void* listener;
    char method[2 * sizeof(void*)];
};

// A listener's place at an event. Without a listener it is given up, also when the event is gone already.
struct Subscription {
    Ref<Object> listener;
    MethodId method;
};

// The listeners of an event, whatever it tells them.
class EventBase {
public:
    void Clear();
    bool HasListeners() const;

protected:
    void Add(std::shared_ptr<Subscription> subscription);
    void Remove(const MethodId& method);
    // All who listen now.
    std::vector<std::shared_ptr<Subscription>> Current();

private:
    void ForgetTheGone();

    std::vector<std::shared_ptr<Subscription>> _subscriptions;
};

// Tells many listeners, in the order in which they were added. Listeners may come and go while it is raised:
// those removed or torn down since are skipped, new ones hear the next time.
template <class... Args>
class Event : public EventBase {
public:
    template <class T, class Base>
        requires std::derived_from<T, Base>
    std::shared_ptr<Subscription> Add(T* listener, void (Base::*method)(Args...)) {
        const auto call = [](const Subscription& to, Args... args) {
            (static_cast<T*>(to.listener.get())->*to.method.As<void (Base::*)(Args...)>())(args...);
        };
        std::shared_ptr<Subscription> added(new Entry{{listener, {listener, method}}, call});
        EventBase::Add(added);
        return added;
    }

    // Removes the newest subscription of this method; harmless if there is none.
    template <class T, class Base>
        requires std::derived_from<T, Base>
    void Remove(T* listener, void (Base::*method)(Args...)) {
        EventBase::Remove({listener, method});
    }

    void operator()(Args... args) {
        for (const auto& to : Current())
            if (to->listener)
                Guard(to->listener.get(), [&] { static_cast<const Entry&>(*to).call(*to, args...); });
    }

private:
    struct Entry : Subscription {
        void (*call)(const Subscription& to, Args... args);
    };
};

// What somebody listens to for a while. All of it ends together, at the latest with this.
class Listening {
public:
    ~Listening() { End(); }

    template <class T, class Base, class... Args>
    void To(Event<Args...>& event, T* listener, void (Base::*method)(Args...)) {
        _subscriptions.push_back(event.Add(listener, method));
    }
    void End();

private:
    std::vector<std::shared_ptr<Subscription>> _subscriptions;
};
