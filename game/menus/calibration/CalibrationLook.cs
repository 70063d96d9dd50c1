namespace Tessaroon;

/// <summary>The colours of the scene: dark until the song has ended, then white.</summary>
public sealed class CalibrationLook : Component
{
    public static readonly Color Night = Color.Hex("1B1734");

    private const float DawnSeconds = 0.8f;

    public Camera view = null!;
    /// <summary>The stars, which are only visible while the scene is dark.</summary>
    public SceneObject sky = null!;
    public Text[] texts = [];
    public SpriteRenderer ring = null!, needle = null!;
    public Image orbit = null!;

    private float night = 1;

    public float PlanetScale { get; init; } = 1;

    public void Darken() => TurnTo(1, seconds: 0);
    /// <summary>Fades slowly, because a sudden white screen hurts the eyes in a dark room.</summary>
    public void Lighten() => TurnTo(0, DawnSeconds);

    private void TurnTo(float share, float seconds)
    {
        Tweens.Kill(this);
        if (seconds == 0) Show(share);
        else Tweens.To(() => night, Show, share, seconds).WithTarget(this).OnRealTime();
    }

    /// <param name="share">1 for dark, 0 for white.</param>
    private void Show(float share)
    {
        night = share;
        // Don't mix the colour of texts and lines: halfway, it would be the same grey as the background.
        Color ink = share > 0.5f ? Color.White : Palette.Ink;
        view.ClearColor = Color.Mix(Color.White, Night, share);
        sky.SetActive(share > 0);
        foreach (Text text in texts) text.Color = ink;
        ring.Color = ink.WithAlpha(0.6f);
        needle.Color = ink;
        orbit.BorderColor = ink.WithAlpha(0.22f);
        foreach (SceneObject mark in World.FindObjectsWithTag(scrCalibrax.Tag))
            mark.Get<SpriteRenderer>()!.Color = Color.Mix(Color.Hex("D98A00"), Palette.Gold, share);
    }
}
