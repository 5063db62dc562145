#pragma once
#include <filesystem>
#include <functional>
#include <istream>
#include <map>
#include <string>
#include <vector>

#include "engine/Engine.h"
#include "engine/app/Screen.h"
#include "hand/Finger.h"

// A list of touches, waits and pictures, one command a line, played on a running engine.
class Script {
 public:
  // How the player's script reaches what only the game can do, such as `level 5`. Gets the words after the
  // command, and throws std::runtime_error when it can't use them.
  using Command = std::function<void(const std::vector<std::string>& words)>;

  // Pictures go to the folder.
  Script(Engine& engine, Finger& finger, Screen& screen, std::filesystem::path folder);

  void add(const std::string& name, Command command) { commands_[name] = std::move(command); }
  // Throws std::runtime_error with the number of the line that is wrong.
  void play(std::istream& lines);

  static const char* const help;
  // The word at this place as a number; throws std::runtime_error when it is none.
  static double number(const std::vector<std::string>& words, std::size_t index);
  void takePicture(const std::string& name);

 private:
  Engine& engine_;
  Finger& finger_;
  Screen& screen_;
  std::filesystem::path folder_;
  std::map<std::string, Command> commands_;
};
