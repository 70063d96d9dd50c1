namespace Tessaroon;

/// <summary>What players must achieve in one world to unlock the tile of another.</summary>
public enum WorldClearType
{
    NormalClear = 0,
    SpeedTrialClear = 1,
}
