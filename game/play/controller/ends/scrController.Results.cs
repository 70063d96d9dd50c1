/*
 * Builds the block of statistics that ShowResults puts into txtResults. DetailedResults reads the
 * hit counts and percentages from mistakesManager, so CalculatePercentAcc has to run before it.
 * Label supplies the translated name, Count adds the coloured number, and AppendLine joins the
 * entries of one row.
 */
using System.Globalization;
using System.Text;

namespace Tessaroon;

/// <summary>The statistics of a run that are shown at the end of a level.</summary>
public partial class scrController
{
    private const string EntrySeparator = "     ";

    /// <summary>The player's setting to show the statistics of a run after a win.</summary>
    public static bool showDetailedResults;

    private string DetailedResults(bool isPurePerfect)
    {
        ColourSchemeHitMargin colours = gc.hitMarginColoursUI;
        // Outside official levels, automatic hits are added in brackets: 120 perfect and 8
        // automatic ones give "120 (8)".
        int auto = mistakesManager.GetHits(HitMargin.Auto);
        string perfect = !isOfficialLevel && auto > 0
            ? Count("perfect", $"{mistakesManager.GetHits(HitMargin.Perfect)} ({auto})", colours.colourPerfect)
            : Count("perfect", HitMargin.Perfect, colours.colourPerfect);

        var text = new StringBuilder();
        AppendLine(text, Count("ePerfect", HitMargin.EarlyPerfect, colours.colourLittleEarly), perfect,
            Count("lPerfect", HitMargin.LatePerfect, colours.colourLittleLate));
        AppendLine(text, Count("tooEarly", HitMargin.TooEarly, colours.colourTooEarly),
            Count("early", HitMargin.VeryEarly, colours.colourVeryEarly),
            Count("late", HitMargin.VeryLate, colours.colourVeryLate));
        if (noFail || safetyTilesArePresent)
            AppendLine(text, Count("missFails", HitMargin.FailMiss, colours.colourFail),
                Count("overloadFails", HitMargin.FailOverload, colours.colourFail));

        // Chooses both the number and its label, so that the two always match.
        bool showsXAccuracy = Persistence.showXAccuracy;
        float accuracyRatio = showsXAccuracy ? mistakesManager.percentXAcc : mistakesManager.percentAcc;
        // The invariant culture keeps the decimal point in every language: 0.9876 becomes
        // "98.76%".
        string accuracy = (accuracyRatio * 100).ToString("0.00", CultureInfo.InvariantCulture) + "%";
        if (isPurePerfect) accuracy = $"<color=#FFDA00>{accuracy}</color>";
        AppendLine(text, Label(showsXAccuracy ? "xAccuracy" : "accuracy") + accuracy,
            Label(GCS.practiceMode ? "practiceAttempts" : "checkpoints") + checkpointsUsed);
        // Trailing empty lines would enlarge the plate behind the text.
        return text.ToString().TrimEnd();
    }

    private string Count(string key, HitMargin margin, Color colour) =>
        Count(key, mistakesManager.GetHits(margin).ToString(), colour);

    /// <summary>
    /// The colour tag encloses only the number, so the label keeps the colour of the text
    /// component.
    /// </summary>
    private static string Count(string key, string count, Color colour) =>
        $"{Label(key)}<color={QelUtils.ToHex(colour, useAlpha: false, hash: true)}>{count}</color>";

    private static string Label(string key) => QelString.Get("status.results." + key) + ": ";

    /// <summary>
    /// Separators stand only between entries, so a row of three gets two. The line break after the
    /// last row is trimmed by DetailedResults.
    /// </summary>
    private static void AppendLine(StringBuilder text, params ReadOnlySpan<string?> entries) =>
        text.AppendJoin(EntrySeparator, entries).Append('\n');
}
