namespace Tessaroon.Studio;

/// <summary>A round for three hares: the same tune three times at once.</summary>
public static class RosesRoad
{
    public static readonly WorldLevel Level = new("XR/main", "Rose Round", 8, RosesSong.Song)
    {
        Steps = ("Kick", "Sidestick", "ShakerLoud"), Scene = static _ => { },
        Verses = [new(new("6b1540", "fbd0d6", 120))],
    };
}
