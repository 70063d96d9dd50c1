namespace Tessaroon;

/// <summary>Draws the ropes between the hands that hold them, and the dust where they strike.</summary>
public sealed class Ropes : StoryPiece
{
    /// <summary>In units: the highest point of the ropes, and how far below the middle of a tile they strike.</summary>
    private const float TopY = 2.9f, StrikeDepth = 0.2f;
    private const float DustBeats = 0.6f, DustHeight = 0.3f, DustDepth = 0.42f;
    private static readonly string[] colors = ["2b6f8f", "c01f4a"];

    private readonly RopeTurns turns;
    private readonly List<SkippingRope> ropes = [];
    private SpriteRenderer dust = null!;

    internal Ropes(RopeTurns turns) => this.turns = turns;

    public override void SetUp()
    {
        for (int i = 0; i < turns.RopeCount; i++) ropes.Add(new SkippingRope(level.scenery.Transform, Color.Hex(colors[i]), 40 + 2 * i));
        dust = WorldParts.Picture(level.scenery.Transform, "Dust", Content.FindSprite("figures/skipping/dust"), 60);
    }

    public override void Update()
    {
        for (int i = 0; i < ropes.Count; i++)
        {
            ropes[i].IsShown = turns.IsActive(i);
            RopeTurn turn = turns.TurnOf(i);
            ropes[i].UpdateShape(turns.LeftHands[i], turns.RightHands[i], BellyPoint(turn), turn);
        }
        ShowDust(turns.AllStrokes.TurnAt(turns.Beat));
    }

    /// <param name="fraction">Position on the rope: 0 is the left hand, 1 the right one.</param>
    internal Vector2 PointAt(int rope, float fraction) => ropes[rope].PointAt(fraction);

    /// <summary>The point of a rope that is farthest from the hands. When the rope is down, it is at the struck tile.</summary>
    private Vector2 BellyPoint(in RopeTurn turn)
    {
        Vector2 ground = Vector2.Lerp(PositionOf(turn.FromTile), PositionOf(turn.ToTile), turn.Phase) - new Vector2(0, StrikeDepth);
        return new Vector2(ground.X, ground.Y + (TopY - ground.Y) * (turn.Height + 1) / 2);
    }

    private Vector2 PositionOf(scrFloor tile) => level.scenery.Transform.ToLocal(tile.Transform.Position).xy();

    /// <summary>Shows dust where a rope has just struck. The dust stays with the tile.</summary>
    private void ShowDust(in RopeTurn turn)
    {
        float progress = turn.BeatsSinceStroke / DustBeats;
        dust.Enabled = turns.Beat >= 0 && progress < 1;
        if (!dust.Enabled) return;
        Vector2 tile = PositionOf(turn.FromTile);
        dust.Transform.LocalPosition = new Vector3(tile.X, tile.Y - DustDepth - DustHeight * progress, 0);
        dust.Transform.LocalScale = new Vector3(1 + 1.6f * progress, 1 + 0.4f * progress, 1);
        dust.Color = Color.White.WithAlpha(1 - progress);
    }
}
