namespace Tessaroon;

/// <summary>Lanterns below the sign. Some weeks of the year have their own.</summary>
public sealed class WorldLightsDisplay_Lanterns : WorldLightsDisplay
{
    private static readonly Vector2[][] positionsByCount =
    [
        [new(-0.06042726f, 0.01435363f)], [new(-1.175f, 0.034f), new(1.14f, 0.034f)],
        [new(-2.090776f, 0.4f), new(-0.06042726f, 0.01435363f), new(2.078689f, 0.4f)],
    ];

    public bool dontUpdatePositions;

    /// <summary>Special lanterns for the current week, one for each light; null if there are none.</summary>
    internal static Sprite[]? SeasonalSprites =>
        (IsHalloweenWeek() ? gc.halloweenLanternSprites : IsCNY() ? gc.CNYLanternSprites : null) is { Length: > 0 } lanterns
            ? lanterns : null;

    public override void OnCreate()
    {
        base.OnCreate();
        if (!dontUpdatePositions) DoHolidayLanterns();
    }

    /// <summary>Only moves the lantern inside each light, not the light itself.</summary>
    protected override void Arrange(Transform[] litLights)
    {
        if (dontUpdatePositions) return;
        for (int i = 0; i < litLights.Length; i++)
            litLights[i].Children[0].LocalPosition = new Vector3(positionsByCount[litLights.Length - 1][i], litLights[i].LocalPosition.Z);
    }

    private void DoHolidayLanterns()
    {
        if (SeasonalSprites is not { } sprites) return;
        for (int i = 0; i < lights.Length; i++)
            if (lights[i].Object.GetInChildren<SpriteRenderer>(includeInactive: true) is { } lantern) lantern.Sprite = sprites[i];
    }
}
