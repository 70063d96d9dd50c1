namespace Tessaroon;

/// <summary>
/// Sections with ungraded tiles between them. The final section consists of all tiles outside the others, from its first tile on.
/// Its grade is only shown as a medal, without a text on the path. The others are only graded if the run includes their first
/// tile.
/// </summary>
/// <remarks>Sections with the same first and last tile are graded by the level itself.</remarks>
public sealed class SeparateSections : Sections
{
    public int judgingSection = -1;
    public bool ns_hasMadeMistakes, ns_hasNonPerfects, judgedFinalSection;

    private (int First, int Last)[] sections = [];
    private (int First, int Last) finalSection;

    /// <summary>The medal of the final section leads to the end of the section before it.</summary>
    protected override List<int> FirstTiles => [.. base.FirstTiles[..^1], level.Score.Sections[^2].Last];

    public override void SetUp()
    {
        base.SetUp();
        (sections, finalSection) = (level.Score.Sections[..^1], level.Score.Sections[^1]);
    }

    protected override void CheckTile(int tile)
    {
        for (int i = 0; i < sections.Length; i++)
            if (sections[i].First != sections[i].Last) BeginOrJudge(i, tile);
        if (!judgedFinalSection && tile == finalSection.Last)
        {
            JudgeSection(sections.Length, GradeOf(ns_hasMadeMistakes, ns_hasNonPerfects), null);
            judgedFinalSection = true;
        }
        if (judgingSection >= 0) RecordHit(tile, ref cursection_hasMadeMistakes, ref cursection_hasNonPerfects);
        else if (tile >= finalSection.First) RecordHit(tile, ref ns_hasMadeMistakes, ref ns_hasNonPerfects);
    }

    private void BeginOrJudge(int section, int tile)
    {
        if (judgingSection < 0 && tile == sections[section].First)
        {
            cursection_hasMadeMistakes = cursection_hasNonPerfects = false;
            judgingSection = section;
        }
        else if (judgingSection >= 0 && tile == sections[section].Last)
        {
            JudgeSection(section, GradeOf(cursection_hasMadeMistakes, cursection_hasNonPerfects),
                PositionOf(tile) + new Vector3(0, 2, 0));
            judgingSection = -1;
        }
    }
}
