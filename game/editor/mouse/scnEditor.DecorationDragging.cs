namespace Tessaroon;

/// <summary>Selected decorations are moved by hand; each stays under the pointer, whatever its place is counted from.</summary>
public sealed partial class scnEditor
{
    /// <summary>In world units: how much further the other axis must go before a locked drag changes its axis.</summary>
    private const float DragAxisMagnetValue = 1;

    /// <summary>As the level has them.</summary>
    private readonly Dictionary<scrDecoration, Vector2> decorationPositionsAtDragStart = [];
    internal bool hasMovedDecorations;
    private bool isAlongX = true;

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
    /// The way is the decorations' own. Else it is the pointer's: they stay below it, and Shift keeps them on one axis.
    /// </param>
    public void DragDecorations(Vector2 travel, bool ignoreModifiers)
    {
        if (travel == Vector2.Zero && !hasMovedDecorations) return;
        RecordDecorationDrag();
        float headStart = isAlongX ? DragAxisMagnetValue : -DragAxisMagnetValue;
        isAlongX = MathF.Abs(travel.X) + headStart > MathF.Abs(travel.Y);
        Vector2 axes = !QelInput.holdingShift ? Vector2.One : isAlongX ? Vector2.UnitX : Vector2.UnitY;
        foreach (LevelEvent source in selectedDecorations)
        {
            if (source.locked || scrDecorationManager.GetDecoration(source).OrNull() is not { forceLock: false } decoration
                || !decorationPositionsAtDragStart.TryGetValue(decoration, out Vector2 start)) continue;
            Vector2 way = ignoreModifiers ? travel : (travel - TravelWithView(decoration)) * axes;
            source["position"] = ShortenPosition(start + decoration.GetDecorationDragDelta(way));
            decoration.SetPlacementType(decoration.placementType);
            decoration.SetPosition(decoration.startPos, decoration.pivotOffsetVec);
        }
        if (SelectionDecorationIsSingle()) levelEventsPanel.UpdatePropertyText(selectedDecorations[0], "position");
    }

    /// <summary>All of a drag is one step of undo, which its first movement records.</summary>
    internal void RecordDecorationDrag()
    {
        if (!hasMovedDecorations) SaveState(clearRedo: false);
        hasMovedDecorations = true;
    }

    private void EndDecorationDrag()
    {
        levelEventsPanel.ShowCommonValues();
        // Who saves on the way has written only a part of it.
        if (!hasMovedDecorations || unsavedChanges || levelMark == QelFile.MarkOf(levelData.Encode())) return;
        unsavedChanges = true;
        saveStateLastFrame = Time.Frame;
    }

    /// <summary>To a hundredth of a pixel: shorter to read, and nobody sees the rest. No zero keeps a minus.</summary>
    private static Vector2 ShortenPosition(Vector2 position, int digits = 4) =>
        new(MathF.Round(position.X, digits) + 0f, MathF.Round(position.Y, digits) + 0f);
}
