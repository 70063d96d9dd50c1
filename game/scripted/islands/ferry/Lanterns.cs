namespace Tessaroon;

/// <summary>
/// Paper lanterns beside the path: very few at first, more in the middle of the lake, and a great many in the last chorus. With
/// reduced effects or low quality there are few everywhere. The lanterns of each part of the song drift in during the bar before
/// it. All shine a little brighter on the first of every six beats.
/// </summary>
public sealed class Lanterns : StoryPiece
{
    private const float BarBeats = 6, ComesFrom = 8;
    /// <summary>Minimum distance from the path, so that no lantern is mistaken for a tile.</summary>
    private const float FromRoad = 2.1f;
    /// <summary>How far beyond the end of the path there are lanterns.</summary>
    private const float OpenWater = 16;
    private const float Flicker = 0.15f, SwayLength = 0.12f, SwayDeg = 6;
    /// <summary>Lanterns within this distance of the camera shine into the view, in heights of the screen.</summary>
    private const float ShinesWithin = 1.2f;

    /// <summary>The distance between lanterns, from each of these beats on.</summary>
    private static readonly (float Beat, float Apart)[] parts = [(14, 16), (36, 16), (72, 6.5f), (108, 2.9f)];

    /// <param name="Side">The side of the path that it drifts in from: 1 is above, -1 below.</param>
    private sealed record Lantern(Transform Thing, Vector2 Place, float Side, float ComesBeat);

    private readonly List<Lantern> lanterns = [];

    /// <summary>The lanterns that shine into the view: position in X and Y, brightness in Z.</summary>
    internal List<Vector4> Lights { get; } = [];

    public override void SetUp()
    {
        List<Vector2> road = [.. lm.listFloors.Select(static tile => tile.Transform.Position.xy())];
        for (int part = 0; part < parts.Length; part++)
        {
            float from = road[level.TileOn(parts[part].Beat)].X;
            float to = part + 1 < parts.Length ? road[level.TileOn(parts[part + 1].Beat)].X : road[^1].X + OpenWater;
            float apart = parts[IsCalm ? 0 : part].Apart;
            for (float x = from + apart / 2; x < to; x += apart) Float(road, x, parts[part].Beat - BarBeats);
        }
    }

    public override void Update()
    {
        float beat = (float)songBeat, reach = 10 * ShinesWithin * level.scenery.Transform.LocalScale.X;
        float bright = 1 - Flicker + Flicker * Motion.Settling(MathF.Max(0, beat), everyBeats: BarBeats);
        Vector2 camera = level.camy.Transform.Position.xy();
        Lights.Clear();
        for (int i = 0; i < lanterns.Count; i++)
        {
            Lantern one = lanterns[i];
            float sway = MathF.Sin(beat * MathF.PI / BarBeats + 2.4f * i), away = 1 - Motion.Share(beat, one.ComesBeat, one.ComesBeat + BarBeats);
            Vector2 place = one.Place + new Vector2(SwayLength * sway, one.Side * ComesFrom * away);
            one.Thing.Position = new Vector3(place, 0);
            one.Thing.LocalEulerDeg = new Vector3(0, 0, 25 * i + SwayDeg * sway);
            if (Vector2.Distance(place, camera) < reach) Lights.Add(new Vector4(place, bright, 0));
        }
    }

    /// <summary>Adds a lantern, alternately above and below the path, at a varying distance from the tiles there.</summary>
    private void Float(List<Vector2> road, float x, float comesBeat)
    {
        int number = lanterns.Count;
        float side = number % 2 == 0 ? 1 : -1, aside = FromRoad + 1.9f * (number * 0.618f % 1);
        float[] near = [.. road.Zip(road.Skip(1)).Where(step => Reaches(step.First, step.Second, x)).SelectMany(static step => new[] { step.First.Y, step.Second.Y })];
        float edge = near.Length == 0 ? road[^1].Y : side > 0 ? near.Max() : near.Min();
        SpriteRenderer picture = WorldParts.Picture(level.Transform, "Lantern", Content.FindSprite("figures/lake/lantern"), -250, "Bg");
        lanterns.Add(new Lantern(picture.Transform, new Vector2(x, edge + side * aside), side, comesBeat));
    }

    private static bool Reaches(Vector2 from, Vector2 to, float x) =>
        MathF.Min(from.X, to.X) - FromRoad < x && MathF.Max(from.X, to.X) + FromRoad > x;
}
