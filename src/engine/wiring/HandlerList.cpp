#include "engine/wiring/HandlerList.h"

#include <algorithm>

void HandlerList::add(const void* owner, EventHandler handler, int order) {
  auto entry = std::make_unique<Entry>(Entry{owner, order, std::move(handler)});
  auto place = entries_.end();
  // A running list is walked by index, so it only grows at its end; orders are given at the start.
  if (running_ == 0)
    place = std::find_if(entries_.begin(), entries_.end(), [&](auto& other) { return other->order > order; });
  entries_.insert(place, std::move(entry));
}

void HandlerList::remove(const void* owner) {
  for (auto& entry : entries_)
    if (entry->owner == owner) {
      entry->owner = nullptr;
      holes_ = true;
    }
  if (running_ == 0 && holes_) sweep();
}

HandlerList::Walk::~Walk() {
  if (--list_.running_ == 0 && list_.holes_) list_.sweep();
}

void HandlerList::Walk::run(const Event& event) {
  for (std::size_t i = 0; i < count_; ++i)
    if (Entry& entry = *list_.entries_[i]; entry.owner) entry.call(event);
}

void HandlerList::sweep() {
  std::erase_if(entries_, [](auto& entry) { return entry->owner == nullptr; });
  holes_ = false;
}
