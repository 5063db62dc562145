#pragma once
#include "engine/wiring/Container.h"
#include "words/RemoveTilesVO.h"

class Assets;
class GameBoardController;
class GameBoardMediator;
class GameBoardModel;
class GameDataController;
class LevelRun;
class MapDataSourceController;
class PlayModeController;
struct Clocks;

// Puts the board in the middle of its part of the screen, by the level's width.
class CenterBoardXAxisCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  GameBoardController* controller_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GameDataController* player_ = nullptr;
  MapDataSourceController* levels_ = nullptr;
};

// Lays the floor that the level describes. It stays unseen until the reveal.
class AddTilesCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameDataController* player_ = nullptr;
  MapDataSourceController* levels_ = nullptr;
  PlayModeController* playMode_ = nullptr;
};

// Takes the topmost paying tile of a cleared cell.
class RemoveTilesCommand : public Command<RemoveTilesVO> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const RemoveTilesVO& request) override;

 private:
  GameBoardController* controller_ = nullptr;
  GameBoardModel* model_ = nullptr;
  PlayModeController* playMode_ = nullptr;
};

// Lets the tiles grow in, ring after ring from the middle, and then asks for the frame.
class AnimateTilesAndGameFrameBezelCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  GameBoardController* controller_ = nullptr;
  GameDataController* player_ = nullptr;
  LevelRun* run_ = nullptr;
  MapDataSourceController* levels_ = nullptr;
};

// Fades the frame in, and then asks for the pieces.
class ConstructGameFrameCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameDataController* player_ = nullptr;
  LevelRun* run_ = nullptr;
  MapDataSourceController* levels_ = nullptr;

  void addRim() const;
};
