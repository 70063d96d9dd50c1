namespace Tessaroon;

/// <summary>Sections that follow each other without a gap: each ends on the tile on which the next begins.</summary>
/// <param name="gradePosition">
/// Position of a section's grade relative to its last tile, before <see cref="Sections"/> raises it a little; by default two
/// units above.
/// </param>
public sealed class JoinedSections(Func<int, (Vector2 Offset, float AngleDeg)>? gradePosition = null) : Sections
{
    /// <summary>The last tile of each section.</summary>
    public List<int> sectionFloors = [];
    public int lastJudgedSection = -1;

    public override void SetUp()
    {
        base.SetUp();
        sectionFloors = [.. level.Score.Sections.Select(static section => section.Last)];
    }

    protected override void CheckTile(int tile)
    {
        int section = sectionFloors.IndexOf(tile);
        // If the run began on this tile or the one before, there is nothing to grade.
        if (section > lastJudgedSection && lm.listFloors[tile - 1].grade != HitMargin.TooEarly) Judge(section, tile);
        RecordHit(tile, ref cursection_hasMadeMistakes, ref cursection_hasNonPerfects);
    }

    private void Judge(int section, int tile)
    {
        (Vector2 offset, float angleDeg) = gradePosition?.Invoke(section) ?? (new Vector2(0, 2), 0);
        int grade = GradeOf(cursection_hasMadeMistakes, cursection_hasNonPerfects);
        JudgeSection(section, grade, PositionOf(tile) + new Vector3(offset, 0), angleDeg);
        cursection_hasMadeMistakes = cursection_hasNonPerfects = false;
        lastJudgedSection = section;
    }
}
