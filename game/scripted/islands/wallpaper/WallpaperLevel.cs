namespace Tessaroon;

/// <summary>A wallpaper whose figures wake up and watch the planets when they turn back.</summary>
public sealed class WallpaperLevel() : UngradedLevel("PA")
{
    protected override string Plan => "wallpaper";
    protected override IEnumerable<StoryPiece> Pieces =>
    [
        new PaleRim(Color.Hex("f4fff6")),
        // In the dark part the path is pale and gets dark edges, because its first tiles are already visible while it is light.
        new PaleRim(Color.Hex("2c6e5c"), PaperCues.LightOff, PaperCues.LightOn),
        new PaperCues(), new Watchers(), new OlderPapers(),
    ];
}
