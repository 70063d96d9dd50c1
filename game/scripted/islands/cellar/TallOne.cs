namespace Tessaroon;

/// <summary>
/// A tall figure in a cloak blocks the way. Twice, except with reduced effects or low quality, the tiles behind the planets are
/// hurled at it. When it gets light, it turns out to be small monsters on each other's shoulders.
/// </summary>
public sealed class TallOne : StoryPiece
{
    private const float Comes = 82, Slips = 91, Light = 112, Forever = 9999;
    private const float Feet = -4.2f;

    [Part] private SpriteRenderer tall = null!;

    public override void SetUp()
    {
        Change(Slips, 1, Color.Hex("ff7d6b"));
        Change(Light, 2, Color.Clear);
        // At low quality the figure only appears when it gets light.
        if (lowQual) return;
        if (!IsCalm)
            foreach (float hit in (ReadOnlySpan<float>)[Slips, Light])
                Put(hit - 1, new ffxDamageRat { target = tall.Transform });
        Put(Comes, new ffxCallFunctionPlus { ue = Rise });
    }

    /// <summary>
    /// Puts the figure in its place for runs that start after it has risen, and at low quality, where it doesn't rise.
    /// </summary>
    public override void WriteBeats() => mb(lowQual ? Light : Comes + 3,
        () => tall.Transform.LocalPosition = tall.Transform.LocalPosition with { Y = Feet }, Forever);

    private void Rise() => tall.Transform.MoveLocalYTo(Feet, beats(2), Ease.OutBack);

    private void Change(float beat, int phase, Color eyes) =>
        Put(beat, new ffxRatPhase { target = tall, newSprite = Content.FindSprite($"figures/cellar/tall-{phase}"),
            newEyeColor = eyes });

    private void Put(float beat, ffxPlusBase effect) => scnGame.TakeIn((ffxPlusBase)lm.listFloors[level.TileOn(beat)].Object.Add(effect));
}
