namespace Tessaroon;

/// <summary>At the end he blinks seven times, each time longer, and the picture with him; then his eyes spring open once more.</summary>
public sealed class ClosingEyes : StoryPiece
{
    private const float SlowBpm = 18.75f, Open = 10;

    [Part] private SceneObject lidUpper = null!, lidLower = null!, darken = null!;

    private SpriteRenderer dark = null!;

    private float L => ((BossLevelScript)level).longVer;

    public override void SetUp()
    {
        dark = WorldParts.Fill(darken, new Vector2(40, 30));
        dark.Color = Color.Clear;
    }

    public override void WriteBeats()
    {
        for (int blink = 0; blink < 7; blink++)
        {
            float share = blink / 6f;
            mb(L + 650 + blink, () => CloseEyes(0.7f + 0.3f * share, 1 - 0.5f * share), -1);
        }
        mb(L + 657, OpenEyes, 999);
    }

    /// <summary>Open in a tenth of the time, then they sink. The road stays in sight through the gap.</summary>
    public void CloseEyes(float closed, float darkBeats)
    {
        float seconds = beats(1, SlowBpm);
        foreach ((SceneObject lid, float side) in (ReadOnlySpan<(SceneObject, float)>)[(lidUpper, 1), (lidLower, -1)])
        {
            lid.SetActive(true);
            Transform place = lid.Transform;
            Tweens.Kill(place);
            Tweens.Group().Append(place.MoveLocalYTo(side * Open, 0.1f * seconds, Ease.OutCubic))
                .Append(place.MoveLocalYTo(side * (Open - 0.72f * Open * closed), 0.9f * seconds, Ease.Linear)).WithTarget(place);
        }
        if (lowVfx) return;
        Tweens.Kill(dark);
        Tweens.Group().Append(dark.FadeTo(0, 0.1f * seconds)).Append(dark.FadeTo(0.5f * closed, 0.9f * darkBeats * seconds)).WithTarget(dark);
    }

    public void OpenEyes()
    {
        float seconds = beats(0.75f, SlowBpm);
        Tweens.Kill(lidUpper.Transform);
        Tweens.Kill(lidLower.Transform);
        Tweens.Kill(dark);
        lidUpper.Transform.MoveLocalYTo(Open, seconds, Ease.OutCubic);
        lidLower.Transform.MoveLocalYTo(-Open, seconds, Ease.OutCubic);
        dark.FadeTo(0, seconds);
    }
}
