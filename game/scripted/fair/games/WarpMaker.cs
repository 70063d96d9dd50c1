using System.Numerics;

namespace Tessaroon;

/// <summary>Base class of both pieces with warp rings. Places the rings where the path jumps.</summary>
public abstract class WarpMaker : FairPiece
{
    private const float TileDistance = 1.5f, LinkLength = 5.6f;
    private static readonly Color mint = Color.Hex("7ff0e0");

    public readonly List<Vorivi_WarpTile> warptiles = [];

    protected void Lay(params ReadOnlySpan<float> beatsOfWarps)
    {
        foreach (float beat in beatsOfWarps) warptiles.Add(Lay(TileAt(beat, level.Score.Tempo)));
    }

    /// <summary>Lets the dotted lines shimmer one after the other, later ones more faintly. Each fades with its ring.</summary>
    protected void Shimmer(float steps)
    {
        for (int i = 0; i < warptiles.Count; i++)
        {
            float wave = MathF.Sin(i / 9f * 2 * MathF.PI + (float)songBeat * 0.33f * MathF.PI);
            float alpha = MathF.Max(0, 0.4f - i / steps * 0.25f + 0.2f * wave);
            Vorivi_Sprite link = warptiles[i].link;
            link.materialColor = link.materialColor.WithAlpha(alpha * warptiles[i].tile.materialColor.A);
        }
    }

    /// <summary>Moves the camera along as soon as the planets have jumped, instead of only at the next landing.</summary>
    protected void FollowJumps()
    {
        Vector3 planet = controller.chosenPlanet.Transform.Position, seen = level.camy.topos;
        if (controller.currentState == States.PlayerControl && Vector2.Distance(planet.xy(), seen.xy()) > TileDistance)
            level.camy.Refocus(planet);
    }

    private Vorivi_WarpTile Lay(scrFloor floor)
    {
        Vector3 from = floor.Transform.Position, next = floor.nextfloor!.Transform.Position;
        float way = (float)floor.exitangle;
        Vector3 to = next - TileDistance * new Vector3(MathF.Sin(way), MathF.Cos(way), 0);
        Vorivi_Sprite link = Ring("link", (from + to) / 2, 30);
        link.Transform.EulerDeg = new Vector3(0, 0, MathF.Atan2(to.Y - from.Y, to.X - from.X) * Rotations.RadToDeg);
        link.Transform.LocalScale = new Vector3(Vector3.Distance(from, to) / LinkLength, 1, 1);
        return new Vorivi_WarpTile(Ring("warp", from, 31), Ring("warp", to, 31), Ring("ring", from, 32), link);
    }

    private Vorivi_Sprite Ring(string frame, Vector3 place, int order)
    {
        Vorivi_Sprite ring = Make(frame, null, order);
        ring.Transform.Position = place;
        (ring.render.Color, ring.render.Enabled) = (mint, false);
        return ring;
    }
}
