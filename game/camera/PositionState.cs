/*
 * Gives the camera's menu places fixed numbers, because scrCamera keeps its state as an int and
 * casts it both ways, so renumbering a member would change what a number already set there means.
 */
namespace Tessaroon;

/// <summary>Places to which menu scenes pin the camera.</summary>
public enum PositionState
{
    None = 0,
    Origin = 1,
    Levels = 2,
    DLC = 3,
    Xtra = 4,
    HopGem = 5,
    GemToXtra = 6,
    ChangingRoom = 7,
    ChangingRoom2 = 8,
    XtraIsland = 9,
    CLS = 10,
    CrownIsland = 11,
    LyrrixIsland = 12,
    CLSIntro = 13,
    ExitPemmelWorld = 98,
    ToPemmelWorld = 99,
    PemmelMenu0TopLane = 100,
    PemmelMenu0BottomLane = 101,
    PemmelMenu1TopLane = 102,
    PemmelMenu2TopLane = 103,
    PemmelMenu2BottomLane = 104,
    PemmelMenu3TopLane = 105,
    PemmelMenu3BottomLane = 106,
    ZephraneCredits = 107,
}
