namespace Tessaroon;

/// <summary>Copies, cuts, pastes and duplicates decorations. Nothing happens while something is being dragged.</summary>
public sealed partial class scnEditor
{
    public void CopyDecoration(LevelEvent toCopy, bool clearClipboard = true)
    {
        if (dragging) return;
        if (clearClipboard) clipboard.Clear();
        clipboard.Add(toCopy.Copy());
        SetClipboardContent(ClipboardContent.Decorations);
    }

    public void MultiCopyDecorations()
    {
        if (dragging) return;
        clipboard.Clear();
        foreach (int index in IndicesOf(selectedDecorations)) CopyDecoration(decorations[index], clearClipboard: false);
    }

    public void CutDecoration(LevelEvent toCut)
    {
        if (dragging) return;
        using var scope = new SaveStateScope(this);
        CopyDecoration(toCut);
        RemoveEvent(toCut);
    }

    public void MultiCutDecorations()
    {
        if (dragging) return;
        using var scope = new SaveStateScope(this);
        MultiCopyDecorations();
        DeleteMultiSelectionDecorations();
    }

    public void DuplicateDecorations()
    {
        if (dragging) return;
        using var scope = new SaveStateScope(this);
        MultiCopyDecorations();
        PasteDecorations(duplicating: true);
    }

    /// <summary>Pastes decorations to each selected tile or, if there is none, where they were, and selects them.</summary>
    /// <param name="duplicating">
    /// Whether each copy comes right after its original. Otherwise all come after the last selected decoration, or at the end.
    /// </param>
    private void PasteDecorations(bool duplicating)
    {
        if (dragging || clipboardContent != ClipboardContent.Decorations || clipboard.Count == 0) return;
        ImportClipboardFiles();
        using var scope = new SaveStateScope(this);
        List<LevelEvent> pasted = duplicating || SelectionIsEmpty() ? CloneClipboard() : CloneClipboardForSelectedTiles();
        // In a shorter level, a copy's tile may not exist. Use the last tile instead, or the copy would move whenever the path
        // grows.
        if (!duplicating) pasted.ForEach(copy => copy.floor = Math.Min(copy.floor, floors.Count - 1));
        int[] originalIndices = [.. IndicesOf(selectedDecorations)];
        int last = originalIndices.Length > 0 ? originalIndices[^1] : decorations.Count - 1;
        AddDecorations(pasted, index => duplicating && index < originalIndices.Length ? originalIndices[index] : last);
        DeselectAllDecorations();
        AddDecorationsToSelection(pasted);
        levelEventsPanel.ShowInspector(true, true);
        levelEventsPanel.ShowPanel(pasted[^1].eventType, 0);
        propertyControlDecorationsList.OrNull()?.RefreshScrollRectPosition(pasted[^1]);
    }

    public void DeleteMultiSelectionDecorations()
    {
        if (SelectionDecorationIsEmpty()) return;
        RemoveEvents([.. selectedDecorations]);
        UpdateDecorationHandles();
    }

    private List<LevelEvent> CloneClipboard() => [.. clipboard.Select(static copied => ((LevelEvent)copied).Copy())];

    private List<LevelEvent> CloneClipboardForSelectedTiles()
    {
        var copies = new List<LevelEvent>();
        foreach (scrFloor floor in selectedFloors)
            foreach (LevelEvent copy in CloneClipboard())
            {
                copy["relativeTo"] = DecPlacementType.Tile;
                copy.floor = floor.seqID;
                copies.Add(copy);
            }
        return copies;
    }

    /// <summary>Indices of the decorations, in the order of the level.</summary>
    private IEnumerable<int> IndicesOf(List<LevelEvent> subset)
    {
        var lookup = new HashSet<LevelEvent>(subset);
        return Enumerable.Range(0, decorations.Count).Where(index => lookup.Contains(decorations[index]));
    }
}
