namespace Tessaroon;

/// <summary>
/// Shows a won path that is too long for single tiles to be recognisable: as a strip of glowing paper that is wider than the
/// path, with enlarged planets at its end. <see cref="CompletedPathAnimation"/> unrolls it.
/// </summary>
internal sealed class CompletedPathStrip
{
    /// <summary>Width of the strip as a share of the view's height. Wider strips would hide the steps of the path.</summary>
    private const float WidthPerViewHeight = 0.024f;
    /// <summary>Enlarges the planets relative to the strip, so that they are the brightest lights of the picture.</summary>
    private const float PlanetScale = 1.5f;
    /// <summary>Time in which the planets and the strip grow, while the camera zooms out.</summary>
    private const float GrowthSeconds = 0.8f;
    private static readonly Material discMaterial = new("Shapes/Disc"), glowMaterial = new("Shapes/Glow");
    private static readonly Color glowColor = Color.Hex("FFE3A0");

    /// <summary>Edge and paper, with their widths as shares of the strip's width.</summary>
    private static readonly (float Width, Color Color)[] layers = [(1, Palette.Edge), (0.78f, Color.Hex("FFF6E2"))];
    /// <summary>Size and spacing of the lights under the strip, in widths of the strip.</summary>
    private const float GlowSizePerWidth = 11, GlowGapPerWidth = 2;
    private const int StarCount = 40;
    private const int GlowOrder = 0, ShadowOrder = 1, PaperOrder = 2, TipGlowOrder = 5;

    private static float DefaultPathWidth => 2 * scrFloor.LongDimensions.Y;

    private readonly SceneObject holder = new("Poster");
    private readonly List<LineRenderer> bands = [];
    private readonly List<Vector3> pathPoints;
    /// <summary>Lights to switch on when the strip reaches a point of the path, with the index of that point.</summary>
    private readonly List<(int Point, SceneObject Light)> pendingLights = [];
    private readonly SpriteRenderer tipGlow;
    private readonly float width;

    private CompletedPathStrip(List<scrFloor> tiles, float width)
    {
        (this.width, pathPoints) = (width, SmoothPath(tiles, width));
        AddLights();
        AddStars();
        Transform shadow = AddBand(1, Color.Black.WithAlpha(0.3f), ShadowOrder).Transform;
        shadow.Position = new Vector3(0, -0.2f * DefaultPathWidth, 0);
        shadow.MoveYTo(-0.2f * width, GrowthSeconds, Ease.InOutSine);
        for (int i = 0; i < layers.Length; i++) AddBand(layers[i].Width, layers[i].Color, PaperOrder + i);
        tipGlow = AddSpot(glowMaterial, 6 * width, glowColor, TipGlowOrder);
        GrowPlanets(PlanetScale * width / DefaultPathWidth);
    }

    /// <param name="tiles">The tiles of the path, starting with the last one.</param>
    /// <param name="cameraSize">Half the height of the view.</param>
    /// <returns>Null if the path itself is wide enough, or has fewer than two tiles.</returns>
    public static CompletedPathStrip? CreateIfNeeded(List<scrFloor> tiles, float cameraSize)
    {
        float width = WidthPerViewHeight * 2 * cameraSize;
        return width <= DefaultPathWidth || tiles.Count < 2 ? null : new CompletedPathStrip(tiles, width);
    }

    /// <summary>Unrolls the strip from the end of the path, up to a fraction of its length.</summary>
    public void Unroll(float progress)
    {
        int count = Math.Clamp((int)MathF.Ceiling(progress * pathPoints.Count), 1, pathPoints.Count);
        foreach (LineRenderer band in bands)
            for (int i = band.Points.Count; i < count; i++) band.Points.Add(pathPoints[i]);
        tipGlow.Transform.Position = pathPoints[count - 1];
        while (pendingLights.Count > 0 && pendingLights[^1].Point < count)
        {
            pendingLights[^1].Light.SetActive(true);
            pendingLights.RemoveAt(pendingLights.Count - 1);
        }
        if (count < pathPoints.Count || !tipGlow.Object.ActiveSelf || Tweens.IsTweening(holder)) return;
        tipGlow.Object.SetActive(false);
        // Until now, a planet and the light have covered the ends.
        AddRoundEnd(pathPoints[0]);
        AddRoundEnd(pathPoints[^1]);
    }

    public void Remove()
    {
        if (!holder.IsDestroyed) holder.Destroy();
    }

