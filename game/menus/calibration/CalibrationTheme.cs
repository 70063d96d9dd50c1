namespace Tessaroon;

/// <summary>The colours of the scene: dark until the song has ended, then white.</summary>
public sealed class CalibrationTheme : Component
{
    public static readonly Color DarkBackground = Color.Hex("1B1734");

    private const float LightenSeconds = 0.8f;

    public Camera view = null!;
    /// <summary>The stars, which are only visible while the scene is dark.</summary>
    public SceneObject sky = null!;
    public Text[] texts = [];
    public SpriteRenderer ring = null!, needle = null!;
    public Image orbit = null!;

    private float currentDarkness = 1;

    public float PlanetScale { get; init; } = 1;

    public void Darken() => FadeTo(1, seconds: 0);
    /// <summary>Fades slowly, because a sudden white screen hurts the eyes in a dark room.</summary>
    public void Lighten() => FadeTo(0, LightenSeconds);

    private void FadeTo(float darkness, float seconds)
    {
        Tweens.Kill(this);
        if (seconds == 0) SetDarkness(darkness);
        else Tweens.To(() => currentDarkness, SetDarkness, darkness, seconds).WithTarget(this).OnRealTime();
    }

    /// <param name="darkness">1 for dark, 0 for white.</param>
    private void SetDarkness(float darkness)
    {
        currentDarkness = darkness;
        // Don't mix the colour of texts and lines: halfway, it would be the same grey as the background.
        Color foreground = darkness > 0.5f ? Color.White : Palette.Ink;
        view.ClearColor = Color.Mix(Color.White, DarkBackground, darkness);
        sky.SetActive(darkness > 0);
        foreach (Text text in texts) text.Color = foreground;
        ring.Color = foreground.WithAlpha(0.6f);
        needle.Color = foreground;
        orbit.BorderColor = foreground.WithAlpha(0.22f);
        foreach (SceneObject marker in World.FindObjectsWithTag(scrCalibrax.Tag))
            marker.Get<SpriteRenderer>()!.Color = Color.Mix(Color.Hex("D98A00"), Palette.Gold, darkness);
    }
}
