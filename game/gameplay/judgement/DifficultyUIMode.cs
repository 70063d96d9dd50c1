namespace Tessaroon;

/// <summary>Which difficulties the press-to-start screen offers.</summary>
public enum DifficultyUIMode
{
    DontShow,
    ShowLenientAndNormal,
    ShowNormalAndStrict,
    ShowAll,
}
