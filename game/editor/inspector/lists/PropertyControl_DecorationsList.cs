/*
 * Lists the editor's decorations and applies searching, hiding, locking and reordering to them.
 * Changes only set applyOnDecorationUpdate, and LateUpdate then filters, applies both switches and
 * refreshes the rows in one go. A drag runs from CacheOnStartDrag through one of the drop methods
 * to ClearDragCache, with the dragged decorations kept in cachedDecorations. A drop uses the same
 * indices for allDecorations, editor.decorations and the scene objects, so these must stay in the
 * same order.
 */
namespace Tessaroon;

/// <summary>The editor's list of decorations. They can be searched, reordered, and hidden or locked together.</summary>
public sealed class PropertyControl_DecorationsList : PropertyControl_List
{
    public Button removeButton = null!, toggleHideAllButton = null!, toggleLockAllButton = null!;
    public Image toggleHideAllIndicator = null!, toggleLockAllIndicator = null!;
    public Sprite? eyeOpenSprite, eyeClosedSprite, lockOpenSprite, lockClosedSprite;
    /// <summary>
    /// The first is a request for a refresh in the next LateUpdate. The other two are switches for
    /// the whole list, which rows show apart from the visible and locked values of each event.
    /// </summary>
    public bool applyOnDecorationUpdate, forceHideAll, forceLockAll;
    /// <summary>
    /// The dragged decorations, in the order of the selection, which need not be the order of the
    /// list. OnItemDropSides sorts them.
    /// </summary>
    public readonly List<scrDecoration> cachedDecorations = [];
    public RectTransform buttonsContainer = null!;
    /// <summary>
    /// The order must match the icons in BuildAddButtons, which are taken by the same index.
    /// </summary>
    public LevelEventType[] decorationButtonTypes =
        [LevelEventType.AddDecoration, LevelEventType.AddText, LevelEventType.AddObject, LevelEventType.AddParticle];

    /// <summary>
    /// Space that BuildRows is told to leave below the rows. The strip of buttons takes 52 of it.
    /// </summary>
    private const float ButtonsHeight = 68;

    public static string stringItemNoText = "", stringItemNoImage = "", stringItemNoTag = "";

    public override void Start()
    {
        base.Start();
        removeButton.Clicked += () => editor.DeleteMultiSelectionDecorations();
        toggleHideAllButton.Clicked += ToggleHideAll;
        toggleLockAllButton.Clicked += ToggleLockAll;
        listItemPool.Initialize();
        // Requests the first filling of the list, once the pool of rows is initialized.
        applyOnDecorationUpdate = true;
    }

    public override void LateUpdate()
    {
        base.LateUpdate();
        removeButton.IsInteractable = selectedDecorations.Count > 0;
        UpdateIndicator(toggleHideAllIndicator, forceHideAll, forceHideAll ? eyeClosedSprite : eyeOpenSprite);
        UpdateIndicator(toggleLockAllIndicator, forceLockAll, forceLockAll ? lockClosedSprite : lockOpenSprite);
        if (applyOnDecorationUpdate) ApplyOnDecorationUpdate();
    }

    /// <summary>Called when decorations were added or rebuilt. The list is updated only once, at the end of the frame.</summary>
    public void OnDecorationUpdate() => applyOnDecorationUpdate = true;

    /// <summary>
    /// Filters first, so that the refreshed rows show the current search results. The request is
    /// cleared last, so one that is made during these steps doesn't cause another refresh in the
    /// next frame.
    /// </summary>
    public void ApplyOnDecorationUpdate()
    {
        if (searchField.Exists()) FilterSearchResults(searchField.Value, adjustRect: false);
        // Applied again each time, so that decorations which were added or rebuilt since the last
        // click follow the switches too.
        ApplyHideAll();
        ApplyLockAll();
        RefreshItemsList(forceRefreshAll: true);
        applyOnDecorationUpdate = false;
    }

    public void ToggleHideAll()
    {
        forceHideAll = !forceHideAll;
        ApplyHideAll();
    }

    public void ToggleLockAll()
    {
        forceLockAll = !forceLockAll;
        ApplyLockAll();
    }

