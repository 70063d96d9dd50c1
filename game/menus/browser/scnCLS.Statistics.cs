using System.Globalization;

namespace Tessaroon;

/// <summary>The player's results in a level, formatted for <see cref="ResultRows"/>.</summary>
public sealed partial class scnCLS
{
    private const string White = "<color=white>", Gold = "<color=#FFDA00>", End = "</color>";

    private string StatisticsOf(string key, LevelDataCLS level)
    {
        string hash = level.Hash;
        float completion = Persistence.GetCustomWorldCompletion(hash), best = Persistence.GetCustomWorldSpeedTrial(hash);
        float strict = Persistence.GetCustomWorldXAccuracy(hash);
        bool wasPlayed = completion != 0 || Persistence.GetCustomWorldPlayIndex(hash) != -1;
        bool isStrict = Persistence.showXAccuracy && strict != 0;
        float accuracy = isStrict ? strict : Persistence.GetCustomWorldAccuracy(hash);
        bool isPerfect = isStrict ? strict == 1 : Persistence.GetCustomWorldIsHighestPossibleAcc(hash);
        string percent = (accuracy * 100).ToString("0.00", CultureInfo.InvariantCulture) + "%";
        string text = wasPlayed
            ? QelString.Get(
                completion < 1 ? "cls.worldStatsIncomplete"
                : isStrict ? "cls.worldStatsCompleteXAccuracyWithoutSpeedTrial" : "cls.worldStatsCompleteWithoutSpeedTrial",
                ("pctCompleted", $"{ResultRows.Value}{(int)(completion * 100)}%"),
                ("pctAccuracy", ResultRows.Value + (isPerfect ? Gold + percent + End : percent)),
                ("attempts", $"{ResultRows.Value}{Persistence.GetCustomWorldAttempts(hash)}"))
            : NeverPlayed(isNew: newlyInstalledLevelKeys.Contains(key));
        // The text only says that the level is complete, so add a value for the right end of the row.
        if (wasPlayed && completion >= 1) text = text.Insert(text.IndexOf('\n'), ResultRows.Value + "100%");
        return text + SpeedTrialLine(level.speedTrialAim, best, wasPlayed)
            + CheckpointLine(Persistence.GetCustomWorldMinDeaths(hash));
    }

    private static string NeverPlayed(bool isNew)
    {
        string text = QelString.Get("levelSelect.neverPlayed");
        return isNew ? $"<color={NewLevelColor}>{text}{End}" : text;
    }

    private static float AimOf(float speedTrialAim) => MathF.Round(speedTrialAim, 1);

    /// <summary>
    /// Whether the best speed has reached the aim or, without an aim, is above 1. Speeds increase in steps of 0.1, and rounding
    /// errors can make the sum slightly too small.
    /// </summary>
    private static bool HasReached(float aim, float best) => aim > 0 ? best > aim - 0.01f : best > 1;

    private string SpeedTrialLine(float speedTrialAim, float best, bool wasPlayed)
    {
        float aim = AimOf(speedTrialAim);
        if (!optionsPanels.speedTrial || !(wasPlayed || aim > 0)) return "";
        string shown = Multiplier(best);
        return "\n" + QelString.Get(aim > 0 ? "cls.speedTrialBestWithAim" : "cls.speedTrialBest",
            ("speedTrial", ResultRows.Value + (aim > 0 && HasReached(aim, best) ? Gold + shown + End : shown)),
            ("aimMultiplier", Multiplier(aim)));
    }

    private static string CheckpointLine(int fewest)
    {
        if (fewest < 0) return "";
        string number = fewest == 0 ? QelString.Get("cls.noCheckpointsUsed") : fewest.ToString();
        return "\n" + QelString.Get("cls.lowestCheckpointsUsed", ("checkpoints", ResultRows.Value + number));
    }

    private static string Multiplier(float value) =>
        QelString.Get("levelSelect.multiplier", ("multiplier", value.ToString("0.0", CultureInfo.InvariantCulture)));
}
