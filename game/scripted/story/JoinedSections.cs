namespace Tessaroon;

/// <summary>Sections that follow each other without a gap: each ends on the tile on which the next begins.</summary>
/// <param name="place">Where the grade of a section shows, counted from its last tile; two units above it if not given.</param>
public sealed class JoinedSections(Func<int, (Vector2 Offset, float AngleDeg)>? place = null) : Sections
{
    /// <summary>The last tile of each.</summary>
    public List<int> sectionFloors = [];
    public int lastJudgedSection = -1;

    public override void SetUp()
    {
        base.SetUp();
        sectionFloors = [.. level.Score.Sections.Select(static section => section.Last)];
    }

    protected override void Grade(int tile)
    {
        int section = sectionFloors.IndexOf(tile);
        // A run that began here or a tile before has nothing to be judged.
        if (section > lastJudgedSection && lm.listFloors[tile - 1].grade != HitMargin.TooEarly) Judge(section, tile);
        NoteLanding(tile, ref cursection_hasMadeMistakes, ref cursection_hasNonPerfects);
    }

    private void Judge(int section, int tile)
    {
        (Vector2 offset, float angleDeg) = place?.Invoke(section) ?? (new Vector2(0, 2), 0);
        int grade = GradeOf(cursection_hasMadeMistakes, cursection_hasNonPerfects);
        JudgeSection(section, grade, PlaceOf(tile) + new Vector3(offset, 0), angleDeg);
        cursection_hasMadeMistakes = cursection_hasNonPerfects = false;
        lastJudgedSection = section;
    }
}
