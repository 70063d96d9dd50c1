namespace Tessaroon;

/// <summary>Near the end, tired eyelids close over the picture seven times, each time further, then spring open.</summary>
public sealed class ClosingEyes : StoryPiece
{
    private const float SlowBpm = 18.75f, OpenY = 10;
    /// <summary>Keeps the shut lids apart, so that the path can still be seen.</summary>
    private const float ClosedY = 3;
    private const float MaxEyesY = 2.5f;

    [Part] private SceneObject eyes = null!, lidUpper = null!, lidLower = null!, darken = null!;

    private SpriteRenderer darkOverlay = null!;

    private float L => ((BossLevelScript)level).longVer;

    public override void SetUp()
    {
        darkOverlay = WorldParts.Fill(darken, new Vector2(40, 30));
        darkOverlay.Color = Color.Clear;
        darkOverlay.Enabled = false;
    }

    public override void RegisterActions()
    {
        mb(L + 649, SetupDarken, 999);
        for (int blink = 0; blink < 7; blink++)
        {
            float fraction = blink / 6f, closed = 0.7f + 0.3f * fraction;
            mba(L + 650 + blink, CloseEyes, [1, closed, 1 - 0.5f * fraction, MathF.Min(1, closed + 0.3f)], -1);
        }
        mba(L + 657, OpenEyes, [0.75f], -1);
    }

    /// <summary>Keeps the planets between the lids.</summary>
    public override void Update()
    {
        if (!lidUpper.IsActive || controller.currentState == States.Won) return;
        float planetY = level.scenery.Transform.ToLocal(controller.chosenPlanet.Transform.Position).Y;
        Transform eyesTransform = eyes.Transform;
        float y = eyesTransform.LocalPosition.Y;
        y += (Math.Clamp(planetY, -MaxEyesY, MaxEyesY) - y) * MathF.Min(1, 5 * Time.Delta);
        eyesTransform.LocalPosition = new Vector3(0, y, 0);
    }

    public void SetupDarken() => darkOverlay.Enabled = true;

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
            Transform lidTransform = lid.Transform;
            Tweens.Kill(lidTransform);
            Tweens.Group().Append(lidTransform.MoveLocalYTo(side * OpenY, 0.1f * lidTime, Ease.OutCubic))
                .Append(lidTransform.MoveLocalYTo(side * (OpenY - (OpenY - ClosedY) * args[1]), 0.9f * lidTime, Ease.Linear))
                .WithTarget(lidTransform);
        }
        Tweens.Kill(darkOverlay);
        Tweens.Group().Append(darkOverlay.FadeTo(0, 0.1f * darkTime, Ease.OutCubic))
            .Append(darkOverlay.FadeTo(0.4f * args[3], 0.9f * darkTime, Ease.Linear))
            .WithTarget(darkOverlay);
    }

    public void OpenEyes(List<float> args)
    {
        float seconds = beats(args[0], SlowBpm);
        foreach ((SceneObject lid, float side) in (ReadOnlySpan<(SceneObject, float)>)[(lidUpper, 1), (lidLower, -1)])
        {
            Tweens.Kill(lid.Transform);
            lid.Transform.MoveLocalYTo(side * 1.3f * OpenY, seconds, Ease.OutCubic);
        }
        Tweens.Kill(darkOverlay);
        darkOverlay.FadeTo(0, seconds, Ease.OutCubic);
    }
}
