using System.Numerics;

namespace Tessaroon;

/// <summary>Tells players what a stall wants: a large sign drops in, then shrinks and moves up below the awning.</summary>
public sealed class Captions : FairPiece
{
    private const float DropSeconds = 0.3f, MoveBeats = 2;
    /// <summary>Heights above the middle of the interface, which is 720 units high, and how far the countdown moves up.</summary>
    private const float LargeSignY = 163, SignY = 301, CountdownShift = 60;
    private const float SignScale = 0.5f, MaxWidth = 1100, Margin = 30;
    /// <summary>
    /// Sorting order behind the countdown, so that a number that is still shown stays readable when the sign moves up.
    /// </summary>
    private const int SortingOrder = -1;

    public readonly List<TextCommand> textCommands = [];
    public int curTextCommand;
    public Text gameText = null!;
    public readonly Color fadedText = new(1, 1, 1, 0.85f);
    private RectTransform sign = null!;
    private float countdownOrigPos;

    private static bool IsHudHidden => QelC.noHud && !QelC.partialNoHud;

    public override void SetUp()
    {
        SceneObject canvas = SceneObject.MakeRect("Captions", level.Transform);
        canvas.Add<Canvas>().SortingOrder = SortingOrder;
        sign = Widgets.Area(canvas.Transform, "Sign", new Vector2(0.5f), Vector2.Zero, Vector2.Zero);
        TextPlate plate = InterfaceTemplate.AddPlate(sign);
        // Narrow windows need a second line.
        float width = MathF.Min(MaxWidth, canvas.RectTransform.Size.X - 2 * Margin);
        gameText = Widgets.Caption(sign, "Caption", new Vector2(0.5f), Vector2.Zero, new Vector2(width, 90), 40);
        gameText.Color = level.whiteClear;
        plate.texts = [gameText];
        QelString.SetLocalizedFont(gameText);
        countdownOrigPos = uiController.txtCountdown.RectTransform.AnchoredPosition.Y;
        foreach ((float beat, string key, float hang, float persist) in (ReadOnlySpan<(float, string, float, float)>)
        [
            (42, "warmUp", 5, 12), (66, "holdsAndMidspins", 4, 13), (92, slumpo ? "soccer2" : "soccer", 5, 12), (124, "triangles", 5, 12),
            (148, "highFives", 5, 12), (170, "collect", 5, 28), (218, "backtrack", 5, 24), (259, "warpTile", 5, 28), (299, "math", 5, 28),
            (353, "hardstyle", 8, 28), (401, "drift", 8, 28), (449, "drunk", 8, 28), (497, "defend", 8, 60), (577, "fog", 8, 28),
            (625, "psytrance", 8, 28), (673, "math2", 8, 28), (737, "stealth", 8, 36), (794, "triangles2", 8, 28),
            (842, "victoryLap", 8, 28),
        ]) txt(beat, QelString.Get($"vorivi.{key}"), hang, persist);
    }

    public override void OnDestroy()
    {
        if (uiController.OrNull() is { } ui)
            ui.txtCountdown.RectTransform.SetAnchorPosY(countdownOrigPos);
    }

    /// <summary>Shows or skips at most one caption per frame. Captions that are a beat late or more are skipped.</summary>
    public override void Update()
    {
        if (curTextCommand >= textCommands.Count || songBeat <= textCommands[curTextCommand].fBeat) return;
        TextCommand next = textCommands[curTextCommand++];
        if (songBeat < next.fBeat + 1) DoText(next.sText, next.fHang, next.fPersist, 1);
    }

    public void txt(float b, string text, float hang, float persist) => textCommands.Add(new TextCommand(b, text, hang, persist));

    public void DoText(string text, float hangTime, float persistTime, float zoom)
    {
        if (IsHudHidden) return;
        // Move the countdown above the caption, also in narrow windows, which shrink the countdown but not the caption.
        uiController.txtCountdown.RectTransform.SlideYTo((countdownOrigPos + CountdownShift) * uiController.CanvasHeightRatio, DropSeconds);
        Tweens.Kill(sign);
        Tweens.Kill(gameText);
        gameText.Content = text;
        float dropSeconds = DropSeconds * speed, hangSeconds = beats(hangTime), moveSeconds = beats(MoveBeats);
        sign.AnchoredPosition = new Vector2(0, LargeSignY);
        sign.LocalScale = new Vector3(3, 2, 1) * zoom;
        gameText.Color = level.whiteClear;
        Tweens.Group().Wait(hangSeconds).Append(sign.SlideYTo(SignY, moveSeconds, Ease.InOutCubic)).OnPausableRealTime().WithTarget(sign);
        Tweens.Group().Append(sign.ScaleTo(zoom, dropSeconds, Ease.InCubic)).Wait(hangSeconds - dropSeconds)
            .Append(sign.ScaleTo(SignScale * zoom, moveSeconds, Ease.InOutCubic)).OnPausableRealTime().WithTarget(sign);
        Tweens.Group().Append(gameText.ColorTo(Color.White, dropSeconds, Ease.Linear)).Wait(hangSeconds - dropSeconds)
            .Append(gameText.ColorTo(fadedText, moveSeconds, Ease.Linear)).Wait(beats(persistTime))
            .Append(gameText.ColorTo(level.whiteClear, speed, Ease.Linear)).OnPausableRealTime().WithTarget(gameText);
    }
}
