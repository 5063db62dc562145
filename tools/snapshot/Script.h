#pragma once
#include <functional>
#include <istream>
#include <map>
#include <string>
#include <vector>

#include "engine/Engine.h"

// A list of touches, waits and pictures, one command a line, played on a running engine.
class Script {
 public:
  // How the player's script reaches what only the game can do, such as `level 5`. Gets the words after the
  // command, and throws std::runtime_error when it can't use them.
  using Command = std::function<void(const std::vector<std::string>& words)>;

  Script(Engine& engine, std::function<void(const std::string& name)> takePicture);

  void add(const std::string& name, Command command) { commands_[name] = std::move(command); }
  // Throws std::runtime_error with the number of the line that is wrong.
  void play(std::istream& lines);

  static const char* const help;

 private:
  Engine& engine_;
  std::function<void(const std::string&)> takePicture_;
  std::map<std::string, Command> commands_;

  void wait(double seconds);
  void touch(Touch::Phase phase, Point place);
};
