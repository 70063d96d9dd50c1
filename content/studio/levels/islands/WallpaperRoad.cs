namespace Tessaroon.Studio;

/// <summary>A wallpaper that wakes up: whoever turns back is looked at.</summary>
public static class WallpaperRoad
{
    public static readonly WorldLevel Level = new("PA/main", "Wallpaper", 8, WallpaperSong.Song)
    {
        Steps = ("Kick", "Sidestick", "ShakerLoud"), Scene = static _ => { },
        Verses = [new(new("123f38", "a8dcc2", 120))],
    };
}
