/*
 * Makes an indicator for each event of a tile that has an angleOffset, and lets the mouse code
 * turn it. A press picks the indicator, movement only rotates it on screen, and the release writes
 * the angle into the event and reapplies the events. While draggedEvIndicator refers to an
 * existing indicator, Drag turns that instead of moving the view.
 */
namespace Tessaroon;

/// <summary>Indicators on the selected tile, which show at which angle its events begin, and can usually be dragged.</summary>
public sealed partial class scnEditor
{
    private const float IndicatorStepDeg = 15;

    private readonly List<EventIndicator> indicators = [];
    private EventIndicator? draggedEvIndicator;
    private Vector3 evIndPosAtDragStart;

    public void ShowEventIndicators(scrFloor? floor)
    {
        if (!floor.Exists()) return;
        DestroyEventIndicators();
        // The count so far numbers the indicators 0, 1, 2 in the order of their events.
        foreach (LevelEvent evnt in events)
            if (evnt.floor == floor.seqID && evnt.data.ContainsKey("angleOffset"))
                indicators.Add(EventIndicator.Make(evnt, floor, indicators.Count));
        if (indicators.Count > 0) tileButtons.ShowTurnArc(floor);
    }

    private void DestroyEventIndicators()
    {
        tileButtons.HideTurnArc();
        foreach (EventIndicator indicator in indicators)
            if (indicator.Exists()) indicator.Object.Destroy();
        indicators.Clear();
    }

    /// <summary>Starts dragging an indicator. With Control held, switches its event off or on instead.</summary>
    private void DragEventIndicatorStart()
    {
        Vector2 point = camera.ScreenToWorld(Input.MousePosition).xy();
        // Where indicators overlap, the highest sorting order wins. MaxBy gives null if none was
        // hit.
        draggedEvIndicator = indicators.Where(indicator => indicator.Exists() && indicator.IsClickedAt(point))
            .MaxBy(static indicator => indicator.SortingOrder);
        if (draggedEvIndicator == null) return;
        if (QelInput.holdingControl)
        {
            EnableEvent(draggedEvIndicator.evnt, !draggedEvIndicator.evnt.active);
            // Makes UpdateDrag skip Drag, so this press can't also turn the indicator.
            cancelDrag = true;
            return;
        }
        evIndPosAtDragStart = draggedEvIndicator.circle.Transform.Position;
        levelEventsPanel.ShowPanelOfEvent(draggedEvIndicator.evnt);
    }

    private void DragEventIndicator(EventIndicator indicator, Vector2 travel)
    {
        if (!indicator.editable || !dragging) return;
        indicator.circle.Color = new Color(0.9f, 0.9f, 0.9f);
        // Travel is the whole way since the press, so it is added to the circle's position at that
        // time, not its current one.
        Vector2 direction = (evIndPosAtDragStart - indicator.Transform.Position).xy() + travel;
        float rotationDeg = indicator.ClampedRotationDegToward(direction);
        // Without Shift, 52 degrees becomes 45, and 53 becomes 60.
        indicator.Transform.EulerDeg = new Vector3(0, 0,
            QelInput.holdingShift ? rotationDeg : IndicatorStepDeg * MathF.Round(rotationDeg / IndicatorStepDeg));
    }

    private void DropEventIndicator(EventIndicator indicator)
    {
        draggedEvIndicator = null;
        // An indicator that isn't editable is let go here with its event unchanged.
        if (!indicator.editable) return;
        using var scope = new SaveStateScope(this);
        indicator.evnt["angleOffset"] = indicator.GetIndicatedAngleOffsetDeg();
        indicator.circle.Color = Color.White;
        ApplyEventsToFloors();
        levelEventsPanel.ShowPanelOfEvent(indicator.evnt);
    }
}
