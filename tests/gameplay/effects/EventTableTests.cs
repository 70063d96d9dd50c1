using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>A new kind of level event is refused until all know it that have to.</summary>
public class EventTableTests : PlayTest
{
    private static readonly IEnumerable<LevelEventType> kinds = Enum.GetValues<LevelEventType>()
        .Where(static type => type != LevelEventType.None && !EditorConstants.IsSetting(type));

    /// <summary>The events of the level that holds all of them.</summary>
    private readonly Dictionary<string, object?> everything =
        Json.ParseObject(File.ReadAllText("fixtures/levels/decorations/everything.korvex"))!;

    [Fact]
    public void Every_kind_has_a_category_a_name_a_drawing_and_a_reader()
    {
        List<string> missing = [];
        foreach (LevelEventType type in kinds)
        {
            LevelEventInfo definition = GCS.levelEventsInfo[type.ToString()];
            // Decorations are added in a panel of their own; the last one is that of old levels.
            bool isOffered = definition.categories.Count > 0 || definition.isDecoration || type == LevelEventType.ChangeTrack;
            if (!isOffered) missing.Add($"{type} stands in no category of content/data/LevelEditorProperties.json");
            if (!Localization.ExistsLocalizedString("editor." + type)) missing.Add($"{type} has no name in content/localization");
            if (!Content.Exists($"icons/events/{type}.svg")) missing.Add($"{type} has no drawing in content/icons/events");
            if (!EventTable.Knows(type)) missing.Add($"{type} has no row in EventTable, and does nothing in play");
        }
        Assert.Empty(missing);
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
