#pragma once
#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

#include "engine/wiring/Event.h"

using EventHandler = std::function<void(const Event&)>;

// Makes a handler of a callable that takes the event's data, the event itself, or nothing.
template <class Data, class Call>
EventHandler makeHandler(Call call) {
  if constexpr (std::is_invocable_v<Call, const Event&>) {
    return call;
  } else if constexpr (std::is_invocable_v<Call>) {
    return [call](const Event&) mutable { call(); };
  } else {
    static_assert(std::is_invocable_v<Call, const Data&>, "the handler must take what the event carries");
    return [call](const Event& event) mutable {
      if (auto* data = event.as<Data>()) call(*data);
    };
  }
}

template <class Data, class Owner, class Base, class... Arguments>
EventHandler makeHandler(Owner* owner, void (Base::*method)(Arguments...)) {
  return makeHandler<Data>([owner, method](Arguments... arguments) { (owner->*method)(arguments...); });
}

// Handlers of one event type in the order of attachment. Handlers may come and go while it runs:
// a removed one is not called any more, a new one not before the next event.
class HandlerList {
 public:
  // `order` puts a handler before all with a greater one; the others keep the order of attachment.
  void add(const void* owner, EventHandler handler, int order = 0);
  void remove(const void* owner);
  void run(const Event& event) { Walk(*this).run(event); }
  bool empty() const { return entries_.empty(); }

  // The way of one event through the list: those who are there when it sets out hear it.
  class Walk {
   public:
    Walk(HandlerList& list) : list_(list), count_(list.entries_.size()) { ++list_.running_; }
    Walk(const Walk&) = delete;
    Walk& operator=(const Walk&) = delete;
    ~Walk();
    void run(const Event& event);

   private:
    HandlerList& list_;
    std::size_t count_;
  };

 private:
  struct Entry {
    const void* owner;
    int order;
    EventHandler call;
  };
  std::vector<std::unique_ptr<Entry>> entries_;  // by pointer: a running handler must not move
  int running_ = 0;
  bool holes_ = false;

  void sweep();
};
