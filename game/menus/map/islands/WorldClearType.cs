namespace Tessaroon;

/// <summary>What must have been reached in one world before another one's tile opens.</summary>
public enum WorldClearType
{
    NormalClear = 0,
    SpeedTrialClear = 1,
}
