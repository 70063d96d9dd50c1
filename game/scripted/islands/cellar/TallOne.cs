namespace Tessaroon;

/// <summary>
/// A tall figure in a cloak blocks the way. Twice, except with reduced effects or low quality, the tiles behind the planets are
/// hurled at it. When it gets light, it turns out to be small monsters on each other's shoulders.
/// </summary>
public sealed class TallOne : StoryPiece
{
    private const float AppearBeat = 82, SlipBeat = 91, LightBeat = 112, Forever = 9999;
    private const float StandingY = -4.2f;

    [Part] private SpriteRenderer tall = null!;

    public override void SetUp()
    {
        AddPhase(SlipBeat, 1, Color.Hex("ff7d6b"));
        AddPhase(LightBeat, 2, Color.Clear);
        // At low quality the figure only appears when it gets light.
        if (lowQual) return;
        if (!IsMotionReduced)
            foreach (float hit in (ReadOnlySpan<float>)[SlipBeat, LightBeat])
                AddEffect(hit - 1, new ffxDamageRat { target = tall.Transform });
        AddEffect(AppearBeat, new ffxCallFunctionPlus { ue = Rise });
    }

    /// <summary>
    /// Puts the figure in its place for runs that start after it has risen, and at low quality, where it doesn't rise.
    /// </summary>
    public override void RegisterActions() => mb(lowQual ? LightBeat : AppearBeat + 3,
        () => tall.Transform.LocalPosition = tall.Transform.LocalPosition with { Y = StandingY }, Forever);

    private void Rise() => tall.Transform.MoveLocalYTo(StandingY, beats(2), Ease.OutBack);

    private void AddPhase(float beat, int phase, Color eyeColor) =>
        AddEffect(beat, new ffxRatPhase { target = tall, newSprite = Content.FindSprite($"figures/cellar/tall-{phase}"),
            newEyeColor = eyeColor });

    private void AddEffect(float beat, ffxPlusBase effect) =>
        scnGame.RegisterEffectWithTile((ffxPlusBase)lm.listFloors[level.FirstTileFrom(beat)].Object.Add(effect));
}
