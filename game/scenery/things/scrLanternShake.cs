namespace Tessaroon;

/// <summary>A lantern that swings with the song. In level 1-X it is decorated for Halloween and Chinese New Year.</summary>
public sealed class scrLanternShake : QuorBase
{
    private const float SwingDeg = 10, SwingSpeed = 5;
    private const string SeasonalLevel = "1-X";

    /// <summary>Random start, so that several lanterns don't swing in step.</summary>
    public float swingoffsetpct;
    /// <summary>Seconds of the song since the lantern appeared.</summary>
    public float c;
    public bool isStill;

    public override void Start()
    {
        swingoffsetpct = Chance.Fraction;
        if (controller.levelName == SeasonalLevel && Get<SpriteRenderer>() is { } lantern) lantern.Sprite = SeasonalSprite(lantern.Sprite);
    }

    public override void Update()
    {
        if (isStill) return;
        c += (float)conductor.deltaSongPos * d_speed;
        Transform.LocalEulerDeg = new Vector3(0, 0, -SwingDeg * MathF.Sin(SwingSpeed * c + MathF.PI * swingoffsetpct));
    }

    private static Sprite? SeasonalSprite(Sprite? defaultSprite) =>
        IsHalloweenWeek() ? defaultSprite == gc.sprite_lantern_big ? gc.sprite_halloween_lantern_big : gc.sprite_halloween_lantern_small
        : IsCNY() ? gc.sprite_cny_lantern
        : defaultSprite;
}
