namespace Tessaroon;

/// <summary>A toy box wants to be tidied up, and throws everything out first.</summary>
public sealed class ToyBoxLevel() : UngradedLevel("MO")
{
    protected override string PlanName => "toybox";
    protected override IEnumerable<StoryPiece> Pieces
    {
        get
        {
            var toys = new ThrownToys();
            return [new ToyRoom(), new CustomTileFlash(TileFlashStyle.RandomGlowSprites) { Stickers = Stickers() }, new JackInTheBox(toys), toys,
                new Haunting(), .. Persistence.prefersReducedMotion ? (StoryPiece[])[] : [new TidyingUp()]];
        }
    }

    /// <summary>Pictures for passed tiles, small enough to fit on them.</summary>
    private static Sprite[] Stickers()
    {
        const float smaller = 3;
        FrameSheet toys = Content.LoadDrawing("figures/toybox")!;
        return Array.ConvertAll(["star", "sweet", "cube-a", "cube-b", "cube-c"], name =>
            toys.Find(name)! is var toy ? toy with { PixelsPerUnit = toy.PixelsPerUnit * smaller, Pivot = new(0.5f) } : toy);
    }
}
