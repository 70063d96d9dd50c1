namespace Tessaroon;

/// <summary>The editor's list of all events of the level.</summary>
public sealed class PropertyControl_EventsList : PropertyControl_List
{
    public static string stringItemNoTag = "";

    public bool applyOnEventsUpdate;

    public override void OnCreate()
    {
        base.OnCreate();
        stringItemNoTag = EventSearch.NameOfNothing("editor.noTag");
    }

    public override void Start()
    {
        base.Start();
        removeButton.Clicked += () => editor.DeleteMultiSelection(backspace: true);
        listItemPool.Initialize();
    }

    public override void LateUpdate()
    {
        base.LateUpdate();
        if (applyOnEventsUpdate) ApplyOnEventsUpdate();
    }

    public void OnEventsUpdate() => applyOnEventsUpdate = true;

    public void ApplyOnEventsUpdate()
    {
        if (searchField.Exists()) FilterSearchResults(searchField.Value, adjustRect: false);
        RefreshItemsList(forceRefreshAll: true);
        applyOnEventsUpdate = false;
    }

    public override void FilterSearchResults(string search, bool adjustRect)
    {
        base.FilterSearchResults(search, adjustRect);
        filteredEvents.AddRange(EventSearch.Find(editor.events, search, IsOfType, IsFound));
        RefreshItemsList(forceRefreshAll: true);
        if (adjustRect && filteredEvents.Count > 0) RefreshScrollRectPosition(filteredEvents[0]);
    }

    private static bool IsOfType(LevelEvent evnt, string word) => evnt.eventType.ToString().ToLowerInvariant() == word;

    private static bool IsFound(LevelEvent evnt, string text)
    {
        string tag = EventSearch.TagOf(evnt) is { Length: > 0 } own ? own : stringItemNoTag;
        return evnt.eventType.ToString().ToLowerInvariant().Contains(text) || tag.ToLowerInvariant().Contains(text);
    }
}
