using System.Numerics;
using System.Reflection;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>A level that begins again in place is the level that was loaded, whatever the run before has changed.</summary>
public class RestartTests() : PlayTest(hasPictures: true)
{
    private const BindingFlags Members =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Taps, holds, fields, and tiles that change their colour, light, place and layer.</summary>
    private const string Changing = """
        {"floor": 2, "eventType": "Multitap", "taps": 3}, {"floor": 3, "eventType": "Hold", "duration": 1},
        {"floor": 4, "eventType": "RecolorTrack", "startTile": [0, "Start"], "endTile": [0, "End"],
            "trackGlowIntensity": 20, "trackColor": "ff0000", "trackStyle": "Neon"},
        {"floor": 4, "eventType": "MoveTrack", "startTile": [0, "Start"], "endTile": [0, "End"],
            "positionOffset": [1, 1], "rotationOffset": 30, "scale": [50, 50], "opacity": 50},
        {"floor": 4, "eventType": "Bloom", "threshold": 10, "intensity": 20, "color": "00ff00"},
        {"floor": 4, "eventType": "ScreenTile", "tile": [2, 2]},
        {"floor": 5, "eventType": "SetSpeed", "speedType": "Bpm", "beatsPerMinute": 240}, {"floor": 5, "eventType": "Checkpoint"},
        {"floor": 6, "eventType": "FreeRoam", "duration": 8, "size": [4, 4], "outTime": 4},
        {"floor": 1, "eventType": "MultiPlanet", "planets": 3}, {"floor": 2, "eventType": "MultiPlanet", "planets": 2}
        """;

    private const string Leaving = """, "trackAnimation": "None", "trackDisappearAnimation": "Retract", "beatsBehind": 1""";

    /// <summary>Clocks, what a run works out anew when it starts, and what the next frame overwrites.</summary>
    private static readonly HashSet<string> passing =
    [
        "timer", "pulsetimer", "coltimer", "rottimer", "aliveTime", "averageFrameTime", "Time", "frameStart",
        "multipressCooldownResetCounter", "lastTogglePauseFrame", "waitForStartCoCallCount", "angle", "angleLength", "popuptime",
        "startedFromCheckpoint", "startFrame", "timeGoTween", "go", "getReady", "lastTriggerTime", "lastHitFrame",
        "numFastPresses", "recommendsTwoFingers", "randScatterAngle", "initDeathAngle", "deathAngle", "frameRate", "isTweening",
        "isFading", "isChangingGlowMult", "didRunStart", "lastPos", "lastScale", "opacityLastFrame", "glowMultiplierLastFrame",
        "_Frame", "_UV2Offset", "_FlashColor", "_IconPart", "_Time0",
    ];

    public static TheoryData<string> Levels =>
    [
        Orrery, Effects, "fixtures/levels/decorations/main.korvex", "", "1-1", "1-2", "1-3", "1-X",
        // The first beat of v15 comes after hours.
        .. Directory.GetFiles("fixtures/levels", "v*.korvex").Where(static path => !path.EndsWith("v15.korvex")),
    ];

    [Theory]
    [MemberData(nameof(Levels))]
    public void A_second_run_finds_the_level_as_it_was_loaded(string level)
    {
        LoadAndWait(level, fromTile: 0);
        Dictionary<string, string> fresh = State();
        byte[] picture = PictureOfRun();
        QelC.auto = false;
        PlayToEnd();
        GCS.checkpointNum = 0;
        BeginAgain();
        AssertSame(fresh, State());
        Assert.InRange(ShareOfDifferent(picture, PictureOfRun()), 0, 0.01);
    }

    [Theory]
    [InlineData(Orrery, 10)]
    [InlineData(Effects, 12)]
    [InlineData("", 5)]
    [InlineData("1-X", 40)]
    public void A_restart_in_the_middle_is_like_a_first_start_there(string level, int tile)
    {
        LoadAndWait(level, tile);
        Dictionary<string, string> fresh = State();
        LoadAndWait(level, fromTile: 0);
        QelC.auto = true;
        Start();
        RunUntil(() => Controller.currentSeqID > tile);
        QelC.auto = false;
        PlayToEnd();
        GCS.checkpointNum = tile;
        BeginAgain();
        AssertSame(fresh, State());
    }

    private void LoadAndWait(string level, int fromTile)
    {
        if (level.Length > 0) Load(level, fromTile);
        else LoadNew("0, 0, 0, 0, 90, 0, 0, 0, 0, 0, 0", Changing, fromTile, Leaving);
        for (int i = 0; i < 60; i++) Host.RunFrame();
    }

