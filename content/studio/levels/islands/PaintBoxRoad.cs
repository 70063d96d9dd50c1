namespace Tessaroon.Studio;

/// <summary>Each chord paints over the last; only the road stays paper.</summary>
public static class PaintBoxRoad
{
    public static readonly WorldLevel Level = new("XN/main", "Paint Box", 8, PaintBoxSong.Song)
    {
        Steps = ("Kick", "Sidestick", "ShakerLoud"), Scene = static _ => { },
        Verses = [new(new("fff3e2", "2b3fb4", 120))],
    };
}
