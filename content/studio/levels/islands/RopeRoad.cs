namespace Tessaroon.Studio;

/// <summary>Two friends turn a long rope over the path. Each time it strikes the ground, the planets take a step.</summary>
public static class RopeRoad
{
    private const string Plum = "4a1d3a", Yard = "f2b56b";

    private static readonly Verse skipping = new(new(Plum, Yard, 112)) { Pace = Gait.Straight }, on = skipping with { Style = null };

    public static readonly WorldLevel Level = new("RJ/main", "Skipping Rope", RopeSong.Song)
    {
        HitSounds = ("Chuck", "ClapHit", "ClapHit"), HasIconOutlines = true, HeightWeight = 8, CameraOffsetY = 1, DisappearAnimation = ("Fade", 5),
        Verses =
        [
            skipping, on, on, on with { HasCheckpoint = true }, on, on with { HitSounds = ("ClapHit", "ClapHit", "ClapHit") },
            on with { HasCheckpoint = true }, on, skipping with { HasCheckpoint = true }, on, on with { ExtraSteps = "x." }, on,
        ],
    };
}
