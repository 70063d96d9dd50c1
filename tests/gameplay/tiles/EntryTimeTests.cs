/*
 * Checks when tiles are entered, in seconds and beats, against figures worked out without the
 * game's code. The random test draws Steps, which EventsOf turns into events for Build and Apply,
 * while Reckon walks through the same Steps on its own. Step i describes tile i and the heading at
 * which the path leaves it, so the path has one tile more than there are steps. The other tests
 * use short paths worked out by hand, or very large angles.
 */
namespace Tessaroon.Tests;

public class EntryTimeTests : TilePathTest
{
    private const float Midspin = scrLevelMaker.midSpinAngle;

    /// <summary>
    /// The properties of a tile, for a separate calculation in degrees that shares no code with the game's own.
    /// </summary>
    private record struct Step(float Angle, bool Twirl, float Factor, int Planets, float Pause, int Hold);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Times_and_beats_on_random_paths_match_a_separate_calculation(int seed)
    {
        Step[] steps = RandomSteps(seed, 400);
        Build(steps.Select(static step => step.Angle).ToArray());
        Apply(steps.SelectMany(static (step, tile) => EventsOf(step, tile)).ToArray());

        (double seconds, double beat)[] expected = Reckon(steps);
        for (int i = 1; i < Tiles.Count; i++)
        {
            // The tolerance grows with the time, as rounding errors add up along the path.
            Assert.True(Math.Abs(expected[i].seconds - Tiles[i].entryTime) < 1e-5 + 1e-7 * expected[i].seconds,
                $"tile {i}: {Tiles[i].entryTime} s instead of {expected[i].seconds}");
            Assert.True(Math.Abs(expected[i].beat - Tiles[i].entryBeat) < 1e-4,
                $"tile {i}: beat {Tiles[i].entryBeat} instead of {expected[i].beat}");
        }
    }

    /// <summary>Turning a path in the editor adds to its angles without limit, and rounding errors grow with them.</summary>
    [Fact]
    public void Each_tile_lasts_as_long_as_its_turn_even_with_very_large_angles()
    {
        var random = new Random(5);
        // The second heading of a pair points straight back. There the turn is either nothing or a
        // whole circle, and a tiny rounding error can decide between them.
        Build(Enumerable.Range(0, 2000).Select(_ => 15f * random.Next(-800, 800) + 0.7f * random.Next(2))
            .SelectMany(static angle => new[] { angle, angle + 180 }).ToArray());
        Apply();
        for (int i = 1; i < Tiles.Count - 1; i++)
            Assert.Equal(Tiles[i].angleLength / Math.PI, (Tiles[i + 1].entryTime - Tiles[i].entryTime) * Bpm / 60, 1e-4);
    }

    [Fact]
    public void Entry_times_include_the_countdown_and_are_also_calculated_for_the_songs_pitch()
    {
        QuorBase.conductor.song.Pitch = 2;
        Build(0, 0);
        Apply();
        // A beat lasts 0.6 s: three for the countdown and one for the first tile's half turn make
        // 2.4 s. The pitch doesn't change this value.
        Assert.Equal(0.6 * 3 + 0.6, Tiles[1].entryTime, 6);
        Assert.Equal(Tiles[1].entryTime / 2, Tiles[1].entryTimePitchAdj, 9);
        Assert.Equal((-1, 0, 1), (Tiles[0].entryBeat, Tiles[1].entryBeat, Math.Round(Tiles[2].entryBeat, 6)));
    }

    [Theory]
    [InlineData(90, 200, 0.45, "within the tile, both tempos count")]
    [InlineData(0, 200, 0.3, "at its entry, only the new tempo counts")]
    [InlineData(180, 200, 0.6, "at its end, only the old tempo counts")]
    [InlineData(0, 0, 0.6, "a tempo of 0 is ignored")]
    [InlineData(0, -50, 0.6, "a negative tempo is ignored")]
    public void Valid_speed_changes_take_effect_at_their_angle_on_the_tile(float angleOffset, float bpm, double seconds, string why)
    {
        // Tile 1 has half a turn, one beat of 0.6 s. A change to 200 at 90 degrees gives 0.3 +
        // 0.15 s.
        Build(0, 0, 0);
        Apply(Event(1, LevelEventType.SetSpeed, ("speedType", SpeedType.Bpm), ("beatsPerMinute", bpm),
            ("angleOffset", angleOffset)));
        Assert.True(Math.Abs(seconds - (Tiles[2].entryTime - Tiles[1].entryTime)) < 1e-6, why);
        Assert.Equal(bpm > 0 ? bpm / Bpm : 1, Tiles[2].speed);
    }