    /// <summary>
    /// Runs through all decorations, not just the ones found by the search. It also passes on
    /// false, which lifts the forced state when the switch is turned off.
    /// </summary>
    public void ApplyHideAll()
    {
        foreach (scrDecoration decoration in allDecorations) editor.ForceHideEvent(decoration, forceHideAll);
    }

    public void ApplyLockAll()
    {
        foreach (scrDecoration decoration in allDecorations) editor.ForceLockEvent(decoration, forceLockAll);
    }

    public override void CacheOnStartDrag(ListItem itemRef)
    {
        // Events without a decoration are left out, so fewer may be moved than are selected.
        foreach (LevelEvent source in selectedDecorations)
            if (scrDecorationManager.GetDecoration(source) is { } decoration) cachedDecorations.Add(decoration);
    }

    /// <summary>
    /// A drop onto the middle of a row leaves the order as it is and only requests a refresh.
    /// </summary>
    public override void OnItemDropMiddle() => applyOnDecorationUpdate = true;

    /// <summary>
    /// Moves the dragged decorations before or after the target row. At the same depth, later ones are drawn in front.
    /// </summary>
    public override void OnItemDropSides()
    {
        if (cachedHighlightedItem == null
            || scrDecorationManager.GetDecoration(cachedHighlightedItem.sourceLevelEvent) is not { } target) return;
        // A dragged decoration was deleted during the drag, possibly by undo.
        if (!cachedDecorations.TrueForAll(allDecorations.Contains)) return;
        // Position in the full list before which the dragged decorations go: the target's own
        // index, or the next one for a drop below it.
        int dropIndex = allDecorations.IndexOf(target) + (isDropBelow ? 1 : 0);
        // Dragged decorations before that position are about to be removed, which shifts it. In A
        // B C D E, dropping B and D below C gives 3, minus 1 for B, so 2. Removal leaves A C E,
        // and inserting at 2 gives A C B D E.
        int index = dropIndex - allDecorations.Take(dropIndex).Count(cachedDecorations.Contains);
        // Keeps the dragged ones in their list order, whatever the order of selection. The list
        // must be complete before the removal, after which IndexOf would return -1 for them.
        List<scrDecoration> moved = [.. cachedDecorations.OrderBy(allDecorations.IndexOf)];
        // All are removed before the first is inserted, because the index counts only those that
        // stay.
        foreach (scrDecoration decoration in moved)
        {
            allDecorations.Remove(decoration);
            editor.decorations.Remove(decoration.sourceLevelEvent);
        }
        for (int i = 0; i < moved.Count; i++)
        {
            // The scene object, the decoration and its event get the same index, which keeps the
            // three orders equal.
            moved[i].Transform.SiblingIndex = index + i;
            allDecorations.Insert(index + i, moved[i]);
            editor.decorations.Insert(index + i, moved[i].sourceLevelEvent);
            // After the loop, this is the position of the last moved decoration.
            lastSelectedIndex = index + i;
        }
        applyOnDecorationUpdate = true;
        // Recreate the decorations, because at the same depth the one created later is in front.
        editor.refreshDecSprites = true;
    }

    /// <summary>
    /// CacheOnStartDrag only adds to the cache, so without this the next drag would also move the
    /// decorations of the previous one.
    /// </summary>
    public override void ClearDragCache()
    {
        base.ClearDragCache();
        cachedDecorations.Clear();
    }

    /// <summary>
    /// The colour marks a switch that is on, and the caller chooses the matching icon.
    /// </summary>
    private void UpdateIndicator(Image indicator, bool isOn, Sprite? sprite) =>
        (indicator.Sprite, indicator.Color) = (sprite, isOn ? restrictedStateColor : normalStateColor);

    public static PropertyControl_DecorationsList Make(RectTransform area)
    {
        var list = new PropertyControl_DecorationsList
        {
            eyeOpenSprite = Icons.Load("editor/list/eye"), eyeClosedSprite = Icons.Load("editor/list/eye-off"),
            lockOpenSprite = Icons.Load("editor/list/unlocked"), lockClosedSprite = Icons.Load("editor/list/locked"),
            parentReferenceRT = area,
        };
        RectTransform root = MakeRoot("Decorations", area);
        list.BuildTop(root);
        list.BuildRows(root, ButtonsHeight, ListItem_Decoration.Make);
        list.BuildAddButtons(root);
        // Added last, because Start and LateUpdate use the buttons and indicators made above
        // without checking for null.
        root.Object.Add(list);
        return list;
    }

