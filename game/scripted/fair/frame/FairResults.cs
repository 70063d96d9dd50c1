/*
 * Builds the results in SetUp, but keeps them hidden until the end: medals and icons are scaled to
 * zero, and the numbers are transparent. HideUntilEnd stores each hidden object with its final
 * scale, and ShowFinalResults lets them grow in the order in which they were added, fills in the
 * numbers and saves the medals. The lists are matched by index alone, so the order of calls in
 * SetUp decides what appears where and when.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>The results of the fair: twenty medals in two rows, and the numbers of goals, high fives, coins and fails.</summary>
public sealed class FairResults : FairPiece
{
    private const int MedalsPerRow = 10;
    /// <summary>
    /// Ten medals span 9 × 1.45 = 13.05 units between the outer centres. A larger distance also
    /// needs a larger RowWidth, or the row would be shrunk too little on narrow screens.
    /// </summary>
    private const float MedalDistance = 1.45f, RowDistance = 1.5f, GrowSeconds = 0.3f, IntervalSeconds = 0.03f;
    /// <summary>Width of a row of medals with a margin, in units.</summary>
    private const float RowWidth = 15.2f;

    [Part] private SceneObject medals = null!, counts = null!;

    public readonly List<Vorivi_Medal> endingMedals = [];
    public readonly List<SceneObject> endingStuff = [];
    /// <summary>
    /// Final scale of the object at the same index in endingStuff, kept here because hiding
    /// overwrites the object's own scale with zero.
    /// </summary>
    public readonly List<float> endingStuff_originalSizes = [];
    public readonly List<Text> endingStuffText = [];
    private Vorivi_Sprite endingFootballIcon = null!, endingHandIcon = null!;

    public override void SetUp()
    {
        for (int row = 0; row < 2; row++)
        {
            Transform rowTransform = new SceneObject($"Row {row}", medals.Transform).Transform;
            // The rows lie evenly around the middle, at 0.75 and -0.75.
            rowTransform.LocalPosition = new Vector3(0, (0.5f - row) * RowDistance, 0);
            endingMedals.AddRange(Vorivi_Medal.MakeRow(rowTransform, MedalsPerRow, MedalDistance));
        }
        foreach (Vorivi_Medal medal in endingMedals) HideUntilEnd(medal.Object, 0.95f);
        // The order of these four calls must match the texts in ShowFinalResults: goals, high
        // fives, coins, fails.
        endingFootballIcon = AddCount("ball", "ball", -4.2f, 0.55f, centreY: 0.4f);
        endingHandIcon = AddCount("fair", "open", -1.4f, 0.28f, centreY: 0.6f);
        AddCount("coin", "spin-0", 1.3f, 0.55f, centreY: 0.6f);
        AddCount("fair", "heart", 4f, 0.6f, centreY: 0);
    }

    public override void RegisterActions()
    {
        mb(1047, MoveFinalText, -1);
        mb(1055, ShowFinalResults, -1);
    }

    public override void Update()
    {
        float seconds = (float)Time.Now;
        // The ball's holder is turned, not the ball, because the holder is at the middle of the
        // drawing; the ball spins in place, half a turn per second. The hand turns around its own
        // origin instead, which is below its middle, so it waves by 5 degrees to either side once
        // a second.
        endingFootballIcon.Transform.Parent!.EulerDeg = new Vector3(0, 0, 180 * seconds);
        endingHandIcon.Transform.EulerDeg = new Vector3(0, 0, 5 * MathF.Sin(2 * MathF.PI * seconds));
    }

    /// <summary>Moves the congratulations up, above the medals.</summary>
    public void MoveFinalText()
    {
        // The shift is relative, so a second call would move the texts up by another 66.
        foreach (Text text in (ReadOnlySpan<Text>)[uiController.txtCongrats, uiController.txtAllStrictClear])
            text.RectTransform.SetAnchorPosY(text.RectTransform.AnchoredPosition.Y + 66);
    }

    public void ShowFinalResults()
    {
        // Leaving here also skips saving the medals and setting canExitLevel.
        if (!Sections.AreRecorded || HasRunFailed) return;
        controller.ShowErrorMeter(false);
        // Shrink medals and numbers on narrow screens, where they would reach beyond both edges.
        medals.Transform.LocalScale = counts.Transform.LocalScale =
            new Vector3(MathF.Min(1, 2 * scrCamera.DefaultCameraOrthoSize * Window.Aspect / RowWidth));
        FairStats stats = fair.Stats;
        // Medal i shows section i, so sectionStats needs an entry for each medal.
        for (int i = 0; i < endingMedals.Count; i++) endingMedals[i].Show(stats.sectionStats[i]);
        for (int i = 0; i < endingStuff.Count; i++)
            endingStuff[i].Transform.ScaleTo(endingStuff_originalSizes[i], GrowSeconds, Ease.OutBack).WithDelay(IntervalSeconds * i)
                .OnPausableRealTime();
        string[] texts =
        [
            $"{stats.goals}/{tiles.Soccer.Length}", $"{stats.hifive}/{tiles.HighFives.Length}", $"{stats.coins}/{CoinIsland.Count}",
            $"{stats.checkpointsUsed}",
        ];
        for (int i = 0; i < texts.Length; i++)
        {
            endingStuffText[i].Content = texts[i];
            // With twenty medals in front, the icons start to grow after 0.6 to 0.69 seconds, so
            // each number begins to appear shortly after its icon.
            endingStuffText[i].ColorTo(Color.White, 0.5f).WithDelay(0.75f + 0.1f * i).OnPausableRealTime();
        }
        PemmelBGScript.SaveMedals(level.WorldId, [.. stats.sectionStats]);
        controller.canExitLevel = true;
    }

    /// <param name="centreY">Height of the drawing's middle above its origin.</param>
    private Vorivi_Sprite AddCount(string drawing, string frame, float x, float scale, float centreY)
    {
        Transform holder = WorldParts.Holder(counts.Transform, frame, new Vector2(x, 0)).Transform;
        Vorivi_Sprite icon = MakeFigure(drawing, frame, holder, 1, "FgFlash");
        icon.animate = false;
        icon.Transform.LocalScale = new Vector3(scale);
        // Lowers the icon so that the middle of its drawing is on the holder's origin. For the
        // ball that is 0.4 × 0.55 = 0.22 units.
        icon.Transform.LocalPosition = new Vector3(0, -centreY * scale, 0);
        // The holder grows to 1, because the icon inside already has its own scale.
        HideUntilEnd(holder.Object, 1);
        Text text = HudTemplates.MakeWorldText(counts.Transform, frame);
        text.Transform.Parent!.LocalPosition = new Vector3(x + 1.15f, 0, 0);
        text.Color = level.whiteClear;
        endingStuffText.Add(text);
        return icon;
    }

    private void HideUntilEnd(SceneObject target, float endScale)
    {
        endingStuff.Add(target);
        endingStuff_originalSizes.Add(endScale);
        target.Transform.LocalScale = Vector3.Zero;
    }
}
