#pragma once
#include <concepts>
#include <cstddef>
#include <functional>
#include <type_traits>
#include <utility>

#include "engine/core/types.h"

namespace engine {

class Owner;

// Something that waits on behalf of an owner: a listener, a timer, a tween, a load, a binding.
// It ends when its owner ends, or earlier by itself.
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
  // The owner ended. The registration has left it already; it must leave its source and may delete itself.
  virtual void ownerEnded() = 0;

 private:
  friend class Owner;
  Owner* owner_ = nullptr;
  Registration* previous_ = nullptr;
  Registration* next_ = nullptr;
};

// Whoever listens or waits does it as an owner; all of it ends with the owner.
class Owner {
 public:
  Owner() = default;
  Owner(const Owner&) {}  // a copy waits for nothing
  Owner& operator=(const Owner&) { return *this; }
  virtual ~Owner();

  // Ends every listener, timer, tween, load and binding made on behalf of this owner. One of them may hold
  // the last reference to whoever this owner belongs to: nothing may follow that needs it.
  void endAll();
  bool isWaiting() const { return first_ != nullptr; }
  template <class Visit>  // which must not end any
  void eachRegistration(Visit&& visit) const {
    for (Registration* at = first_; at; at = at->next_) visit(*at);
  }

 private:
  friend class Registration;
  Registration* first_ = nullptr;
};

// Shared by reference counting on the one main thread; make<T>() creates, Ref<T> holds, Weak<T> refers
// weakly.
class Object : public Owner {
 public:
  Object() = default;
  Object(const Object& other) : Owner(other) {}
  Object& operator=(const Object&) { return *this; }
  ~Object() override;

  // Releases what the object holds; harmless when repeated. Never frees the object itself.
  virtual void dispose() {}

  void retain() const { ++references_; }
  void release() const {
    if (--references_ == 0) const_cast<Object*>(this)->destroy();
  }
  u32 references() const { return references_; }

  struct Life {  // outlives its object while a weak reference is left
    Object* object;
    u32 watchers;
  };
  Life* watchLife() const;
  static void unwatchLife(Life* life);

 private:
  void destroy();
  mutable u32 references_ = 1;  // the creator's
  mutable Life* life_ = nullptr;
};

// An owner for a part of an object's life, such as the time in which a window is open: endAll() ends it, and
// the next part begins. What waits for it may call the object's methods.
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
    if (object_) object_->Object::retain();  // so written that no class can put a method of its own before it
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
  operator T*() const&& = delete;  // the last reference may be this temporary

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

// A weak reference, which does not keep the object; none once it is gone.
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
