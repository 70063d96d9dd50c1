/*
 * Registers four scenes that draw rows of short tile paths inside the game scene. The private
 * Register builds that scene and adds a Sheet, whose Start switches off the game's scripts and
 * then calls the draw method. Each draw method sets up a camera and calls MakePath, which creates
 * and links the tiles, then changes single tiles. Tiles are changed after MakePath returns, so
 * whatever depends on a changed value has to be updated again.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Pictures of tiles side by side, to check how they look: `./probe shot TileTurns 1=turns.png`. They are built from the game's
/// own parts, so they look as they do for players.
/// </summary>
internal static class TileSheets
{
    public static void Register()
    {
        Register("TileTurns", DrawTurns);
        Register("TileStyles", DrawStyles);
        Register("TileIcons", DrawIcons);
        Register("TileHolds", DrawHolds);
    }

    /// <summary>Draws a turn every 15 degrees, played clockwise and counter-clockwise.</summary>
    private static void DrawTurns()
    {
        SetUpCamera(halfHeight: 12.6f);
        for (int i = 0; i < 24; i++)
            for (int direction = 0; direction < 2; direction++)
            {
                // Eight turns fit in a row, and the counter-clockwise copy is 4.2 below the
                // clockwise one: i = 9 with direction 1 lands at (-14.2, -2.1).
                var position = new Vector2(i % 8 * 5.4f - 19.6f, 10.5f - i / 8 * 8.4f - direction * 4.2f);
                // Two angles make three tiles. The first leads right and the second leads on at i
                // * 15 degrees, so path[1] is the turn.
                List<scrFloor> path = MakePath(position, TrackStyle.Standard, isCCW: direction == 1, 0, i * 15);
                path[1].floorIcon = FloorIcon.Swirl;
                path[1].UpdateIconSprite(true);
            }
    }

    private static void DrawStyles()
    {
        SetUpCamera(halfHeight: 8);
        TrackStyle[] styles = Enum.GetValues<TrackStyle>();
        // Four angles make five tiles with a bend at the second; the colour patterns below get
        // seven tiles in a straight line.
        for (int i = 0; i < styles.Length; i++) MakePath(new Vector2(-12.5f, 6.2f - i * 2.7f), styles[i], false, 0, 60, 0, 0);
        TrackColorType[] patterns = Enum.GetValues<TrackColorType>();
        for (int i = 0; i < patterns.Length; i++)
            foreach (scrFloor floor in MakePath(new Vector2(1, 6.6f - i * 2.15f), TrackStyle.Standard, false, 0, 0, 0, 0, 0, 0))
                floor.ColorFloor(patterns[i], Color.Hex("FF5C56"), Color.Hex("38B8FF"), 2, TrackColorPulse.Forward, 8, 0, 0,
                    Ease.Linear);
    }

    /// <summary>Draws every icon on straight tiles, and on a corner with its outline.</summary>
    private static void DrawIcons()
    {
        SetUpCamera(halfHeight: 8.6f);
        FloorIcon[] icons = Enum.GetValues<FloorIcon>();
        for (int i = 0; i < icons.Length; i++)
        {
            // The path goes right twice and then down at 300 degrees, so tiles 0 and 1 are
            // straight and tile 2 is the corner. Tile 3 only ends the path and gets no icon.
            List<scrFloor> path = MakePath(new Vector2(i % 5 * 6 - 14, 7 - i / 5 * 3.2f), TrackStyle.Standard, false, 0, 0, 300);
            for (int tile = 0; tile < 3; tile++)
            {
                // Set before SetIcon, which updates the icon's picture.
                path[tile].outline = tile == 2;
                if (tile == 2) path[tile].SetColor(Color.Hex("4B4A86"));
                SetIcon(path[tile], icons[i]);
            }
        }
    }

    /// <summary>Draws holds with no, one and two extra turns, each empty, half full and full.</summary>
    private static void DrawHolds()
    {
        SetUpCamera(halfHeight: 8.6f);
        for (int turns = 0; turns < 3; turns++)
            for (int filled = 0; filled < 3; filled++)
            {
                List<scrFloor> path = MakePath(new Vector2(filled * 10 - 13.4f, 5.6f - turns * 5.8f), TrackStyle.Standard, false,
                    0, 0, 0);
                scrFloor hold = path[1];
                hold.holdLength = turns;
                // Gives 0.4, 1.2 and 2 tile sizes for 0, 1 and 2 extra turns. The tiles after the
                // hold move right by this distance to make room for it.
                hold.holdDistance = 0.4f * (2 * turns + 1);
                foreach (scrFloor floor in path[2..])
                    floor.Transform.Position += new Vector3(hold.holdDistance * QuorBase.controller.tileSize, 0, 0);
                // MakePath has already computed the angles, but with the old positions and without
                // a hold.
                foreach (scrFloor floor in path) floor.UpdateAngle(true);
                SetIcon(hold, turns == 0 ? FloorIcon.HoldArrowShort : FloorIcon.HoldArrowLong);
                SetIcon(path[2], turns == 0 ? FloorIcon.HoldReleaseShort : FloorIcon.HoldReleaseLong);
                QuorBase.lm.holdGOs = [];
                // DrawHolds takes no path, so the level manager's floor list has to point to this
                // one before the call.
                QuorBase.lm.listFloors = path;
                QuorBase.lm.DrawHolds(unfillHolds: false);
                // Relies on the hold having its renderer, so it stays after DrawHolds.
                hold.holdRenderer!.touchColor = Color.Hex("38B8FF");
                // Gives 0, 0.5 and 1.
                hold.holdCompletionEased = filled / 2f;
            }
        // The tiles were changed after the mesh update in MakePath, so the meshes need another.
        FloorMesh.UpdateAllRequired();
    }

    private static void SetIcon(scrFloor floor, FloorIcon icon)
    {
        floor.floorIcon = icon;
        floor.usedCustomFloorIcon = true;
        floor.UpdateIconSprite(true);
    }

    private static void Register(string name, Action draw) => Scenes.Register(name, () =>
    {
        // Loads the definitions only if there are none yet, and before the game scene is built.
        if (GCS.levelEventsInfo.Count == 0) LevelDefinitions.Load();
        GameScene.Build();
        new SceneObject("Sheet").Add(new Sheet { Draw = draw });
    });

    /// <summary>
    /// Draws in the game scene, because tiles need its sizes and pictures. The scene's main scripts are disabled.
    /// </summary>
    private sealed class Sheet : Component
    {
        public Action Draw = null!;

        public override void Start()
        {
            // These scripts are only disabled, so their objects and fields stay usable: the draw
            // methods still read the controller's tileSize. The planets and the interface are
            // hidden as whole objects.
            foreach (Component script in new Component[] { scnGame.instance, QuorBase.controller, scrVfx.instance })
                script.Enabled = false;
            foreach (Component shown in new Component[] { QuorBase.controller.planetarySystem, QuorBase.uiController })
                shown.Object.SetActive(false);
            Draw();
        }
    }

    private static void SetUpCamera(float halfHeight)
    {
        var camera = new SceneObject("Sheet Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.ClearColor = Color.Hex("231C3E");
        camera.LayerMask = Layers.MainMask;
        camera.Size = halfHeight;
        // A camera with a higher depth draws later, so this one draws over cameras with a depth
        // below 10.
        camera.Depth = 10;
    }

    /// <summary>Creates a path of tiles, each leading to the next in the given direction. The last tile ends the path.</summary>
    private static List<scrFloor> MakePath(Vector2 start, TrackStyle style, bool isCCW, params ReadOnlySpan<float> angles)
    {
        var path = new List<scrFloor>();
        var position = new Vector3(start, 0);
        // Tile angles are in radians, clockwise from up, so 1.5 pi means that the first tile is
        // entered from the left.
        double entry = 1.5 * Math.PI;
        for (int i = 0; i <= angles.Length; i++)
        {
            scrFloor floor = TileTemplates.MakeMeshTile("tile", position, null);
            floor.seqID = i;
            floor.isCCW = isCCW;
            floor.entryangle = entry;
            // The given angles are in degrees, counter-clockwise from the right: 60 becomes 30
            // degrees, or pi / 6. The last tile has no angle and goes straight on.
            floor.exitangle = i < angles.Length ? (90 - angles[i]) * Math.PI / 180 : entry + Math.PI;
            // Earlier tiles get the higher order (1000, 995, 990), so they lie over those that
            // follow.
            floor.SetSortingOrder(1000 - 5 * i);
            if (i > 0) (floor.prevfloor, path[^1].nextfloor) = (path[^1], floor);
            path.Add(floor);
            position += scrMisc.getVectorFromAngle(floor.exitangle, QuorBase.controller.tileSize);
            // The next tile is entered from the opposite side: an exit at pi / 6 gives an entry at
            // 7 pi / 6.
            entry = floor.exitangle + Math.PI;
        }
        // A second loop, because only now does each tile have both its neighbours and its angles.
        foreach (scrFloor floor in path)
        {
            floor.UpdateAngle(true);
            floor.SetTrackStyle(style, true);
            floor.SetColor(Color.Hex("F6ECD8"));
        }
        FloorMesh.UpdateAllRequired();
        return path;
    }
}
