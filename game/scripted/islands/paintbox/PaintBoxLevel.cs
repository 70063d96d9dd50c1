namespace Tessaroon;

/// <summary>The chords repaint the picture in other colours; only the path stays blank paper.</summary>
public sealed class PaintBoxLevel() : UngradedLevel("XN")
{
    private readonly Paper paper = new();

    protected override string PlanName => "paintbox";
    protected override IEnumerable<StoryPiece> Pieces => [paper, new Brush(paper), new PaintBox()];
}
