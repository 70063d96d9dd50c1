/*
 * Checks the static timing functions of scrMisc with plain numbers, without loading a level. The
 * first test fixes the sizes of the three hit windows, and the second uses the sizes for 100 beats
 * per minute to place errors just inside or outside them. The speed trial and the player's limit
 * are not arguments but global settings in GCS, so the tests set them before the call.
 */
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests;

public class JudgementTests : EngineTest
{
    private const float DegToRad = MathF.PI / 180;

    /// <summary>
    /// Hit windows have a minimum angle, which applies at slow tempos, and a minimum time, which applies at fast ones.
    /// </summary>
    [Theory]
    [InlineData(100, 1, 1, 1, 60, 45, 30)]
    [InlineData(100, 1, 2, 1, 120, 90, 60)]
    [InlineData(600, 1, 1, 1, 117, 54, 45)]
    [InlineData(600, 1, 2, 1, 120, 90, 60)]
    [InlineData(300, 2, 1, 1, 117, 54, 45)]
    [InlineData(600, 1, 1, 1.5f, 78, 45, 45)]
    public void Hit_windows_depend_on_the_tempo_the_pitch_the_margin_scale_and_the_speed_trial(
        double bpm, double pitch, double scale, float trial, double counted, double perfect, double pure)
    {
        // At 600 beats per minute, a trial speed of 1.5 shrinks 117 to 78 degrees. The second
        // window would shrink from 54 to 36, but stays at its minimum of 45. The margin scale
        // enlarges the minimum angle: 60 * 2 = 120 exceeds 117.
        GCS.currentSpeedTrial = trial;
        double[] boundaries = Enumerable.Range(0, 3)
            .Select(kind => scrMisc.GetAdjustedAngleBoundaryInDeg(kind, bpm, pitch, scale)).ToArray();
        Assert.All(boundaries.Zip([counted, perfect, pure]), static pair => Assert.Equal(pair.Second, pair.First, 1e-3));
    }

    [Theory]
    [InlineData(-61, HitMargin.TooEarly)]
    [InlineData(-59, HitMargin.VeryEarly)]
    [InlineData(-44, HitMargin.EarlyPerfect)]
    [InlineData(-29, HitMargin.Perfect)]
    [InlineData(29, HitMargin.Perfect)]
    [InlineData(31, HitMargin.LatePerfect)]
    [InlineData(46, HitMargin.VeryLate)]
    [InlineData(61, HitMargin.TooLate)]
    public void Timing_errors_are_judged_the_same_in_both_directions_of_rotation(float lateDeg, HitMargin margin)
    {
        // A late hit has a larger angle than the target when turning clockwise and a smaller one
        // otherwise, hence the opposite signs. The target of 2 radians is arbitrary.
        Assert.Equal(margin, scrMisc.GetHitMargin(2 + lateDeg * DegToRad, 2, isCW: true, 100, 1, 1));
        Assert.Equal(margin, scrMisc.GetHitMargin(2 - lateDeg * DegToRad, 2, isCW: false, 100, 1, 1));
    }

    [Theory]
    [InlineData(HitMarginLimit.None, HitMargin.VeryEarly, HitMargin.VeryLate)]
    [InlineData(HitMarginLimit.PerfectsOnly, HitMargin.EarlyPerfect, HitMargin.LatePerfect)]
    [InlineData(HitMarginLimit.PurePerfectOnly, HitMargin.Perfect, HitMargin.Perfect)]
    public void The_players_limit_determines_which_judgements_count(HitMarginLimit limit, HitMargin first, HitMargin last)
    {
        GCS.hitMarginLimit = limit;
        foreach (HitMargin margin in Enum.GetValues<HitMargin>())
            Assert.Equal(margin == HitMargin.Auto || margin >= first && margin <= last, scrMisc.IsValidHit(margin));
    }

    [Fact]
    public void Song_times_are_converted_to_beats_across_tempo_changes()
    {
        // The pairs are beat and tempo. Beat 8 is reached after 4 seconds at 120, and one more
        // second at 60 gives 9. Times before the start use the first tempo, so -1 second is beat
        // -2.
        List<(double, double)> tempos = [(0, 120), (8, 60)];
        Assert.Equal([8, 9, -2], new double[] { 4, 5, -1 }.Select(time => scrMisc.GetBeatFromSongTimeAndBPMs(time, tempos, 0)));
        // Without tempos there is nothing to convert, and the result is -1.
        Assert.Equal(-1, scrMisc.GetBeatFromSongTimeAndBPMs(3, [], 0));
    }
}
