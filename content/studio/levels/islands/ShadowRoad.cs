namespace Tessaroon.Studio;

/// <summary>Two hands and a lamp play all the parts on a wall. The path moves like the animal that they are showing.</summary>
public static class ShadowRoad
{
    private const string Wine = "7a1f3c", Wall = "f6d9a0";
    private const string EmptyPattern = "................";

    /// <summary>A single half turn for holds of any length, as slow as a snail.</summary>
    private static int SlowHalfTurns(double beats) => 1;

    private static readonly Verse
        normal = new(new(Wine, Wall, 126)) { Pace = Gait.Straight, HoldHalfTurns = SlowHalfTurns },
        snail = new(new(Wine, Wall, 120)) { HoldHalfTurns = SlowHalfTurns, HitVolume = 75 },
        hare = new(new(Wine, Wall, 126)) { Pace = static beats => beats == 2 ? 0.5 : 4 / 3.0 };

    /// <summary>At the end, the player has castanets too, and rattles them in every other bar.</summary>
    private static readonly Verse castanets = normal with
    {
        Style = null, HitSounds = ("KickRupture", "SnareHouse", "Chuck"), ExtraStepBeats = 0.25,
        ExtraSteps = EmptyPattern + "...........x...." + EmptyPattern + "..........xxx...",
    };

    public static readonly WorldLevel Level = new("XS/main", "Shadow Play", ShadowSong.Song)
    {
        HitSounds = ("KickRupture", "Sidestick", "ShakerLoud"), HeightWeight = 10, TargetHeight = 0.5, CameraOffsetY = 1.85, HasIconOutlines = true,
        AppearAnimation = ("Grow", 4.5), DisappearAnimation = ("Fade", 4),
        Verses =
        [
            normal with { Style = new(Wine, Wall, 122) }, normal, normal with { Style = null, HasCheckpoint = true }, normal with { Style = null },
            snail with { HasCheckpoint = true }, hare, normal with { HasCheckpoint = true },
            castanets, castanets,
        ],
    };
}
