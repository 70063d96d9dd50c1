namespace Tessaroon.Studio;

/// <summary>
/// The levels of world 1. The short ones teach something new and then play with it, and 1-X combines it all. Path, sky and view
/// change with the lines of the song. The sky stays dark, so a climax shows in its hue, its lights and the path.
/// </summary>
public static class FirstWorld
{
    public static readonly (string File, Func<Song> Song, Func<LevelDraft> Make)[] All =
    [
        ("1/sub1", FirstLight.Write, FirstLightLevel.Make), ("1/sub2", SteppingStones.Write, SteppingStonesLevel.Make),
        ("1/sub3", TurnAbout.Write, TurnAboutLevel.Make), ("1/main", SmallOrrery.Write, SmallOrreryLevel.Make),
    ];

    /// <summary>The pictures of these levels, besides planets, glow and drawings.</summary>
    public static readonly PaperPicture[] Pictures =
        [.. Bedroom.Pictures, .. LilyPond.Pictures, .. Carousel.Pictures, .. Clockwork.Pictures, .. Orrery.Pictures];
}