    /// <summary>Smooths steps smaller than the strip's width, which would make its edges ragged, then cuts corners.</summary>
    private static List<Vector3> SmoothPath(List<scrFloor> tiles, float width)
    {
        const float cut = 0.25f;
        int maxRadius = (int)MathF.Round(width / 2), last = tiles.Count - 1;
        List<Vector3> pathPoints = [SmoothedPosition(0)];
        for (int i = 1; i <= last; i++)
        {
            pathPoints.Add(Vector3.Lerp(SmoothedPosition(i - 1), SmoothedPosition(i), cut));
            pathPoints.Add(Vector3.Lerp(SmoothedPosition(i - 1), SmoothedPosition(i), 1 - cut));
        }
        pathPoints.Add(SmoothedPosition(last));
        return pathPoints;

        Vector3 SmoothedPosition(int tile)
        {
            int radius = Math.Min(maxRadius, Math.Min(tile, last - tile));
            Vector3 sum = default;
            for (int i = tile - radius; i <= tile + radius; i++) sum += tiles[i].startPos;
            return (sum / (2 * radius + 1)) with { Z = 0 };
        }
    }

    private void AddLights()
    {
        float distanceSinceLast = float.PositiveInfinity;
        for (int i = 0; i < pathPoints.Count; i++)
        {
            if (i > 0) distanceSinceLast += Vector3.Distance(pathPoints[i - 1], pathPoints[i]);
            if (distanceSinceLast < GlowGapPerWidth * width) continue;
            distanceSinceLast = 0;
            AddPendingLight(i, AddSpot(glowMaterial, GlowSizePerWidth * width, glowColor.WithAlpha(0.11f), GlowOrder), pathPoints[i]);
        }
    }

    /// <summary>Adds stars around the path, at different distances. Their pattern isn't random.</summary>
    private void AddStars()
    {
        const float golden = 0.618034f;
        for (int i = 1; i <= StarCount; i++)
        {
            float chance = i * golden % 1, other = i * i * golden % 1;
            int pointIndex = (int)(chance * pathPoints.Count);
            (float sin, float cos) = MathF.SinCos(MathF.Tau * other);
            Vector3 position = pathPoints[pointIndex] + (3 + 9 * (i * 0.37f % 1)) * width * new Vector3(cos, sin, 0);
            float size = (0.16f + 0.3f * other * other) * width;
            AddPendingLight(pointIndex, AddSpot(discMaterial, size, Color.Mix(Color.White, glowColor, chance), GlowOrder), position);
            AddPendingLight(pointIndex, AddSpot(glowMaterial, 6 * size, glowColor.WithAlpha(0.5f), GlowOrder), position);
        }
        pendingLights.Sort(static (one, two) => two.Point.CompareTo(one.Point));
    }

    private void AddPendingLight(int pointIndex, SpriteRenderer spot, Vector3 position)
    {
        spot.Transform.Position = position;
        spot.Object.SetActive(false);
        pendingLights.Add((pointIndex, spot.Object));
    }

    private LineRenderer AddBand(float widthFraction, Color color, int order)
    {
        var band = new SceneObject("Band", holder.Transform).Add<LineRenderer>();
        (band.SortingLayerName, band.SortingOrder) = ("FloorCover", order);
        band.StartWidth = band.EndWidth = widthFraction * DefaultPathWidth;
        Tweens.To(() => band.StartWidth, value => band.StartWidth = band.EndWidth = value, widthFraction * width, GrowthSeconds)
            .WithEase(Ease.InOutSine).WithTarget(holder);
        band.StartColor = band.EndColor = color;
        bands.Add(band);
        return band;
    }

    private void AddRoundEnd(Vector3 position)
    {
        for (int i = layers.Length - 2; i < layers.Length; i++)
            AddSpot(discMaterial, layers[i].Width * width, layers[i].Color, PaperOrder + i).Transform.Position = position;
    }

    private SpriteRenderer AddSpot(Material material, float size, Color color, int order)
    {
        SpriteRenderer spot = WorldParts.Shape(holder.Transform, "Spot", material, order, "FloorCover");
        (spot.Color, spot.Transform.LocalScale) = (color, new Vector3(size, size, 1));
        return spot;
    }

    private static void GrowPlanets(float scale)
    {
        foreach (scrPlanet planet in QuorBase.controller.planetarySystem.planetList)
        {
            planet.scaleTween?.Kill();
            planet.scaleTween = Tweens.To(() => planet.planetScale, value => planet.planetScale = value, scale, GrowthSeconds)
                .WithEase(Ease.InOutSine).WithTarget(planet);
            Tweens.To(() => planet.cosmeticRadius, value => planet.cosmeticRadius = value, scale, GrowthSeconds)
                .WithEase(Ease.InOutSine).WithTarget(planet);
        }
    }
}
