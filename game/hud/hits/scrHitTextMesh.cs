namespace Tessaroon;

/// <summary>
/// A judgement word above the planets; the controller keeps a pool of words for each judgement. A word pops up, tilts by the
/// error of the press unless it was perfect, fades and returns to the pool. Its motion is calculated from the time alone, so that
/// showing a word allocates no memory.
/// </summary>
public class scrHitTextMesh : QuorBase
{
    private const float VisibleSeconds = 1.25f;
    private const float TiltDegPerRadian = 20;
    private const float TiltSeconds = 2;
    private const int SortingOrder = 100;

    /// <summary>Whether the word is free for reuse.</summary>
    public bool dead;
    public Text text = null!;
    public HitMargin hitMargin;
    /// <summary>Seconds since it was shown.</summary>
    public float timer;
    public int frameShown;
    public bool forceOnScreen;
    /// <summary>In units of the world.</summary>
    public float minBorderDistance;
    public Camera gameCam = null!;
    public Vector3 textPos;
    /// <summary>The pop-up: initial scale, how much the word grows for a moment, and for how many seconds.</summary>
    public float startingSize = 1, sizeUp = 0.25f, duration = 0.3f;

    /// <summary>Height above the given position, in units of the world, so that the word is clear of the planets.</summary>
    public float heightOffset;

    private float startRotationDeg, tiltDeg;

    protected virtual float OpaqueSeconds => 0.5f;
    protected virtual float FadeSeconds => 0.7f;
    /// <summary>Rotation of the word before the press tilts it.</summary>
    protected virtual float DefaultRotationDeg => 0;

    /// <summary>Prepares a word for the pool. Reading the size of its text draws the glyphs now, and not during play.</summary>
    public virtual void Init(HitMargin hitMargin)
    {
        this.hitMargin = hitMargin;
        Get<Canvas>()!.SortingOrder = SortingOrder;
        Object.SetActive(false);
        text = Get<Text>()!;
        QelString.SetLocalizedFont(text);
        if (!QelString.isCJK) text.Size = MathF.Round(text.Size * 1.1f);
        dead = true;
        text.Content = QelString.Get("HitMargin." + hitMargin);
        text.Color = gc.hitMarginColours.Of(hitMargin);
        gameCam = controller.camy.camobj;
        minBorderDistance = controller.hitTextMinBorderDistance;
        _ = text.PreferredSize;
    }

    /// <summary>Starts fading the word because the next one appears: side by side, both would be hard to read.</summary>
    public void StartFading() => timer = MathF.Max(timer, OpaqueSeconds);

    /// <summary>Hides the word immediately and returns it to the pool.</summary>
    public void Hide()
    {
        dead = true;
        Object.SetActive(false);
    }

    /// <param name="position">Relative to the pool's container.</param>
    /// <param name="angle">The signed error of the press in radians.</param>
    public void Show(Vector3 position, float angle)
    {
        timer = 0;
        frameShown = Time.Frame;
        textPos = position with { Y = position.Y + heightOffset };
        startRotationDeg = gameCam.Transform.EulerDeg.Z + DefaultRotationDeg;
        tiltDeg = hitMargin == HitMargin.Perfect ? 0 : angle * TiltDegPerRadian;
        dead = false;
        // If the camera of an official level doesn't follow the planets, the word might otherwise be off the screen.
        forceOnScreen = controller.forceHitTextOnScreen || isOfficialLevel && !controller.camy.followMode;
        Transform.LocalPosition = textPos;
        Object.SetActive(true);
        Animate();
        if (forceOnScreen) KeepOnScreen();
    }

    public override void Update()
    {
        if (dead) return;
        timer += Time.Delta;
        if (timer > VisibleSeconds)
        {
            Hide();
            return;
        }
        Animate();
        if (forceOnScreen) KeepOnScreen();
    }

    private void Animate()
    {
        float fadeProgress = Eases.At(Ease.OutQuad, Numbers.Clamp01((timer - OpaqueSeconds) / FadeSeconds));
        text.Color = text.Color.WithAlpha(1 - fadeProgress);
        float scale = startingSize + sizeUp * MathF.Sin(MathF.PI * Numbers.Clamp01(timer / duration));
        Transform.LocalScale = new Vector3(scale, scale, 1);
        float tiltProgress = Eases.At(Ease.OutQuad, Numbers.Clamp01(timer / TiltSeconds));
        Transform.LocalEulerDeg = new Vector3(0, 0, startRotationDeg + tiltDeg * tiltProgress);
    }

    private void KeepOnScreen()
    {
        Vector3 cameraPosition = gameCam.Transform.Position;
        Vector2 maxOffset = Vector2.Max(gameCam.HalfView - new Vector2(minBorderDistance), Vector2.Zero);
        Transform.Position = new Vector3(
            Math.Clamp(textPos.X, cameraPosition.X - maxOffset.X, cameraPosition.X + maxOffset.X),
            Math.Clamp(textPos.Y, cameraPosition.Y - maxOffset.Y, cameraPosition.Y + maxOffset.Y),
            textPos.Z);
    }
}
