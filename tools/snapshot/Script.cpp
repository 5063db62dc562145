#include "Script.h"

#include <cmath>
#include <iostream>
#include <sstream>
#include <stdexcept>

#include "engine/motion/Steps.h"

const char* const Script::help =
    R"(A script has one command a line; # begins a remark. Places are stage pixels, 1024 x 768.
  wait 0.5                   lets half a second pass
  tap 512 300                touches and lifts
  drag X1 Y1 X2 Y2 [0.25]    moves the finger from one place to the other in so many seconds
  down X Y, move X Y, up X Y the same by hand; a step of time passes after each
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

Script::Script(Engine& engine, std::function<void()> step, Screen& screen, std::filesystem::path folder)
    : engine_(engine), step_(std::move(step)), screen_(screen), folder_(std::move(folder)) {
  using Words = std::vector<std::string>;
  using Phase = Touch::Phase;
  add("wait", [this](const Words& w) { wait(number(w, 0)); });
  add("tap", [this](const Words& w) {
    touch(Phase::began, {number(w, 0), number(w, 1)});
    touch(Phase::ended, {number(w, 0), number(w, 1)});
  });
  add("drag", [this](const Words& w) {
    drag({number(w, 0), number(w, 1)}, {number(w, 2), number(w, 3)}, w.size() > 4 ? number(w, 4) : 0.25);
  });
  add("down", [this](const Words& w) { touch(Phase::began, {number(w, 0), number(w, 1)}); });
  add("move", [this](const Words& w) { touch(Phase::moved, {number(w, 0), number(w, 1)}); });
  add("up", [this](const Words& w) { touch(Phase::ended, {number(w, 0), number(w, 1)}); });
  add("type", [this](const Words& w) { engine_.stage->type(text(w, 0)); });
  add("shot", [this](const Words& w) { takePicture(text(w, 0)); });
  add("every", [this](const Words& w) {
    for (int i = 0; i < number(w, 2); ++i) {
      if (i > 0) wait(number(w, 0));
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

void Script::wait(double seconds) {
  for (long i = std::lround(seconds * stepsPerSecond); i > 0; --i) step_();
}

void Script::drag(Point from, Point to, double seconds) {
  const int moves = std::max(1, static_cast<int>(std::lround(seconds * stepsPerSecond)));
  touch(Touch::Phase::began, from);
  for (int i = 1; i <= moves; ++i)
    touch(Touch::Phase::moved, {from.x + (to.x - from.x) * i / moves, from.y + (to.y - from.y) * i / moves});
  touch(Touch::Phase::ended, to);
}

void Script::touch(Touch::Phase phase, Point place) {
  engine_.stage->touch(phase, place);
  step_();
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
