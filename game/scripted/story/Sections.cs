namespace Tessaroon;

/// <summary>
/// Grades the sections of a story level: checks each tile that the player reaches, shows how a section went, and saves it.
/// <see cref="JoinedSections"/> and <see cref="SeparateSections"/> define where sections begin and end.
/// </summary>
public abstract class Sections : StoryPiece
{
    /// <summary>Raises grades a little, because they would otherwise cover the hit texts.</summary>
    private const float ExtraGradeHeight = 0.7f;

    private static readonly string[] gradeKeys = ["", "vorivi.sectionOK", "vorivi.sectionPerfect", "vorivi.sectionPurePerfect"];

    /// <summary>Colours by grade.</summary>
    public static readonly Color[] RankingTextColors = [Color.White, new(0.6f, 0.4f, 0), new(0.7f, 0.7f, 0.7f), new(1, 0.8f, 0)];

    public bool cursection_hasMadeMistakes, cursection_hasNonPerfects;
    /// <summary>The last tile that was checked.</summary>
    private int lastGradedFloor = -1;

    /// <summary>Whether grades are saved: not in practice mode, nor in speed trials below normal speed.</summary>
    public static bool AreRecorded => !GCS.practiceMode && !(GCS.speedTrialMode && GCS.currentSpeedTrial < 1);

    private static bool IsHudHidden => QelC.noHud && !QelC.partialNoHud;

    /// <summary>Tiles to which the medals of the pause menu lead.</summary>
    protected virtual List<int> FirstTiles => [.. level.Score.Sections.Select(static section => section.First)];

    public override void SetUp() => GCS.pauseMedalFloors = FirstTiles;

    public override void Update() => Grading();

    /// <summary>Checks all tiles that were reached since the last frame, and the current one.</summary>
    public void Grading()
    {
        if (!level.firstUpdateCompleted) return;
        int current = controller.currentSeqID;
        if (lastGradedFloor < 0 || lastGradedFloor > current) lastGradedFloor = current;
        for (; lastGradedFloor < current; lastGradedFloor++) CheckTile(lastGradedFloor);
        CheckTile(current);
    }

    /// <summary>
    /// Stores a grade, and shows it if there is a position for it and the interface isn't hidden. Does nothing if grades aren't
    /// saved.
    /// </summary>
    public void JudgeSection(int section, int grade, Vector3? position, float angleDeg = 0)
    {
        if (!AreRecorded) return;
        level.Stats!.sectionStats[section] = grade;
        if (!scrController.isTestRun) PemmelBGScript.SaveMedals(level.WorldId, [.. level.Stats.sectionStats]);
        if (position is not { } shownPosition) return;
        Color color = RankingTextColors[grade];
        Show(grade > 0 ? QelString.Get(gradeKeys[grade]) : "", shownPosition, angleDeg, colors => colors
            .Append(TweenGradeColor(color, 0.2f * speed)).Wait(0.6f * speed).Append(TweenGradeColor(color.WithAlpha(0), speed)));
    }

    /// <summary>Shows any text near a tile, in place of a grade.</summary>
    public void ShowSectionText(int floor, string text) => Show(text, PositionOf(floor) + new Vector3(-2, 2, 0), 0,
        colors => colors.Wait(0.8f * speed).Append(TweenGradeColor(level.whiteClear, speed)));

    /// <summary>Called for each tile that the player reaches; for the current one, in every frame.</summary>
    protected abstract void CheckTile(int tile);

    protected static int GradeOf(bool hasMadeMistakes, bool hasNonPerfects) => hasMadeMistakes ? 1 : hasNonPerfects ? 2 : 3;

    /// <summary>Records how a tile was hit, and misses on the current one. Does nothing in automatic play.</summary>
    protected void RecordHit(int tile, ref bool hasMadeMistakes, ref bool hasNonPerfects)
    {
        if (QelC.auto) return;
        scrFloor floor = lm.listFloors[tile];
        hasMadeMistakes |= floor.grade is HitMargin.VeryEarly or HitMargin.VeryLate or HitMargin.TooLate or HitMargin.FailMiss
            or HitMargin.FailOverload || floor == controller.currFloor && controller.missesOnCurrFloor.Count > 0;
        hasNonPerfects |= floor.grade is HitMargin.EarlyPerfect or HitMargin.LatePerfect;
    }

    protected Vector3 PositionOf(int tile) => lm.listFloors[tile].Transform.Position;

    private void Show(string text, Vector3 position, float angleDeg, Action<TweenGroup> addColors)
    {
        if (IsHudHidden || level.sectionJudgment is not { } judgment) return;
        Transform textTransform = judgment.Transform;
        Tweens.Kill(textTransform);
        Tweens.Kill(judgment);
        judgment.Content = text;
        (float sin, float cos) = MathF.SinCos(angleDeg * Rotations.DegToRad);
        textTransform.Position = position + ExtraGradeHeight * new Vector3(-sin, cos, 0);
        textTransform.EulerDeg = new Vector3(0, 0, angleDeg);
        textTransform.LocalScale = new Vector3(1.3f);
        textTransform.ScaleTo(1, 0.2f * speed, Ease.Linear).OnPausableRealTime();
        judgment.Color = Color.White;
        TweenGroup colors = Tweens.Group();
        addColors(colors);
        colors.OnPausableRealTime().WithTarget(judgment);
    }

    private Tween TweenGradeColor(Color end, float seconds) => level.sectionJudgment!.ColorTo(end, seconds, Ease.Linear);
}
