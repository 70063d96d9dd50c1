namespace Tessaroon;

/// <summary>Results and unfinished runs in the save file.</summary>
public partial class scrMistakesManager
{
    public EndLevelInfo Save(int worldZeroIndexed, bool wonLevel, float multiplier) => default; // declared only
    public EndLevelInfo SaveCustom(string hash, bool wonLevel, float multiplier) => default; // declared only
    public static void SaveProgress(bool save) { } // declared only
    public static void LoadProgress() { } // declared only
}
