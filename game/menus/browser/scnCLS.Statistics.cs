/*
 * Turns the saved results of one level into rows of text: the main result, then an optional speed
 * trial row and an optional checkpoint row. FormatStatistics looks results up by the level's hash;
 * the key only decides whether an unplayed level is marked as new. SpeedTrialLine and
 * CheckpointLine return either an empty string or a row with its own leading line break, so they
 * can be appended unconditionally.
 */
using System.Globalization;

namespace Tessaroon;

/// <summary>The player's results in a level, formatted for <see cref="ResultRows"/>.</summary>
public sealed partial class scnCLS
{
    private const string White = "<color=white>", Gold = "<color=#FFDA00>", End = "</color>";

    private string FormatStatistics(string key, LevelDataCLS level)
    {
        string hash = level.Hash;
        float completion = Persistence.GetCustomWorldCompletion(hash), best = Persistence.GetCustomWorldSpeedTrial(hash);
        float xAccuracy = Persistence.GetCustomWorldXAccuracy(hash);
        // A level whose completion is still 0 counts as played once its play index differs from
        // -1.
        bool wasPlayed = completion != 0 || Persistence.GetCustomWorldPlayIndex(hash) != -1;
        // An X-accuracy of 0 falls back to the ordinary accuracy, even when the player has chosen
        // X-accuracy.
        bool showsXAccuracy = Persistence.showXAccuracy && xAccuracy != 0;
        float accuracy = showsXAccuracy ? xAccuracy : Persistence.GetCustomWorldAccuracy(hash);
        // Decided from the unrounded value: an X-accuracy of 0.99996 is printed as 100.00% but
        // doesn't turn gold.
        bool isPerfect = showsXAccuracy ? xAccuracy == 1 : Persistence.GetCustomWorldIsHighestPossibleAcc(hash);
        string percent = (accuracy * 100).ToString("0.00", CultureInfo.InvariantCulture) + "%";
        // The cast cuts off decimals, so a completion of 0.999 is shown as 99%, not rounded up to
        // 100%.
        string text = wasPlayed
            ? QelString.Get(
                completion < 1 ? "cls.worldStatsIncomplete"
                : showsXAccuracy ? "cls.worldStatsCompleteXAccuracyWithoutSpeedTrial" : "cls.worldStatsCompleteWithoutSpeedTrial",
                ("pctCompleted", $"{ResultRows.ValueSeparator}{(int)(completion * 100)}%"),
                ("pctAccuracy", ResultRows.ValueSeparator + (isPerfect ? Gold + percent + End : percent)),
                ("attempts", $"{ResultRows.ValueSeparator}{Persistence.GetCustomWorldAttempts(hash)}"))
            : NeverPlayed(isNew: newlyInstalledLevelKeys.Contains(key));
        // The text only says that the level is complete, so add a value for the right end of the row.
        if (wasPlayed && completion >= 1) text = text.Insert(text.IndexOf('\n'), ResultRows.ValueSeparator + "100%");
        return text + SpeedTrialLine(level.speedTrialAim, best, wasPlayed)
            + CheckpointLine(Persistence.GetCustomWorldMinDeaths(hash));
    }

    private static string NeverPlayed(bool isNew)
    {
        string text = QelString.Get("levelSelect.neverPlayed");
        return isNew ? $"<color={NewLevelColor}>{text}{End}" : text;
    }

    /// <summary>
    /// Rounds to the one decimal that is displayed. An aim of 0.04 becomes 0 and so counts as no
    /// aim.
    /// </summary>
    private static float RoundAim(float speedTrialAim) => MathF.Round(speedTrialAim, 1);

    /// <summary>
    /// Whether the best speed has reached the aim or, without an aim, is above 1. Speeds increase in steps of 0.1, and rounding
    /// errors can make the sum slightly too small.
    /// </summary>
    private static bool HasReached(float aim, float best) => aim > 0 ? best > aim - 0.01f : best > 1;

    private string SpeedTrialLine(float speedTrialAim, float best, bool wasPlayed)
    {
        float aim = RoundAim(speedTrialAim);
        // An unplayed level still gets this row if it has an aim, but only while the speed trial
        // option is on.
        if (!optionsPanels.speedTrial || !(wasPlayed || aim > 0)) return "";
        string shown = FormatMultiplier(best);
        // Gold needs an aim: with 1.3, a stored best of 1.2999 exceeds 1.29 and is coloured.
        // Without an aim the best stays plain, however high.
        return "\n" + QelString.Get(aim > 0 ? "cls.speedTrialBestWithAim" : "cls.speedTrialBest",
            ("speedTrial", ResultRows.ValueSeparator + (aim > 0 && HasReached(aim, best) ? Gold + shown + End : shown)),
            ("aimMultiplier", FormatMultiplier(aim)));
    }

    private static string CheckpointLine(int fewestCheckpoints)
    {
        // A negative number means no row; 0 is a real result and gets its own wording.
        if (fewestCheckpoints < 0) return "";
        string number = fewestCheckpoints == 0 ? QelString.Get("cls.noCheckpointsUsed") : fewestCheckpoints.ToString();
        return "\n" + QelString.Get("cls.lowestCheckpointsUsed", ("checkpoints", ResultRows.ValueSeparator + number));
    }

    private static string FormatMultiplier(float value) =>
        QelString.Get("levelSelect.multiplier", ("multiplier", value.ToString("0.0", CultureInfo.InvariantCulture)));
}
