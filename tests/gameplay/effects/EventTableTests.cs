/*
 * Compares the tables, texts and icons that describe level events with the event types themselves,
 * and loads levels to see that the descriptions hold. The tests that look for gaps add a message
 * for each one and fail once, at the end, with the whole list through AssertNone. The tests that
 * load events take them from one parsed fixture, replace a few keys in copies of them, and let
 * LoadWith write and load the result. The parsed fixture serves several loads within a test, so
 * its dictionaries are copied before a change and not edited in place.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Lists everything that a new type of level event still lacks.</summary>
public class EventTableTests : PlayTest
{
    /// <summary>
    /// The path is relative to the working directory of the test run. The messages below put
    /// "tests/" in front of it.
    /// </summary>
    private const string Everything = "fixtures/levels/decorations/everything.korvex";

    /// <summary>
    /// This is a lazy query, so the filter runs again for each test that enumerates it.
    /// </summary>
    private static readonly IEnumerable<LevelEventType> kinds = Enum.GetValues<LevelEventType>()
        .Where(static type => type != LevelEventType.None && !EditorConstants.IsSetting(type));

    /// <summary>A level that contains every type of event, as JSON.</summary>
    private readonly Dictionary<string, object?> everything = Json.ParseObject(File.ReadAllText(Everything))!;

    [Fact]
    public void Every_event_type_has_a_definition_a_name_an_icon_and_a_table_row()
    {
        // The loop needs a loaded level, because MakeEffect gets the object of Tiles[1] to create
        // its effect on.
        LoadNew("0, 0");
        List<string> missing = [];
        foreach (LevelEventType type in kinds)
        {
            // A missing definition gives null here instead of an exception, so the type still goes
            // through the other checks and all its gaps are reported together.
            LevelEventInfo? definition = GCS.levelEventsInfo.GetValueOrDefault(type.ToString());
            // Decorations have a panel of their own instead of a category, and ChangeTrack only occurs in old levels.
            bool isOffered = definition is { categories.Count: > 0 } or { isDecoration: true } || type == LevelEventType.ChangeTrack;
            // Without a definition a type usually isn't offered either. The else keeps this one
            // cause from being reported twice.
            if (definition == null) missing.Add($"{type} has no definition in content/data/LevelEditorProperties.json");
            else if (!isOffered) missing.Add($"{type} has no category in content/data/LevelEditorProperties.json");
            if (!Localization.ExistsLocalizedString("editor." + type)) missing.Add($"{type} has no name in content/localization");
            if (!Content.Exists($"icons/events/{type}.svg")) missing.Add($"{type} has no drawing in content/icons/events");
            if (!EventTable.Contains(type)) missing.Add($"{type} has no row in EventTable, and does nothing in play");
            // A tile can hold several events of these types, so each needs its own time and a tag by which other events start it.
            bool isTimed = !EditorConstants.soloTypes.Contains(type) && EventTable.MakeEffect(type, Tiles[1].Object) != null;
            // If the definition itself is missing, the comparison is null == false, which is
            // false, so no second message is added for the same gap.
            foreach (string usual in isTimed ? new[] { "angleOffset", "eventTag" } : [])
                if (definition?.propertiesInfo.ContainsKey(usual) == false) missing.Add($"{type} has no \"{usual}\" in its definition");
        }
        AssertNone(missing);
    }

    [Fact]
    public void The_test_level_contains_every_event_type()
    {
        var level = new LevelData();
        // The types are read from the level after LoadLevel has processed it, so an entry that the
        // loader drops counts as missing. Decorations are in a list of their own and have to be
        // added.
        Assert.True(level.LoadLevel(Everything, out _));
        AssertNone(kinds.Except(level.levelEvents.Concat(level.decorations).Select(static evnt => evnt.eventType))
            .Select(static type => $"{type} is missing in tests/{Everything}"));
    }

    [Fact]
    public void The_editor_has_texts_for_all_events_settings_and_visible_properties()
    {
        List<string> missing = [];
        foreach (LevelEventInfo info in GCS.levelEventsInfo.Values.Concat(GCS.settingsInfo.Values))
        {
            Need($"editor.{info.name}");
            foreach (PropertyInfo property in info.propertiesInfo.Values.Where(p => !p.invisible))
            {
                // One of the two texts is enough: a property such as "duration" may have a text
                // for its own event or one that several events share. If both are missing, the
                // shared key is reported.
                Need($"editor.{info.name}.{property.name}", $"editor.{property.name}");
                if (property.unit != null) Need($"editor.unit.{property.unit}");
                foreach (string value in property.enumType == null ? [] : Enum.GetNames(property.enumType).Except(["Unset"]))
                    Need($"enum.{property.enumTypeString}.{value}", $"enum.common.{value}");
            }
        }
        // Several events can lack the same shared key, which would otherwise be listed once for
        // each of them.
        AssertNone(missing.Distinct());

        // Accepts the keys as alternatives: one of them must exist with a text that isn't empty.
        // The last key is the one reported, so callers put the most general key there.
        void Need(params string[] keys)
        {
            if (!Array.Exists(keys, static key => QelString.GetWithCheck(key, out bool exists) != "" && exists))
                missing.Add(keys[^1]);
        }
    }

    /// <summary>All events that can have a tag are on one tile, with the tag that the given event or decoration starts.</summary>
    [Theory]
    [InlineData("SetInputEvent", "\"targetEventTag\": \"x\"")]
    [InlineData("SetConditionalEvents", "\"perfectTag\": \"x\"")]
    [InlineData("AddDecoration", "\"decorationImage\": \"\", \"parallax\": [0, 0], \"hitbox\": \"Event\", \"hitboxEventTag\": \"x\"")]
    public void Tagged_events_wait_with_all_their_effects_for_a_key_judgement_or_hitbox(string starterType, string members)
    {
        const int tile = 2;
        Persistence.enableProEvents = true;
        object? starter = Json.Parse($$"""{"floor": {{tile}}, "eventType": "{{starterType}}", {{members}}}""");
        // Takes the events whose definition has an eventTag and moves copies of them to the same
        // tile. The indexers in the initialiser overwrite the copied "floor" and "eventTag", where
        // Add would throw on the existing keys.
        IEnumerable<object?> tagged = ((List<object?>)everything["actions"]!).Cast<Dictionary<string, object?>>()
            .Where(static evnt => GCS.levelEventsInfo[(string)evnt["eventType"]!].propertiesInfo.ContainsKey("eventTag"))
            .Select(static evnt => new Dictionary<string, object?>(evnt) { ["floor"] = tile, ["eventTag"] = "x" });
        // A decoration starter belongs in the list of decorations, while the other starters are
        // events and come first on the tile.
        if (starterType == "AddDecoration") LoadWith([.. tagged], [starter]);
        else LoadWith([starter, .. tagged], []);

        // Effects that wait are on the tile but not in the list of the scheduler, so whatever is
        // in both would start by itself. Input event effects with the tag x are exempt.
        AssertNone(Tiles[tile].plusEffects.Intersect(scrVfxPlus.instance.effects)
            .Where(static effect => effect is not ffxSetInputEventPlus { tag: "x" })
            .Select(static effect => $"{effect} starts by itself"));
    }

    /// <summary>
    /// Gives one test case for each type that the table assigns to the path setup, so a new row of
    /// that kind is tested without a change here.
    /// </summary>
    public static TheoryData<LevelEventType> OfRoad => [.. kinds.Where(EventTable.IsHandledByPathSetup)];

    /// <summary>Fails if the table says that the path setup reads an event, but no code does.</summary>
    [Theory]
    [MemberData(nameof(OfRoad))]
    public void Events_that_the_path_setup_reads_change_the_loaded_level(LevelEventType type)
    {
        // Loads the level twice, with the event and with a comment in its place, and takes a
        // snapshot after each load. Whatever differs was caused by the event.
        Dictionary<string, string> read = RoadWith(type, standIn: type), unread = RoadWith(type, standIn: LevelEventType.EditorComment);
        // One differing entry is enough. An entry that only the first snapshot has is compared
        // with null and counts as different. Icons are left out, since they can differ with the
        // event type even if nothing reads the event.
        Assert.Contains(read, entry =>
            !entry.Key.EndsWith(".eventIcon", StringComparison.Ordinal) && unread.GetValueOrDefault(entry.Key) != entry.Value);
    }

    /// <summary>Lists everything that is missing, however long the list is.</summary>
    private static void AssertNone(IEnumerable<string> missing) => Assert.True(!missing.Any(), string.Join('\n', missing));

    /// <param name="standIn">The event type that takes the tested one's place. An EditorComment only marks its tile.</param>
    private Dictionary<string, string> RoadWith(LevelEventType type, LevelEventType standIn)
    {
        // These types act on a free roam field. The FreeRoam events are therefore kept in both
        // loads, where they can't cause a difference themselves.
        bool isWithinField = type is LevelEventType.FreeRoamTwirl or LevelEventType.FreeRoamRemove or LevelEventType.FreeRoamWarning;
        List<object?> actions = [];
        foreach (Dictionary<string, object?> evnt in ((List<object?>)everything["actions"]!).Cast<Dictionary<string, object?>>())
        {
            var name = (string)evnt["eventType"]!;
            // Other events are dropped. The tested event keeps its values from the fixture, so
            // these must have a visible effect, or the comparison finds no difference.
            if (name == type.ToString()) actions.Add(new Dictionary<string, object?>(evnt) { ["eventType"] = standIn.ToString() });
            else if (isWithinField && name == "FreeRoam") actions.Add(evnt);
        }
        LoadWith(actions, decorations: []);
        return SceneLook.Take();
    }

    /// <summary>
    /// Replaces the events and decorations in a copy of the fixture and keeps its other entries,
    /// such as the settings. Each call overwrites the same file, so only the level loaded last
    /// exists.
    /// </summary>
    private void LoadWith(List<object?> actions, List<object?> decorations)
    {
        string path = Path.Combine(Folder, "level.korvex");
        File.WriteAllText(path, Json.Write(
            new Dictionary<string, object?>(everything) { ["actions"] = actions, ["decorations"] = decorations }));
        Load(path);
    }
}
