namespace Tessaroon;

/// <summary>
/// Story levels are graded section by section: 1 is OK, 2 Perfect, 3 Pure Perfect, 0 not graded. What they share of it is here;
/// where a section begins and ends is each level's own.
/// </summary>
public abstract partial class PemmelBGScript
{
    private static readonly string[] gradeKeys = ["", "vorivi.sectionOK", "vorivi.sectionPerfect", "vorivi.sectionPurePerfect"];

    /// <summary>By grade.</summary>
    public readonly List<Color> RankingTextColors =
        [Color.White, new(0.6f, 0.4f, 0), new(0.7f, 0.7f, 0.7f), new(1, 0.8f, 0)];

    /// <summary>Practice and slowed speed trials leave no grades behind.</summary>
    protected static bool RecordsGrades => !GCS.practiceMode && !(GCS.speedTrialMode && GCS.currentSpeedTrial < 1);

    private static bool IsHudHidden => QelC.noHud && !QelC.partialNoHud;

    protected static int GradeOf(bool hasMadeMistakes, bool hasNonPerfects) => hasMadeMistakes ? 1 : hasNonPerfects ? 2 : 3;

    /// <summary>Notes how the player has landed on a tile, and misses on the one where the planets are.</summary>
    protected static void NoteLanding(scrFloor tile, ref bool hasMadeMistakes, ref bool hasNonPerfects)
    {
        if (QelC.auto) return;
        hasMadeMistakes |= tile.grade is HitMargin.VeryEarly or HitMargin.VeryLate or HitMargin.TooLate or HitMargin.FailMiss
            or HitMargin.FailOverload || tile == controller.currFloor && controller.missesOnCurrFloor.Count > 0;
        hasNonPerfects |= tile.grade is HitMargin.EarlyPerfect or HitMargin.LatePerfect;
    }

    protected void ShowGrade(int grade, Vector3 place, float angleDeg)
    {
        string text = grade is > 0 and <= 3 ? QelString.Get(gradeKeys[grade]) : "";
        Color color = RankingTextColors[grade];
        ShowJudgment(text, place, angleDeg, colors => colors.Append(ColorTo(color, 0.2f * speed)).Wait(0.6f * speed)
            .Append(ColorTo(color.WithAlpha(0), speed)));
    }

    /// <summary>Any text above a tile, in the place of a grade.</summary>
    public void ShowSectionText(int floor, string text) =>
        ShowJudgment(text, lm.listFloors[floor].Transform.Position + new Vector3(-2, 2, 0), 0,
            colors => colors.Wait(0.8f * speed).Append(ColorTo(whiteClear, speed)));

    /// <summary>One medal for each section, with the face of its grade.</summary>
    protected static void ShowMedals(List<Vorivi_Medal> medals, List<int> grades)
    {
        for (int i = 0; i < medals.Count; i++) medals[i].Show(grades[i]);
    }

    /// <summary>What the results consist of grows from nothing, one piece after the other.</summary>
    protected static void GrowResults(List<SceneObject> pieces, List<float> sizes, float secondsBetween)
    {
        for (int i = 0; i < pieces.Count; i++)
            pieces[i].Transform.ScaleTo(sizes[i], 0.3f, Ease.OutBack).WithDelay(secondsBetween * i).OnRealTime();
    }

    private void ShowJudgment(string text, Vector3 place, float angleDeg, Action<TweenGroup> addColors)
    {
        if (IsHudHidden || !sectionJudgment.Exists()) return;
        Transform word = sectionJudgment.Transform;
        Tweens.Kill(word);
        Tweens.Kill(sectionJudgment);
        sectionJudgment.Content = text;
        word.Position = place;
        word.EulerDeg = new Vector3(0, 0, angleDeg);
        word.LocalScale = new Vector3(1.3f);
        word.ScaleTo(1, 0.2f * speed, Ease.Linear).OnRealTime();
        sectionJudgment.Color = Color.White;
        TweenGroup colors = Tweens.Group();
        addColors(colors);
        colors.OnRealTime().WithTarget(sectionJudgment);
    }

    private Tween ColorTo(Color end, float seconds) => sectionJudgment!.ColorTo(end, seconds, Ease.Linear);
}
