namespace Tessaroon.Studio;

/// <summary>A house whose lit windows tell how far the path turns. The path goes up and down like its stairs.</summary>
public static class WindowsRoad
{
    private const string Cream = "fff3e2", Night = "3a1222";
    private static readonly (string, string, string) Loud = ("KickRupture", "SnareHouse", "Chuck");

    public static readonly WorldLevel Level = new("XO/main", "Forty Windows", WindowsSong.Song)
    {
        Steps = ("Kick", "Sidestick", "ShakerLoud"), Onward = 1.6, ViewAbove = 1.4, Levelling = 0.6,
        Verses =
        [
            new(new(Cream, "a33d33", 116)), new(), new(new(Cream, "a33d33", 122)) { Steps = Loud },
            new(new(Cream, "a33d33", 120)), new(new(Cream, "a33d33", 126)) { Steps = Loud },
            new(new(Cream, Night, 112)) { HasCheckpoint = true, Volume = 70 }, new(new(Cream, Night, 122)),
            new(new(Cream, "a33d33", 128)) { HasCheckpoint = true, Steps = Loud }, new(new(Cream, "a33d33", 130)) { Steps = Loud },
            new(new(Cream, "a33d33", 132)) { Steps = Loud },
        ],
    };
}
