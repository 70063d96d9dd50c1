namespace Tessaroon;

/// <summary>Draws the ropes between the hands that hold them, and the dust where they strike.</summary>
public sealed class Ropes : StoryPiece
{
    /// <summary>In units: the highest point of the ropes, and how far below the middle of a tile they strike.</summary>
    private const float Top = 2.9f, Below = 0.2f;
    private const float DustBeats = 0.6f, DustHeight = 0.3f, DustBelow = 0.42f;
    private static readonly string[] colors = ["2b6f8f", "c01f4a"];

    private readonly RopeTurns turns;
    private readonly List<SkippingRope> ropes = [];
    private SpriteRenderer dust = null!;

    internal Ropes(RopeTurns turns) => this.turns = turns;

    public override void SetUp()
    {
        for (int i = 0; i < turns.Count; i++) ropes.Add(new SkippingRope(level.scenery.Transform, Color.Hex(colors[i]), 40 + 2 * i));
        dust = WorldParts.Picture(level.scenery.Transform, "Dust", Content.FindSprite("figures/skipping/dust"), 60);
    }

    public override void Update()
    {
        for (int i = 0; i < ropes.Count; i++)
        {
            ropes[i].IsShown = turns.IsThere(i);
            RopeTurn turn = turns.Turn(i);
            ropes[i].Span(turns.Lefts[i], turns.Rights[i], Belly(turn), turn);
        }
        Settle(turns.All.At(turns.Beat));
    }

    /// <param name="share">Position on the rope: 0 is the left hand, 1 the right one.</param>
    internal Vector2 PointAt(int rope, float share) => ropes[rope].PointAt(share);

    /// <summary>The point of a rope that is farthest from the hands. When the rope is down, it is at the struck tile.</summary>
    private Vector2 Belly(in RopeTurn turn)
    {
        Vector2 ground = Vector2.Lerp(PlaceOf(turn.From), PlaceOf(turn.To), turn.Share) - new Vector2(0, Below);
        return new Vector2(ground.X, ground.Y + (Top - ground.Y) * (turn.Height + 1) / 2);
    }

    private Vector2 PlaceOf(scrFloor tile) => level.scenery.Transform.ToLocal(tile.Transform.Position).xy();

    /// <summary>Shows dust where a rope has just struck. The dust stays with the tile.</summary>
    private void Settle(in RopeTurn turn)
    {
        float share = turn.Since / DustBeats;
        dust.Enabled = turns.Beat >= 0 && share < 1;
        if (!dust.Enabled) return;
        Vector2 tile = PlaceOf(turn.From);
        dust.Transform.LocalPosition = new Vector3(tile.X, tile.Y - DustBelow - DustHeight * share, 0);
        dust.Transform.LocalScale = new Vector3(1 + 1.6f * share, 1 + 0.4f * share, 1);
        dust.Color = Color.White.WithAlpha(1 - share);
    }
}
