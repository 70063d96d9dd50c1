namespace Tessaroon;

/// <summary>A large shape, red or cyan, appears near the planets and fades.</summary>
public sealed class ffxSpawnOptionsShape : WindowEffect
{
    private const float MaxOffset = 4, MinScale = 2, MaxScale = 4, DefaultSeconds = 1;
    /// <summary>Sorting order: behind the path, in front of the house.</summary>
    private const int Order = 30;
    private static readonly Color red = new(1, 0, 0), cyan = new(0, 1, 1);

    public OptionsShape targetShape;

    public override void StartEffect()
    {
        if (IsLowQuality) return;
        SpriteRenderer shape = WorldParts.Picture(null, "Options Shape", OptionsShapes.SpriteOf(targetShape), Order, "Bg");
        shape.Transform.Position = ctrl.chosenPlanet.Transform.Position
            + new Vector3(Chance.Range(-MaxOffset, MaxOffset), Chance.Range(-MaxOffset, MaxOffset), 0);
        shape.Transform.LocalScale = new Vector3(Chance.Range(MinScale, MaxScale));
        shape.Color = Chance.Range(0f, 1) < 0.5f ? red : cyan;
        shape.FadeTo(0, 2 * scrOptionsWindows.NextTileSeconds(DefaultSeconds / 2)).OnComplete(() => shape.Object.Destroy());
    }

    /// <summary>Skips the shapes before the start of a run, which would otherwise appear all at once.</summary>
    public override void ScrubToTime(float t) => triggered |= startTime < t;
}
