namespace Tessaroon;

/// <summary>
/// Switches any filter of the pack by name (SetFilterAdvanced events). Keeps its place in the schedule; shows nothing yet.
/// </summary>
public sealed class ffxSetFilterAdvancedPlus : ffxPlusBase
{
    public override void StartEffect() { }

    /// <summary>For a new game scene: forgets which filters were added to the last one's cameras.</summary>
    public static void ResetVariables() { }

    public static void ResetAllFilters() { }
}
