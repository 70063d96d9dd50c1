using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>A new kind of level event is refused until all know it that have to.</summary>
public class EventTableTests : PlayTest
{
    private const string Everything = "fixtures/levels/decorations/everything.korvex";

    private static readonly IEnumerable<LevelEventType> kinds = Enum.GetValues<LevelEventType>()
        .Where(static type => type != LevelEventType.None && !EditorConstants.IsSetting(type));

    /// <summary>The events of the level that holds all of them.</summary>
    private readonly Dictionary<string, object?> everything = Json.ParseObject(File.ReadAllText(Everything))!;

    [Fact]
    public void Every_kind_has_a_category_a_name_a_drawing_and_a_reader()
    {
        LoadNew("0, 0");
        List<string> missing = [];
        foreach (LevelEventType type in kinds)
        {
            LevelEventInfo? definition = GCS.levelEventsInfo.GetValueOrDefault(type.ToString());
            // Decorations are added in a panel of their own; the last one is that of old levels.
            bool isOffered = definition is { categories.Count: > 0 } or { isDecoration: true } || type == LevelEventType.ChangeTrack;
            if (definition == null) missing.Add($"{type} has no definition in content/data/LevelEditorProperties.json");
            else if (!isOffered) missing.Add($"{type} stands in no category of content/data/LevelEditorProperties.json");
            if (!Localization.ExistsLocalizedString("editor." + type)) missing.Add($"{type} has no name in content/localization");
            if (!Content.Exists($"icons/events/{type}.svg")) missing.Add($"{type} has no drawing in content/icons/events");
            if (!EventTable.Knows(type)) missing.Add($"{type} has no row in EventTable, and does nothing in play");
            // Of several on a tile each has its own moment, and a tag by which others start it.
            bool isTimed = !EditorConstants.soloTypes.Contains(type) && EventTable.MakeEffect(type, Tiles[1].Object) != null;
            foreach (string usual in isTimed ? new[] { "angleOffset", "eventTag" } : [])
                if (definition?.propertiesInfo.ContainsKey(usual) == false) missing.Add($"{type} has no \"{usual}\" in its definition");
        }
        AssertNone(missing);
    }

    [Fact]
    public void Every_kind_stands_in_the_level_that_is_played_for_all_of_them()
    {
        var level = new LevelData();
        Assert.True(level.LoadLevel(Everything, out _));
        AssertNone(kinds.Except(level.levelEvents.Concat(level.decorations).Select(static evnt => evnt.eventType))
            .Select(static type => $"{type} is missing in tests/{Everything}"));
    }

    [Fact]
    public void Everything_that_the_editor_shows_has_a_text()
    {
        List<string> missing = [];
        foreach (LevelEventInfo info in GCS.levelEventsInfo.Values.Concat(GCS.settingsInfo.Values))
        {
            Need($"editor.{info.name}");
            foreach (PropertyInfo property in info.propertiesInfo.Values.Where(p => !p.invisible))
            {
                Need($"editor.{info.name}.{property.name}", $"editor.{property.name}");
                if (property.unit != null) Need($"editor.unit.{property.unit}");
                foreach (string value in property.enumType == null ? [] : Enum.GetNames(property.enumType).Except(["Unset"]))
                    Need($"enum.{property.enumTypeString}.{value}", $"enum.common.{value}");
            }
        }
        AssertNone(missing.Distinct());

        void Need(params string[] keys)
        {
            if (!Array.Exists(keys, static key => QelString.GetWithCheck(key, out bool exists) != "" && exists))
                missing.Add(keys[^1]);
        }
    }

    public static TheoryData<LevelEventType> OfRoad => [.. kinds.Where(EventTable.IsOfRoad)];

    /// <summary>A kind that the table leaves to the road, but of which no pass knows, would do nothing.</summary>
    [Theory]
    [MemberData(nameof(OfRoad))]
    public void The_road_reads_what_is_left_to_it(LevelEventType type)
    {
        Dictionary<string, string> read = RoadWith(type, standIn: type), unread = RoadWith(type, standIn: LevelEventType.EditorComment);
        Assert.Contains(read, entry =>
            !entry.Key.EndsWith(".eventIcon", StringComparison.Ordinal) && unread.GetValueOrDefault(entry.Key) != entry.Value);
    }

    /// <summary>Names them all, however long the list is.</summary>
    private static void AssertNone(IEnumerable<string> missing) => Assert.True(!missing.Any(), string.Join('\n', missing));

    /// <param name="standIn">Takes the place of the events of the kind; a comment marks their tiles and does nothing else.</param>
    private Dictionary<string, string> RoadWith(LevelEventType type, LevelEventType standIn)
    {
        bool isWithinField = type is LevelEventType.FreeRoamTwirl or LevelEventType.FreeRoamRemove or LevelEventType.FreeRoamWarning;
        var level = new Dictionary<string, object?>(everything) { ["decorations"] = new List<object?>() };
        List<object?> actions = [];
        foreach (Dictionary<string, object?> evnt in ((List<object?>)everything["actions"]!).Cast<Dictionary<string, object?>>())
        {
            var name = (string)evnt["eventType"]!;
            if (name == type.ToString()) actions.Add(new Dictionary<string, object?>(evnt) { ["eventType"] = standIn.ToString() });
            else if (isWithinField && name == "FreeRoam") actions.Add(evnt);
        }
        level["actions"] = actions;
        string path = Path.Combine(Folder, "level.korvex");
        File.WriteAllText(path, Json.Write(level));
        Load(path);
        return SceneLook.Take();
    }
}
