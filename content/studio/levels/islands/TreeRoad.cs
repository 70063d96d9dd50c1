namespace Tessaroon.Studio;

/// <summary>One tree in four seasons, each with its own way to turn.</summary>
public static class TreeRoad
{
    public static readonly WorldLevel Level = new("XH/main", "Hollow Tree", 8, TreeSong.Song)
    {
        Steps = ("Kick", "Sidestick", "ShakerLoud"), Scene = static _ => { },
        Verses = [new(new("fff3e2", "6e2c54", 120))],
    };
}
