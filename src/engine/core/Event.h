#pragma once

#include <cstring>
#include <functional>
#include <memory>
#include <type_traits>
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
    Callback(Owner* owner, Function function) : owner_(&owner->patience()), function_(std::move(function)) {}
    template <class Owner, class Base>
        requires std::derived_from<Owner, Base>
    Callback(Owner* owner, void (Base::*method)(Args...))
        : owner_(&owner->patience()), function_([owner, method](Args... args) { (owner->*method)(std::forward<Args>(args)...); }) {}

    // Calls the function, if there is one and its owner still lives.
    void operator()(Args... args) const {
        if (!*this) return;
        auto function = function_;  // survives being replaced by its own call
        function(std::forward<Args>(args)...);
    }
    explicit operator bool() const { return function_ && owner_; }

private:
    Ref<Object> owner_;
    std::function<void(Args...)> function_;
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

// Tells many listeners, in the order in which they were added. Listeners may come and go while it is raised:
// those removed or torn down since are skipped, new ones hear the next time.
template <class... Args>
class Event {
public:
    template <class T, class Base>
        requires std::derived_from<T, Base>
    void Add(T* listener, void (Base::*method)(Args...)) {
        auto entry = std::make_shared<Entry>(Entry{listener, {listener, method}, {}});
        entry->call = [listener, method](Args... args) { (listener->*method)(args...); };
        entries_.push_back(std::move(entry));
    }

    // Removes the newest subscription of this method; harmless if there is none.
    template <class T, class Base>
        requires std::derived_from<T, Base>
    void Remove(T* listener, void (Base::*method)(Args...)) {
        const MethodId id(listener, method);
        for (auto entry = entries_.rbegin(); entry != entries_.rend(); ++entry) {
            if (!((*entry)->id == id)) continue;
            (*entry)->call = nullptr;
            entries_.erase(std::next(entry).base());
            return;
        }
    }

    void Clear() {
        for (auto& entry : entries_) entry->call = nullptr;
        entries_.clear();
    }

    void operator()(Args... args) {
        std::erase_if(entries_, [](const auto& entry) { return !entry->listener; });
        const auto snapshot = entries_;
        for (const auto& entry : snapshot) {
            if (entry->call && entry->listener) Guard(entry->listener.get(), [&] { entry->call(args...); });
        }
    }

    bool HasListeners() const { return !entries_.empty(); }

private:
    struct Entry {
        Ref<Object> listener;
        MethodId id;
        std::function<void(Args...)> call;
    };

    std::vector<std::shared_ptr<Entry>> entries_;
};
