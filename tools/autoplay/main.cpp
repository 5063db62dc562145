// autoplay: plays the game without a screen and checks it after every turn.
#include <fstream>
#include <iostream>
#include <optional>
#include <stdexcept>
#include <string>

#include "Table.h"
#include "TurnLog.h"
#include "board/BoardText.h"
#include "board/GameBoardModel.h"
#include "board/GameStateController.h"

namespace {
const char* const usage = R"(autoplay [--moves N] [--player random|greedy] [--seed S] [--log FILE]
  Plays N moves on boards of its own. A board without a move left is a lost play, and a new one is dealt; the
  play after seed S has seed S + 1.
)";

struct Settings {
  long moves = 10000;
  Table::Player player = Table::Player::random;
  std::uint64_t seed = 1;
  std::string log;
};

Settings read(int argc, char** argv) {
  Settings settings;
  for (int i = 1; i < argc; i += 2) {
    const std::string name = argv[i];
    if (i + 1 == argc) throw std::invalid_argument(name + " needs a value");
    const std::string value = argv[i + 1];
    if (name == "--moves")
      settings.moves = std::stol(value);
    else if (name == "--seed")
      settings.seed = std::stoull(value);
    else if (name == "--log")
      settings.log = value;
    else if (name == "--player" && (value == "random" || value == "greedy"))
      settings.player = value == "greedy" ? Table::Player::greedy : Table::Player::random;
    else
      throw std::invalid_argument("unknown: " + name + " " + value);
  }
  return settings;
}

int play(const Settings& settings) {
  Table table;
  std::ofstream file;
  std::optional<TurnLog> log;
  if (!settings.log.empty()) {
    file.open(settings.log);
    if (!file) throw std::runtime_error("can't write " + settings.log);
    log.emplace(table, file);
  }
  int plays = 0, lost = 0, stuck = 0;
  std::uint64_t seed = settings.seed;
  const auto deal = [&] {
    ++plays;
    table.deal(seed);
    if (log) log->deal(seed);
  };
  deal();
  for (long turn = 1; turn <= settings.moves; ++turn) {
    const auto move = table.choose(settings.player);
    if (!move) {
      ++lost;
      ++seed;
      deal();
      --turn;
      continue;
    }
    if (log) log->move(turn, *move);
    const bool rests = table.play(*move);
    if (log) log->rest();
    const std::string fault = rests ? table.fault() : "the board never comes to rest";
    if (fault.empty()) continue;
    ++stuck;
    std::cout << "seed " << seed << ", turn " << turn << ", state " << table.state().currentState() << ": "
              << fault << '\n'
              << BoardText::write(table.model().cells());
    ++seed;
    deal();
  }
  std::cout << plays << " plays, 0 won, " << lost << " lost, " << stuck << " stuck\n";
  return stuck ? 1 : 0;
}
}  // namespace

int main(int argc, char** argv) {
  if (argc == 2 && std::string(argv[1]) == "--help") {
    std::cout << usage;
    return 0;
  }
  try {
    return play(read(argc, argv));
  } catch (const std::exception& error) {
    std::cerr << "autoplay: " << error.what() << '\n' << usage;
    return 2;
  }
}
