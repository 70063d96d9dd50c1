namespace Tessaroon;

/// <summary>What a search finds among the decorations.</summary>
public sealed partial class PropertyControl_DecorationsList
{
    public static string stringItemNoText = "", stringItemNoImage = "", stringItemNoTag = "";

    public override void OnCreate()
    {
        base.OnCreate();
        stringItemNoText = EventSearch.NameOfNothing("editor.noText");
        stringItemNoImage = EventSearch.NameOfNothing("editor.noImage");
        stringItemNoTag = EventSearch.NameOfNothing("editor.noTag");
    }

    public override void FilterSearchResults(string search, bool adjustRect)
    {
        base.FilterSearchResults(search, adjustRect);
        filteredEvents.AddRange(EventSearch.Find(editor.decorations, search, IsOfType, IsFound));
        RefreshItemsList(forceRefreshAll: true);
        if (adjustRect && filteredEvents.Count > 0) RefreshScrollRectPosition(filteredEvents[0]);
        scrDecorationManager manager = editor.customLevel.decManager;
        if (manager.hoveredDecoration is { } hovered)
            manager.ShowHoverBorders(hovered, false, selectedDecorations.Contains(hovered));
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
