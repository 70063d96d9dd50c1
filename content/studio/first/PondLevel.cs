/*
 * Puts a story level together from its pieces, and shows the final results one beat after the last
 * tile. That action and the list of pieces must use the same results object, so it is kept in a
 * field.
 */
namespace Tessaroon;

/// <summary>The level T9: its pieces, and when its medals appear.</summary>
public sealed class PondLevel() : StoryLevel("T9", isExtra: false)
{
    private static readonly SectionStats stats = new("T9");
    private readonly SectionResults results = new(medalDistance: 1.4f);

    public override SectionStats Stats => stats;
    protected override string PlanName => "pond";
    protected override IEnumerable<StoryPiece> Pieces => [new PondFigure(), new JoinedSections(), results];
    protected override void RegisterActions() => mb((float)BeatOf(lm.listFloors[^1]) + 1, results.ShowFinalResults, 9999);
}
