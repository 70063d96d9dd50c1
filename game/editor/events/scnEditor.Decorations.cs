namespace Tessaroon;

/// <summary>Adds decorations to the level and takes them out.</summary>
public sealed partial class scnEditor
{
    /// <summary>To be read on the light road as well as before the night.</summary>
    private const string NewTextColor = "ff5c56ff";

    /// <summary>Placed by the selected tile, or in the middle of the view.</summary>
    public LevelEvent CreateDecoration(LevelEventType eventType)
    {
        var decoration = new LevelEvent(LevelEvent.NoFloor, eventType);
        if (SelectionIsSingle())
        {
            decoration["relativeTo"] = DecPlacementType.Tile;
            decoration.floor = selectedFloors[0].seqID;
            decoration["position"] = Vector2.Zero;
        }
        else decoration["position"] = ShortenPosition(camera.Transform.Position.xy() / controller.tileSize);
        if (eventType == LevelEventType.AddText) decoration["color"] = NewTextColor;
        return decoration;
    }

    public LevelEvent AddDecoration(LevelEventType eventType, int index = -1)
    {
        LevelEvent decoration = CreateDecoration(eventType);
        AddDecoration(decoration, index);
        return decoration;
    }

    /// <param name="index">The one behind which it comes; -1 puts it at the end.</param>
    public void AddDecoration(LevelEvent decoration, int index = -1)
    {
        using var scope = new SaveStateScope(this);
        decorations.Insert(index == -1 ? decorations.Count : index + 1, decoration);
        customLevel.decManager.CreateDecoration(decoration, out _, index)?.SetCollider(true);
    }

    /// <summary>Several at once, which may be thousands.</summary>
    /// <param name="behind">From the number of a new one to the place behind which it comes; never less than that of the one before.</param>
    private void AddDecorations(List<LevelEvent> added, Func<int, int> behind)
    {
        using var scope = new SaveStateScope(this);
        LevelEvent[] before = [.. decorations];
        decorations.Clear();
        int next = 0;
        for (int place = 0; place < before.Length; place++)
        {
            decorations.Add(before[place]);
            while (next < added.Count && behind(next) == place) decorations.Add(added[next++]);
        }
        while (next < added.Count) decorations.Add(added[next++]);
        foreach (LevelEvent decoration in added) customLevel.decManager.CreateDecoration(decoration, out _)?.SetCollider(true);
        customLevel.decManager.PutInOrder(decorations);
        // Of two that are equally deep the one made later lies in front.
        refreshDecSprites = true;
    }

    private void FollowRemovedDecorations()
    {
        UpdateDecorationObjects();
        UpdateDecorationHandles();
        levelEventsPanel.ShowPanel(LevelEventType.None);
        levelEventsPanel.HideAllInspectorTabs();
        if (SelectionDecorationIsEmpty()) OnDecorationAllItemsDeselected();
        refreshBgSprites = true;
    }
}
