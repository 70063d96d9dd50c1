using System.Numerics;

namespace Tessaroon;

/// <summary>Draws the curtains of lit windows behind the next tiles: a pale path is hard to see on a bright pane.</summary>
public sealed class Curtains(HouseFront house) : StoryPiece
{
    private const int TilesAhead = 20;
    private const float RoadReach = 0.6f, DrawnSeconds = 0.2f;
    private static readonly Vector2 halfPane = new(0.97f, 0.53f);
    /// <summary>Colour of the light that comes through a curtain.</summary>
    private static readonly Color cloth = new(0.72f, 0.45f, 0.36f);

    private float[] drawn = [];

    public override void SetUp() => drawn = new float[house.Windows.Count];

    public override void Update()
    {
        for (int i = 0; i < drawn.Length; i++)
        {
            SpriteRenderer window = house.Windows[i];
            float change = Time.Delta / DrawnSeconds * (house.IsLit(window) && IsBehindRoad(window.Transform) ? 1 : -1);
            drawn[i] = Numbers.Clamp01(drawn[i] + change);
            window.Color = Color.Mix(Color.White, cloth, drawn[i]);
        }
    }

    private bool IsBehindRoad(Transform window)
    {
        Vector2 middle = window.Position.xy(), reach = halfPane * window.WorldScale.xy() + new Vector2(RoadReach);
        int first = Math.Max(0, controller.currentSeqID), end = Math.Min(lm.listFloors.Count, first + TilesAhead);
        for (int i = first; i < end; i++)
        {
            Vector2 away = Vector2.Abs(lm.listFloors[i].Transform.Position.xy() - middle);
            if (away.X < reach.X && away.Y < reach.Y) return true;
        }
        return false;
    }
}
