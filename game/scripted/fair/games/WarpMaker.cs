using System.Numerics;

namespace Tessaroon;

/// <summary>Base class of both pieces with warp rings. Places the rings where the path jumps.</summary>
public abstract class WarpMaker : FairPiece
{
    private const float TileDistance = 1.5f, LinkLength = 5.6f, NarrowAspect = 1.5f;
    private static readonly Color ringColor = Color.Hex("7ff0e0");

    public readonly List<Vorivi_WarpTile> warptiles = [];

    protected void PlaceRings(params ReadOnlySpan<float> warpBeats)
    {
        foreach (float beat in warpBeats) warptiles.Add(MakeWarpTile(TileAt(beat, level.Score.Tempo)));
    }

    /// <summary>Lets the dotted lines shimmer one after the other, later ones more faintly. Each fades with its ring.</summary>
    protected void Shimmer(float fadeSteps)
    {
        for (int i = 0; i < warptiles.Count; i++)
        {
            float wave = MathF.Sin(i / 9f * 2 * MathF.PI + (float)songBeat * 0.33f * MathF.PI);
            float alpha = MathF.Max(0, 0.4f - i / fadeSteps * 0.25f + 0.2f * wave);
            Vorivi_Sprite link = warptiles[i].link;
            link.materialColor = link.materialColor.WithAlpha(alpha * warptiles[i].tile.materialColor.A);
        }
    }

    /// <summary>Moves the camera along as soon as the planets have jumped, instead of only at the next landing.</summary>
    protected void MoveCameraAfterJump()
    {
        Vector3 planetPosition = controller.chosenPlanet.Transform.Position, cameraTarget = level.camy.topos;
        if (controller.currentState == States.PlayerControl && Vector2.Distance(planetPosition.xy(), cameraTarget.xy()) > TileDistance)
        {
            level.camy.Refocus(planetPosition);
            if (Window.Aspect < NarrowAspect) KeepPlanetsInView(planetPosition.X);
        }
    }

    /// <summary>In narrow windows, the planets would be out of view until the camera has nearly reached them.</summary>
    private void KeepPlanetsInView(float planetX)
    {
        scrCamera camera = level.camy;
        float maxDistance = MathF.Max(0, camera.camobj.HalfView.X - TileDistance);
        camera.frompos.X = Math.Clamp(camera.frompos.X, planetX - maxDistance, planetX + maxDistance);
    }

    private Vorivi_WarpTile MakeWarpTile(scrFloor floor)
    {
        Vector3 from = floor.Transform.Position, next = floor.nextfloor!.Transform.Position;
        float exitAngleRad = (float)floor.exitangle;
        Vector3 to = next - TileDistance * new Vector3(MathF.Sin(exitAngleRad), MathF.Cos(exitAngleRad), 0);
        Vorivi_Sprite link = MakeWarpSprite("link", (from + to) / 2, 30);
        link.Transform.EulerDeg = new Vector3(0, 0, MathF.Atan2(to.Y - from.Y, to.X - from.X) * Rotations.RadToDeg);
        link.Transform.LocalScale = new Vector3(Vector3.Distance(from, to) / LinkLength, 1, 1);
        return new Vorivi_WarpTile(MakeWarpSprite("warp", from, 31), MakeWarpSprite("warp", to, 31), MakeWarpSprite("ring", from, 32), link);
    }

    private Vorivi_Sprite MakeWarpSprite(string frame, Vector3 position, int order)
    {
        Vorivi_Sprite ring = MakeSprite(frame, null, order);
        ring.Transform.Position = position;
        (ring.render.Color, ring.render.Enabled) = (ringColor, false);
        return ring;
    }
}
