namespace Tessaroon;

/// <summary>The crowd that chases the planets runs along the floor behind them and hops on every beat.</summary>
public sealed class Crowd : StoryPiece
{
    /// <summary>In multiples of half the view's height, so that the crowd looks the same at every zoom.</summary>
    private const float Behind = 0.5f, HopHeight = 0.07f, Feet = -0.02f, StepBack = 0.25f, CakeRoom = 0.85f;
    /// <summary>Offset from the front row to the one behind it, whose monsters look through the gaps.</summary>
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
        // At the end the crowd steps back to make room for the texts.
        float height = Feet + HopHeight * Hop(songBeat) + StepBack * (float)Math.Clamp((songBeat - End) / 2, 0, 1);
        for (int i = 0; i < rows.Count; i++) Run(rows[i], height, rows.Count - 1 - i);
    }

    /// <summary>Places a row on the floor, which stays at the same height on the screen wherever the path leads.</summary>
    private void Run(MonsterChase row, float height, int rowsBefore)
    {
        Camera view = controller.camy.camobj;
        Vector3 middle = view.Transform.Position, goal = row.Transform.Position;
        // Keeps the crowd and its cake in view at the end, when the planets are at the edge of the picture.
        goal.X = MathF.Min(goal.X - Behind * view.Size, middle.X + view.HalfView.X - CakeRoom * view.Size);
        goal.Y = middle.Y + (height - 1) * view.Size;
        goal += new Vector3(rowsBefore * view.Size * nextRow, 0);
        row.positionOffset = row.Transform.ToLocal(goal).xy();
    }

    /// <summary>Height of a hop, from 0 to 1: up and down again within the first half of a beat.</summary>
    private static float Hop(double beat)
    {
        float share = (float)(beat - Math.Floor(beat)) * 2;
        return share < 1 ? 4 * share * (1 - share) : 0;
    }
}
