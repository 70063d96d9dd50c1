namespace Tessaroon;

/// <summary>
/// A mouse with a candle and one slipper, and something large behind it, whose shadow grows with each bar. In the end a duck brings the
/// other slipper.
/// </summary>
public sealed class LongShadow() : BeatScene("long-shadow")
{
    private const int Trembles = 16, Runs = 36, End = 64;
    private const float FirstX = -5.8f, StepX = 0.16f, LastX = -3.9f, GladX = -3.3f, Ground = -3.9f, JumpHeight = 0.5f;
    private const float TrembleX = 0.025f, TremblesPerBeat = 4;

    private const int Bar = 8, FirstGrowth = 2, Growths = 5;
    private const float SmallSize = 0.72f, LargeSize = 1.96f, SmallX = -7.1f, LargeX = -6.5f, SmallOpacity = 0.6f, LargeOpacity = 0.72f;

    private const float DuckX = -5.6f, DuckBeats = 2;
    /// <summary>
    /// When the duck comes, the large shadow shrinks to the first of these sizes. Then the duck's own shadow replaces it, with
    /// its size, position relative to the duck, and opacity.
    /// </summary>
    private const float ShrunkSize = 0.3f, DuckShadowSize = 1.15f, DuckShadowX = -0.7f, DuckShadowOpacity = 0.45f;

    [Part] private Transform hall = null!, picture = null!;
    [Part] private SceneObject slipper = null!;
    [Part] private SpriteRenderer shadow = null!, duck = null!, mouse = null!;

    private Sprite[] tiptoe = null!, run = null!, waddle = null!, jaws = null!;
    private Sprite fright = null!, glad = null!, gives = null!, duckShadow = null!;

    /// <summary>The left edge of the screen.</summary>
    private static float EdgeX => -5 * Window.Aspect;

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/long-shadow")!;
        (tiptoe, run) = ([Frame("tiptoe-0"), Frame("tiptoe-1")], [Frame("run-0"), Frame("run-1")]);
        (waddle, jaws) = ([Frame("duck-0"), Frame("duck-1")], [Frame("shadow-0"), Frame("shadow-1")]);
        (fright, glad, gives, duckShadow) = (Frame("fright"), Frame("glad"), Frame("duck-gives"), Frame("shadow-duck"));

        Sprite Frame(string name) => drawing.Find(name)!;
    }

    /// <summary>
    /// On narrow screens, the plan moves and shrinks the hall, so that its window stays in front of the Overseer's face. Undo the
    /// shrinking, because the wall has to fill the screen.
    /// </summary>
    public override void Start() => hall.LocalScale = Vector3.One;

    protected override void Show(float beat)
    {
        if (beat < End)
        {
            ShowMouse(beat);
            ShowShadow(beat);
        }
        else ShowDuck(beat);
    }

    protected override void ShowMiss()
    {
        mouse.Sprite = fright;
        picture.LocalEulerDeg = new Vector3(0, 0, -3);
    }

    /// <summary>The mouse tiptoes, then trembles, and from the second beam on runs on the spot, as in a dream.</summary>
    private void ShowMouse(float beat)
    {
        int step = (int)MathF.Max(0, beat);
        float x = IsCalm ? LastX : MathF.Min(LastX, FirstX + StepX * (step + Done(beat, step, 0.5f, Ease.OutQuad)));
        mouse.Sprite = beat >= Runs ? run[(int)(2 * beat) & 1] : beat >= Trembles ? fright : tiptoe[x < LastX ? step & 1 : 0];
        if (beat is >= Trembles and < Runs && !IsCalm) x += TrembleX * MathF.Sin(2 * MathF.PI * TremblesPerBeat * beat);
        Put(mouse, x, Ground);
    }

    /// <summary>The jaws of the shadow open for two beats and close for two.</summary>
    private void ShowShadow(float beat)
    {
        int bar = (int)MathF.Floor(beat / Bar);
        float large = float.Lerp(GrownIn(bar - 1), GrownIn(bar), Done(beat, bar * Bar, 1, Ease.OutBack));
        // On narrow screens, the small shadow would be mostly out of sight.
        float smallX = MathF.Max(SmallX, EdgeX + 0.9f);
        CastShadow(jaws[((int)MathF.Floor(beat) & 2) == 0 ? 1 : 0], float.Lerp(smallX, LargeX, large),
            float.Lerp(SmallSize, LargeSize, large), float.Lerp(SmallOpacity, LargeOpacity, large));
    }

    private static float GrownIn(int bar) => Math.Clamp(bar - FirstGrowth + 1, 0, Growths) / (float)Growths;

    private void ShowDuck(float beat)
    {
        float come = Done(beat, End, DuckBeats, Ease.Linear), x = float.Lerp(EdgeX - 1, DuckX, come);
        bool isThere = come >= 1;
        duck.Object.SetActive(true);
        slipper.SetActive(isThere);
        duck.Sprite = isThere ? gives : waddle[(int)(4 * beat) & 1];
        Put(duck, x, Ground);

        float shrunk = Done(beat, End, 1, Ease.InBack), shadowX = x + DuckShadowX;
        if (shrunk < 1) CastShadow(jaws[0], float.Lerp(LargeX, shadowX, shrunk), float.Lerp(LargeSize, ShrunkSize, shrunk), LargeOpacity);
        else CastShadow(duckShadow, shadowX, DuckShadowSize, DuckShadowOpacity);

        // The mouse jumps, and turns round to see who is there.
        float jumped = MathF.Max(0, 2 * come - 1);
        mouse.Sprite = isThere ? glad : fright;
        Put(mouse, float.Lerp(LastX, GladX, jumped), Ground + JumpHeight * 4 * jumped * (1 - jumped));
    }

    private void CastShadow(Sprite shape, float x, float size, float opacity)
    {
        shadow.Sprite = shape;
        Put(shadow, x, shadow.Transform.LocalPosition.Y);
        shadow.Transform.LocalScale = new Vector3(size, size, 1);
        shadow.SetAlpha(opacity);
    }

    private static void Put(SpriteRenderer thing, float x, float y) => thing.Transform.LocalPosition = new Vector3(x, y, 0);
}
