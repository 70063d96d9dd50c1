namespace Tessaroon;

/// <summary>Who gives chase runs along the floor, two tiles behind, and hops on every beat.</summary>
public sealed class Crowd : StoryPiece
{
    /// <summary>In heights of half a view, so that it looks the same from near and far.</summary>
    private const float Behind = 0.5f, HopHeight = 0.07f, Feet = -0.02f, StepBack = 0.25f, CakeRoom = 0.85f;
    /// <summary>From the first row to the one behind it, which looks through its gaps.</summary>
    private static readonly Vector2 nextRow = new(-0.14f, 0.16f);
    private const double End = 152;

    private List<MonsterChase> rows = [];

    public override void SetUp()
    {
        rows = World.FindAll<MonsterChase>(includeInactive: true);
        Update();
    }

    public override void Update()
    {
        // At the end they step back to make room for what is written there.
        float height = Feet + HopHeight * Hop(songBeat) + StepBack * (float)Math.Clamp((songBeat - End) / 2, 0, 1);
        for (int i = 0; i < rows.Count; i++) Run(rows[i], height, rows.Count - 1 - i);
    }

    /// <summary>The floor keeps to the screen, wherever the road leads.</summary>
    private void Run(MonsterChase row, float height, int rowsBefore)
    {
        Camera view = controller.camy.camobj;
        Vector3 middle = view.Transform.Position, goal = row.Transform.Position;
        // In the picture at the end the planets stand at its edge.
        goal.X = MathF.Min(goal.X - Behind * view.Size, middle.X + view.HalfView.X - CakeRoom * view.Size);
        goal.Y = middle.Y + (height - 1) * view.Size;
        goal += new Vector3(rowsBefore * view.Size * nextRow, 0);
        row.positionOffset = row.Transform.ToLocal(goal).xy();
    }

    /// <summary>Up and down again within the first half of a beat.</summary>
    private static float Hop(double beat)
    {
        float share = (float)(beat - Math.Floor(beat)) * 2;
        return share < 1 ? 4 * share * (1 - share) : 0;
    }
}
