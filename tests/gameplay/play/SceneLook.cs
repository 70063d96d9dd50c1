/*
 * Writes the current scene into a dictionary of texts, so that two moments can be compared key by
 * key. Take chooses the objects to begin with, such as tiles, planets, decorations and cameras,
 * and gives each to Note, which calls itself for the children and builds keys from the path of
 * names. Further overloads of Note record single values and the properties of materials.
 * AssertSame then lists the keys whose texts differ. Take reaches the scene through static
 * instances, so a level must have been loaded before.
 */
using System.Numerics;
using System.Reflection;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>
/// Records everything that could differ between two starts of a level: what is visible, and the plain values of its scripts.
/// </summary>
internal static class SceneLook
{
    /// <summary>
    /// DeclaredOnly fits the loop in Note that climbs through the base types itself. Without it,
    /// inherited members would be visited again at each step, while private fields of base classes
    /// are only found on the type that declares them.
    /// </summary>
    private const BindingFlags Members =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Values that are ignored: clocks, what each run calculates again when it starts, and what the next frame overwrites.
    /// </summary>
    private static readonly HashSet<string> passing =
    [
        "timer", "pulsetimer", "coltimer", "rottimer", "aliveTime", "averageFrameTime", "Time", "frameStart",
        "multipressCooldownResetCounter", "lastTogglePauseFrame", "waitForStartCoCallCount", "angle", "angleLength", "popuptime",
        "StartedFromCheckpoint", "startFrame", "timeGoTween", "goText", "getReadyText", "lastTriggerTime", "lastHitFrame",
        "numFastPresses", "recommendsTwoFingers", "randScatterAngle", "initDeathAngle", "deathAngle", "frameRate", "isTweening",
        "isFading", "isChangingGlowMult", "didRunStart", "lastPos", "lastScale", "opacityLastFrame", "glowMultiplierLastFrame",
        "swingoffsetpct", "c", "colortimer", "safetyTilesArePresent", "_Frame", "_UV2Offset", "_FlashColor", "_IconPart", "_Time0",
    ];

    /// <summary>
    /// The union of the keys also finds entries that only one side has. These have null on the
    /// other side and appear as an empty text before or after the arrow.
    /// </summary>
    public static void AssertSame(Dictionary<string, string> expected, Dictionary<string, string> actual) =>
        Assert.Empty(expected.Keys.Union(actual.Keys)
            .Where(key => expected.GetValueOrDefault(key) != actual.GetValueOrDefault(key))
            .Select(key => $"{key}: {expected.GetValueOrDefault(key)} -> {actual.GetValueOrDefault(key)}"));

    public static Dictionary<string, string> Take()
    {
        var state = new Dictionary<string, string>();
        foreach (scrFloor tile in scrLevelMaker.instance.listFloors)
        {
            Note(tile.Object, $"tile {tile.seqID}", state);
            // The cells of a field are recorded in addition to their tile, with their position in
            // the key, because they are separate objects.
            foreach (scrFloor cell in tile.freeroam ? tile.freeroamFloors : []) Note(cell.Object, $"field {tile.seqID} {cell.freeroamPosition}", state);
        }
        foreach (scrPlanet planet in QuorBase.controller.planetarySystem.planetList) Note(planet.Object, planet.Name, state);
        // A decoration that is visible in only one of two snapshots still counts as a difference,
        // because its keys are missing from the other.
        foreach (scrDecoration decoration in scnGame.instance.decManager.allDecorations)
            if (decoration is not scrObjectDecoration && decoration.GetVisible()) Note(decoration.Object, decoration.Name, state);
        (string Name, Component Thing)[] others =
        [
            ("controller", QuorBase.controller), ("camera", QuorBase.controller.camy), ("its parent", scnGame.instance.camParent),
            ("background camera", QuorBase.controller.camy.BGcam), ("background", scnGame.instance.custBG),
            ("effects", scrVfxPlus.instance), ("interface", scrUIController.instance!),
        ];
        foreach ((string name, Component thing) in others) Note(thing.Object, name, state);
        return state;
    }

    /// <summary>
    /// Records what is visible of an object and its children, and the plain values of their scripts. Ignores inactive objects.
    /// </summary>
    private static void Note(SceneObject thing, string name, Dictionary<string, string> state)
    {
        // An inactive object leaves no keys, so one that is active in only one of two snapshots is
        // reported through its missing entries.
        if (!thing.ActiveSelf) return;
        state[name + " place"] = $"{thing.Transform.LocalPosition:F3} {thing.Transform.LocalScale:F3}";
        // For objects with these two scripts the rotation is left out, but their place is still
        // compared.
        if (thing.Get<scrRing>() == null && thing.Get<scrLanternShake>() == null) state[name + " turn"] = $"{thing.Transform.LocalEulerDeg:F1}";
        foreach (Component component in thing.Components)
        {
            // The transform is already covered by place and turn, and a disabled renderer shows
            // nothing.
            if (component is Transform or scrRing or ffxPlusBase or Renderer { Enabled: false }) continue;
            string part = $"{name} {component.GetType().Name}";
            // Climbs from the component's own class to the last one below Component, so the
            // members of each class in between are recorded once.
            for (Type? type = component.GetType(); type != null && type != typeof(Component); type = type.BaseType)
            {
                // Fields are only read from types in the assembly of scrFloor, which keeps the
                // private fields of engine classes out of the snapshot.
                if (type.Assembly == typeof(scrFloor).Assembly)
                    foreach (FieldInfo field in type.GetFields(Members)) Note(field.GetValue(component), part, field.Name, state);
                // The controller keeps the state of the run in a separate object.
                if (type == typeof(scrController))
                    foreach (FieldInfo field in typeof(RunState).GetFields()) Note(field.GetValue(QuorBase.controller.run), part, field.Name, state);
                // Engine components are recorded by their properties, and so are tiles, which keep rarely used values in separate
                // parts.
                if (type.Assembly != typeof(scrFloor).Assembly || component is scrFloor)
                    foreach (System.Reflection.PropertyInfo property in type.GetProperties(Members))
                        if (property.SetMethod is { IsPublic: true })
                            Note(property.GetValue(component), part, property.Name, state);
            }
            if (component is Renderer { SharedMaterial: { } material }) Note(material, part, state);
        }
        // The path grows with each level, so a child named X of tile 3 gets keys that begin with
        // "tile 3/X".
        foreach (Transform child in thing.Transform.Children) Note(child.Object, $"{name}/{child.Object.Name}", state);
    }

    /// <summary>
    /// Keeps numbers, texts, enums, vectors and colours. Null, collections and references to other
    /// objects get no entry, so a text that becomes null shows up as a missing key. Single numbers
    /// are rounded first, so 0.1234 and 0.1231 both become 0.123 and count as equal.
    /// </summary>
    private static void Note(object? value, string part, string name, Dictionary<string, string> state)
    {
        if (passing.Contains(name)) return;
        if (value is float single) value = MathF.Round(single, 3);
        if (value is double number) value = Math.Round(number, 3);
        if (value is string or Enum or Vector2 or Vector3 or Color || value?.GetType().IsPrimitive == true)
            state[$"{part}.{name}"] = $"{value}";
    }

    /// <summary>
    /// Records only what differs from a new material with the same shader. A property that was
    /// changed and then set back to its default is therefore equal to one that was never touched.
    /// </summary>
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
