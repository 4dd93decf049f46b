#pragma once

#include <concepts>
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/core/Ref.h"

class Component;
class StepRunner;
struct Sequence;

// What a sequence waits for. Write `co_await Seconds(2);` inside a function that returns Steps.
struct Wait {
    enum Kind { Frame, FrameEnd, ScaledSeconds, RealSeconds, Condition } kind = Frame;
    double seconds = 0;
    std::function<bool()> condition;
};
inline Wait NextFrame() { return {}; }
inline Wait EndOfFrame() { return {Wait::FrameEnd}; }
inline Wait Seconds(double seconds) { return {Wait::ScaledSeconds, seconds}; }
inline Wait RealSeconds(double seconds) { return {Wait::RealSeconds, seconds}; }
inline Wait Until(std::function<bool()> condition) { return {Wait::Condition, 0, std::move(condition)}; }

// A started sequence. Keep it to wait for it or to stop it; letting go of it stops nothing.
class Running {
public:
    Running() = default;
    explicit Running(std::shared_ptr<Sequence> sequence) : _sequence(std::move(sequence)) {}

    explicit operator bool() const;  // still has steps to do
    void Stop();

private:
    friend class Steps;
    std::shared_ptr<Sequence> _sequence;
};

// A function whose steps run across frames: it returns Steps and waits with co_await. Start it on a component, or
// await it inside another sequence, whose part it then is. Pass arguments by value: references die at the first wait.
class [[nodiscard]] Steps {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    explicit Steps(Handle handle) : _handle(handle) {}
    Steps(Steps&& other) noexcept : _handle(std::exchange(other._handle, {})) {}
    Steps& operator=(Steps&& other) noexcept {
        std::swap(_handle, other._handle);
        return *this;
    }
    ~Steps() {
        if (_handle) _handle.destroy();
    }

private:
    friend class StepRunner;
    struct Nested;
    struct Other;
    Handle _handle;
};

struct Steps::promise_type {
    promise_type() = default;
    // A member function's sequence also ends with the patience of the component that it belongs to.
    template <class Member, class... Args>
        requires std::derived_from<std::remove_cvref_t<Member>, Object>
    explicit promise_type(Member& member, Args&...)
        : member(&member), patience(&member.patience()), isMember(true) {}

    promise_type* root = this;   // the outermost sequence, which the runner resumes
    promise_type* outer = nullptr;  // who goes on when this one ends
    std::exception_ptr error;
    Ref<Object> member, patience;
    bool isMember = false;

    promise_type* innermost = this;    // root only
    std::optional<Wait> wait;          // root only
    std::shared_ptr<Sequence> awaited;  // root only: another started sequence

    Steps get_return_object() { return Steps{Handle::from_promise(*this)}; }
    std::suspend_always initial_suspend() noexcept { return {}; }
    auto final_suspend() noexcept {
        if (outer) root->innermost = outer;
        return std::suspend_always{};
    }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    std::suspend_always await_transform(Wait next) {
        root->wait = std::move(next);
        return {};
    }
    Other await_transform(const Running& other);
    Nested await_transform(Steps inner);
};

struct Steps::Nested {
    Steps inner;
    bool await_ready() const noexcept { return false; }
    void await_suspend(Handle waiter) noexcept {
        auto& promise = inner._handle.promise();
        promise.outer = &waiter.promise();
        promise.root = waiter.promise().root;
        promise.root->innermost = &promise;
    }
    void await_resume() const {
        if (inner._handle.promise().error) std::rethrow_exception(inner._handle.promise().error);
    }
};

struct Steps::Other {
    bool ended;
    bool await_ready() const noexcept { return ended; }
    void await_suspend(std::coroutine_handle<>) const noexcept {}
    void await_resume() const noexcept {}
};

inline Steps::Nested Steps::promise_type::await_transform(Steps inner) { return Nested{std::move(inner)}; }

// An answer that comes later: the asker waits for it, the callback fills it. Both keep it alive.
template <class T>
class Reply {
public:
    void operator()(T value) const { *_value = std::move(value); }
    bool HasCome() const { return _value->has_value(); }
    const T& operator*() const { return _value->value(); }
    Wait Come() const {
        return Until([value = _value] { return value->has_value(); });
    }

private:
    std::shared_ptr<std::optional<T>> _value = std::make_shared<std::optional<T>>();
};
