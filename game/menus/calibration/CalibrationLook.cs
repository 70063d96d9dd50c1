namespace Tessaroon;

/// <summary>Night while the song plays, paper white for the results.</summary>
public sealed class CalibrationLook : Component
{
    public static readonly Color Night = Color.Hex("1B1734");

    public Camera view = null!;
    /// <summary>Stars; nobody sees them by day.</summary>
    public SceneObject sky = null!;
    public Text[] texts = [];
    public SpriteRenderer ring = null!, needle = null!;
    public Image orbit = null!;

    public float PlanetScale { get; init; } = 1;

    public void Darken() => Show(isNight: true);
    public void Lighten() => Show(isNight: false);

    private void Show(bool isNight)
    {
        Color ink = isNight ? Color.White : Palette.Ink;
        view.ClearColor = isNight ? Night : Color.White;
        sky.SetActive(isNight);
        foreach (Text text in texts) text.Color = ink;
        ring.Color = ink.WithAlpha(0.6f);
        needle.Color = ink;
        orbit.BorderColor = ink.WithAlpha(0.22f);
        foreach (SceneObject mark in World.FindObjectsWithTag(scrCalibrax.Tag))
            mark.Get<SpriteRenderer>()!.Color = isNight ? Palette.Gold : Color.Hex("D98A00");
    }
}
