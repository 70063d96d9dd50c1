namespace Tessaroon.Studio;

/// <summary>The picture tears on each cut of the song, and the road goes on where the tear leads.</summary>
public static class WiresRoad
{
    public static readonly WorldLevel Level = new("XC/main", "Crossed Wires", 8, WiresSong.Song)
    {
        Steps = ("Kick", "Sidestick", "ShakerLoud"), Scene = static _ => { },
        Verses = [new(new("f3ffe9", "10241b", 120))],
    };
}
