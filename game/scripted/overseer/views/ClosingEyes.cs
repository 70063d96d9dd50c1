namespace Tessaroon;

/// <summary>Near the end, tired eyelids close over the picture seven times, each time further, then spring open.</summary>
public sealed class ClosingEyes : StoryPiece
{
    private const float SlowBpm = 18.75f, Open = 10;
    /// <summary>Keeps the shut lids apart, so that the path can still be seen.</summary>
    private const float Gap = 3;
    private const float HighestGaze = 2.5f;

    [Part] private SceneObject eyes = null!, lidUpper = null!, lidLower = null!, darken = null!;

    private SpriteRenderer dark = null!;

    private float L => ((BossLevelScript)level).longVer;

    public override void SetUp()
    {
        dark = WorldParts.Fill(darken, new Vector2(40, 30));
        dark.Color = Color.Clear;
        dark.Enabled = false;
    }

    public override void WriteBeats()
    {
        mb(L + 649, SetupDarken, 999);
        for (int blink = 0; blink < 7; blink++)
        {
            float share = blink / 6f, closed = 0.7f + 0.3f * share;
            mba(L + 650 + blink, CloseEyes, [1, closed, 1 - 0.5f * share, MathF.Min(1, closed + 0.3f)], -1);
        }
        mba(L + 657, OpenEyes, [0.75f], -1);
    }

    /// <summary>Keeps the planets between the lids.</summary>
    public override void Update()
    {
        if (!lidUpper.IsActive || controller.currentState == States.Won) return;
        float gaze = level.scenery.Transform.ToLocal(controller.chosenPlanet.Transform.Position).Y;
        Transform place = eyes.Transform;
        float height = place.LocalPosition.Y;
        height += (Math.Clamp(gaze, -HighestGaze, HighestGaze) - height) * MathF.Min(1, 5 * Time.Delta);
        place.LocalPosition = new Vector3(0, height, 0);
    }

    public void SetupDarken() => dark.Enabled = true;

    /// <summary>Opens the lids in a tenth of the time, then lets them close again.</summary>
    /// <param name="args">
    /// How long the lids move (in beats), how far they close, how long it takes to get dark, and how dark.
    /// </param>
    public void CloseEyes(List<float> args)
    {
        float lidTime = beats(args[0], SlowBpm), darkTime = beats(args[2], SlowBpm);
        foreach ((SceneObject lid, float side) in (ReadOnlySpan<(SceneObject, float)>)[(lidUpper, 1), (lidLower, -1)])
        {
            lid.SetActive(true);
            Transform place = lid.Transform;
            Tweens.Kill(place);
            Tweens.Group().Append(place.MoveLocalYTo(side * Open, 0.1f * lidTime, Ease.OutCubic))
                .Append(place.MoveLocalYTo(side * (Open - (Open - Gap) * args[1]), 0.9f * lidTime, Ease.Linear)).WithTarget(place);
        }
        Tweens.Kill(dark);
        Tweens.Group().Append(dark.FadeTo(0, 0.1f * darkTime, Ease.OutCubic)).Append(dark.FadeTo(0.4f * args[3], 0.9f * darkTime, Ease.Linear))
            .WithTarget(dark);
    }

    public void OpenEyes(List<float> args)
    {
        float seconds = beats(args[0], SlowBpm);
        foreach ((SceneObject lid, float side) in (ReadOnlySpan<(SceneObject, float)>)[(lidUpper, 1), (lidLower, -1)])
        {
            Tweens.Kill(lid.Transform);
            lid.Transform.MoveLocalYTo(side * 1.3f * Open, seconds, Ease.OutCubic);
        }
        Tweens.Kill(dark);
        dark.FadeTo(0, seconds, Ease.OutCubic);
    }
}
