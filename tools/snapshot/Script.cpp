#include "Script.h"

#include <iostream>
#include <sstream>
#include <stdexcept>

const char* const Script::help =
    R"(A script has one command a line; # begins a remark. Places are stage pixels, 1024 x 768.
  wait 0.5                   lets half a second pass
  tap 512 300                touches and lifts
  drag X1 Y1 X2 Y2 [0.25]    moves the finger from one place to the other in so many seconds
  down X Y                   the same in parts: the finger comes down,
  move X Y [0.25]            moves there in so many seconds,
  up                         and lifts where it is
  type Robin                 types into the entry that has the focus
  shot NAME                  saves the picture NAME.png
  every 0.1 NAME 8           saves NAME_0.png to NAME_7.png, one each 0.1 s
  seed 7                     makes chance repeatable from here on
)";

double Script::number(const std::vector<std::string>& words, std::size_t index) {
  if (index >= words.size()) throw std::runtime_error("a number is missing");
  std::size_t used = 0;
  double value = 0;
  try {
    value = std::stod(words[index], &used);
  } catch (const std::logic_error&) {
  }
  if (used == 0 || used != words[index].size())
    throw std::runtime_error('"' + words[index] + "\" is no number");
  return value;
}

namespace {
const std::string& text(const std::vector<std::string>& words, std::size_t index) {
  if (index >= words.size()) throw std::runtime_error("a name is missing");
  return words[index];
}
}  // namespace

Script::Script(Engine& engine, Finger& finger, Screen& screen, std::filesystem::path folder)
    : engine_(engine), finger_(finger), screen_(screen), folder_(std::move(folder)) {
  using Words = std::vector<std::string>;
  const auto place = [](const Words& w, std::size_t index) {
    return Point{number(w, index), number(w, index + 1)};
  };
  add("wait", [this](const Words& w) { finger_.wait(number(w, 0)); });
  add("tap", [=, this](const Words& w) { finger_.tap(place(w, 0)); });
  add("drag", [=, this](const Words& w) {
    finger_.drag(place(w, 0), place(w, 2), w.size() > 4 ? number(w, 4) : 0.25);
  });
  add("down", [=, this](const Words& w) { finger_.press(place(w, 0)); });
  add("move", [=, this](const Words& w) { finger_.moveTo(place(w, 0), w.size() > 2 ? number(w, 2) : 0.25); });
  add("up", [this](const Words&) { finger_.lift(); });
  add("type", [this](const Words& w) { engine_.stage->type(text(w, 0)); });
  add("shot", [this](const Words& w) { takePicture(text(w, 0)); });
  add("every", [this](const Words& w) {
    for (int i = 0; i < number(w, 2); ++i) {
      if (i > 0) finger_.wait(number(w, 0));
      takePicture(text(w, 1) + "_" + std::to_string(i));
    }
  });
  add("seed", [this](const Words& w) { engine_.random.seed(static_cast<std::uint64_t>(number(w, 0))); });
}

void Script::takePicture(const std::string& name) {
  screen_.draw(*engine_.stage);
  const auto file = folder_ / (name + ".png");
  if (!screen_.savePng(file)) throw std::runtime_error("can't write " + file.string());
  std::cout << file.string() << std::endl;
}

void Script::play(std::istream& lines) {
  int lineNumber = 0;
  for (std::string line; std::getline(lines, line);) {
    ++lineNumber;
    std::istringstream split(line.substr(0, line.find('#')));
    std::string name;
    if (!(split >> name)) continue;
    std::vector<std::string> words;
    for (std::string word; split >> word;) words.push_back(word);
    try {
      const auto command = commands_.find(name);
      if (command == commands_.end()) throw std::runtime_error("unknown command \"" + name + '"');
      command->second(words);
    } catch (const std::runtime_error& error) {
      throw std::runtime_error("line " + std::to_string(lineNumber) + ": " + error.what());
    }
  }
}
