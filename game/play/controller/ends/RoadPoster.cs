namespace Tessaroon;

/// <summary>
/// Shows a won path that is too long for single tiles to be recognisable: as a strip of glowing paper that is wider than the
/// path, with enlarged planets at its end. <see cref="WalkedRoad"/> unrolls it.
/// </summary>
internal sealed class RoadPoster
{
    /// <summary>Width of the strip as a share of the view's height. Wider strips would hide the steps of the path.</summary>
    private const float WidthShare = 0.024f;
    /// <summary>Enlarges the planets relative to the strip, so that they are the brightest lights of the picture.</summary>
    private const float PlanetShare = 1.5f, PlanetSeconds = 0.8f;
    private static readonly Material disc = new("Shapes/Disc"), light = new("Shapes/Glow");
    private static readonly Color gleam = Color.Hex("FFE3A0");

    /// <summary>Edge and paper, with their widths as shares of the strip's width.</summary>
    private static readonly (float Width, Color Color)[] layers = [(1, Palette.Edge), (0.78f, Color.Hex("FFF6E2"))];
    /// <summary>Size and spacing of the lights under the strip, in widths of the strip.</summary>
    private const float GlowSize = 11, GlowGap = 2;
    private const int Stars = 40;
    private const int GlowOrder = 0, ShadowOrder = 1, PaperOrder = 2, HeadOrder = 5;

    /// <summary>Usual width of the path during play.</summary>
    private static float UsualWidth => 2 * scrFloor.LongDimensions.Y;

    private readonly SceneObject holder = new("Poster");
    private readonly List<LineRenderer> bands = [];
    private readonly List<Vector3> road;
    /// <summary>Lights to switch on when the strip reaches a point of the path, with the index of that point.</summary>
    private readonly List<(int Point, SceneObject Light)> waiting = [];
    private readonly SpriteRenderer head;
    private readonly float width;

    private RoadPoster(List<scrFloor> tiles, float width)
    {
        (this.width, road) = (width, Rounded(tiles, width));
        AddLights();
        AddStars();
        AddBand(1, Color.Black.WithAlpha(0.3f), ShadowOrder).Transform.Position = new Vector3(0, -0.2f * width, 0);
        for (int i = 0; i < layers.Length; i++) AddBand(layers[i].Width, layers[i].Color, PaperOrder + i);
        head = AddSpot(light, 6 * width, gleam, HeadOrder);
        AddEnd(road[0]);
        GrowPlanets(PlanetShare * width / UsualWidth);
    }

    /// <param name="tiles">The tiles of the path, starting with the last one.</param>
    /// <param name="size">Half the height of the view.</param>
    /// <returns>Null if the path itself is wide enough, or has fewer than two tiles.</returns>
    public static RoadPoster? For(List<scrFloor> tiles, float size)
    {
        float width = WidthShare * 2 * size;
        return width <= UsualWidth || tiles.Count < 2 ? null : new RoadPoster(tiles, width);
    }

    /// <summary>Unrolls the strip from the end of the path, up to a share of its length.</summary>
    public void Unroll(float share)
    {
        int count = Math.Clamp((int)MathF.Ceiling(share * road.Count), 1, road.Count);
        foreach (LineRenderer band in bands)
            for (int i = band.Points.Count; i < count; i++) band.Points.Add(road[i]);
        head.Transform.Position = road[count - 1];
        while (waiting.Count > 0 && waiting[^1].Point < count)
        {
            waiting[^1].Light.SetActive(true);
            waiting.RemoveAt(waiting.Count - 1);
        }
        if (count < road.Count || !head.Object.ActiveSelf) return;
        head.Object.SetActive(false);
        AddEnd(road[^1]);
    }

    public void Remove()
    {
        if (!holder.IsDestroyed) holder.Destroy();
    }

    /// <summary>Smooths steps smaller than the strip's width, which would make its edges ragged, then cuts corners.</summary>
    private static List<Vector3> Rounded(List<scrFloor> tiles, float width)
    {
        const float cut = 0.25f;
        int reach = (int)MathF.Round(width / 2), last = tiles.Count - 1;
        List<Vector3> road = [Place(0)];
        for (int i = 1; i <= last; i++)
        {
            road.Add(Vector3.Lerp(Place(i - 1), Place(i), cut));
            road.Add(Vector3.Lerp(Place(i - 1), Place(i), 1 - cut));
        }
        road.Add(Place(last));
        return road;

        Vector3 Place(int tile)
        {
            int around = Math.Min(reach, Math.Min(tile, last - tile));
            Vector3 sum = default;
            for (int i = tile - around; i <= tile + around; i++) sum += tiles[i].startPos;
            return (sum / (2 * around + 1)) with { Z = 0 };
        }
    }

    private void AddLights()
    {
        float since = float.PositiveInfinity;
        for (int i = 0; i < road.Count; i++)
        {
            if (i > 0) since += Vector3.Distance(road[i - 1], road[i]);
            if (since < GlowGap * width) continue;
            since = 0;
            Wait(i, AddSpot(light, GlowSize * width, gleam.WithAlpha(0.11f), GlowOrder), road[i]);
        }
    }

    /// <summary>Adds stars around the path, at different distances. Their pattern isn't random.</summary>
    private void AddStars()
    {
        const float golden = 0.618034f;
        for (int i = 1; i <= Stars; i++)
        {
            float chance = i * golden % 1, other = i * i * golden % 1;
            int point = (int)(chance * road.Count);
            (float sin, float cos) = MathF.SinCos(MathF.Tau * other);
            Vector3 place = road[point] + (3 + 9 * (i * 0.37f % 1)) * width * new Vector3(cos, sin, 0);
            float size = (0.16f + 0.3f * other * other) * width;
            Wait(point, AddSpot(disc, size, Color.Mix(Color.White, gleam, chance), GlowOrder), place);
            Wait(point, AddSpot(light, 6 * size, gleam.WithAlpha(0.5f), GlowOrder), place);
        }
        waiting.Sort(static (one, two) => two.Point.CompareTo(one.Point));
    }

    private void Wait(int point, SpriteRenderer spot, Vector3 place)
    {
        spot.Transform.Position = place;
        spot.Object.SetActive(false);
        waiting.Add((point, spot.Object));
    }

    private LineRenderer AddBand(float widthShare, Color color, int order)
    {
        var band = new SceneObject("Band", holder.Transform).Add<LineRenderer>();
        (band.SortingLayerName, band.SortingOrder) = ("FloorCover", order);
        band.StartWidth = band.EndWidth = widthShare * width;
        band.StartColor = band.EndColor = color;
        bands.Add(band);
        return band;
    }

    private void AddEnd(Vector3 place)
    {
        for (int i = layers.Length - 2; i < layers.Length; i++)
            AddSpot(disc, layers[i].Width * width, layers[i].Color, PaperOrder + i).Transform.Position = place;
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
            planet.scaleTween = Tweens.To(() => planet.planetScale, value => planet.planetScale = value, scale, PlanetSeconds)
                .WithEase(Ease.InOutSine).WithTarget(planet);
            Tweens.To(() => planet.cosmeticRadius, value => planet.cosmeticRadius = value, scale, PlanetSeconds)
                .WithEase(Ease.InOutSine).WithTarget(planet);
        }
    }
}
