/*
 * Plays short levels whose tiles carry added effect components and checks what these do to the
 * camera, tiles, figures, flashes, decorations and sounds. Events are written as JSON, loaded with
 * a level and played automatically up to a given tile, where the state is compared. Many tests
 * play the level twice, as a restart must undo what the effects changed and let them work again.
 * Others start in the middle, where the effects of earlier tiles have to be in force from the
 * beginning.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Effects that levels add to their tiles with AddComponent events.</summary>
public class ClassicEffectTests : PlayTest
{
    /// <summary>
    /// Has to be set before a test loads its level.
    /// </summary>
    public ClassicEffectTests() => Persistence.enableProEvents = true;

    private static scrCamera Camera => scrCamera.instance;
    /// <summary>
    /// Null as long as the background camera has no such filter, so a test must accept both null
    /// and a disabled filter as not grey.
    /// </summary>
    private static ScreenFilter? Grey =>
        ScreenFilter.Find(Camera.BGcam.Object, ScreenFilters.Find(ScreenFilters.Prefix + Filter.Grayscale)!);

    /// <summary>
    /// The properties are JSON inside a JSON string, so their quotation marks are escaped. The
    /// effect starts as its tile is entered, and its duration is in beats.
    /// </summary>
    private static string Add(int tile, string component, string properties = "") => $$"""
        {"floor": {{tile}}, "eventType": "AddComponent", "component": "{{component}}", "duration": 2, "angleOffset": 0,
         "properties": "{{properties.Replace("\"", "\\\"")}}"}
        """;

    /// <summary>
    /// The first tile needs no angle, so a path of n tiles takes n - 1 zeros. The level then plays
    /// itself.
    /// </summary>
    private void Load(int tiles, params string[] events)
    {
        LoadNew(string.Join(", ", new int[tiles - 1]), string.Join(",", events));
        QelC.auto = true;
    }

    /// <summary>
    /// Reaching the tile is not enough: the further 0.1 seconds give effects that start with it
    /// time to act.
    /// </summary>
    private void PlayTo(int tile) => RunUntil(() => Controller.currentSeqID >= tile && SongTime > Tiles[tile].entryTime + 0.1);

    [Fact]
    public void JerkCam_holds_the_camera_until_CamRestore_or_a_restart()
    {
        // Nothing ends the effects of tile 6, so only the restart can restore the camera for the
        // second run.
        Load(12, Add(2, "ffxJerkCam", "\"size\": 2.5"), Add(4, "ffxCamRestore"), Add(6, "ffxJerkCam", "\"size\": 3"),
            Add(6, "ffxSetOffset", "\"xoffset\": 2, \"yoffset\": 1"));
        for (int run = 0; run < 2; run++)
        {
            Assert.Equal((Vector3.Zero, true), (Camera.offset, Camera.isMoveTweening));
            Assert.NotEqual(true, Grey?.Enabled);
            Start();
            PlayTo(2);
            Assert.InRange(Camera.camobj.Size, 2.2f, 2.5f);
            Assert.False(Camera.isMoveTweening);
            Assert.True(Grey!.Enabled);
            PlayTo(4);
            Assert.True(Camera.isMoveTweening);
            Assert.False(Grey.Enabled);
            PlayTo(6);
            Assert.Equal(new Vector3(2, 1, 0), Camera.offset);
            BeginAgain();
        }
    }

    [Fact]
    public void A_light_bridge_reveals_tiles_ahead_up_to_the_end_of_the_path()
    {
        Load(14, Add(10, "ffxLightBridge", "\"tilesAhead\": 2, \"tileRange\": 3, \"color\": \"00ff00\""));
        for (int run = 0; run < 2; run++)
        {
            Start();
            PlayTo(9);
            // The bridge on tile 10 begins two tiles ahead, at 12, and would reach 14 with its
            // range of three. The path ends at 13, so just two tiles are hidden until it starts.
            Assert.Equal([12, 13], Tiles.Where(static tile => tile.opacity == 0).Select(static tile => tile.seqID));
            PlayTo(12);
            Assert.All(Tiles, static tile => Assert.Equal(1, tile.opacity));
            BeginAgain();
        }
    }

    [Fact]
    public void JerkCam_and_PulseMag_do_nothing_with_reduced_effects()
    {
        foreach (VisualEffects wanted in new[] { VisualEffects.Full, VisualEffects.Minimum })
        {
            Load(6, Add(2, "ffxJerkCam", "\"size\": 2.5"), Add(3, "ffxPulseMag", "\"pulsemag\": 2"));
            // Set after loading and before the start, for the running controller and for the saved
            // settings alike.
            Controller.visualEffects = Persistence.visualEffects = wanted;
            Start();
            PlayTo(3);
            scrFlash.Flash();
            // Flashes are only reduced in the game's own levels.
            Assert.Equal(0.5f, scrFlash.colorStart.A);
            bool isFull = wanted == VisualEffects.Full;
            // With full effects the first component stops the tweening and the second sets the
            // magnitude to 2. With reduced effects both values stay as they were, true and 0.1.
            Assert.Equal((!isFull, isFull ? 2 : 0.1f), (Camera.isMoveTweening, Camera.pulsemagnitude));
        }
    }

    [Fact]
    public void Butterflies_spread_at_whole_degrees_and_a_restart_removes_all_figures()
    {
        Load(12, Add(2, "ffxButterflyCircle", "\"butterflyCount\": 7"),
            Add(2, "ffxPADiamond", "\"circle\": true, \"heart\": true"));
        for (int run = 0; run < 2; run++)
        {
            Assert.Empty(Figures());
            Start();
            RunUntil(static () => SongTime > Tiles[2].entryTime + 0.7);
            // Three figures come from the diamond component with its circle and heart, seven are
            // butterflies. The check at the top of the second run shows that the restart removed
            // them.
            Assert.Equal(3 + 7, Figures().Count());
            Vector3 second = Figures().Where(static figure => figure.Name == "Butterfly")
                .ElementAt(1).Transform.Position - Tiles[2].Transform.Position;
            // Measures the angle from straight up, counterclockwise. Seven butterflies are 360 / 7
            // = 51.4 degrees apart, and the second one stands at the whole number, 51.
            Assert.Equal(51, MathF.Atan2(-second.X, second.Y) * 180 / MathF.PI, 0.1);
            BeginAgain();
        }
    }

    [Fact]
    public void A_run_from_the_middle_shows_the_same_figures_as_a_run_from_the_start()
    {
        string[] events = [Add(0, "ffxButterflyCircle"), Add(2, "ffxPADiamond", "\"heart\": true"),
            Add(9, "ffxButterflyCircle", "\"butterflyCount\": 1"), Add(9, "ffxPADiamond")];
        (string Name, Vector3 Place, float Size)[] FiguresFrom(int tile)
        {
            LoadNew(string.Join(", ", new int[17]), string.Join(",", events), tile, ", \"pitch\": 200");
            // The player takes a moment before the first press.
            Frames(60);
            Start();
            QelC.auto = true;
            RunUntil(static () => SongTime >= Tiles[11].entryTime);
            return [.. Figures().Select(static figure => (figure.Name, figure.Transform.Position, figure.Transform.LocalScale.X))];
        }
        var played = FiguresFrom(0);
        var sought = FiguresFrom(10);
        Assert.Equal(["Heart", "Butterfly", "Diamond"], played.Select(static figure => figure.Name));
        // Must come before the comparison in pairs, because Zip ignores surplus items of the
        // longer list.
        Assert.Equal(played.Select(static figure => figure.Name), sought.Select(static figure => figure.Name));
        Assert.All(played.Zip(sought), static pair =>
            Assert.InRange(Vector3.Distance(pair.First.Place, pair.Second.Place) + MathF.Abs(pair.First.Size - pair.Second.Size), 0, 0.3f));
    }

    /// <summary>
    /// Recognizes figures by name: a sprite counts if its object is named like a member of the
    /// enum.
    /// </summary>
    private static IEnumerable<SpriteRenderer> Figures() =>
        World.FindAll<SpriteRenderer>().Where(static sprite => Enum.TryParse(sprite.Name, out Figure _));

    [Fact]
    public void A_flash_timed_in_beats_is_shorter_at_a_higher_speed_and_ends_with_a_restart()
    {
        Load(8, Add(3, "ffxFlash",
            "\"flashstyle\": \"FlashEx\", \"color\": \"ff0000\", \"secondaryColor\": \"0000ff\", \"timeInCrotchets\": 2"),
            """{"floor": 1, "eventType": "SetSpeed", "speedType": "Multiplier", "bpmMultiplier": 2}""");
        Start();
        PlayTo(3);
        Assert.Equal(
            (new Color(1, 0, 0), new Color(0, 0, 1), 0.5f), (scrFlash.colorStart, scrFlash.colorEnd, scrFlash.colorduration));
        BeginAgain();
        Assert.Equal(Color.Clear, scrFlash.colorEnd);
    }

    [Fact]
    public void Effects_change_tagged_decorations_and_a_restart_undoes_the_changes()
    {
        string[] events =
        [
            Add(2, "ffxFadeIn", "\"objFade\": \"ghost\", \"time\": 0.1, \"value\": 1"),
            Add(3, "ffxSpriteScale", "\"spriteObject\": \"ghost\", \"scale\": [3, 3, 1], \"time\": 0.1"),
            Add(4, "ffxFadeIn", "\"objFade\": \"nobody\", \"time\": 0.1, \"value\": 1"),
        ];
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0", string.Join(",", events),
            decorations: """{"floor": 0, "eventType": "AddDecoration", "decorationImage": "", "tag": "ghost", "opacity": 0, "depth": 1}""");
        QelC.auto = true;
        for (int run = 0; run < 2; run++)
        {
            // Looked up again in each run, so that the test doesn't rely on the restart keeping
            // the same object.
            SceneObject ghost = scrDecorationManager.instance.taggedDecorations["ghost"][0].childTransform.Object;
            Assert.Equal((Vector3.One, 0f), (ghost.Transform.LocalScale, ghost.Get<SpriteRenderer>()!.Color.A));
            Start();
            PlayTo(5);
            Assert.Equal((new Vector3(3, 3, 1), 1f), (ghost.Transform.LocalScale, ghost.Get<SpriteRenderer>()!.Color.A));
            Assert.True(ghost.Get<SpriteRenderer>()!.Enabled);
            BeginAgain();
        }
    }

    /// <summary>
    /// The beam must not pull up the player's tile: the camera would follow the tile, and the saucer would follow the camera.
    /// </summary>
    [Fact]
    public void A_run_starts_with_only_the_effects_of_earlier_tiles_applied()
    {
        const string saucer = """
            {"floor": 0, "eventType": "AddDecoration", "decorationImage": "", "tag": "saucer", "relativeTo": "Camera", "depth": 1}
            """;
        string events = string.Join(",", Add(2, "ffxSpeed", "\"speed\": 3"),
            Add(3, "ffxTractorbeamFloors", "\"tractorbeamSource\": \"saucer\", \"tileRange\": 5"),
            Add(13, "ffxDamageRat", "\"target\": \"saucer\", \"floorCount\": 2"));
        string road = string.Join(", ", new int[17]);
        LoadNew(road, events, decorations: saucer);
        QelC.auto = true;
        Start();
        PlayTo(16);
        // The beam on tile 3 moves that tile and the five after it, 3 to 8. Tiles 10 to 12, just
        // before the last effect's tile 13, are moved by that one.
        Assert.Equal([3, 4, 5, 6, 7, 8, 10, 11, 12], Tiles.Where(static tile => !IsInPlace(tile)).Select(static tile => tile.seqID));
        BeginAgain();
        Start();
        // Stops one tile before the beam, so every tile must be back in its place after the
        // restart.
        PlayTo(2);
        Assert.All(Tiles, static tile => Assert.True(IsInPlace(tile)));

        LoadNew(road, events, fromTile: 6, decorations: saucer);
        Start();
        // Of the beam's tiles only those before the starting tile 6 have moved. Tile 6, where the
        // player stands, and those after it are still in place.
        Assert.Equal([3, 4, 5], Tiles.Where(static tile => !IsInPlace(tile)).Select(static tile => tile.seqID));
        Assert.Equal(3, Controller.d_speed);
        BeginAgain();
        // The restart goes back to tile 6, which lies after the speed change on tile 2, so the
        // speed stays 3. Only with the checkpoint at 0 does it return to 1.
        Assert.Equal(3, Controller.d_speed);
        GCS.checkpointNum = 0;
        BeginAgain();
        Assert.Equal(1, Controller.d_speed);

        static bool IsInPlace(scrFloor tile) => Vector3.Distance(tile.Transform.Position, tile.startPos) < 0.01f;
    }

    [Fact]
    public void Effects_that_a_key_starts_also_wait_in_runs_from_the_middle()
    {
        string effect = Add(2, "ffxCamSetParams", "\"size\": 2.5"), key = """{"floor": 2, "eventType": "SetInputEvent", "targetEventTag": "x"}""";
        // Both runs start after tile 2. Without a tag the effect counts as past and sets the size
        // to 2.5; with the key's tag it waits for a press that never comes, so the default size
        // remains.
        foreach ((string tag, float size) in new[] { ("", 2.5f), ("x", scrCamera.DefaultCameraOrthoSize) })
        {
            // Inserts the tag in front of the event's duration, a name that occurs only once in
            // this text.
            string tagged = effect.Replace("\"duration\"", $"\"eventTag\": \"{tag}\", \"duration\"");
            LoadNew("0, 0, 0, 0, 0, 0, 0, 0, 0", $"{key}, {tagged}", fromTile: 5);
            Start();
            Assert.Equal(size, Camera.camsizenormal);
        }
    }

    [Fact]
    public void Addable_components_cause_no_errors_without_properties()
    {
        // The count includes earlier errors, so the test compares it with its value before
        // loading.
        int errors = Log.ErrorCount;
        string[] names = [.. AddableEffects.Names];
        // Each component gets a tile of its own, from tile 2 on. The last one is on tile
        // names.Length + 1, so playing one tile further starts them all.
        Load(names.Length + 6, [.. names.Select(static (name, i) => Add(i + 2, name))]);
        for (int run = 0; run < 2; run++)
        {
            Start();
            PlayTo(names.Length + 2);
            BeginAgain();
        }
        Assert.Equal(errors, Log.ErrorCount);
    }

    [Fact]
    public void The_volume_of_added_sounds_is_clamped()
    {
        Load(8, Add(3, "ffxPlaySound", "\"hitSound\": \"Kick\", \"volume\": 1e30"));
        Start();
        PlayTo(3);
        // The given volume of 1e30 must end up within 0 to 1 by the time the sound's tile has been
        // played.
        Assert.All(World.FindAll<AudioSource>(), static source => Assert.InRange(source.Volume, 0, 1));
    }
}
