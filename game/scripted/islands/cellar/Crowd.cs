namespace Tessaroon;

/// <summary>The crowd that chases the planets runs along the floor behind them and hops on every beat.</summary>
public sealed class Crowd : StoryPiece
{
    /// <summary>In multiples of half the view's height, so that the crowd looks the same at every zoom.</summary>
    private const float DistanceBehind = 0.5f, HopHeight = 0.07f, FeetY = -0.02f, StepBackDistance = 0.25f, CakeWidth = 0.85f;
    /// <summary>Offset from the front row to the one behind it, whose monsters look through the gaps.</summary>
    private static readonly Vector2 nextRowOffset = new(-0.14f, 0.16f);
    private const double EndBeat = 152;

    private List<MonsterChase> rows = [];

    public override void SetUp()
    {
        rows = World.FindAll<MonsterChase>(includeInactive: true);
        Update();
    }

    public override void Update()
    {
        // At the end the crowd steps back to make room for the texts.
        float height = FeetY + HopHeight * Hop(songBeat) + StepBackDistance * (float)Math.Clamp((songBeat - EndBeat) / 2, 0, 1);
        for (int i = 0; i < rows.Count; i++) MoveRow(rows[i], height, rows.Count - 1 - i);
    }

    /// <summary>Places a row on the floor, which stays at the same height on the screen wherever the path leads.</summary>
    private void MoveRow(MonsterChase row, float height, int rowsBefore)
    {
        Camera view = controller.camy.camobj;
        Vector3 viewCentre = view.Transform.Position, position = row.Transform.Position;
        // Keeps the crowd and its cake in view at the end, when the planets are at the edge of the picture.
        position.X = MathF.Min(position.X - DistanceBehind * view.Size, viewCentre.X + view.HalfView.X - CakeWidth * view.Size);
        position.Y = viewCentre.Y + (height - 1) * view.Size;
        position += new Vector3(rowsBefore * view.Size * nextRowOffset, 0);
        row.positionOffset = row.Transform.ToLocal(position).xy();
    }

    /// <summary>Height of a hop, from 0 to 1: up and down again within the first half of a beat.</summary>
    private static float Hop(double beat)
    {
        float progress = (float)(beat - Math.Floor(beat)) * 2;
        return progress < 1 ? 4 * progress * (1 - progress) : 0;
    }
}
