namespace Tessaroon.Studio;

/// <summary>Somebody is chased through a dark cellar, because the cake is for him.</summary>
public static class CellarRoad
{
    public static readonly WorldLevel Level = new("ML/main", "Cellar Light", 8, CellarSong.Song)
    {
        Steps = ("Kick", "Sidestick", "ShakerLoud"), Scene = static _ => { },
        Verses = [new(new("fff3e2", "12282c", 120))],
    };
}
