#pragma once

#include <concepts>
#include <cstddef>
#include <stdexcept>
#include <string>
#include <utility>

// Something that others may refer to without keeping it alive: scene objects, components, services.
class Object {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    // From here on every reference to this object reads as null.
    void Forget();

    // How long this object waits for something: its callbacks and sequences end with what this answers.
    virtual Object& patience() { return *this; }

private:
    friend class RefBase;
    struct Life {
        Object* object;
        int references;
    };
    Life* _life = nullptr;
    bool _forgotten = false;
};

struct NullReference : std::logic_error {
    using std::logic_error::logic_error;
};
[[noreturn]] void ThrowNullReference(const char* use);

class RefBase {
public:
    bool IsAlive() const { return _life && _life->object; }

protected:
    RefBase() = default;
    explicit RefBase(Object* object);
    RefBase(const RefBase& other) : _life(other._life) {
        if (_life) ++_life->references;
    }
    RefBase(RefBase&& other) noexcept : _life(std::exchange(other._life, nullptr)) {}
    RefBase& operator=(const RefBase& other) {
        RefBase copy(other);
        std::swap(_life, copy._life);
        return *this;
    }
    RefBase& operator=(RefBase&& other) noexcept {
        RefBase moved(std::move(other));
        std::swap(_life, moved._life);
        return *this;
    }
    ~RefBase();

private:
    Object::Life* _life = nullptr;
};

// A reference that reads as null once its target was torn down. Using a null one throws.
template <class T>
class Ref : public RefBase {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : RefBase(target), _target(target) {}
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.get())) {}

    T* get() const { return IsAlive() ? _target : nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!IsAlive()) ThrowNullReference(__PRETTY_FUNCTION__);
        return *_target;
    }
    explicit operator bool() const { return IsAlive(); }
    bool operator==(const Ref& other) const { return get() == other.get(); }
    bool operator==(const T* other) const { return get() == other; }

private:
    T* _target = nullptr;
};
