namespace Tessaroon;

/// <summary>
/// Paper lanterns beside the path: very few at first, more in the middle of the lake, and a great many in the last chorus. With
/// reduced effects or low quality there are few everywhere. The lanterns of each part of the song drift in during the bar before
/// it. All shine a little brighter on the first of every six beats.
/// </summary>
public sealed class Lanterns : StoryPiece
{
    private const float BeatsPerBar = 6, DriftDistance = 8;
    /// <summary>Minimum distance from the path, so that no lantern is mistaken for a tile.</summary>
    private const float MinPathDistance = 2.1f;
    private const float LengthBeyondPath = 16;
    private const float FlickerAmount = 0.15f, SwayDistance = 0.12f, SwayDeg = 6;
    /// <summary>Lanterns within this distance of the camera shine into the view, in heights of the screen.</summary>
    private const float LightRange = 1.2f;

    /// <summary>The distance between lanterns, from each of these beats on.</summary>
    private static readonly (float Beat, float Spacing)[] parts = [(14, 16), (36, 16), (72, 6.5f), (108, 2.9f)];

    /// <param name="Side">The side of the path that it drifts in from: 1 is above, -1 below.</param>
    private sealed record Lantern(Transform Transform, Vector2 Position, float Side, float EntryBeat);

    private readonly List<Lantern> lanterns = [];

    /// <summary>The lanterns that shine into the view: position in X and Y, brightness in Z.</summary>
    internal List<Vector4> Lights { get; } = [];

    public override void SetUp()
    {
        List<Vector2> path = [.. lm.listFloors.Select(static tile => tile.Transform.Position.xy())];
        for (int part = 0; part < parts.Length; part++)
        {
            float from = path[level.FirstTileFrom(parts[part].Beat)].X;
            float to = part + 1 < parts.Length ? path[level.FirstTileFrom(parts[part + 1].Beat)].X : path[^1].X + LengthBeyondPath;
            float spacing = parts[IsMotionReduced ? 0 : part].Spacing;
            for (float x = from + spacing / 2; x < to; x += spacing) AddLantern(path, x, parts[part].Beat - BeatsPerBar);
        }
    }

    public override void Update()
    {
        float beat = (float)songBeat, lightRange = 10 * LightRange * level.scenery.Transform.LocalScale.X;
        float brightness = 1 - FlickerAmount + FlickerAmount * Motion.Pulse(MathF.Max(0, beat), everyBeats: BeatsPerBar);
        Vector2 camera = level.camy.Transform.Position.xy();
        Lights.Clear();
        for (int i = 0; i < lanterns.Count; i++)
        {
            Lantern lantern = lanterns[i];
            float sway = MathF.Sin(beat * MathF.PI / BeatsPerBar + 2.4f * i),
                remaining = 1 - Motion.SmoothStep(beat, lantern.EntryBeat, lantern.EntryBeat + BeatsPerBar);
            Vector2 position = lantern.Position + new Vector2(SwayDistance * sway, lantern.Side * DriftDistance * remaining);
            lantern.Transform.Position = new Vector3(position, 0);
            lantern.Transform.LocalEulerDeg = new Vector3(0, 0, 25 * i + SwayDeg * sway);
            if (Vector2.Distance(position, camera) < lightRange) Lights.Add(new Vector4(position, brightness, 0));
        }
    }

    /// <summary>Adds a lantern, alternately above and below the path, at a varying distance from the tiles there.</summary>
    private void AddLantern(List<Vector2> path, float x, float entryBeat)
    {
        int number = lanterns.Count;
        float side = number % 2 == 0 ? 1 : -1, distance = MinPathDistance + 1.9f * (number * 0.618f % 1);
        float[] near = [.. path.Zip(path.Skip(1)).Where(step => CoversX(step.First, step.Second, x))
            .SelectMany(static step => new[] { step.First.Y, step.Second.Y })];
        float pathY = near.Length == 0 ? path[^1].Y : side > 0 ? near.Max() : near.Min();
        SpriteRenderer picture = WorldParts.Picture(level.Transform, "Lantern", Content.FindSprite("figures/lake/lantern"), -250, "Bg");
        lanterns.Add(new Lantern(picture.Transform, new Vector2(x, pathY + side * distance), side, entryBeat));
    }

    private static bool CoversX(Vector2 from, Vector2 to, float x) =>
        MathF.Min(from.X, to.X) - MinPathDistance < x && MathF.Max(from.X, to.X) + MinPathDistance > x;
}