    private void BuildTop(RectTransform root)
    {
        RectTransform line = BuildSearch(root);
        (toggleHideAllButton, toggleHideAllIndicator) = AddSquareButton(line, "eye");
        (toggleLockAllButton, toggleLockAllIndicator) = AddSquareButton(line, "unlocked");
        (removeButton, _) = AddSquareButton(line, "bin");
        // Given as functions, so that the tooltips name the current state and not the one at the
        // time of building.
        toggleHideAllButton.WithTooltip(() => QelString.Get(forceHideAll ? "editor.name.allHidden" : "editor.name.hideAll"));
        toggleLockAllButton.WithTooltip(() => QelString.Get(forceLockAll ? "editor.name.allLocked" : "editor.name.lockAll"));
        removeButton.WithTooltip("editor.shortcuts.DeleteDecorations");
    }

    private void BuildAddButtons(RectTransform root)
    {
        buttonsContainer = SceneObject.MakeRect("Add", root).RectTransform;
        (buttonsContainer.AnchorMin, buttonsContainer.AnchorMax) = (Vector2.Zero, Vector2.UnitX);
        buttonsContainer.Pivot = Vector2.Zero;
        buttonsContainer.SizeDelta = new Vector2(0, 52);
        var row = buttonsContainer.Add<Layout>();
        (row.Gap, row.FillsCrossAxis) = (4, true);
        string[] icons = ["picture", "text", "object", "particles"];
        for (int i = 0; i < decorationButtonTypes.Length; i++)
        {
            // Declared inside the loop, so that each click handler captures its own type.
            // Capturing i would give all of them its final value, which is past the end of the
            // array.
            LevelEventType type = decorationButtonTypes[i];
            (Button button, _) = AddSquareButton(buttonsContainer, icons[i]);
            button.Object.RectTransform.AnchorMax = Vector2.One;
            button.Object.Name = type.ToString();
            button.WithTooltip("editor." + type);
            button.Clicked += () => AddDecoration(type);
        }
    }

    private static void AddDecoration(LevelEventType type)
    {
        // Stays open until the method returns, and so spans the deselection, the new decoration
        // and its selection.
        using var scope = new SaveStateScope(editor);
        editor.DeselectAllDecorations();
        editor.SelectDecoration(editor.AddDecoration(type));
    }

    protected override IReadOnlyList<LevelEvent> Source => editor.decorations;

    public override void OnCreate()
    {
        base.OnCreate();
        stringItemNoText = QelString.EmptyValueText("editor.noText");
        stringItemNoImage = QelString.EmptyValueText("editor.noImage");
        stringItemNoTag = QelString.EmptyValueText("editor.noTag");
    }

    /// <summary>
    /// Once the results are filtered, a hovered decoration has its hover borders updated as well,
    /// with regard to whether it is selected.
    /// </summary>
    public override void FilterSearchResults(string search, bool adjustRect)
    {
        base.FilterSearchResults(search, adjustRect);
        scrDecorationManager manager = editor.customLevel.decManager;
        if (manager.hoveredDecoration is { } hovered)
            manager.ShowHoverBorders(hovered, false, selectedDecorations.Contains(hovered));
    }

    /// <summary>
    /// Needs the exact word, so a part such as "imag" matches nothing.
    /// </summary>
    protected override bool MatchesType(LevelEvent source, string typeName) => typeName switch
    {
        "image" => source.eventType == LevelEventType.AddDecoration,
        "text" => source.eventType == LevelEventType.AddText,
        "particle" => source.eventType == LevelEventType.AddParticle,
        _ => false,
    };

    /// <summary>
    /// An event without a decoration is never found. The name counts only if the decoration's Name
    /// isn't empty, while the tag is read from the event and always searched.
    /// </summary>
    protected override bool MatchesSearch(LevelEvent source, string text)
    {
        if (scrDecorationManager.GetDecoration(source) is not { } decoration) return false;
        return (decoration.Name.Length > 0 && decoration.decorationName.MatchesSearch(text))
            || TagOf(source).Contains(text);
    }
}
