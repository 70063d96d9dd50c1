/*
 * Lists the destinations that a portal tile can hold in its levelnumber. The numbers are written
 * out, so reordering the members doesn't change the value of any.
 */
namespace Tessaroon;

/// <summary>Where a portal tile leads.</summary>
public enum Portal
{
    None = 0,
    EndOfLevel = 1,
    LastLevelPlayed = 2,
    CalibrationScene = 3,
    EditorScene = 4,
    CustomLevelsScene = 5,
    QelSteamPage = 6,
    PreviousLevel = 7,
    NextLevel = 8,
    LowerSpeed = 9,
    HigherSpeed = 10,
    GoToLevel = 11,
    GoToLevelSpeedTrial = 12,
    GoToWorldBossIfReached = 13,
    PemmelDLCMapExit = 14,
    PemmelDLCMap = 15,
    PuzzleTest = 16,
    Puzzle1 = 17,
    Puzzle2 = 18,
    Puzzle3 = 19,
    PemmelDLCMap3 = 20,
    OxmireDLCMap = 21,
    FoolJoker = 22,
}
