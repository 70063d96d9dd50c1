namespace Tessaroon;

/// <summary>
/// The word of a judgement above the planets; the controller keeps a pool of them for each. It pops up, tilts by the error of the
/// press, fades and is free again. The motion is worked out from the time alone, so that showing a word needs no memory.
/// </summary>
public class scrHitTextMesh : QuorBase
{
    private const float SecondsShown = 1.25f;
    private const float TiltDegPerRadian = 20;
    private const float TiltSeconds = 2;
    private const int OrderAboveTiles = 100;

    /// <summary>Idle: the pool may hand it out.</summary>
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
    /// <summary>Scale at first, what it grows by for a moment, and for how long.</summary>
    public float startingSize = 1, sizeUp = 0.25f, duration = 0.3f;

    /// <summary>Above the place it is given, in units of the world: clear of the planets' way.</summary>
    public float lift;

    private float uprightDeg, tiltDeg;

    protected virtual float SecondsInFull => 0.5f;
    protected virtual float FadeSeconds => 0.7f;
    /// <summary>How it is turned before the press tilts it.</summary>
    protected virtual float RestingDeg => 0;

    /// <summary>Prepares a word of the pool; its letters are drawn here and not in play.</summary>
    public virtual void Init(HitMargin hitMargin)
    {
        this.hitMargin = hitMargin;
        Get<Canvas>()!.SortingOrder = OrderAboveTiles;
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

    /// <summary>Begins to fade, because the next one comes: beside each other both could not be read.</summary>
    public void GiveWay() => timer = MathF.Max(timer, SecondsInFull);

    /// <summary>Ends it at once; the pool may hand it out again.</summary>
    public void Hide()
    {
        dead = true;
        Object.SetActive(false);
    }

    /// <param name="position">Within the pool's container.</param>
    /// <param name="angle">The signed error of the press in radians.</param>
    public void Show(Vector3 position, float angle)
    {
        timer = 0;
        frameShown = Time.Frame;
        textPos = position with { Y = position.Y + lift };
        uprightDeg = gameCam.Transform.EulerDeg.Z + RestingDeg;
        tiltDeg = hitMargin == HitMargin.Perfect ? 0 : angle * TiltDegPerRadian;
        dead = false;
        // Where the camera of our own levels stands still the road may lead along its edge.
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
        if (timer > SecondsShown)
        {
            Hide();
            return;
        }
        Animate();
        if (forceOnScreen) KeepOnScreen();
    }

    private void Animate()
    {
        float faded = Eases.At(Ease.OutQuad, Numbers.Clamp01((timer - SecondsInFull) / FadeSeconds));
        text.Color = text.Color.WithAlpha(1 - faded);
        float grown = startingSize + sizeUp * MathF.Sin(MathF.PI * Numbers.Clamp01(timer / duration));
        Transform.LocalScale = new Vector3(grown, grown, 1);
        float tilted = Eases.At(Ease.OutQuad, Numbers.Clamp01(timer / TiltSeconds));
        Transform.LocalEulerDeg = new Vector3(0, 0, uprightDeg + tiltDeg * tilted);
    }

    private void KeepOnScreen()
    {
        Vector3 middle = gameCam.Transform.Position;
        Vector2 reach = Vector2.Max(gameCam.HalfView - new Vector2(minBorderDistance), Vector2.Zero);
        Transform.Position = new Vector3(
            Math.Clamp(textPos.X, middle.X - reach.X, middle.X + reach.X),
            Math.Clamp(textPos.Y, middle.Y - reach.Y, middle.Y + reach.Y),
            textPos.Z);
    }
}
