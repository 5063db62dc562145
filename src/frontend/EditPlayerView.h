#pragma once
#include <memory>

#include "engine/display/View.h"

class LocalStorageController;
class LumarixTheme;
class TextEntry;
struct Clocks;
struct ProfileEntity;

// Asks for the name of a new player or a new name, or whether a player may go. Lies over the list of players,
// which hears the answer.
class EditPlayerView : public View {
 public:
  enum class State {
    NEW,
    WELCOME,  // the first player: there is no way around a name
    RENAME,
    DELETE
  };
  // `player` is the one to rename or delete.
  EditPlayerView(State state, std::shared_ptr<ProfileEntity> player)
      : state_(state), player_(std::move(player)) {}

  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  State state_;
  std::shared_ptr<ProfileEntity> player_;
  Clocks* clocks_ = nullptr;
  LocalStorageController* storage_ = nullptr;
  LumarixTheme* theme_ = nullptr;
  TextEntry* entry_ = nullptr;
  std::shared_ptr<DisplayObject> alert_;

  void placeEntry(bool focused);
  void okay();
  void cancel();
  void askForName();
  void close();
};
