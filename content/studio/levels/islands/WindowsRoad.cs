namespace Tessaroon.Studio;

/// <summary>A house that writes in light how far the road turns.</summary>
public static class WindowsRoad
{
    public static readonly WorldLevel Level = new("XO/main", "Forty Windows", 8, WindowsSong.Song)
    {
        Steps = ("Kick", "Sidestick", "ShakerLoud"), Scene = static _ => { },
        Verses = [new(new("fff3e2", "a33d33", 120))],
    };
}
