/*
 * Builds one text from the saved results of the portal's world. UpdateText picks the branch: a
 * locked portal gets its requirement, an open one its results, which differ for worlds never
 * tried, unfinished and complete. On mobile, the speed trial's result may then replace that text.
 * Translations supply the lines and mark the parts to colour, while the phone menu joins the lines
 * with spaces instead of line breaks.
 */
using System.Globalization;

namespace Tessaroon;

/// <summary>The player's results in a world, or what unlocks it. The world's portal updates the text.</summary>
public sealed class scrMenuWorldStatsText : QuorBase
{
    private const string Blue = "<color=#00aaff>", Yellow = "<color=#cccc00>", Gold = "<color=#FFDA00>", EndColor = "</color>";
    private const string PaleBlue = "<color=#a8f0ff>";

    public scrPortal portal = null!;
    public Text text = null!;

    private static bool IsInPhoneMenu => MobileMenuController.instance.Exists();
    private static string LineSeparator => IsInPhoneMenu ? "    " : "\n";

    public override void OnCreate() => text = Get<Text>()!;

    public override void Start()
    {
        QelString.SetLocalizedFont(text);
        UpdateText(locked: false, GCS.speedTrialMode);
    }

    public void UpdateText(bool locked, bool speedTrial)
    {
        // Without a controller, or before its setup is complete, the text stays as it is, so the
        // call from Start may have no effect and a later one has to fill it.
        if (!controller.OrNull()?.setupComplete ?? true) return;
        // Undoes the gold that ShowSpeedTrial may have set in an earlier call.
        text.Color = Color.White;
        int world = worldData[portal.world].index;
        text.Content = portal.locked ? RequirementOf(portal.world, speedTrial) : ResultsOf(world);
        if (isMobile && speedTrial && Persistence.ShouldShowSpeedTrials() && Persistence.IsWorldComplete(world)) ShowSpeedTrial(world);
    }

    private static string RequirementOf(string world, bool speedTrial)
    {
        if (worldData[world].doNotBuild) return "";
        string key = speedTrial ? "levelSelect.completeForTrial" : $"world{world}.requirement";
        // A world without a translated requirement shows nothing.
        string requirement = QelString.GetWithCheck(key, out bool exists);
        return exists ? requirement : "";
    }

    private static string ResultsOf(int world)
    {
        int attempts = Persistence.GetWorldAttempts(world);
        if (attempts == 0)
        {
            // Progress in the tutorial levels means the world has been played even though no
            // attempt is counted, so "never played" would be wrong.
            if (Persistence.GetLevelTutorialProgress(world) > 0 || isMobile) return "";
            string never = QelString.Get("levelSelect.neverPlayed");
            return IsInPhoneMenu ? PaleBlue + never + EndColor : never;
        }
        return Persistence.IsWorldComplete(world, ignoreFools: false) ? FormatComplete(world, attempts) : FormatIncomplete(world, attempts);
    }

    private static string FormatIncomplete(int world, int attempts)
    {
        string[] lines = QelString.Get("levelSelect.worldStatsIncomplete",
            ("pctComplete", FormatPercent(Persistence.GetPercentCompletion(world))), ("numAttempts", attempts)).Split('\n');
        // A translation with a single line is accepted here; the second part is then empty.
        return ColorMarkedParts(lines[0], Blue) + LineSeparator + ColorMarkedParts(lines.ElementAtOrDefault(1) ?? "", Yellow);
    }

    private static string FormatComplete(int world, int attempts)
    {
        float accuracy = Persistence.GetBestPercentAccuracy(world), xAccuracy = Persistence.GetBestPercentXAccuracy(world);
        // A complete world with an accuracy of 0 has no figure to show, so it gets a text of its
        // own.
        if (accuracy == 0) return ColorMarkedParts(QelString.Get("levelSelect.worldStatsCompleteCheckpoint"), Blue);
        bool showsXAccuracy = Persistence.showXAccuracy && xAccuracy != 0;
        // Accuracy can exceed 1, and the surplus is written apart: 1.05 becomes "100% + 5.00",
        // while 0.9 becomes "90.00".
        string accuracyText = showsXAccuracy ? FormatPercent(xAccuracy)
            : accuracy > 1 ? "100% + " + FormatPercent(accuracy - 1)
            : FormatPercent(accuracy);
        bool isBest = showsXAccuracy ? xAccuracy == 1 : Persistence.GetIsHighestPossibleAcc(world);
        string key = showsXAccuracy ? "levelSelect.worldStatsCompleteXAccuracy" : "levelSelect.worldStatsComplete";
        // Both translations need at least four lines, in this order: attempts, completion,
        // caption, value. With fewer, the indexes below fail.
        string[] lines = QelString.Get(key, ("numAttempts", attempts), ("pctAccuracy", accuracyText)).Split('\n');
        string attemptsText = ColorMarkedParts(lines[0], Blue), complete = ColorMarkedParts(lines[1], Yellow),
            caption = ColorMarkedParts(lines[2], Yellow);
        string best = isBest ? Gold + lines[3] + EndColor : lines[3];
        // The phone menu leaves out the completion line and puts caption and value side by side.
        return IsInPhoneMenu ? $"{attemptsText}{LineSeparator}{caption} {best}"
            : $"{attemptsText}{LineSeparator}{complete}{LineSeparator}{LineSeparator}{caption}{LineSeparator}{best}";
    }

    private void ShowSpeedTrial(int world)
    {
        // A best speed below 1 is shown as 1.0, and the speed still required is added only until
        // the trial is passed.
        text.Content = QelString.Get(
            "levelSelect.SpeedTrialBest",
                ("bestMultiplier", FormatMultiplier(MathF.Max(1, Persistence.GetBestSpeedMultiplier(world)))));
        if (Persistence.IsSpeedTrialComplete(world)) text.Color = gc.goldTextColor;
        else text.Content += " ~ " + QelString.Get(
            "levelSelect.SpeedTrialAim", ("aimMultiplier", FormatMultiplier(Persistence.GetSpeedTrialAimForWorld(portal.world))));
    }

    /// <summary>Colours the parts that translators have marked with "[[" and "]]".</summary>
    private static string ColorMarkedParts(string line, string color) => line.Replace("[[", color).Replace("]]", EndColor);

    private static string FormatPercent(float fraction) => (fraction * 100).ToString("0.00", CultureInfo.InvariantCulture);
    private static string FormatMultiplier(float value) => value.ToString("0.0", CultureInfo.InvariantCulture);
}
