namespace Tessaroon;

/// <summary>A large shape, red or cyan, appears near the planets and fades.</summary>
public sealed class ffxSpawnOptionsShape : WindowEffect
{
    private const float Spread = 4, Smallest = 2, Largest = 4, UsualSeconds = 1;
    /// <summary>Sorting order: behind the path, in front of the house.</summary>
    private const int Order = 30;
    private static readonly Color red = new(1, 0, 0), cyan = new(0, 1, 1);

    public OptionsShape targetShape;

    public override void StartEffect()
    {
        if (IsLow) return;
        SpriteRenderer shape = WorldParts.Picture(null, "Options Shape", OptionsShapes.PictureOf(targetShape), Order, "Bg");
        shape.Transform.Position = ctrl.chosenPlanet.Transform.Position + new Vector3(Chance.Range(-Spread, Spread), Chance.Range(-Spread, Spread), 0);
        shape.Transform.LocalScale = new Vector3(Chance.Range(Smallest, Largest));
        shape.Color = Chance.Range(0f, 1) < 0.5f ? red : cyan;
        shape.FadeTo(0, 2 * scrOptionsWindows.ComingTileSeconds(UsualSeconds / 2)).OnComplete(() => shape.Object.Destroy());
    }

    /// <summary>Skips the shapes before the start of a run, which would otherwise appear all at once.</summary>
    public override void ScrubToTime(float t) => triggered |= startTime < t;
}
