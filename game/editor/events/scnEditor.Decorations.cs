namespace Tessaroon;

/// <summary>Adds decorations to the level and removes them.</summary>
public sealed partial class scnEditor
{
    /// <summary>Readable on light tiles and on a dark background.</summary>
    private const string NewTextColor = "ff5c56ff";

    /// <summary>Creates a decoration, without adding it, at the selected tile or else in the centre of the view.</summary>
    private LevelEvent CreateDecoration(LevelEventType eventType)
    {
        var decoration = new LevelEvent(LevelEvent.NoFloor, eventType);
        if (SelectionIsSingle())
        {
            decoration["relativeTo"] = DecPlacementType.Tile;
            decoration.floor = selectedFloors[0].seqID;
            decoration["position"] = Vector2.Zero;
        }
        else decoration["position"] = RoundPosition(camera.Transform.Position.xy() / controller.tileSize);
        if (eventType == LevelEventType.AddText) decoration["color"] = NewTextColor;
        return decoration;
    }

    public LevelEvent AddDecoration(LevelEventType eventType, int index = -1)
    {
        LevelEvent decoration = CreateDecoration(eventType);
        AddDecoration(decoration, index);
        return decoration;
    }

    /// <param name="index">The new decoration comes after this one; -1 puts it last.</param>
    public void AddDecoration(LevelEvent decoration, int index = -1)
    {
        using var scope = new SaveStateScope(this);
        decorations.Insert(index == -1 ? decorations.Count : index + 1, decoration);
        customLevel.decManager.CreateDecoration(decoration, out _, index)?.SetCollider(true);
    }

    /// <summary>Adds several decorations at once, perhaps thousands.</summary>
    /// <param name="getInsertAfterIndex">
    /// Maps the index of each new decoration to that of the old one before it. The results must not decrease.
    /// </param>
    private void AddDecorations(List<LevelEvent> added, Func<int, int> getInsertAfterIndex)
    {
        using var scope = new SaveStateScope(this);
        LevelEvent[] oldDecorations = [.. decorations];
        decorations.Clear();
        int next = 0;
        for (int oldIndex = 0; oldIndex < oldDecorations.Length; oldIndex++)
        {
            decorations.Add(oldDecorations[oldIndex]);
            while (next < added.Count && getInsertAfterIndex(next) == oldIndex) decorations.Add(added[next++]);
        }
        while (next < added.Count) decorations.Add(added[next++]);
        foreach (LevelEvent decoration in added) customLevel.decManager.CreateDecoration(decoration, out _)?.SetCollider(true);
        customLevel.decManager.SortLike(decorations);
        // At the same depth, decorations that were created later are in front, so recreate all in order.
        refreshDecSprites = true;
    }

    private void OnDecorationsRemoved()
    {
        UpdateDecorationObjects();
        UpdateDecorationHandles();
        levelEventsPanel.ShowPanel(LevelEventType.None);
        levelEventsPanel.HideAllInspectorTabs();
        if (SelectionDecorationIsEmpty()) OnDecorationAllItemsDeselected();
        refreshBgSprites = true;
    }
}
