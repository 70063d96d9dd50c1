namespace Tessaroon.Studio;

/// <summary>A toy box wants to be tidied up, and throws everything out first.</summary>
public static class ToyBoxRoad
{
    public static readonly WorldLevel Level = new("MO/main", "Toy Box", 8, ToyBoxSong.Song)
    {
        Steps = ("Kick", "Sidestick", "ShakerLoud"), Scene = static _ => { },
        Verses = [new(new("fff3e2", "2a62c8", 120))],
    };
}
