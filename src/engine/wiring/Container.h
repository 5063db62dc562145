#pragma once
#include <memory>
#include <string>
#include <typeindex>
#include <typeinfo>
#include <unordered_map>
#include <vector>

#include "engine/wiring/Dispatcher.h"
#include "engine/wiring/WiringFault.h"

class Container;
class View;

// What a bean, a command or a view asks of its surroundings; handed to its `wire`.
class Wiring {
 public:
  // Sets the field to the one object of exactly this type.
  template <class T>
  void inject(T*& field) {
    field = static_cast<T*>(find(typeid(T)));
  }

  // Calls the handler for each event of the type: a method of the owner, or any callable. It takes the data,
  // the event, or nothing. Handlers run in the order of registration; a smaller `order` goes first.
  template <class Data, class Owner, class Handler>
  void on(const EventType<Data>& type, Owner* owner, Handler handler, int order = 0) {
    if (group_ == Dispatcher::Group::command) return;  // commands are made for one event and hear no other
    if constexpr (std::is_member_function_pointer_v<Handler>)
      events().add(group_, type, target_, makeHandler<Data>(owner, handler), order);
    else
      events().add(group_, type, target_, makeHandler<Data>(std::move(handler)), order);
  }

  template <class Data, class Call>
  void on(const EventType<Data>& type, Call call) {
    if (group_ == Dispatcher::Group::command) return;
    events().add(group_, type, target_, makeHandler<Data>(std::move(call)));
  }

  // For mediators: told when a view of exactly class V joins the stage and before it leaves.
  template <class V, class Owner>
  void view(Owner* mediator, void (Owner::*added)(V&), void (Owner::*removed)(V&)) {
    addMediator(
        typeid(V), [mediator, added](View& v) { (mediator->*added)(static_cast<V&>(v)); },
        [mediator, removed](View& v) { (mediator->*removed)(static_cast<V&>(v)); });
  }

 private:
  friend class Container;
  using ViewHook = std::function<void(View&)>;

  Container& container_;
  Dispatcher::Group group_;
  const void* target_;  // under this all handlers of one target come off together
  const std::type_info& asker_;

  Wiring(Container& container, Dispatcher::Group group, const void* target, const std::type_info& asker)
      : container_(container), group_(group), target_(target), asker_(asker) {}
  void* find(const std::type_info& type) const;
  Dispatcher& events() const;
  void addMediator(const std::type_info& type, ViewHook added, ViewHook removed);
};

// A long-lived object: a model, controller or mediator. Made once at start, without arguments.
class Bean {
 public:
  Bean() = default;
  Bean(const Bean&) = delete;
  Bean& operator=(const Bean&) = delete;
  virtual ~Bean() = default;

  // All that this bean needs and hears, in one place.
  virtual void wire(Wiring&) {}
  // Runs once, when all beans are wired. Events sent from here reach beans but no command.
  virtual void postConstruct() {}

 protected:
  template <class Data>
  void send(const EventType<Data>& type, const std::type_identity_t<Data>& data) const {
    events_->send(type, data);
  }
  void send(const EventType<>& type) const { events_->send(type); }
  Dispatcher& events() const { return *events_; }

 private:
  friend class Container;
  Dispatcher* events_ = nullptr;
};

// One action that one event asks for. Made anew for each event and dropped after `execute`: callbacks that
// it leaves with a clock must own what they need, never `this`.
template <class Data = void>
class Command : public Bean {
 public:
  virtual void execute(const Data& data) = 0;
};
template <>
class Command<void> : public Bean {
 public:
  virtual void execute() = 0;
};

// Holds the beans, wires them to each other and maps events to commands. The order of a start: all beans
// made, all wired, all post-construct steps, commands, then the views that joined the stage meanwhile.
class Container {
 public:
  Container() = default;
  Container(const Container&) = delete;
  Container& operator=(const Container&) = delete;
  ~Container();

  Dispatcher& events() { return events_; }

  // Makes a bean and registers it under its exact class.
  template <class B>
  B& bean() {
    auto made = std::make_unique<B>();
    B& reference = *made;
    provide(reference);
    made->events_ = &events_;
    beans_.push_back(std::move(made));
    return reference;
  }

  // Offers an object of somebody else, such as a clock, for injection.
  template <class T>
  void provide(T& object) {
    if (!objects_.emplace(typeid(T), &object).second)
      throw WiringFault(nameOf(typeid(T)) + " is registered twice");
  }

  template <class T>
  T& get() {
    return *static_cast<T*>(find(typeid(T), nullptr));
  }

  // Maps an event type to the command C, at most one a type.
  template <class C, class Data>
  void command(const EventType<Data>& type) {
    commands_.push_back([this, type] {
      C probe;  // a missing bean shows now, not when the event comes
      prepare(probe);
      events_.add(Dispatcher::Group::command, type, this, [this](const Event& event) {
        C made;
        prepare(made);
        if constexpr (std::is_void_v<Data>)
          made.execute();
        else if (auto* data = event.as<Data>())
          made.execute(*data);
      });
    });
  }

  void start();

  // The stage reports views here, right after they joined and right before they leave.
  void viewJoined(View& view);
  void viewLeaves(View& view);

  static std::string nameOf(const std::type_info& type);

 private:
  friend class Wiring;
  struct Mediator {
    Wiring::ViewHook added, removed;
  };
  Dispatcher events_;
  std::vector<std::unique_ptr<Bean>> beans_;
  std::unordered_map<std::type_index, void*> objects_;
  std::vector<std::function<void()>> commands_;
  std::unordered_map<std::type_index, Mediator> mediators_;
  std::vector<std::weak_ptr<View>> waiting_;  // joined before the container had started
  bool started_ = false;

  void prepare(Bean& command);
  void* find(const std::type_info& type, const std::type_info* asker);
};
