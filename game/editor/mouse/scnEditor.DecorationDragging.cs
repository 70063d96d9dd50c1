namespace Tessaroon;

/// <summary>Selected decorations are moved by hand, at the pace that their parallax leaves them.</summary>
public sealed partial class scnEditor
{
    /// <summary>In world units: how much further the other axis must go before a locked drag changes its axis.</summary>
    private const float DragAxisMagnetValue = 1;

    private readonly Dictionary<scrDecoration, Vector2> decorationPositionsAtDragStart = [];
    private bool isAlongX, hasMovedDecorations;

    private void DragDecorationsStart()
    {
        if (lockPathEditing) return;
        decorationPositionsAtDragStart.Clear();
        foreach (LevelEvent source in selectedDecorations)
            if (scrDecorationManager.GetDecoration(source).OrNull() is { } decoration)
                decorationPositionsAtDragStart[decoration] = PlaceWithoutParallax(decoration);
        hasMovedDecorations = false;
        pointerDownObjectType = PointerDownObjectType.Decoration;
    }

    /// <param name="ignoreModifiers">Shift keeps a plain drag on one axis.</param>
    public void DragDecorations(Vector2 travel, bool ignoreModifiers)
    {
        if (travel == Vector2.Zero && !hasMovedDecorations) return;
        RecordDecorationDrag();
        float headStart = isAlongX ? DragAxisMagnetValue : -DragAxisMagnetValue;
        isAlongX = MathF.Abs(travel.X) + headStart > MathF.Abs(travel.Y);
        bool keepsAxis = QelInput.holdingShift && !ignoreModifiers;
        foreach (LevelEvent source in selectedDecorations)
        {
            if (source.locked || scrDecorationManager.GetDecoration(source).OrNull() is not { forceLock: false } decoration
                || !decorationPositionsAtDragStart.TryGetValue(decoration, out Vector2 start)) continue;
            Vector2 way = GetDecorationDragDelta(travel, decoration, parallax: true);
            Vector2 parallax = source.data.ContainsKey("parallax") ? source.GetVector2("parallax") : default;
            if (parallax.X == 100 || (keepsAxis && !isAlongX)) way.X = 0;
            if (parallax.Y == 100 || (keepsAxis && isAlongX)) way.Y = 0;
            PutDecoration(source, decoration, start + way);
        }
        if (SelectionDecorationIsSingle()) levelEventsPanel.UpdatePropertyText(selectedDecorations[0], "position");
    }

    /// <summary>All of a drag is one step of undo, which its first movement records.</summary>
    internal void RecordDecorationDrag()
    {
        if (!hasMovedDecorations) SaveState(clearRedo: false);
        hasMovedDecorations = true;
    }

    /// <summary>Something that follows the view by half must be moved twice as far to stay under the pointer.</summary>
    public Vector2 GetDecorationDragDelta(Vector2 translation, scrDecoration dec, bool parallax)
    {
        if (!parallax) return translation;
        Vector2 share = Vector2.One - dec.parallax.multiplier;
        return translation / new Vector2(share.X == 0 ? 1 : share.X, share.Y == 0 ? 1 : share.Y);
    }

    private Vector2 PlaceWithoutParallax(scrDecoration decoration)
    {
        LevelEvent source = decoration.sourceLevelEvent;
        scrParallax parallax = decoration.parallax;
        Vector2 moved = (camera.Transform.Position - parallax.posCamAtStart).xy() * parallax.multiplier;
        bool hasOffset = source.data.ContainsKey("parallaxOffset")
            && !(source.data.ContainsKey("parallax") && source.GetVector2("parallax") == Vector2.Zero);
        Vector2 offset = hasOffset ? source.GetVector2("parallaxOffset") * controller.tileSize : default;
        return decoration.Transform.Position.xy() - moved - offset;
    }

    /// <summary>To a hundredth of a pixel: shorter to read, and nobody sees the rest.</summary>
    private static Vector2 InTiles(Vector2 place)
    {
        Vector2 tiles = place / controller.tileSize;
        return new Vector2(MathF.Round(tiles.X, 4), MathF.Round(tiles.Y, 4));
    }

    private void PutDecoration(LevelEvent source, scrDecoration decoration, Vector2 place)
    {
        if (source["relativeTo"] is DecPlacementType.Tile)
            place -= floors[Math.Clamp(source.floor, 0, floors.Count - 1)].Transform.Position.xy();
        source["position"] = InTiles(place);
        decoration.SetPosition(place, decoration.pivotOffsetVec);
    }
}
