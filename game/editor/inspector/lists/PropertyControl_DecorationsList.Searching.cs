using System.Globalization;

namespace Tessaroon;

/// <summary>
/// What a search finds among the decorations: "floor:", "tag:" and "type:" with what must hold exactly, and anything else as a part
/// of a name or tag.
/// </summary>
public sealed partial class PropertyControl_DecorationsList
{
    private static readonly string[] filterKeys = ["floor:", "tag:", "type:"];

    public static string stringItemNoText = "", stringItemNoImage = "", stringItemNoTag = "";

    public override void OnCreate()
    {
        base.OnCreate();
        stringItemNoText = QelString.NameOfNothing("editor.noText");
        stringItemNoImage = QelString.NameOfNothing("editor.noImage");
        stringItemNoTag = QelString.NameOfNothing("editor.noTag");
    }

    public override void FilterSearchResults(string search, bool adjustRect)
    {
        base.FilterSearchResults(search, adjustRect);
        filteredEvents.AddRange(Find(editor.decorations, search.ToLowerInvariant()));
        RefreshItemsList(forceRefreshAll: true);
        if (adjustRect && filteredEvents.Count > 0) RefreshScrollRectPosition(filteredEvents[0]);
        scrDecorationManager manager = editor.customLevel.decManager;
        if (manager.hoveredDecoration is { } hovered)
            manager.ShowHoverBorders(hovered, false, selectedDecorations.Contains(hovered));
    }

    private static IEnumerable<LevelEvent> Find(IReadOnlyList<LevelEvent> all, string text)
    {
        if (text.Length == 0) return all;
        if (!Array.Exists(filterKeys, text.Contains)) return all.Where(each => IsFound(each, text));
        return filterKeys.Where(text.Contains).SelectMany(key =>
        {
            string wanted = text[Math.Min(key.Length, text.Length)..];
            return all.Where(each => key switch
            {
                "floor:" => int.TryParse(wanted, CultureInfo.InvariantCulture, out int floor) && each.floor == floor,
                "tag:" => (each.data.GetValueOrDefault("tag") as string ?? "").ToLowerInvariant() == wanted,
                _ => IsOfType(each, wanted),
            });
        });
    }

    private static bool IsOfType(LevelEvent decoration, string word) => word switch
    {
        "image" => decoration.eventType == LevelEventType.AddDecoration,
        "text" => decoration.eventType == LevelEventType.AddText,
        "particle" => decoration.eventType == LevelEventType.AddParticle,
        _ => false,
    };

    private static bool IsFound(LevelEvent source, string text)
    {
        if (scrDecorationManager.GetDecoration(source) is not { } decoration) return false;
        return (decoration.Name.Length > 0 && decoration.decorationName.ToLowerInvariant().Contains(text))
            || decoration.decorationTag.ToLowerInvariant().Contains(text);
    }
}
