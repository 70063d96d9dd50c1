namespace Tessaroon;

/// <summary>A wallpaper whose figures wake up and watch the planets when they turn back.</summary>
public sealed class WallpaperLevel() : UngradedLevel("PA")
{
    protected override string PlanName => "wallpaper";
    protected override IEnumerable<StoryPiece> Pieces =>
    [
        new TileRim(Color.Hex("f4fff6")),
        // In the dark part the path is pale and gets dark edges, because its first tiles are already visible while it is light.
        new TileRim(Color.Hex("2c6e5c"), PaperCues.LightOffBeat, PaperCues.LightOnBeat),
        new PaperCues(), new Watchers(), new OlderPapers(),
    ];
}
