namespace Tessaroon;

/// <summary>
/// Darkens everything except the interface, the strips and the <see cref="SeaLights"/>: slowly in the third lesson, faster in the
/// fourth, and not at all in the others.
/// </summary>
public sealed class LightsOut(int tutLevel) : StoryPiece
{
    private const float LightsOnBeat = 15;
    /// <summary>The beat from which it is almost completely dark.</summary>
    private const float DarkFromBeat = 8;
    private static readonly Vector2 size = new(30, 20);

    [Part("lightsOut")] private SceneObject cover = null!;

    private SpriteRenderer lightsOut = null!;

    public static bool IsDark(int tutLevel, double beat) => tutLevel >= 3 && beat is >= DarkFromBeat and < LightsOnBeat;

    public override void SetUp()
    {
        if (tutLevel < 3) return;
        lightsOut = WorldParts.Fill(cover, size);
        lightsOut.Color = Color.Black.WithAlpha(0);
        cover.SetActive(true);
    }

    public override void RegisterActions()
    {
        if (tutLevel == 3) mb(3, LightsOffVerySlow, LightsOnBeat);
        if (tutLevel == 4) mb(6, LightsOffSlow, LightsOnBeat);
        if (tutLevel >= 3) mb(LightsOnBeat, LightsOn, -1);
    }

    public override void Update()
    {
        if (tutLevel >= 3 && IsRunOver) LightsOn();
    }

    public void LightsOffVerySlow() => lightsOut.FadeTo(1, beats(6));
    public void LightsOffSlow() => lightsOut.FadeTo(1, beats(3));

    public void LightsOn()
    {
        Tweens.Kill(lightsOut);
        lightsOut.SetAlpha(0);
    }
}
