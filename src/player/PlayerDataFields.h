// Every field of the player record: its type, its name, its value in a new record, and how it comes back from
// a saved one. The names are also the keys of the profile files: a new name would lose what players have.
//
//   STORED      the saved value; a missing one is 0, false or empty
//   IF_PRESENT  the saved value; a missing one leaves the new value
//   IF_SET      like IF_PRESENT, and a saved 0 leaves the new value too
//   NEVER       the new value
//
// No include guard: whoever includes this defines FIELD first, and gets one for each row.

// clang-format off
FIELD(std::string, id, {}, STORED)

// Progress
FIELD(int,  playerLevel,        1, IF_PRESENT)  // selected or in play, 1 to 175
FIELD(int,  playerHighestLevel, 1, IF_PRESENT)  // reached; 176 when all levels are won
FIELD(int,  lastCutSceneLevel,  1, STORED)      // whose story scene comes next
FIELD(bool, storyIsDue,         false, STORED)  // the scene after the last win has yet to be told to its end
FIELD(bool, justFinishedLevel,  false, STORED)  // the icon on the map has yet to walk to the new level
FIELD(bool, boardInProgress,    false, STORED)  // a first move was made in a level that hasn't ended
FIELD(UnfiledWin, unfiledWin, {}, STORED)
FIELD(std::vector<Rank>, playerRank, {}, STORED)  // one entry, the current rank
FIELD(int,  playerHighestRank,  1, STORED)      // keeps a rank from being awarded twice
FIELD(int,  playerStarsSpent,   0, STORED)      // on upgrades
FIELD(std::vector<LevelStats>, levelStats, {}, STORED)

// Score, gold, lives
FIELD(int, playerScore,           0, STORED)
FIELD(int, playerGold,            0, STORED)
FIELD(int, playerHighestGold,     0, STORED)
FIELD(int, playerLives,           3, IF_PRESENT)  // at most 6
FIELD(int, heartsInFlight,        0, STORED)      // found or earned, and not among the lives yet
FIELD(int, playerStoutHeartScore, 0, STORED)      // minus the points that hearts were given for already

// Power items
FIELD(int, playerHammers,    0, STORED)
FIELD(int, playerLightnings, 0, STORED)
FIELD(int, playerBombs,      0, STORED)
FIELD(int, playerWands,      0, STORED)
FIELD(int, itemInHand,       0, STORED)  // off its slot and not used yet: 1 hammer, 2 lightning, 3 bomb, 4 wand
FIELD(int, hammerUpgrades,    0, STORED)  // 0 to 6
FIELD(int, lightningUpgrades, 0, STORED)
FIELD(int, bombUpgrades,      0, STORED)
FIELD(int, wandUpgrades,      0, STORED)
FIELD(bool, hammerRewarded,    false, STORED)  // its talisman has given its one extra charge
FIELD(bool, lightningRewarded, false, STORED)
FIELD(bool, bombRewarded,      false, STORED)
FIELD(bool, wandRewarded,      false, STORED)

// Start gems: how many, and whether one is to be placed at the next level start
FIELD(int, playerStarfires, 0, STORED)
FIELD(int, playerOrions,    0, STORED)
FIELD(int, playerDarezidos, 0, STORED)
FIELD(int, playerRainbows,  0, STORED)
FIELD(bool, starfiresActive, false, STORED)
FIELD(bool, orionsActive,    false, STORED)
FIELD(bool, darezidosActive, false, STORED)
FIELD(bool, rainbowsActive,  false, STORED)

// Charges, keys, discs
FIELD(int, playerLightningCharges,   0, STORED)
FIELD(int, playerPowerupPoolCharges, 0, STORED)
FIELD(int, playerAmphoraCharges,     0, STORED)
FIELD(int, playerGoldenKeys, 0, STORED)
FIELD(int, playerDiscs,      0, STORED)

// Day, night and map
FIELD(bool, isNightTime,            false, STORED)
FIELD(int,  playerSundialCount,     0, STORED)  // levels won since the last change between day and night
FIELD(bool, firstNightMsgDisplayed, false, STORED)
FIELD(bool, secondDayMsgDisplayed,  false, STORED)
FIELD(bool, messagingTidesOfTime,   false, STORED)
FIELD(bool, playerUnlockedGate25,   false, STORED)
FIELD(bool, playerUnlockedGate50,   false, STORED)
FIELD(bool, playerUnlockedGate75,   false, STORED)
FIELD(bool, playerUnlockedGate100,  false, STORED)
FIELD(bool, playerUnlockedGate125,  false, STORED)
FIELD(bool, playerUnlockedGate150,  false, STORED)
FIELD(std::string, profilePictureIconName, {}, STORED)
FIELD(double, mapIconScale, 1, IF_SET)

// Daily quests; times in milliseconds of the wall clock, 0 for a timer that doesn't run
FIELD(std::vector<QuestVO>, playerCurrentQuests, {}, STORED)  // at most three
FIELD(double, playerStoredQuestTime,  0, STORED)
FIELD(double, playerStoredQuest2Time, 0, STORED)
FIELD(double, playerStoredQuest3Time, 0, STORED)
FIELD(double, playerHighestTimeStamp, 0, STORED)

