namespace Tessaroon;

/// <summary>Butterflies that fly out from the tile in a ring, then up into the sky.</summary>
public sealed class ffxButterflyCircle : FigureEffect
{
    private const float Size = 0.7f;
    private const float RingRadius = 3, RingSeconds = 0.75f;
    private const float RiseHeight = 50, RiseSeconds = 3;

    public int butterflyCount = 12;
    public Color butterflyColor = Color.White;
    public bool randomColor;
    /// <summary>Whether the butterflies alternate between the colours of the two planets.</summary>
    public bool planetColors;
    /// <summary>Sorting order. High values draw the butterflies in front of the level's scenery.</summary>
    public int order;

    public override void StartEffect()
    {
        // Limit the number, which comes from the level: more than one butterfly per degree would only hide each other.
        int count = Math.Min(butterflyCount, 360);
        for (int i = 0; i < count; i++) SpawnButterfly(ColorOf(i), 360 / count * i);
    }

    private Color ColorOf(int i)
    {
        if (randomColor) return Color.FromHsv(Chance.Fraction, 1, 1);
        return planetColors ? PlanetRenderer.ShownColor(Persistence.GetPlayerColor(i % 2 == 0)) : butterflyColor;
    }

    private void SpawnButterfly(Color color, int directionDeg)
    {
        float pitch = cond.song.Pitch;
        Vector3 start = Transform.Position;
        SpriteRenderer butterfly = Spawn(Figure.Butterfly, start, Quaternion.Identity, Size);
        (butterfly.Color, butterfly.SortingOrder) = (color, order);
        Transform transform = butterfly.Transform;
        Vector3 ringPosition = start + RingRadius * Vector3.Transform(Vector3.UnitY, Rotations.AboutZDeg(directionDeg));
        Vector3 skyPosition = ringPosition with { Y = ringPosition.Y + start.Y + RiseHeight };
        Tweens.Group()
            .Append(FlyTo(transform, ringPosition, RingSeconds / pitch, Ease.OutExpo))
            .Append(FlyTo(transform, skyPosition, RiseSeconds / pitch, Ease.InSine))
            .Call(() => transform.Object.Destroy())
            .WithTarget(transform);
    }

    private static Tween FlyTo(Transform transform, Vector3 end, float seconds, Ease ease) =>
        Tweens.To(() => transform.Position, value => transform.Position = value, end, seconds).WithEase(ease);
}
