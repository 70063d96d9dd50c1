namespace Tessaroon;

/// <summary>
/// The first tiles sway, and the fisheye filter distorts the picture for a moment. <see cref="DoText"/> drops a word into view.
/// </summary>
public sealed class TestRoom : PemmelBGScript
{
    private const float Bpm = 100, NeutralStrength = 0.5f, DentOffset = -0.1f;
    private const int SwayingTiles = 4;

    private static readonly Color fadedText = new(1, 1, 1, 0.6f);

    private ScreenFilter lens = null!;
    private Text textMesh = null!;
    private float bulge;

    public override void OnCreate()
    {
        base.OnCreate();
        bpms = [(0, Bpm)];
        mb(-200, EnableLens, 9999);
        mb(-1, LevelNameTextAway, -1);
        mb(2, FunnyText, -1);
        mb(5, DOFisheye, -1);
        mpf(-100, FloorVibes, 100);
        SortTables();
        Transform wordTransform = new SceneObject("Word").Transform;
        camy.Attach(wordTransform);
        textMesh = HudTemplates.MakeWorldText(wordTransform, "Text");
        textMesh.Color = whiteClear;
        QelString.SetLocalizedFont(textMesh);
    }

    /// <summary>Empty, so that developers can try out a word here.</summary>
    public void FunnyText() { }

    /// <param name="text">The word.</param>
    /// <param name="hangTime">How long it stays before it moves up, in beats.</param>
    /// <param name="persistTime">How long it then stays faded at the top, in beats.</param>
    /// <param name="zoom">Scale of the word.</param>
    public void DoText(string text, float hangTime, float persistTime, float zoom)
    {
        const float dropSeconds = 0.3f;
        float drop = dropSeconds * speed, hang = beats(hangTime), move = beats(2);
        Transform wordTransform = textMesh.Transform.Parent!.Parent!;
        textMesh.Content = text;
        textMesh.Color = whiteClear;
        (wordTransform.LocalPosition, wordTransform.LocalScale) = (new Vector3(0, 2, 0), new Vector3(3, 2, 2) * zoom);
        Tweens.Group().Wait(hang).Append(wordTransform.MoveLocalYTo(4.6f, move, Ease.InOutCubic)).OnPausableRealTime();
        Tweens.Group().Append(wordTransform.ScaleTo(zoom, drop, Ease.InCubic)).Wait(hang - drop)
            .Append(wordTransform.ScaleTo(0.5f * zoom, move, Ease.InOutCubic)).OnPausableRealTime();
        Tweens.Group().Append(textMesh.ColorTo(Color.White, drop, Ease.Linear)).Wait(hang - drop)
            .Append(textMesh.ColorTo(fadedText, move, Ease.Linear)).Wait(beats(persistTime))
            .Append(textMesh.ColorTo(whiteClear, speed, Ease.Linear)).OnPausableRealTime();
    }

    private void EnableLens()
    {
        lens = (ScreenFilter)scrVfxPlus.instance.filterToComp[Filter.Fisheye];
        lens.Enabled = true;
    }

    private static void LevelNameTextAway() =>
        uiController.txtLevelName.Transform.MoveLocalYTo(100, 1, Ease.InBack).Relative();

    private void DOFisheye() => Tweens.Group()
        .Append(Tweens.To(() => bulge, value => bulge = value, DentOffset, beats(0.2f)))
        .Append(Tweens.To(() => bulge, value => bulge = value, 0, beats(1.5f)).WithEase(Ease.OutBack))
        .WithTarget(this);

    private void FloorVibes()
    {
        foreach (scrFloor floor in lm.listFloors.Take(SwayingTiles))
        {
            FloorResetPosition(floor);
            FloorDrunkVibe(floor, 0.5f, 0, 4, 0, 2);
            FloorDrunkVibe(floor, 0.5f, MathF.PI / 2, 4, MathF.PI / 2, 2);
        }
        // While the filter springs back, it overshoots its usual strength. Double this overshoot.
        FilterIntensity.Apply(Filter.Fisheye, lens, NeutralStrength + (bulge > 0 ? 2 * bulge : bulge));
    }
}
