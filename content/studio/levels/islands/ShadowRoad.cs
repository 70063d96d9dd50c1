namespace Tessaroon.Studio;

/// <summary>Two hands and a lamp play all the parts on a wall. The path moves like the animal that they are showing.</summary>
public static class ShadowRoad
{
    private const string Wine = "7a1f3c", Wall = "f6d9a0";
    private const string NoRattle = "................";

    /// <summary>A single half turn for holds of any length, as slow as a snail.</summary>
    private static int Slowly(double beats) => 1;

    private static readonly Verse
        usual = new(new(Wine, Wall, 126)) { Pace = Gait.Straight, HalfTurns = Slowly },
        snail = new(new(Wine, Wall, 120)) { HalfTurns = Slowly, Volume = 75 },
        hare = new(new(Wine, Wall, 126)) { Pace = static beats => beats == 2 ? 0.5 : 4 / 3.0 };

    /// <summary>At the end, the player has castanets too, and rattles them in every other bar.</summary>
    private static readonly Verse castanets = usual with
    {
        Look = null, Steps = ("KickRupture", "SnareHouse", "Chuck"), StrokeBeats = 0.25,
        Strokes = NoRattle + "...........x...." + NoRattle + "..........xxx...",
    };

    public static readonly WorldLevel Level = new("XS/main", "Shadow Play", ShadowSong.Song)
    {
        Steps = ("KickRupture", "Sidestick", "ShakerLoud"), Levelling = 10, Height = 0.5, ViewAbove = 1.85, HasIconOutlines = true,
        Coming = ("Grow", 4.5), Going = ("Fade", 4),
        Verses =
        [
            usual with { Look = new(Wine, Wall, 122) }, usual, usual with { Look = null, HasCheckpoint = true }, usual with { Look = null },
            snail with { HasCheckpoint = true }, hare, usual with { HasCheckpoint = true },
            castanets, castanets,
        ],
    };
}
