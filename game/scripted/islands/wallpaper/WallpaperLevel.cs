namespace Tessaroon;

/// <summary>A wallpaper that wakes up: whoever turns back is looked at.</summary>
public sealed class WallpaperLevel() : UngradedLevel("PA")
{
    protected override string Plan => "wallpaper";
    protected override IEnumerable<StoryPiece> Pieces => [new PaleRim(Color.Hex("f4fff6")), new PaperCues(), new Watchers(), new OlderPapers()];
}
