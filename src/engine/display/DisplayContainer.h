#pragma once
#include "engine/display/DisplayObject.h"

// A node with children, drawn in order: the last one lies on top. Owns them.
class DisplayContainer : public DisplayObject {
 public:
  ~DisplayContainer() override;

  // Makes a node as the topmost child:  auto& gem = layer.add<Image>(picture);
  template <class Node, class... Arguments>
  Node& add(Arguments&&... arguments) {
    auto node = std::make_shared<Node>(std::forward<Arguments>(arguments)...);
    Node& reference = *node;
    addChild(std::move(node));
    return reference;
  }

  // A child of another parent moves over, keeping x and y. Throws when the child holds this node.
  void addChild(std::shared_ptr<DisplayObject> child) { addChildAt(std::move(child), children_.size()); }
  void addChildAt(std::shared_ptr<DisplayObject> child, std::size_t index);
  void addChildAbove(std::shared_ptr<DisplayObject> child, const DisplayObject& sibling);
  // Returns the child, which stays usable. Does nothing with a node that isn't a child.
  std::shared_ptr<DisplayObject> removeChild(DisplayObject& child);
  void removeChildren();

  // Raising is not leaving: no notices.
  void raise(DisplayObject& child) { setIndex(child, children_.size()); }
  void setIndex(DisplayObject& child, std::size_t index);

  std::size_t size() const { return children_.size(); }
  DisplayObject& child(std::size_t index) const { return *children_[index]; }
  std::size_t indexOf(const DisplayObject& child) const;  // size() when it isn't a child
  const std::vector<std::shared_ptr<DisplayObject>>& children() const { return children_; }

  Rectangle localBounds() const override;

 protected:
  void onDispose() override;
  void draw(Canvas& canvas, const Pose& pose) override;
  DisplayObject* hitInside(Point own) override;
  void setStage(Stage* stage) override;
  void noticeAdded() override;
  void noticeRemoved() override;

 private:
  std::vector<std::shared_ptr<DisplayObject>> children_;
  // After the disposal: a class may know its parts by plain pointers, and whoever still holds the node may
  // ask for its size or end a touch on it.
  std::vector<std::shared_ptr<DisplayObject>> remains_;
};

// Empties a container depth first, child 0 first; disposes of what it takes out when told so.
void teardown(DisplayContainer& target, bool dispose);
