namespace Tessaroon;

/// <summary>A wallpaper that wakes up: whoever turns back is looked at.</summary>
public sealed class WallpaperLevel() : UngradedLevel("PA")
{
    protected override string Plan => "wallpaper";
    protected override IEnumerable<StoryPiece> Pieces =>
    [
        new PaleRim(Color.Hex("f4fff6")),
        // In the dark the road is pale, and its first tiles already show by day.
        new PaleRim(Color.Hex("2c6e5c"), PaperCues.LightOff, PaperCues.LightOn),
        new PaperCues(), new Watchers(), new OlderPapers(),
    ];
}
