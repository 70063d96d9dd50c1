using System.Globalization;

namespace Tessaroon;

// What the player has to have reached to see a screen.
public sealed partial class MobileMenuMap
{
    private static readonly string[] extraWorlds = ["T1EX", "T2EX", "T3EX", "T4EX"];

    /// <summary>A changed screen moves with the next <see cref="Build"/>.</summary>
    public void EvaluateAllConditions()
    {
        foreach (MobileMenuGroup group in groupLUT.Values)
            foreach (MobileMenuScreen screen in group.screens)
                screen.visible = screen.IsInRelease && EvaluateConditions(screen.visibilityConditions);
    }

    /// <summary>True when all hold, such as "completed:6", "won:T4" or "stage:3"; those of unknown kinds do not count.</summary>
    public static bool EvaluateConditions(IEnumerable<string>? conditions)
    {
        bool holds = true;
        foreach (string condition in conditions ?? [])
        {
            string[] parts = condition.Split(':');
            string argument = parts[1];
            holds &= parts[0] switch
            {
                "completed" => Persistence.IsWorldComplete(argument),
                "won" => StoryWorlds.IsWon(argument),
                "speedTrial" => Persistence.IsSpeedTrialComplete(GCNS.worldData[argument].index),
                "stage" => Persistence.GetOverallProgressStage() >= int.Parse(argument, CultureInfo.InvariantCulture),
                "condition" => CheckCustomCondition(argument),
                _ => true,
            };
        }
        return holds;
    }

    public static bool CheckCustomCondition(string name) => name switch
    {
        "XF" => Persistence.unlockedXF,
        "XC" => Persistence.unlockedXC,
        "XR" => Persistence.unlockedXR,
        "XH" => Persistence.unlockedXH,
        "MO" => Persistence.unlockedJolv,
        "PemmelRift" => extraWorlds.Any(static world =>
            GCNS.worldData.ContainsKey(world) && Persistence.IsWorldComplete(world)),
        _ => false,
    };
}