// Tips: the switch, then what was shown already
FIELD(bool, messagingSystemActive, true, STORED)
FIELD(bool, messagingDarezido, false, STORED)
FIELD(bool, messagingTShape, false, STORED)
FIELD(bool, messagingLShape, false, STORED)
FIELD(bool, messagingRainAttackReady, false, STORED)
FIELD(bool, messagingAnimateTSEnd, false, STORED)
FIELD(bool, messagingNewAttackReady7, false, STORED)
FIELD(bool, messagingSurgeAttackChargedWave, false, STORED)
FIELD(bool, messagingSurgeAttackChargedRain, false, STORED)
FIELD(bool, gold1000, false, STORED)
FIELD(bool, messagingCapture, false, STORED)
FIELD(bool, messagingOverlay, false, STORED)
FIELD(bool, messagingDiffuse, false, STORED)
FIELD(bool, messagingReveal, false, STORED)
FIELD(bool, messagingBoss, false, STORED)
FIELD(bool, messagingComposeseries, false, STORED)
FIELD(bool, shadowTiles, false, STORED)
FIELD(bool, wraiths, false, STORED)
FIELD(bool, snowFlakeTiles, false, STORED)
FIELD(bool, prisonTiles, false, STORED)
FIELD(bool, whirlpool, false, STORED)
FIELD(std::vector<SingleShotEvent>, singleShotEvents, {}, STORED)

// Feats, counted over the player's whole life; each has a badge
FIELD(int, totalMatch3, 0, STORED)
FIELD(int, totalHourGlasses, 0, STORED)
FIELD(int, totalBagsOfGold, 0, STORED)
FIELD(int, totalHeartsOfValiance, 0, STORED)
FIELD(int, totalSurgeStones, 0, STORED)
FIELD(int, totalFrozenTiles, 0, STORED)
FIELD(int, totalLockedTiles, 0, STORED)
FIELD(int, totalDarezidoGems, 0, STORED)
FIELD(int, totalOrionGems, 0, STORED)
FIELD(int, totalStarfireGems, 0, STORED)
FIELD(int, totalStormAttacks, 0, STORED)
FIELD(int, totalStreamAttacks, 0, STORED)
FIELD(int, totalWaveAttacks, 0, STORED)
FIELD(int, totalRainAttacks, 0, STORED)
FIELD(int, totalPowerupThePool, 0, STORED)
FIELD(int, totalFashionGemstones, 0, STORED)
FIELD(int, totalCollectItems, 0, STORED)
FIELD(int, totalGoldTiles, 0, STORED)
FIELD(int, totalForgeTalismans, 0, STORED)
FIELD(int, totalCharge, 0, STORED)
FIELD(int, totalPoolPowerup, 0, STORED)
FIELD(int, totalAot, 0, STORED)
FIELD(int, totalMatch4Rune, 0, STORED)
FIELD(int, totalDailyQuests, 0, STORED)
FIELD(int, totalRating3Star, 0, STORED)
FIELD(int, totalSurgeHammer, 0, STORED)
FIELD(int, totalLightningBolt, 0, STORED)
FIELD(int, totalSurgeBomb, 0, STORED)
FIELD(int, totalSwapWand, 0, STORED)
FIELD(int, totalGate, 0, STORED)
FIELD(int, totalGoblinBomb, 0, STORED)
FIELD(int, totalWraith, 0, STORED)
FIELD(int, totalNightLevel, 0, STORED)
FIELD(int, totalMetallurgist, 0, STORED)
FIELD(int, totalForgeTalismanUnique, 0, STORED)
FIELD(int, totalGhosts, 0, STORED)
FIELD(int, totalRunestones, 0, STORED)
FIELD(int, totalBoss, 0, STORED)
FIELD(int, totalSof, 0, STORED)
FIELD(std::vector<int>, badges, {}, STORED)  // numbers from 1, in the order earned
FIELD(int, updateLegacyAccountBadges, 0, STORED)

// More for the records screen
FIELD(int, finalSurgeTotal, 0, STORED)  // the best of any level
FIELD(int, totalTimeInPlay, 0, STORED)  // seconds
FIELD(std::vector<CountByType>, itemStats, {}, STORED)         // matches, by the type code of their pieces
FIELD(std::vector<CountByType>, usedPowerupStats, {}, STORED)  // "HAMMER", "LIGHTNING", "BOMB", "WAND"
FIELD(std::vector<CountByType>, surgeAttackStats, {}, STORED)  // "RAIN", "WAVE", "STREAM", "STORM"

// Carried along for the files' sake; nothing uses them
FIELD(int, playerWarps, 0, IF_PRESENT)
FIELD(double, playerLastNotificationTime, 0, STORED)
FIELD(int, goldUsed, 0, STORED)
FIELD(bool, isRated, false, STORED)
FIELD(int, rbcc, 0, STORED)
FIELD(bool, fireTvFirstTimePowerupSuccess, false, STORED)
FIELD(int, totalMatch4, 0, STORED)
FIELD(int, totalMatch5, 0, STORED)
FIELD(int, totalPlatinumTiles, 0, STORED)
FIELD(int, totalScorePoints, 0, NEVER)
// clang-format on
