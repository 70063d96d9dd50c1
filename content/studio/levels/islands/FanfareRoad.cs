namespace Tessaroon.Studio;

/// <summary>A marching band crosses the road in step with it.</summary>
public static class FanfareRoad
{
    public static readonly WorldLevel Level = new("XF/main", "Fanfare", 8, FanfareSong.Song)
    {
        Steps = ("Kick", "Sidestick", "ShakerLoud"), Scene = static _ => { },
        Verses = [new(new("33205c", "ffd45e", 120))],
    };
}
