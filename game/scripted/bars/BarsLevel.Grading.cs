namespace Tessaroon;

/// <summary>Sections follow each other without a gap: each ends on the tile on which the next begins.</summary>
public sealed partial class BarsLevel
{
    public int lastJudgedSection = -1;
    public bool cursection_hasMadeMistakes, cursection_hasNonPerfects;
    public List<int> sectionFloors = [];
    /// <summary>The last tile that was looked at.</summary>
    private int lastGradedFloor = -1;

    public void JudgeSection(int section, int grade, bool showText, int floor, float xpos, float ypos, float ang)
    {
        if (!RecordsGrades) return;
        sectionStats[section] = grade;
        if (showText) ShowGrade(grade, lm.listFloors[floor].Transform.Position + new Vector3(xpos, ypos, 0), ang);
    }

    /// <summary>Looks at each tile that was reached, also where several were within one frame.</summary>
    public void Grading()
    {
        if (!firstUpdateCompleted) return;
        int current = controller.currentSeqID;
        if (lastGradedFloor < 0 || lastGradedFloor > current) lastGradedFloor = current;
        for (; lastGradedFloor < current; lastGradedFloor++) Grade(lastGradedFloor);
        Grade(current);
    }

    public void ShowFinalResults()
    {
        if (!RecordsGrades || controller.currentState is States.Fail or States.Fail2) return;
        controller.ShowErrorMeter(false);
        ShowMedals(endingMedals, sectionStats);
        GrowResults(endingStuff, endingStuff_originalSizes, 0.1f);
        SaveMedals(WorldOf(slumpo), [.. sectionStats]);
        controller.canExitLevel = true;
    }

    private void FindSections()
    {
        sectionFloors = [.. Score.Sections.Select(static section => section.Last)];
        GCS.pauseMedalFloors = [.. Score.Sections.Select(static section => section.First)];
    }

    private void Grade(int tile)
    {
        int section = sectionFloors.IndexOf(tile);
        // A run that began here or a tile before has nothing to be judged.
        if (section > lastJudgedSection && lm.listFloors[tile - 1].grade != HitMargin.TooEarly)
        {
            JudgeSection(section, GradeOf(cursection_hasMadeMistakes, cursection_hasNonPerfects), true, tile, 0, 2, 0);
            cursection_hasMadeMistakes = cursection_hasNonPerfects = false;
            lastJudgedSection = section;
        }
        NoteLanding(lm.listFloors[tile], ref cursection_hasMadeMistakes, ref cursection_hasNonPerfects);
    }
}
