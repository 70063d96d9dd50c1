namespace Tessaroon;

/// <summary>Which difficulties a level offers before it starts.</summary>
public enum DifficultyUIMode
{
    DontShow = 0,
    ShowLenientAndNormal = 1,
    ShowNormalAndStrict = 2,
    ShowAll = 3,
}
