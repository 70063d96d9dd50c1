using System.Globalization;

namespace Tessaroon;

/// <summary>The player's results in a world, or what unlocks it. The world's portal updates the text.</summary>
public sealed class scrMenuWorldStatsText : QuorBase
{
    private const string Blue = "<color=#00aaff>", Yellow = "<color=#cccc00>", Gold = "<color=#FFDA00>", End = "</color>";
    private const string PaleBlue = "<color=#a8f0ff>";

    public scrPortal portal = null!;
    public Text text = null!;

    private static bool IsInPhoneMenu => MobileMenuController.instance.Exists();
    private static string Break => IsInPhoneMenu ? "    " : "\n";

    public override void OnCreate() => text = Get<Text>()!;

    public override void Start()
    {
        QelString.SetLocalizedFont(text);
        UpdateText(locked: false, GCS.speedTrialMode);
    }

    public void UpdateText(bool locked, bool speedTrial)
    {
        if (!controller.OrNull()?.setupComplete ?? true) return;
        text.Color = Color.White;
        int world = worldData[portal.world].index;
        text.Content = portal.locked ? RequirementOf(portal.world, speedTrial) : ResultsOf(world);
        if (isMobile && speedTrial && Persistence.ShouldShowSpeedTrials() && Persistence.IsWorldComplete(world)) ShowTrial(world);
    }

    private static string RequirementOf(string world, bool speedTrial)
    {
        if (worldData[world].doNotBuild) return "";
        string key = speedTrial ? "levelSelect.completeForTrial" : $"world{world}.requirement";
        string requirement = QelString.GetWithCheck(key, out bool exists);
        return exists ? requirement : "";
    }

    private static string ResultsOf(int world)
    {
        int attempts = Persistence.GetWorldAttempts(world);
        if (attempts == 0)
        {
            if (Persistence.GetLevelTutorialProgress(world) > 0 || isMobile) return "";
            string never = QelString.Get("levelSelect.neverPlayed");
            return IsInPhoneMenu ? PaleBlue + never + End : never;
        }
        return Persistence.IsWorldComplete(world, ignoreFools: false) ? Complete(world, attempts) : Begun(world, attempts);
    }

    private static string Begun(int world, int attempts)
    {
        string[] lines = QelString.Get("levelSelect.worldStatsIncomplete",
            ("pctComplete", Percent(Persistence.GetPercentCompletion(world))), ("numAttempts", attempts)).Split('\n');
        return Marked(lines[0], Blue) + Break + Marked(lines.ElementAtOrDefault(1) ?? "", Yellow);
    }

    private static string Complete(int world, int attempts)
    {
        float accuracy = Persistence.GetBestPercentAccuracy(world), strict = Persistence.GetBestPercentXAccuracy(world);
        if (accuracy == 0) return Marked(QelString.Get("levelSelect.worldStatsCompleteCheckpoint"), Blue);
        bool isStrict = Persistence.showXAccuracy && strict != 0;
        string shown = isStrict ? Percent(strict) : accuracy > 1 ? "100% + " + Percent(accuracy - 1) : Percent(accuracy);
        bool isBest = isStrict ? strict == 1 : Persistence.GetIsHighestPossibleAcc(world);
        string key = isStrict ? "levelSelect.worldStatsCompleteXAccuracy" : "levelSelect.worldStatsComplete";
        string[] lines = QelString.Get(key, ("numAttempts", attempts), ("pctAccuracy", shown)).Split('\n');
        string tries = Marked(lines[0], Blue), complete = Marked(lines[1], Yellow), caption = Marked(lines[2], Yellow);
        string best = isBest ? Gold + lines[3] + End : lines[3];
        return IsInPhoneMenu ? $"{tries}{Break}{caption} {best}"
            : $"{tries}{Break}{complete}{Break}{Break}{caption}{Break}{best}";
    }

    private void ShowTrial(int world)
    {
        text.Content = QelString.Get(
            "levelSelect.SpeedTrialBest",
                ("bestMultiplier", Multiplier(MathF.Max(1, Persistence.GetBestSpeedMultiplier(world)))));
        if (Persistence.IsSpeedTrialComplete(world)) text.Color = gc.goldTextColor;
        else text.Content += " ~ " + QelString.Get(
            "levelSelect.SpeedTrialAim", ("aimMultiplier", Multiplier(Persistence.GetSpeedTrialAimForWorld(portal.world))));
    }

    /// <summary>Colours the parts that translators have marked with "[[" and "]]".</summary>
    private static string Marked(string line, string color) => line.Replace("[[", color).Replace("]]", End);

    private static string Percent(float share) => (share * 100).ToString("0.00", CultureInfo.InvariantCulture);
    private static string Multiplier(float value) => value.ToString("0.0", CultureInfo.InvariantCulture);
}
