#pragma once
#include <concepts>
#include <cstddef>
#include <functional>
#include <type_traits>
#include <utility>

#include "engine/core/types.h"

namespace engine {

class Owner;

// Something that runs on behalf of an owner: a listener, timer, tween, load or binding. It ends with its
// owner, or earlier by itself.
class Registration {
 public:
  Registration(const Registration&) = delete;
  Registration& operator=(const Registration&) = delete;
  Owner* owner() const { return owner_; }

 protected:
  Registration() = default;
  virtual ~Registration() { leaveOwner(); }
  void joinOwner(Owner& owner);
  void leaveOwner();
  // Called when the owner ends, after the registration was removed from it. It must unregister from its
  // source and may delete itself.
  virtual void ownerEnded() = 0;

 private:
  friend class Owner;
  Owner* owner_ = nullptr;
  Registration* previous_ = nullptr;
  Registration* next_ = nullptr;
};

// The base of everything that can own listeners, timers and other registrations. They all end with it.
class Owner {
 public:
  Owner() = default;
  Owner(const Owner&) {}  // a copy starts without registrations
  Owner& operator=(const Owner&) { return *this; }
  virtual ~Owner();

  // Ends all registrations of this owner. One of them may hold the last reference to the object that the
  // owner belongs to, so do not use that object afterwards.
  void endAll();
  bool isWaiting() const { return first_ != nullptr; }
  template <class Visit>  // must not end any of them
  void eachRegistration(Visit&& visit) const {
    for (Registration* at = first_; at; at = at->next_) visit(*at);
  }

 private:
  friend class Registration;
  Registration* first_ = nullptr;
};

// Base class with a reference count, for the main thread only. make<T>() creates an object, Ref<T> holds it,
// Weak<T> refers to it without keeping it alive.
class Object : public Owner {
 public:
  Object() = default;
  Object(const Object& other) : Owner(other) {}
  Object& operator=(const Object&) { return *this; }
  ~Object() override;

  // Releases what the object holds. May be called more than once, and never frees the object itself.
  virtual void dispose() {}

  void retain() const { ++references_; }
  void release() const {
    if (--references_ == 0) const_cast<Object*>(this)->destroy();
  }
  u32 references() const { return references_; }

  struct Life {  // control block that exists as long as there are weak references
    Object* object = nullptr;
    u32 watchers;
  };
  Life* watchLife() const;
  static void unwatchLife(Life* life);

 private:
  void destroy();
  mutable u32 references_ = 1;  // starts with the creator's reference
  mutable Life* life_ = nullptr;
};

// An owner for a phase of an object's life, such as the time while a window is open. endAll() ends the phase.
// Callbacks registered for it may be methods of the object.
class Lifetime final : public Owner {
 public:
  explicit Lifetime(Owner& subject) : subject_(subject) {}
  template <class Method, class Subject>
  Subject* subjectOf(Method Subject::*) const {
    return &dynamic_cast<Subject&>(subject_);
  }

 private:
  Owner& subject_;
};

template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* object) : object_(object) {
    if (object_) object_->Object::retain();  // qualified, so that a derived class cannot hide it
  }
  Ref(const Ref& other) : Ref(other.object_) {}
  Ref(Ref&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
  template <class U>
  requires std::convertible_to<U*, T*> Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.get())) {}
  template <class U>
  requires std::convertible_to<U*, T*> Ref(Ref<U>&& other)
  noexcept : object_(other.detach()) {}
  ~Ref() {
    if (object_) object_->Object::release();
  }
  Ref& operator=(Ref other) noexcept {
    std::swap(object_, other.object_);
    return *this;
  }

  T* get() const { return object_; }
  T* operator->() const { return object_; }
  T& operator*() const { return *object_; }
  explicit operator bool() const { return object_ != nullptr; }
  operator T*() const& { return object_; }
  operator T*() const&& = delete;  // a temporary may hold the last reference

  static Ref adopt(T* object) {
    Ref ref;
    ref.object_ = object;
    return ref;
  }
  T* detach() { return std::exchange(object_, nullptr); }

  template <class U>
  friend bool operator==(const Ref& a, const Ref<U>& b) {
    return a.get() == b.get();
  }
  template <class U>
  friend bool operator==(const Ref& a, U* b) {
    return a.get() == b;
  }
  friend bool operator==(const Ref& a, std::nullptr_t) { return a.object_ == nullptr; }

 private:
  T* object_ = nullptr;
};

template <class T, class... Args>
Ref<T> make(Args&&... args) {
  return Ref<T>::adopt(new T(std::forward<Args>(args)...));
}

// A weak reference: null once the object is destroyed.
template <class T>
class Weak {
 public:
  Weak() = default;
  Weak(T* object) : life_(object ? object->watchLife() : nullptr) {}
  Weak(const Ref<T>& object) : Weak(object.get()) {}
  Weak(const Weak& other) : life_(other.life_) {
    if (life_) ++life_->watchers;
  }
  Weak(Weak&& other) noexcept : life_(std::exchange(other.life_, nullptr)) {}
  ~Weak() { Object::unwatchLife(life_); }
  Weak& operator=(Weak other) noexcept {
    std::swap(life_, other.life_);
    return *this;
  }
  T* get() const { return life_ && life_->object ? static_cast<T*>(life_->object) : nullptr; }
  T* operator->() const { return get(); }
  explicit operator bool() const { return get() != nullptr; }

 private:
  Object::Life* life_ = nullptr;
};

}  // namespace engine
