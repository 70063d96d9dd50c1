/*
 * Turns presses into offsets in seconds and judges them when the song ends. PutDataPoint appends
 * to listOffsets and updates the running average, around which CheckConsistency later looks for
 * outliers. PostSong calls that check first, because it sets the final average and deviation that
 * TakeOverOffset saves and shows. With a result other than OK, the preset stays as it was and the
 * attempt counts as failed.
 */
using System.Globalization;

namespace Tessaroon;

/// <summary>From presses to an offset.</summary>
public sealed partial class scrCalibrationPlanet
{
    /// <summary>Presses so far from the others, in seconds, were not meant for the beat.</summary>
    private const float FarOff = 0.2f;
    private const double TooShaky = 0.1, WorthApplause = 0.015;
    private static int MostOutliers => isMobile ? 3 : 5;
    private static int LeastPresses => isMobile ? 7 : 10;

    /// <summary>How late a press at an angle is, in seconds. Beats lie to the right and to the left.</summary>
    public static double GetOffset(double anglerad, double bpm)
    {
        const float half = MathF.PI / 2;
        double x = anglerad % MathF.Tau;
        // Presses come late rather than early, on phones nearly always.
        float start = isMobile ? half : half / 2;
        // Beats lie at half and 3 * half, so half a turn lasts one beat. Subtracting the beat's
        // angle leaves how far the planet has moved past it; below start, the last beat was in the
        // previous turn, hence plus half. At 120 bpm, an angle of 3π/4 leaves π/4, which is 0.125
        // s late.
        if (x < start) x += half;
        else if (x > start + MathF.PI) x -= 3 * half;
        else if (x > start && x < start + MathF.PI) x -= half;
        return 60 / bpm * x / MathF.PI;
    }

    /// <summary>Takes out what was no try at the beat, and says whether the rest can be trusted.</summary>
    public Feedback CheckConsistency()
    {
        if (listOffsets.Count == 0) return Feedback.Sparse;
        // IsFarOff compares with this copy, so counting and removing use the same centre although
        // averageTimeOffset is replaced below.
        double average = averageTimeOffset;
        if (listOffsets.Count(IsFarOff) > MostOutliers) return Feedback.Sparse;
        listOffsets.RemoveAll(new Predicate<double>(IsFarOff));
        // Even two presses can both go: -0.1 and 0.32 average 0.11, and each is 0.21 away. Average
        // would throw on the empty list.
        if (listOffsets.Count == 0) return Feedback.Sparse;
        averageTimeOffset = listOffsets.Average();
        standardDeviation = Math.Sqrt(listOffsets.Average(offset => Math.Pow(offset - averageTimeOffset, 2)));
        if (listOffsets.Count < LeastPresses) return Feedback.Sparse;
        return standardDeviation > TooShaky ? Feedback.Inconsistent : Feedback.OK;

        bool IsFarOff(double offset) => Math.Abs(offset - average) > FarOff;
    }

    private static Rank RankOf(double deviationSeconds) => deviationSeconds switch
    {
        < 0.010 => Rank.S,
        < 0.015 => Rank.A,
        < 0.020 => Rank.B,
        < 0.025 => Rank.C,
        _ => Rank.D,
    };

    /// <summary>The song has ended.</summary>
    public void PostSong()
    {
        look.Lighten();
        planet.Destroy(keepRing: false);
        txtLastOffset.Content = "";
        Feedback feedback = CheckConsistency();
        if (feedback == Feedback.OK) TakeOverOffset();
        else
        {
            attempts++;
            // Reaching the attempt limit takes precedence over the reason for the failure.
            ShowMessage(attempts >= MostAttempts ? 5 : feedback == Feedback.Sparse ? 4 : 3);
        }
        keyCooldown = SecondsWithoutPresses;
    }

    private void PutDataPoint()
    {
        if (GCS.d_vibrate) GameServices.Instance.Vibrate(VibrationMs);
        CalibrationTemplate.Mark(planet.Transform.Position);
        double offset = GetOffset(angleRadians, conductor.bpm);
        listOffsets.Add(offset);
        txtLastOffset.Content = InMs(offset) + QelString.Get("editor.unit.ms");
        float sum = 0;
        foreach (double each in listOffsets) sum += (float)each;
        averageTimeOffset = sum / listOffsets.Count;
        // Reverses the scaling in GetOffset for the needle: 0.125 s at 120 bpm is a quarter of a
        // beat, so π/4.
        averageAngleOffset = averageTimeOffset / (60 / conductor.bpm) * MathF.PI;
    }

    private void TakeOverOffset()
    {
        // The limit equals the upper bound of rank A, so only S and A are applauded.
        if (standardDeviation < WorthApplause && applause != null) conductor.song.PlayOneShot(applause);
        Rank rank = RankOf(standardDeviation);
        KeyValueStore.SetInt("maxcalibrationrank", (int)rank);
        scrConductor.currentPreset.inputOffset = (int)MathF.Round((float)(averageTimeOffset * 1000));
        scrConductor.currentPreset.confident = true;
        scrConductor.SaveCurrentPreset();
        Persistence.Save(instant: true);
        ShowMessage(2);
        string offset = InMs(averageTimeOffset);
        txtResults.Content = $"{QelString.Get("calibration.offset")} <b>{offset}{QelString.Get("editor.unit.ms")}</b>\n"
            + $"{QelString.Get("calibration.skill")} <b>{rank}</b>\n"
            + $"<size=20><color=#5A5F80>{QelString.Get($"calibration.rank{rank}")}</color></size>";
        details.Show(offset, (standardDeviation * 1000).ToString("0.000", CultureInfo.InvariantCulture), inputType);
        details.ShowDetailsTab(true);
    }

    private static string InMs(double seconds) => Math.Round(seconds * 1000).ToString("0", CultureInfo.InvariantCulture);
}
