namespace Tessaroon.Studio;

/// <summary>
/// At each cut in the song, where a note comes early, the picture tears, and the path continues where the tear leads. The planets
/// never change their direction: an early note leads the path up, and the next one straight on.
/// </summary>
public static class WiresRoad
{
    private const string Paper = "f3ffe9", Board = "10241b";

    public static readonly WorldLevel Level = new("XC/main", "Crossed Wires", WiresSong.Song)
    {
        HitSounds = ("Squareshot", "SnareHouse", "HatHouse"), HeadingWeight = 1.4, AppearAnimation = ("None", 0), DisappearAnimation = ("None", 0),
        Verses =
        [
            new(new(Paper, Board, 112)) { Twirls = false }, new() { Twirls = false },
            new(new(Paper, Board, 124)) { Twirls = false, Pace = Gait.Rush, HasCheckpoint = true }, new() { Twirls = false, Pace = Gait.Rush },
            new(new("cfe8d0", "0b1712", 108)) { Twirls = false, HasCheckpoint = true, HitVolume = 95 },
            new(new(Paper, Board, 112)) { Twirls = false },
            new(new(Paper, Board, 128)) { Twirls = false, Pace = Gait.Rush, HasCheckpoint = true }, new() { Twirls = false, Pace = Gait.Rush },
        ],
    };
}
