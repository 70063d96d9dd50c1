namespace Tessaroon;

/// <summary>
/// What both kinds of judgement words have in common: they pop up, tilt by the error of the press, fade and are free
/// again. The motion is worked out from the time alone, so that showing a word needs no memory.
/// </summary>
public abstract class HitWord : QuorBase
{
    private const float SecondsShown = 1.25f, SecondsInFull = 0.5f;
    private const float TiltDegPerRadian = 20;
    private const float TiltSeconds = 2;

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

    /// <summary>What is moved and hidden: the word itself or the canvas that carries it.</summary>
    protected abstract Transform Carrier { get; }

    protected abstract Color ColourOf(HitMargin margin);

    /// <summary>Prepares a word of the pool; its letters are drawn here and not in play.</summary>
    public virtual void Init(HitMargin hitMargin)
    {
        this.hitMargin = hitMargin;
        Carrier.Object.SetActive(false);
        text = Get<Text>()!;
        QelString.SetLocalizedFont(text);
        if (!QelString.isCJK) text.Size = MathF.Round(text.Size * 1.1f);
        dead = true;
        text.Content = QelString.Get("HitMargin." + hitMargin);
        text.Color = ColourOf(hitMargin);
        gameCam = controller.camy.camobj;
        forceOnScreen = controller.forceHitTextOnScreen;
        minBorderDistance = controller.hitTextMinBorderDistance;
        _ = text.PreferredSize;
    }

    /// <summary>Begins to fade, because the next one comes: beside each other both could not be read.</summary>
    public void GiveWay() => timer = MathF.Max(timer, SecondsInFull);

    /// <param name="position">Within the pool's container.</param>
    /// <param name="angle">The signed error of the press in radians.</param>
    public virtual void Show(Vector3 position, float angle)
    {
        timer = 0;
        frameShown = Time.Frame;
        textPos = position with { Y = position.Y + lift };
        uprightDeg = gameCam.Transform.EulerDeg.Z;
        tiltDeg = hitMargin == HitMargin.Perfect ? 0 : angle * TiltDegPerRadian;
        dead = false;
        Carrier.LocalPosition = textPos;
        Carrier.Object.SetActive(true);
        Animate();
    }

    public override void Update()
    {
        if (dead) return;
        timer += Time.Delta;
        if (timer > SecondsShown)
        {
            dead = true;
            Carrier.Object.SetActive(false);
            return;
        }
        Animate();
        if (forceOnScreen) KeepOnScreen();
    }

    /// <summary>How visible the letters are.</summary>
    protected virtual float AlphaAt(float seconds) => FadeOut(seconds, after: SecondsInFull, over: 0.7f);

    protected virtual void Animate()
    {
        text.Color = text.Color.WithAlpha(AlphaAt(timer));
        float grown = startingSize + sizeUp * MathF.Sin(MathF.PI * Numbers.Clamp01(timer / duration));
        Transform.LocalScale = new Vector3(grown, grown, 1);
        float tilted = Eases.At(Ease.OutQuad, Numbers.Clamp01(timer / TiltSeconds));
        Transform.LocalEulerDeg = new Vector3(0, 0, uprightDeg + tiltDeg * tilted);
    }

    protected static float FadeOut(float seconds, float after, float over) =>
        1 - Eases.At(Ease.OutQuad, Numbers.Clamp01((seconds - after) / over));

    private void KeepOnScreen()
    {
        Vector3 middle = gameCam.Transform.Position;
        Vector2 reach = Vector2.Max(gameCam.HalfView - new Vector2(minBorderDistance), Vector2.Zero);
        Carrier.Position = new Vector3(
            Math.Clamp(textPos.X, middle.X - reach.X, middle.X + reach.X),
            Math.Clamp(textPos.Y, middle.Y - reach.Y, middle.Y + reach.Y),
            textPos.Z);
    }
}
