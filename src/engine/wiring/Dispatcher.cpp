#include "engine/wiring/Dispatcher.h"

#include <cassert>
#include <cstdlib>

#include "engine/wiring/WiringFault.h"

void Dispatcher::dispatch(const Event& event) {
  if (watcher_) watcher_(event);
  auto found = slots_.find(event.hash);
  if (found == slots_.end()) return;
  Slot& slot = found->second;  // stays where it is: the map's nodes don't move
  assert(slot.tag == event.tag && "an event is sent with another payload than its handlers declare");
  // A view that a command makes meanwhile hears the next event, not this one.
  HandlerList::Walk walks[] = {slot.groups[0], slot.groups[1], slot.groups[2]};
  for (HandlerList::Walk& walk : walks) walk.run(event);
}

void Dispatcher::sendNamed(std::string_view name, const std::string& text) {
  const std::uint64_t hash = EventType<>::hashOf(name);
  auto found = slots_.find(hash);
  if (found == slots_.end() || !found->second.fromText) return;
  Slot& slot = found->second;
  slot.fromText(text, [&](const void* data) { dispatch({slot.name, hash, data, slot.tag}); });
}

void Dispatcher::remove(const void* owner) {
  for (auto& [hash, slot] : slots_)
    for (HandlerList& handlers : slot.groups) handlers.remove(owner);
}

Dispatcher::Slot& Dispatcher::declare(std::string_view name, std::uint64_t hash, const void* tag) {
  Slot& slot = slots_[hash];
  if (slot.name.empty()) {
    slot.name = name;
    slot.tag = tag;
  }
  if (slot.name != name)
    throw WiringFault("events \"" + slot.name + "\" and \"" + std::string(name) + "\" share a hash");
  if (slot.tag != tag) throw WiringFault("event \"" + slot.name + "\" is declared with two payloads");
  return slot;
}

void Dispatcher::attach(Slot& slot, Group group, const void* owner, EventHandler handler, int order) {
  HandlerList& handlers = slot.groups[static_cast<int>(group)];
  if (group == Group::command && !handlers.empty())
    throw WiringFault("event \"" + slot.name + "\" is mapped to two commands");
  handlers.add(owner, std::move(handler), order);
}

std::optional<double> Dispatcher::leadingNumber(const std::string& text) {
  char* end = nullptr;
  const double number = std::strtod(text.c_str(), &end);
  if (end == text.c_str()) return std::nullopt;
  return number;
}
