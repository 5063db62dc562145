#include "engine/wiring/Container.h"

#include <cxxabi.h>

#include <cstdlib>

#include "engine/display/View.h"

void* Wiring::find(const std::type_info& type) const {
  return container_.find(type, &asker_);
}

Dispatcher& Wiring::events() const {
  return container_.events_;
}

void Wiring::addMediator(const std::type_info& type, ViewHook added, ViewHook removed) {
  if (!container_.mediators_.emplace(type, Container::Mediator{std::move(added), std::move(removed)}).second)
    throw WiringFault(Container::nameOf(type) + " has two mediators");
}

Container::~Container() {
  // The last made may use the first, never the reverse.
  while (!beans_.empty()) beans_.pop_back();
}

void Container::start() {
  for (auto& bean : beans_) {
    Wiring wiring(*this, Dispatcher::Group::bean, bean.get(), typeid(*bean));
    bean->wire(wiring);
  }
  for (auto& bean : beans_) bean->postConstruct();
  for (auto& attach : commands_) attach();
  commands_.clear();
  started_ = true;
  while (!waiting_.empty()) {
    auto view = waiting_.back().lock();
    waiting_.pop_back();
    if (view && view->stage() && !view->wired_) viewJoined(*view);
  }
}

void Container::viewJoined(View& view) {
  if (!started_) {
    waiting_.push_back(std::static_pointer_cast<View>(view.shared_from_this()));
    return;
  }
  view.wired_ = true;
  Wiring wiring(*this, Dispatcher::Group::display, &view, typeid(view));
  view.wire(wiring);
  view.postConstruct();
  if (auto found = mediators_.find(typeid(view)); found != mediators_.end()) found->second.added(view);
}

void Container::viewLeaves(View& view) {
  if (!view.wired_) return;
  view.wired_ = false;
  if (auto found = mediators_.find(typeid(view)); found != mediators_.end()) found->second.removed(view);
  events_.remove(&view);
  view.preDestroy();
}

void Container::prepare(Bean& command) {
  command.events_ = &events_;
  Wiring wiring(*this, Dispatcher::Group::command, &command, typeid(command));
  command.wire(wiring);
}

void* Container::find(const std::type_info& type, const std::type_info* asker) {
  auto found = objects_.find(type);
  if (found == objects_.end())
    throw WiringFault("there is no " + nameOf(type) + " for " + (asker ? nameOf(*asker) : "the program"));
  return found->second;
}

std::string Container::nameOf(const std::type_info& type) {
  int status = 0;
  char* name = abi::__cxa_demangle(type.name(), nullptr, nullptr, &status);
  std::string result = name ? name : type.name();
  std::free(name);
  return result;
}
