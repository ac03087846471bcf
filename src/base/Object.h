#pragma once

#include <cstddef>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

/// What ties a callback to its owner: once cut, it never calls again and lets go of all it captured.
struct Link {
    virtual ~Link() = default;
    virtual void cut() = 0;
    virtual bool live() const = 0;
};

/// A reference-counted thing of the game: a node, a controller, a request, a shared record.
///
/// Screens end while their tweens, timers and loads are still out, and handlers destroy the very page they
/// belong to. So whatever calls back later is bound to an owner, and an owner that has ended is never called.
/// Memory is freed between frames only, which makes it safe to drop or destroy an object from its own handler.
class Object {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    /// Ends the object: cuts every callback bound to it. May be called twice. An override calls the base last.
    virtual void destroy();

    /// True once destroy() has run or nobody holds the object any more.
    bool ended() const { return _destroyed || _references == 0; }

    /// Binds a callback to this object's life.
    void own(const std::shared_ptr<Link>& link);

    /// Frees what nobody holds any more. Called once between frames.
    static void reap();

    /// Keeps something alive until the frame is over.
    static void discard(std::shared_ptr<void> remains);

private:
    template <class T>
    friend class Ref;
    template <class T>
    friend class Weak;
    struct Life {
        Object* object;
        std::size_t watchers;
    };

    void retain() { ++_references; }
    void release();
    void cutLinks();
    Life* watch();
    static void unwatch(Life* life);

    std::size_t _references = 1;
    bool _destroyed = false;
    bool _dropped = false;
    Life* _life = nullptr;
    std::vector<std::weak_ptr<Link>> _links;
    std::size_t _pruneAt = 16;
};

/// Holds an object. Made by make<T>() or from a plain pointer to an object that is already held.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : _object(object)
    {
        if (_object) _object->retain();
    }
    Ref(const Ref& other) : Ref(other._object) {}
    Ref(Ref&& other) noexcept : _object(std::exchange(other._object, nullptr)) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.get()))
    {
    }
    ~Ref()
    {
        if (_object) static_cast<Object*>(_object)->release();
    }
    Ref& operator=(Ref other) noexcept
    {
        std::swap(_object, other._object);
        return *this;
    }

    T* get() const { return _object; }
    T* operator->() const { return _object; }
    T& operator*() const { return *_object; }
    operator T*() const& { return _object; }
    operator T*() const&& = delete; // nobody would hold it any more
    explicit operator bool() const { return _object != nullptr; }

private:
    template <class U, class... Args>
    friend Ref<U> make(Args&&... args);
    struct Adopt {};
    Ref(T* object, Adopt) : _object(object) {}
    T* _object = nullptr;
};

/// Makes an object: auto panel = make<Panel>(640, 480);
template <class T, class... Args>
Ref<T> make(Args&&... args)
{
    return Ref<T>(new T(std::forward<Args>(args)...), typename Ref<T>::Adopt{});
}

/// Remembers an object without holding it; get() is null once the object has ended.
template <class T>
class Weak {
public:
    Weak() = default;
    Weak(T* object) : _life(object ? static_cast<Object*>(object)->watch() : nullptr), _object(object) {}
    Weak(const Weak& other) : _life(other._life), _object(other._object)
    {
        if (_life) ++_life->watchers;
    }
    Weak(Weak&& other) noexcept : _life(std::exchange(other._life, nullptr)), _object(other._object) {}
    ~Weak()
    {
        if (_life) Object::unwatch(_life);
    }
    Weak& operator=(Weak other) noexcept
    {
        std::swap(_life, other._life);
        std::swap(_object, other._object);
        return *this;
    }

    T* get() const { return _life && _life->object && !_life->object->ended() ? _object : nullptr; }
    T* operator->() const { return get(); }
    explicit operator bool() const { return get() != nullptr; }

private:
    Object::Life* _life = nullptr;
    T* _object = nullptr;
};
