namespace Tessaroon;

/// <summary>Lays the tiles of a map, one unit apart, and adds what happens when a planet lands on them.</summary>
internal sealed class MapTiles
{
    public Transform Parent { get; } = new SceneObject("Tiles").Transform;
    private readonly Dictionary<(int X, int Y), scrFloor> tiles = [];

    public scrFloor this[int x, int y] => tiles[(x, y)];

    public IEnumerable<scrFloor> All => tiles.Values;

    public bool Contains(int x, int y) => tiles.ContainsKey((x, y));

    public scrFloor Add(int x, int y, Color? color = null)
    {
        scrFloor floor = TileTemplates.MakeMeshTile($"Floor {x} {y}", new Vector3(x, y, 0), Parent);
        TileTemplates.MakeSquare(floor, TrackStyle.Standard);
        floor.SetTileColor(color ?? Palette.Cream);
        return tiles[(x, y)] = floor;
    }

    /// <summary>Adds a straight path between two tiles, including both.</summary>
    public void AddPath(int fromX, int fromY, int toX, int toY)
    {
        int steps = Math.Max(Math.Abs(toX - fromX), Math.Abs(toY - fromY));
        for (int i = 0; i <= steps; i++) Add(fromX + i * Math.Sign(toX - fromX), fromY + i * Math.Sign(toY - fromY));
    }

    /// <summary>Adds a tile that leads away from the map, tinted in the colour of its light.</summary>
    public scrFloor AddGate(int x, int y, Portal leadsTo, Sprite icon, Color lightColor, string? arguments = null)
    {
        scrFloor gate = Add(x, y, Color.Mix(Color.White, lightColor, 0.35f));
        gate.isportal = true;
        gate.levelnumber = leadsTo;
        gate.arguments = arguments;
        gate.dontChangeMySprite = true;
        gate.Object.Add(new CustomTileIcon { icon = icon });
        AddPulsingLight(gate, lightColor);
        return gate;
    }

    /// <summary>Adds a light that pulses with the song, so that new players see which tiles lead on.</summary>
    public static void AddPulsingLight(scrFloor tile, Color color)
    {
        scrPortalParticles portal = TileTemplates.AddPortalParticles(tile);
        portal.color = color;
        SceneObject glow = portal.glowSprite!.Object;
        glow.Tag = "Beat";
        glow.Add(new scrPulseOnBeat { pulsewidth = 1.35f * glow.Transform.LocalScale.X, time = 0.45f });
    }

    /// <summary>Makes a tile lead into another area: landing on it changes where the camera stays.</summary>
    /// <param name="area">The area that the camera shows, or None to follow the planets.</param>
    /// <param name="phase">The phase of the menu: 0 around the origin, 1 elsewhere.</param>
    /// <param name="cameraOffsetY">How far the camera is moved up in the area.</param>
    public void AddAreaTrigger(int x, int y, PositionState area, int phase, float cameraOffsetY = 0)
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
                camera.SetYOffset(cameraOffsetY);
            },
        });
    }
}
