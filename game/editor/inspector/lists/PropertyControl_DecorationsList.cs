namespace Tessaroon;

/// <summary>The editor's list of decorations: found by words, dragged to another depth, hidden and locked together.</summary>
public sealed partial class PropertyControl_DecorationsList : PropertyControl_List
{
    public Button removeButton = null!, toggleHideAllButton = null!, toggleLockAllButton = null!;
    public Image toggleHideAllIndicator = null!, toggleLockAllIndicator = null!;
    public Sprite? eyeOpenSprite, eyeClosedSprite, lockOpenSprite, lockClosedSprite;
    public bool applyOnDecorationUpdate, forceHideAll, forceLockAll;
    public readonly List<scrDecoration> cachedDecorations = [];
    public RectTransform buttonsContainer = null!;
    public LevelEventType[] decorationButtonTypes =
        [LevelEventType.AddDecoration, LevelEventType.AddText, LevelEventType.AddObject, LevelEventType.AddParticle];

    public override void Start()
    {
        base.Start();
        removeButton.Clicked += () => editor.DeleteMultiSelectionDecorations();
        toggleHideAllButton.Clicked += ToggleHideAll;
        toggleLockAllButton.Clicked += ToggleLockAll;
        listItemPool.Initialize();
        applyOnDecorationUpdate = true;
    }

    public override void LateUpdate()
    {
        base.LateUpdate();
        removeButton.IsInteractable = selectedDecorations.Count > 0;
        Show(toggleHideAllIndicator, forceHideAll, forceHideAll ? eyeClosedSprite : eyeOpenSprite);
        Show(toggleLockAllIndicator, forceLockAll, forceLockAll ? lockClosedSprite : lockOpenSprite);
        if (applyOnDecorationUpdate) ApplyOnDecorationUpdate();
    }

    /// <summary>One was added: the list follows at the end of the frame, however many there are.</summary>
    public void OnDecorationUpdate() => applyOnDecorationUpdate = true;

    public void ApplyOnDecorationUpdate()
    {
        if (searchField.Exists()) FilterSearchResults(searchField.Value, adjustRect: false);
        ApplyHideAll();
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
        foreach (LevelEvent source in selectedDecorations)
            if (scrDecorationManager.GetDecoration(source) is { } decoration) cachedDecorations.Add(decoration);
    }

    public override void OnItemDropMiddle() => applyOnDecorationUpdate = true;

    /// <summary>Later ones lie on top: the dragged ones come before or behind the row that they were dropped at.</summary>
    public override void OnItemDropSides()
    {
        if (cachedHighlightedItem == null) return;
        scrDecoration target = scrDecorationManager.GetDecoration(cachedHighlightedItem.sourceLevelEvent)!;
        bool isOntoItself = cachedDecorations.Contains(target);
        bool isBelow = MathF.Abs(draggingIndicatorBar.Position.Y - cachedHighlightedItem.rt.Position.Y) > 0.01f;
        int index = allDecorations.IndexOf(target);
        List<scrDecoration> moved = [.. cachedDecorations.OrderBy(allDecorations.IndexOf)];
        foreach (scrDecoration decoration in moved)
        {
            allDecorations.Remove(decoration);
            editor.decorations.Remove(decoration.sourceLevelEvent);
        }
        if (!isOntoItself) index = allDecorations.IndexOf(target) + (isBelow ? 1 : 0);
        index = Math.Clamp(index, 0, allDecorations.Count);
        for (int i = 0; i < moved.Count; i++)
        {
            moved[i].Transform.SiblingIndex = index + i;
            allDecorations.Insert(index + i, moved[i]);
            editor.decorations.Insert(index + i, moved[i].sourceLevelEvent);
            lastSelectedIndex = index + i;
        }
        applyOnDecorationUpdate = true;
    }

    public override void ClearDragCache()
    {
        base.ClearDragCache();
        cachedDecorations.Clear();
    }

    private void Show(Image indicator, bool isOn, Sprite? sprite) =>
        (indicator.Sprite, indicator.Color) = (sprite, isOn ? restrictedStateColor : normalStateColor);
}
