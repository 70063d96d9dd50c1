namespace Tessaroon;

/// <summary>Fish in the lake. In each bar they beat their tails for one beat, then glide until they rest.</summary>
public sealed class Fish(Shore shore) : StoryPiece
{
    private const float BeatsPerBar = 6, GlideDistance = 1.9f, TailBeats = 1, Parallax = 0.85f, RowWidth = 24, TurnDeg = 14;
    /// <summary>Opacity of the fish under water, and the width of the zone near the shore in which they fade out.</summary>
    private const float UnderwaterAlpha = 0.4f, ShoreFadeWidth = 3;

    [Part] private List<Transform> fish = null!;

    private Vector3[] startPositions = [];
    private SpriteRenderer[] renderers = [];
    private Sprite straight = null!, beating = null!;

    public override void SetUp()
    {
        startPositions = [.. fish.Select(static one => one.LocalPosition)];
        renderers = [.. fish.Select(static one => one.Get<SpriteRenderer>()!)];
        (straight, beating) = (Content.FindSprite("figures/lake/fish-0")!, Content.FindSprite("figures/lake/fish-1")!);
    }

    public override void Update()
    {
        float beat = MathF.Max(0, (float)songBeat), cameraX = level.camy.Transform.Position.X;
        for (int i = 0; i < fish.Count; i++)
        {
            // Each fish moves a beat later than the one before.
            float bars = (beat - i) / BeatsPerBar, bar = MathF.Floor(bars), remaining = 1 - (bars - bar);
            float distance = GlideDistance * (bar + 1 - remaining * remaining * remaining), bend = MathF.Sin(0.7f * distance + i);
            fish[i].LocalPosition = new Vector3(Motion.Wrap(startPositions[i].X + distance - Parallax * cameraX, RowWidth),
                startPositions[i].Y + 0.4f * bend, 0);
            fish[i].LocalEulerDeg = new Vector3(0, 0, TurnDeg * bend);
            renderers[i].Sprite = (1 - remaining) * BeatsPerBar < TailBeats ? beating : straight;
            renderers[i].Color = Color.White.WithAlpha(UnderwaterAlpha * Math.Clamp((fish[i].Position.X - shore.X) / ShoreFadeWidth - 0.5f, 0, 1));
        }
    }
}
