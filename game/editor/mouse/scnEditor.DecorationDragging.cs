namespace Tessaroon;

/// <summary>Dragging selected decorations. Each stays under the pointer, whatever its position is relative to.</summary>
public sealed partial class scnEditor
{
    /// <summary>
    /// With Shift held, decorations only move along one axis. To change to the other one, the movement along it must be longer by
    /// this distance, in world units.
    /// </summary>
    private const float DragAxisMagnetValue = 1;

    /// <summary>The positions that the level contained when the drag began.</summary>
    private readonly Dictionary<scrDecoration, Vector2> decorationPositionsAtDragStart = [];
    internal bool hasMovedDecorations;
    private bool isDragHorizontal = true;

    private void DragDecorationsStart()
    {
        if (lockPathEditing) return;
        decorationPositionsAtDragStart.Clear();
        foreach (LevelEvent source in selectedDecorations)
            if (scrDecorationManager.GetDecoration(source).OrNull() is { } decoration)
                decorationPositionsAtDragStart[decoration] = source.GetVector2("position");
        hasMovedDecorations = false;
        pointerDownObjectType = PointerDownObjectType.Decoration;
    }

    /// <param name="ignoreModifiers">
    /// Whether to move the decorations by exactly this distance. Otherwise they stay under the pointer while the view moves, and
    /// Shift limits them to one axis.
    /// </param>
    public void DragDecorations(Vector2 travel, bool ignoreModifiers)
    {
        if (travel == Vector2.Zero && !hasMovedDecorations) return;
        SaveDragUndoStep();
        float headStart = isDragHorizontal ? DragAxisMagnetValue : -DragAxisMagnetValue;
        isDragHorizontal = MathF.Abs(travel.X) + headStart > MathF.Abs(travel.Y);
        Vector2 axes = !QelInput.holdingShift ? Vector2.One : isDragHorizontal ? Vector2.UnitX : Vector2.UnitY;
        foreach (LevelEvent source in selectedDecorations)
        {
            if (source.locked || scrDecorationManager.GetDecoration(source).OrNull() is not { forceLock: false } decoration
                || !decorationPositionsAtDragStart.TryGetValue(decoration, out Vector2 start)) continue;
            Vector2 movement = ignoreModifiers ? travel : (travel - TravelWithView(decoration)) * axes;
            source["position"] = RoundPosition(start + decoration.GetDecorationDragDelta(movement));
            decoration.SetPlacementType(decoration.placementType);
            decoration.SetPosition(decoration.startPos, decoration.pivotOffsetVec);
        }
        if (SelectionDecorationIsSingle()) levelEventsPanel.UpdatePropertyText(selectedDecorations[0], "position");
    }

    /// <summary>Records the undo step at the first movement of a drag. The whole drag is one step.</summary>
    internal void SaveDragUndoStep()
    {
        if (!hasMovedDecorations) SaveState(clearRedo: false);
        hasMovedDecorations = true;
    }

    private void EndDecorationDrag()
    {
        levelEventsPanel.ShowCommonValues();
        // If the level was saved during the drag, its file contains only a part of the movement.
        if (!hasMovedDecorations || unsavedChanges || levelFileHash == QelFile.HashOf(levelData.Encode())) return;
        unsavedChanges = true;
        saveStateLastFrame = Time.Frame;
    }

    /// <summary>
    /// Rounds to about a hundredth of a pixel by default, which is short and looks the same. Adding 0 turns -0 into 0.
    /// </summary>
    private static Vector2 RoundPosition(Vector2 position, int digits = 4) =>
        new(MathF.Round(position.X, digits) + 0f, MathF.Round(position.Y, digits) + 0f);
}
