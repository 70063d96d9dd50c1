namespace Tessaroon;

/// <summary>
/// A mouse with a candle and one slipper, and something large behind it, whose shadow grows with each bar. In the end a duck
/// brings the other slipper.
/// </summary>
public sealed class LongShadow() : BeatScene("long-shadow")
{
    private const int TrembleBeat = 16, RunBeat = 36, EndBeat = 64;
    private const float StartX = -5.8f, StepDistance = 0.16f, LastX = -3.9f, JumpEndX = -3.3f, GroundY = -3.9f, JumpHeight = 0.5f;
    private const float TrembleDistance = 0.025f, TremblesPerBeat = 4;

    private const int BeatsPerBar = 8, FirstGrowthBar = 2, GrowthCount = 5;
    private const float SmallShadowScale = 0.72f, LargeShadowScale = 1.96f, SmallShadowX = -7.1f, LargeShadowX = -6.5f,
        SmallShadowOpacity = 0.6f, LargeShadowOpacity = 0.72f;

    private const float DuckX = -5.6f, DuckBeats = 2;
    /// <summary>
    /// When the duck comes, the large shadow shrinks to the first of these sizes. Then the duck's own shadow replaces it, with
    /// its size, position relative to the duck, and opacity.
    /// </summary>
    private const float ShrunkShadowScale = 0.3f, DuckShadowScale = 1.15f, DuckShadowX = -0.7f, DuckShadowOpacity = 0.45f;

    [Part] private Transform hall = null!, picture = null!;
    [Part] private SceneObject slipper = null!;
    [Part] private SpriteRenderer shadow = null!, duck = null!, mouse = null!;

    private Sprite[] tiptoeFrames = null!, runFrames = null!, waddleFrames = null!, jawFrames = null!;
    private Sprite fright = null!, glad = null!, duckGives = null!, duckShadow = null!;

    private static float LeftEdgeX => -5 * Window.Aspect;

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/long-shadow")!;
        (tiptoeFrames, runFrames) = ([Frame("tiptoe-0"), Frame("tiptoe-1")], [Frame("run-0"), Frame("run-1")]);
        (waddleFrames, jawFrames) = ([Frame("duck-0"), Frame("duck-1")], [Frame("shadow-0"), Frame("shadow-1")]);
        fright = Frame("fright");
        glad = Frame("glad");
        duckGives = Frame("duck-gives");
        duckShadow = Frame("shadow-duck");

        Sprite Frame(string name) => drawing.Find(name)!;
    }

    /// <summary>
    /// On narrow screens, the plan moves and shrinks the hall, so that its window stays in front of the Overseer's face. Undo the
    /// shrinking, because the wall has to fill the screen.
    /// </summary>
    public override void Start() => hall.LocalScale = Vector3.One;

    protected override void Show(float beat)
    {
        if (beat < EndBeat)
        {
            ShowMouse(beat);
            ShowShadow(beat);
        }
        else ShowDuck(beat);
    }

    protected override void ShowFailure()
    {
        mouse.Sprite = fright;
        picture.LocalEulerDeg = new Vector3(0, 0, -3);
    }

    /// <summary>The mouse tiptoes, then trembles, and from the second beam on runs on the spot, as in a dream.</summary>
    private void ShowMouse(float beat)
    {
        int step = (int)MathF.Max(0, beat);
        float x = IsMotionReduced ? LastX : MathF.Min(LastX, StartX + StepDistance * (step + Progress(beat, step, 0.5f, Ease.OutQuad)));
        mouse.Sprite = beat >= RunBeat ? runFrames[(int)(2 * beat) & 1] : beat >= TrembleBeat ? fright : tiptoeFrames[x < LastX ? step & 1 : 0];
        if (beat is >= TrembleBeat and < RunBeat && !IsMotionReduced) x += TrembleDistance * MathF.Sin(2 * MathF.PI * TremblesPerBeat * beat);
        PlaceAt(mouse, x, GroundY);
    }

    /// <summary>The jaws of the shadow open for two beats and close for two.</summary>
    private void ShowShadow(float beat)
    {
        int bar = (int)MathF.Floor(beat / BeatsPerBar);
        float growth = float.Lerp(GrowthProgressAt(bar - 1), GrowthProgressAt(bar), Progress(beat, bar * BeatsPerBar, 1, Ease.OutBack));
        // On narrow screens, the small shadow would be mostly out of sight.
        float smallX = MathF.Max(SmallShadowX, LeftEdgeX + 0.9f);
        CastShadow(jawFrames[((int)MathF.Floor(beat) & 2) == 0 ? 1 : 0], float.Lerp(smallX, LargeShadowX, growth),
            float.Lerp(SmallShadowScale, LargeShadowScale, growth), float.Lerp(SmallShadowOpacity, LargeShadowOpacity, growth));
    }

    private static float GrowthProgressAt(int bar) => Math.Clamp(bar - FirstGrowthBar + 1, 0, GrowthCount) / (float)GrowthCount;

    private void ShowDuck(float beat)
    {
        float entryProgress = Progress(beat, EndBeat, DuckBeats, Ease.Linear), x = float.Lerp(LeftEdgeX - 1, DuckX, entryProgress);
        bool hasArrived = entryProgress >= 1;
        duck.Object.SetActive(true);
        slipper.SetActive(hasArrived);
        duck.Sprite = hasArrived ? duckGives : waddleFrames[(int)(4 * beat) & 1];
        PlaceAt(duck, x, GroundY);

        float shrinkProgress = Progress(beat, EndBeat, 1, Ease.InBack), shadowX = x + DuckShadowX;
        if (shrinkProgress < 1)
            CastShadow(jawFrames[0], float.Lerp(LargeShadowX, shadowX, shrinkProgress),
                float.Lerp(LargeShadowScale, ShrunkShadowScale, shrinkProgress), LargeShadowOpacity);
        else CastShadow(duckShadow, shadowX, DuckShadowScale, DuckShadowOpacity);

        // The mouse jumps, and turns round to see who is there.
        float jumpProgress = MathF.Max(0, 2 * entryProgress - 1);
        mouse.Sprite = hasArrived ? glad : fright;
        PlaceAt(mouse, float.Lerp(LastX, JumpEndX, jumpProgress), GroundY + JumpHeight * 4 * jumpProgress * (1 - jumpProgress));
    }

    private void CastShadow(Sprite sprite, float x, float scale, float opacity)
    {
        shadow.Sprite = sprite;
        PlaceAt(shadow, x, shadow.Transform.LocalPosition.Y);
        shadow.Transform.LocalScale = new Vector3(scale, scale, 1);
        shadow.SetAlpha(opacity);
    }

    private static void PlaceAt(SpriteRenderer renderer, float x, float y) => renderer.Transform.LocalPosition = new Vector3(x, y, 0);
}