    private static void AssertSame(Dictionary<string, string> expected, Dictionary<string, string> actual) =>
        Assert.Empty(expected.Keys.Union(actual.Keys)
            .Where(key => expected.GetValueOrDefault(key) != actual.GetValueOrDefault(key))
            .Select(key => $"{key}: {expected.GetValueOrDefault(key)} -> {actual.GetValueOrDefault(key)}"));

    /// <summary>Plays by itself over seven tenths of the level.</summary>
    private byte[] PictureOfRun()
    {
        Chance.Seed(1);
        QelC.auto = true;
        Start();
        double end = Tiles[^1].entryTime * 0.7;
        Play(new KeyScript([(end, end)]), isOver: () => SongTime > end - 1e-4);
        Host.Draws = true;
        Host.FrameSeconds = 1e-6;
        Host.RunFrame();
        Host.Draws = false;
        return Drawing.ReadPixels()!;
    }

    /// <summary>Tails and sparks differ a little from run to run.</summary>
    private static double ShareOfDifferent(byte[] expected, byte[] actual)
    {
        const int visible = 40;
        int different = 0;
        for (int i = 0; i < expected.Length; i++)
            if (Math.Abs(expected[i] - actual[i]) > visible) different++;
        return (double)different / expected.Length;
    }

    private static Dictionary<string, string> State()
    {
        var state = new Dictionary<string, string>();
        foreach (scrFloor tile in Tiles) Note(tile.Object, $"tile {tile.seqID}", state);
        foreach (scrPlanet planet in Controller.planetarySystem.planetList) Note(planet.Object, planet.Name, state);
        foreach (scrDecoration decoration in scnGame.instance.decManager.allDecorations)
            if (decoration is not scrObjectDecoration && decoration.GetVisible()) Note(decoration.Object, decoration.Name, state);
        (string Name, Component Thing)[] others =
        [
            ("controller", Controller), ("camera", Controller.camy), ("its parent", scnGame.instance.camParent),
            ("background camera", Controller.camy.BGcam), ("background", scnGame.instance.custBG),
            ("effects", scrVfxPlus.instance), ("interface", scrUIController.instance!),
        ];
        foreach ((string name, Component thing) in others) Note(thing.Object, name, state);
        return state;
    }

    /// <summary>All that can be seen of an object and those below it, and every plain value of their scripts.</summary>
    private static void Note(SceneObject thing, string name, Dictionary<string, string> state)
    {
        if (!thing.ActiveSelf) return;
        state[name + " place"] = $"{thing.Transform.LocalPosition:F3} {thing.Transform.LocalScale:F3}";
        if (thing.Get<scrRing>() == null) state[name + " turn"] = $"{thing.Transform.LocalEulerDeg:F1}";
        foreach (Component component in thing.Components)
        {
            if (component is Transform or FloorMesh or scrRing or ffxPlusBase or Renderer { Enabled: false }) continue;
            string part = $"{name} {component.GetType().Name}";
            for (Type? type = component.GetType(); type != null && type != typeof(Component); type = type.BaseType)
            {
                if (type.Assembly == typeof(scrFloor).Assembly)
                    foreach (FieldInfo field in type.GetFields(Members)) Note(field.GetValue(component), part, field.Name, state);
                else
                    foreach (System.Reflection.PropertyInfo property in type.GetProperties(Members))
                        if (property.SetMethod is { IsPublic: true })
                            Note(property.GetValue(component), part, property.Name, state);
            }
            if (component is Renderer { SharedMaterial: { } material }) Note(material, part, state);
        }
        foreach (Transform child in thing.Transform.Children) Note(child.Object, $"{name}/{child.Object.Name}", state);
    }

    private static void Note(object? value, string part, string name, Dictionary<string, string> state)
    {
        if (passing.Contains(name)) return;
        if (value is float single) value = MathF.Round(single, 3);
        if (value is double number) value = Math.Round(number, 3);
        if (value is string or Enum or Vector2 or Vector3 or Color || value?.GetType().IsPrimitive == true)
            state[$"{part}.{name}"] = $"{value}";
    }

    private static void Note(Material material, string part, Dictionary<string, string> state)
    {
        var untouched = new Material(material.Shader);
        foreach (ShaderProperty property in material.Shader.Properties)
        {
            int id = Shader.PropertyId(property.Name);
            if (!passing.Contains(property.Name) && material.GetVector(id) != untouched.GetVector(id))
                state[$"{part} {property.Name}"] = $"{material.GetVector(id):F2}";
        }
    }
}
