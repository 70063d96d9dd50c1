namespace Tessaroon;

/// <summary>A searchable list of all events of the level. Clicking an event selects its tile and opens its panel.</summary>
public sealed class PropertyControl_EventsList : PropertyControl_List
{
    private IReadOnlyList<LevelEvent>? listedEvents;
    /// <summary>The frame of the last change that the list includes.</summary>
    private int lastSaveStateFrame;

    protected override IReadOnlyList<LevelEvent> Source => editor.events;

    public static PropertyControl_EventsList Make(RectTransform area)
    {
        var list = new PropertyControl_EventsList { parentReferenceRT = area, itemsReorderable = false };
        RectTransform root = MakeRoot("Events", area);
        list.BuildSearch(root);
        list.BuildRows(root, bottomMargin: 0, ListItem_Event.Make);
        return (PropertyControl_EventsList)root.Object.Add(list);
    }

    public override void Start()
    {
        base.Start();
        searchFieldPlaceholder.Content = stringSearch + " (floor: tag: type:)";
        listItemPool.Initialize();
    }

    /// <summary>Updates the list, because the level may have changed while it was hidden.</summary>
    public override void OnEnable() => OnEventsUpdate();

    public void OnEventsUpdate() => listedEvents = null;

    public override void LateUpdate()
    {
        base.LateUpdate();
        if (listedEvents == Source && lastSaveStateFrame == editor.saveStateLastFrame) return;
        (listedEvents, lastSaveStateFrame) = (Source, editor.saveStateLastFrame);
        FilterSearchResults(searchField.Value, adjustRect: false);
    }

    protected override bool MatchesType(LevelEvent source, string typeName) =>
        string.Equals(source.eventType.ToString(), typeName, StringComparison.OrdinalIgnoreCase);

    /// <summary>Also searches the localised name of the event type, and the content of texts.</summary>
    protected override bool MatchesSearch(LevelEvent source, string text) =>
        source.eventType.ToString().Contains(text, StringComparison.OrdinalIgnoreCase)
        || QelString.Get("editor." + source.eventType).Contains(text, StringComparison.CurrentCultureIgnoreCase)
        || TagOf(source).Contains(text)
        || source["decText"] is string decorationText && decorationText.Contains(text, StringComparison.CurrentCultureIgnoreCase);
}
