namespace Tessaroon;

/// <summary>Hides "continue" while there is nothing to go on with.</summary>
public sealed class scrMenuContinueDisable : QuorBase
{
    private const string NoLevel = "0-0";

    /// <summary>The level to go on with; null when there is none, or its expansion is missing.</summary>
    internal static string? Level =>
        Persistence.savedCurrentLevel is not NoLevel and var saved && QelUtils.CheckDLCLevelPlayable(saved) ? saved : null;

    public override void OnCreate()
    {
        if (Level == null || GCS.FOOL_JOKER) Object.SetActive(false);
    }
}
