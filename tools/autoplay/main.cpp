#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <string>

#include "Table.h"

int main(int argc, char** argv) {
  const long wanted = argc > 1 ? std::atol(argv[1]) : 20000;
  Table table(argc > 2 ? std::atol(argv[2]) : 1);
  const auto begin = std::chrono::steady_clock::now();
  table.deal();
  long deals = 1;
  for (long i = 0; i < wanted; ++i) {
    auto move = table.choose(Table::Player::random);
    while (!move) {
      table.deal();
      ++deals;
      move = table.choose(Table::Player::random);
    }
    if (!table.play(*move)) {
      std::printf("stuck at %ld\n", i);
      return 1;
    }
    if (auto f = table.fault(); !f.empty()) {
      std::printf("fault at %ld: %s\n", i, f.c_str());
      return 1;
    }
  }
  const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
  std::printf("%.0f moves/s, %ld deals, %ld steps, %d nodes\n", wanted / seconds, deals,
              table.engine().steps(), DisplayObject::alive());
}
