#pragma once
#include <optional>
#include <string>
#include <type_traits>
#include <unordered_map>

#include "engine/wiring/HandlerList.h"

// The shared event bus. Sending is synchronous and nests: when `send` returns, everything that the
// event caused has happened. For one type the handlers of beans run first, then the one command,
// then the handlers of display objects.
class Dispatcher {
 public:
  enum class Group { bean, command, display };

  template <class Data>
  void send(const EventType<Data>& type, const std::type_identity_t<Data>& data) {
    dispatch(makeEvent(type, data));
  }
  void send(const EventType<>& type) { dispatch(makeEvent(type)); }

  // Sends an event that a data file names, its data converted from text. Does nothing when nobody
  // declared the name, or when the text can't become what the event carries.
  void sendNamed(std::string_view name, const std::string& text);

  void dispatch(const Event& event);

  // Throws WiringFault when the text is already declared with another payload, or has a command already.
  template <class Data>
  void add(Group group, const EventType<Data>& type, const void* owner, EventHandler handler, int order = 0) {
    Slot& slot = declare(type.name, type.hash, &payloadTag<Data>);
    if constexpr (std::is_void_v<Data>)
      slot.fromText = [](const std::string&, const Use& use) { use(nullptr); };
    else if constexpr (std::is_arithmetic_v<Data>)
      slot.fromText = [](const std::string& text, const Use& use) {
        if (auto number = leadingNumber(text)) {
          const Data data = static_cast<Data>(*number);
          use(&data);
        }
      };
    else if constexpr (std::is_same_v<Data, std::string>)
      slot.fromText = [](const std::string& text, const Use& use) { use(&text); };
    attach(slot, group, owner, std::move(handler), order);
  }
  void remove(const void* owner);

  // Waits for the next event of the type; the handler is off before it runs. `remove` with the result ends
  // the wait early.
  template <class Data, class Call>
  const void* once(const EventType<Data>& type, Call call) {
    const auto id = std::make_shared<char>();
    HandlerList& handlers = declare(type.name, type.hash, &payloadTag<Data>).groups[0];
    handlers.add(id.get(), [&handlers, id, handler = makeHandler<Data>(std::move(call))](const Event& event) {
      handlers.remove(id.get());
      handler(event);
    });
    return id.get();
  }

  // Hears every event before its handlers: for tests and logs. Null removes it.
  void watch(std::function<void(const Event&)> watcher) { watcher_ = std::move(watcher); }

 private:
  using Use = std::function<void(const void*)>;
  struct Slot {
    std::string name;
    const void* tag = nullptr;
    HandlerList groups[3];
    std::function<void(const std::string&, const Use&)> fromText;
  };
  std::unordered_map<std::uint64_t, Slot> slots_;
  std::function<void(const Event&)> watcher_;

  Slot& declare(std::string_view name, std::uint64_t hash, const void* tag);
  void attach(Slot& slot, Group group, const void* owner, EventHandler handler, int order);
  static std::optional<double> leadingNumber(const std::string& text);
};