    /// <summary>The second change is beyond the tile's turn. It subtracts time, here more than the tile has.</summary>
    [Fact]
    public void A_speed_change_beyond_the_tiles_turn_does_not_reduce_its_time_to_nothing()
    {
        Build(0, 0, 0);
        Apply([.. new[] { (45f, 400f), (315f, 50f) }.Select(static change => Event(1, LevelEventType.SetSpeed,
            ("speedType", SpeedType.Bpm), ("angleOffset", change.Item1), ("beatsPerMinute", change.Item2)))]);
        // The parts add up to 0.15 + 0.225 - 0.9 = -0.525 s. What counts instead is the whole beat
        // at the last tempo, 60 / 50 = 1.2 s.
        Assert.Equal(1.2, Tiles[2].entryTime - Tiles[1].entryTime, 1e-6);
    }

    private static IEnumerable<LevelEvent> EventsOf(Step step, int tile)
    {
        if (step.Twirl) yield return Event(tile, LevelEventType.Twirl);
        // Offset 0 gives the whole tile the new speed, to match Reckon, which multiplies before it
        // adds the tile's time.
        if (step.Factor != 1)
            yield return Event(tile, LevelEventType.SetSpeed, ("speedType", SpeedType.Multiplier), ("bpmMultiplier", step.Factor),
                ("angleOffset", 0f));
        if (step.Planets > 0) yield return Event(tile, LevelEventType.MultiPlanet, ("planets", step.Planets));
        if (step.Pause > 0) yield return Event(tile, LevelEventType.Pause, ("duration", step.Pause));
        if (step.Hold > 0) yield return Event(tile, LevelEventType.Hold, ("duration", step.Hold));
    }

    private static Step[] RandomSteps(int seed, int count)
    {
        var random = new Random(seed);
        var steps = new Step[count];
        for (int i = 0; i < count; i++)
        {
            // Midspins don't follow each other, and come at tile 2 at the earliest.
            bool isMidspin = i > 1 && steps[i - 1].Angle != Midspin && random.Next(9) == 0;
            bool isPlain = isMidspin || i == 0;
            steps[i] = new Step(
                isMidspin ? Midspin : 15 * random.Next(24),
                i > 0 && random.Next(6) == 0,
                random.Next(10) == 0 ? random.Next(2) == 0 ? 2 : 0.5f : 1,
                !isPlain && steps[i - 1].Angle != Midspin && random.Next(12) == 0 ? 2 + random.Next(2) : 0,
                0,
                !isPlain && random.Next(15) == 0 ? 1 + random.Next(3) : 0);
            // Only straight tiles get pauses. On a tile with a full turn, a pause is calculated differently.
            if (!isPlain && random.Next(15) == 0)
                steps[i] = steps[i] with { Angle = steps[i - 1].Angle == Midspin ? steps[i].Angle : steps[i - 1].Angle };
            // This also reaches tiles whose random angle happens to match the one before.
            if (i > 0 && steps[i].Angle == steps[i - 1].Angle) steps[i].Pause = random.Next(4) * 0.5f;
        }
        return steps;
    }

    /// <summary>
    /// Calculates the entry time and beat of each tile. Angles are in degrees, counter-clockwise from the right; half a turn
    /// takes a beat.
    /// </summary>
    private static (double, double)[] Reckon(Step[] steps)
    {
        var entries = new (double, double)[steps.Length + 1];
        // The direction back to the previous tile is kept in from. The countdown is added before
        // the loop, so a speed change on tile 0 doesn't affect it.
        double seconds = 3 * 60.0 / Bpm, beat = 0, from = 180, speed = 1;
        bool isCCW = false, wasMidspin = false;
        int planets = 2;
        for (int i = 0; i < steps.Length; i++)
        {
            Step step = steps[i];
            speed *= step.Factor;
            isCCW ^= step.Twirl;
            if (step.Planets > 0) planets = step.Planets;
            bool isMidspin = step.Angle == Midspin;
            double to = isMidspin ? from : step.Angle;
            // From 180 to 90 is 90 degrees clockwise, half a beat, but 270 counter-clockwise, one
            // and a half.
            double sweep = isCCW ? to - from : from - to;
            // Three planets take off 60 degrees, so a sweep of 45 becomes -15 and then 345 in the
            // next line. That line has to come after this one, and adds 360 because % keeps the
            // minus sign.
            if (planets > 2 && !wasMidspin && !isMidspin && i > 0) sweep -= 180.0 * (planets - 2) / planets;
            sweep = (sweep % 360 + 360) % 360;
            bool isWhole = sweep < 0.001 || sweep > 359.999;
            // By angle alone, no turn and a full turn look the same. It counts as a full one,
            // except on a midspin and on the first tile.
            if (isWhole) sweep = isMidspin ? 0 : i == 0 ? 0 : 360;
            double beats = sweep / 180 + 2 * step.Hold + step.Pause;
            seconds += beats * 60 / Bpm / speed;
            // The first tile's turn takes time but adds no beats, so tile 1 is at beat 0.
            if (i > 0) beat += beats;
            entries[i + 1] = (seconds, beat);
            from = to + 180;
            wasMidspin = isMidspin;
        }
        return entries;
    }
}
