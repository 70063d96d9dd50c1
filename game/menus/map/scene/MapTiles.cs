namespace Tessaroon;

/// <summary>Lays the tiles of a map, one unit apart, and gives them what they do when a planet lands.</summary>
internal sealed class MapTiles
{
    public Transform Parent { get; } = new SceneObject("Tiles").Transform;
    private readonly Dictionary<(int X, int Y), scrFloor> tiles = [];

    public scrFloor this[int x, int y] => tiles[(x, y)];

    public IEnumerable<scrFloor> All => tiles.Values;

    public bool Has(int x, int y) => tiles.ContainsKey((x, y));

    public scrFloor Add(int x, int y, Color? color = null)
    {
        scrFloor floor = TileTemplates.MeshTile($"Floor {x} {y}", new Vector3(x, y, 0), Parent);
        TileTemplates.MakeSquare(floor, TrackStyle.Standard);
        floor.SetTileColor(color ?? Palette.Cream);
        return tiles[(x, y)] = floor;
    }

    /// <summary>From one tile straight to another, both included.</summary>
    public void Road(int fromX, int fromY, int toX, int toY)
    {
        int steps = Math.Max(Math.Abs(toX - fromX), Math.Abs(toY - fromY));
        for (int i = 0; i <= steps; i++) Add(fromX + i * Math.Sign(toX - fromX), fromY + i * Math.Sign(toY - fromY));
    }

    /// <summary>A tile that leads away from the map, in the colour of its light.</summary>
    public scrFloor Gate(int x, int y, Portal leadsTo, Sprite icon, Color light, string? arguments = null)
    {
        scrFloor gate = Add(x, y, Color.Mix(Color.White, light, 0.35f));
        (gate.isportal, gate.levelnumber, gate.arguments) = (true, leadsTo, arguments);
        gate.dontChangeMySprite = true;
        gate.Object.Add(new MapGate { icon = icon });
        Light(gate, light);
        return gate;
    }

    /// <summary>What leads on breathes with the song, so that newcomers see where to go.</summary>
    public static void Light(scrFloor tile, Color color)
    {
        scrPortalParticles portal = TileTemplates.Portal(tile);
        portal.color = color;
        SceneObject glow = portal.glowSprite!.Object;
        glow.Tag = "Beat";
        glow.Add(new scrPulseOnBeat { pulsewidth = 1.35f * glow.Transform.LocalScale.X, time = 0.45f });
    }

    /// <summary>Whoever steps here enters another part of the map.</summary>
    /// <param name="x">The column of the tile.</param>
    /// <param name="y">Its row.</param>
    /// <param name="area">Where the camera stays.</param>
    /// <param name="phase">0 around the origin, 1 beyond.</param>
    /// <param name="cameraY">How far the camera looks above the planets.</param>
    public void Border(int x, int y, PositionState area, int phase, float cameraY = 0)
    {
        SceneObject tile = this[x, y].Object;
        tile.Add(new ffxSetMenuPhase { phase = phase });
        tile.Add(new ffxCallFunction
        {
            ue = () =>
            {
                scrCamera camera = scrCamera.instance;
                camera.positionState = area;
                camera.SetXOffset(0);
                camera.SetYOffset(cameraY);
            },
        });
    }
}
