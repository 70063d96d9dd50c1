namespace Tessaroon;

/// <summary>Fish in the lake. In each bar they beat their tails for one beat, then glide until they rest.</summary>
public sealed class Fish(Shore shore) : StoryPiece
{
    private const float BarBeats = 6, Glide = 1.9f, TailBeats = 1, PassingShare = 0.85f, RowWidth = 24, TurnDeg = 14;
    /// <summary>Opacity of the fish under water, and the width of the zone near the shore in which they fade out.</summary>
    private const float Seen = 0.4f, ShoreWater = 3;

    [Part] private List<Transform> fish = null!;

    private Vector3[] places = [];
    private SpriteRenderer[] pictures = [];
    private Sprite straight = null!, beating = null!;

    public override void SetUp()
    {
        places = [.. fish.Select(static one => one.LocalPosition)];
        pictures = [.. fish.Select(static one => one.Get<SpriteRenderer>()!)];
        (straight, beating) = (Content.FindSprite("figures/lake/fish-0")!, Content.FindSprite("figures/lake/fish-1")!);
    }

    public override void Update()
    {
        float beat = MathF.Max(0, (float)songBeat), passed = level.camy.Transform.Position.X;
        for (int i = 0; i < fish.Count; i++)
        {
            // Each fish moves a beat later than the one before.
            float bars = (beat - i) / BarBeats, bar = MathF.Floor(bars), left = 1 - (bars - bar);
            float way = Glide * (bar + 1 - left * left * left), bend = MathF.Sin(0.7f * way + i);
            fish[i].LocalPosition = new Vector3(Motion.Wrap(places[i].X + way - PassingShare * passed, RowWidth), places[i].Y + 0.4f * bend, 0);
            fish[i].LocalEulerDeg = new Vector3(0, 0, TurnDeg * bend);
            pictures[i].Sprite = Content.Newest((1 - left) * BarBeats < TailBeats ? beating : straight);
            pictures[i].Color = Color.White.WithAlpha(Seen * Math.Clamp((fish[i].Position.X - shore.X) / ShoreWater - 0.5f, 0, 1));
        }
    }
}
