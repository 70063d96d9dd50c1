namespace Tessaroon;

/// <summary>A world's portal, as a screen of the phone menu. The results are in a line below it.</summary>
internal static class PhonePortalTemplate
{
    /// <summary>Height of the point where a planet would be on the map, relative to the middle of the screen.</summary>
    private const float PlanetY = -4.05f;
    private const float ResultsY = -1.95f;
    private static readonly Vector2 resultsSize = new(620, 30);

    /// <param name="world">A key of the world table.</param>
    /// <param name="crown">
    /// Value for <see cref="scrPortal.usesCrownSign"/>. It doesn't make the sign golden, which only depends on the world.
    /// </param>
    /// <returns>The portal. Its parent is the screen's object.</returns>
    public static scrPortal Make(string world, bool crown)
    {
        var screen = new SceneObject($"Portal Screen {world}");
        var planetPosition = new Vector2(0, PlanetY);
        scrPortal portal = PortalTemplate.Make(world, planetPosition, planetPosition, entrance: null);
        portal.Transform.SetParent(screen.Transform);
        portal.usesCrownSign = crown;
        PlaceResults(portal);
        if (QelUtils.IsCrownWorld(world)) ApplyCrownColors(portal);
        return portal;
    }

    private static void PlaceResults(scrPortal portal)
    {
        RectTransform results = portal.statsTextContainer = portal.stats.Object.RectTransform;
        results.SetParent(portal.Transform.Parent, keepWorldPosition: false);
        results.Pivot = new Vector2(0.5f, 0);
        results.SizeDelta = resultsSize;
        results.LocalPosition = new Vector3(0, ResultsY, 0);
        results.Add<scrScaleByAspectRatio>();
        // On phones, the results are below the portal's round window. They fit in one line there and needn't follow its shape.
        results.Get<RoundWindowText>()!.Enabled = false;
        portal.statsText.Get<Text>()!.Enabled = true;
        if (portal.medalCount is not { } medals) return;
        // Put the number of medals where the other results are, because the level buttons are below.
        medals.Size = portal.statsText.Get<Text>()!.Size;
        (medals.RectTransform.AnchoredPosition, medals.RectTransform.SizeDelta) = (Vector2.Zero, resultsSize);
    }

    private static void ApplyCrownColors(scrPortal portal)
    {
        portal.sign.sign.Color = Palette.Gold;
        foreach (ParticleSystem border in portal.borderParticles)
        {
            border.StartColor = QelUtils.HexToColor("FFDE4E");
            border.RestartHierarchyAt(2);
            border.Play();
        }
    }
}
