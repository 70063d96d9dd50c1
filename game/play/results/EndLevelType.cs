namespace Tessaroon;

/// <summary>What a saved result means for the player.</summary>
public enum EndLevelType
{
    None = 0,
    NewBest = 1,
    FirstWin = 2,
    NewBestAcc = 3,
    NewBestMult = 4,
    FirstWinSpeedTrial = 5,
    WinInPracticeMode = 6,
    LoseInCheatMode = 7,
}
