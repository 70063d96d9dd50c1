namespace Tessaroon;

/// <summary>Each chord paints over the last; only the road stays paper.</summary>
public sealed class PaintBoxLevel() : UngradedLevel("XN")
{
    private readonly Paper paper = new();

    protected override string Plan => "paintbox";
    protected override IEnumerable<StoryPiece> Pieces => [paper, new Brush(paper), new PaintBox()];
}
