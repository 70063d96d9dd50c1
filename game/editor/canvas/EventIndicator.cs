namespace Tessaroon;

/// <summary>An event's icon on its tile, in the direction of the angle at which the event begins.</summary>
public sealed class EventIndicator : QuorBase
{
    /// <summary>Distance from the middle of the tile, and radius of the indicator, in tiles.</summary>
    private const float DistanceTiles = 0.8f, RadiusTiles = 0.2f;
    private const float DiameterUnits = 40;
    private static readonly Color outOfRangeColor = new(1, 0.72f, 0.72f);

    public Image icon = null!, circle = null!;
    private Canvas canvas = null!;
    public LevelEvent evnt = null!;
    public scrFloor floor = null!;
    /// <summary>Whether the event begins during the tile's turn. Only then can the indicator be dragged.</summary>
    public bool editable;
    /// <summary>Position among the tile's indicators.</summary>
    public int order;
    /// <summary>Where indicators overlap, the one with the highest order is in front.</summary>
    public int SortingOrder => canvas.SortingOrder;

    private bool isCW => !floor.isCCW;
    private double TurnRad => PlanetTurnRad(floor);
    private float EntryDeg => float.RadiansToDegrees((float)floor.entryangle);

    /// <summary>How far a planet turns on the tile, in whole degrees. 0 becomes a full turn, except on a midspin.</summary>
    public static float PlanetTurnDeg(scrFloor floor)
    {
        float turnDeg = MathF.Round(float.RadiansToDegrees((float)PlanetTurnRad(floor)));
        return turnDeg <= 1e-6f && !floor.midSpin ? 360 : turnDeg;
    }

    /// <summary>
    /// How far a planet turns on the tile, in radians. Calculated in single precision, like a midspin's exit angle; otherwise, a
    /// turn of 0 could become a full turn.
    /// </summary>
    private static double PlanetTurnRad(scrFloor floor) =>
        scrMisc.GetAngleMoved((float)floor.entryangle, (float)floor.exitangle, !floor.isCCW);

    public static EventIndicator Make(LevelEvent baseEvent, scrFloor baseFloor, int order)
    {
        var holder = new SceneObject("Event Indicator", baseFloor.Transform) { Tag = "EventIndicator" };
        holder.Transform.LocalPosition = default;
        // Compensate for the tile's size. On a large tile, the indicator would cover the ring of buttons, which doesn't grow.
        float tileScale = baseFloor.Transform.WorldScale.X;
        if (tileScale != 0) holder.Transform.LocalScale = new Vector3(1 / tileScale);
        var indicator = holder.Add<EventIndicator>();
        RectTransform face = SceneObject.MakeRect("Face", holder.Transform).RectTransform;
        float tile = controller.tileSize, scale = 2 * RadiusTiles * tile / DiameterUnits;
        face.LocalPosition = new Vector3(0, DistanceTiles * tile, 0);
        face.LocalScale = new Vector3(scale, scale, 1);
        face.SizeDelta = new Vector2(DiameterUnits);
        indicator.canvas = (Canvas)face.Object.Add(new Canvas { IsInWorld = true, SortingLayerName = TileButtons.SortingLayer });
        indicator.circle = Widgets.Plate(face, Color.White, DiameterUnits / 2);
        RectTransform iconArea = Widgets.StretchedArea(face, "Icon", DiameterUnits * 0.18f);
        indicator.icon = iconArea.Add<Image>();
        indicator.icon.Sprite = GCS.levelEventIcons.GetValueOrDefault(baseEvent.eventType);
        indicator.icon.Enabled = indicator.icon.Sprite != null;
        indicator.Init(baseEvent, baseFloor, order);
        return indicator;
    }

    public void Init(LevelEvent baseEvent, scrFloor baseFloor, int order)
    {
        evnt = baseEvent;
        floor = baseFloor;
        this.order = order;
        float offset = Convert.ToSingle(evnt["angleOffset"]);
        editable = offset >= 0 && offset <= PlanetTurnDeg(floor);
        circle.Color = editable ? Color.White : outOfRangeColor;
        Transform.EulerDeg = new Vector3(0, 0, (floor.isCCW ? offset : -offset) - EntryDeg);
    }

    public bool IsClickedAt(Vector2 point) =>
        Vector2.Distance(circle.Transform.Position.xy(), point) < RadiusTiles * controller.tileSize;

    /// <summary>The rotation in degrees that points in a direction, clamped to the nearer end of the tile's arc.</summary>
    public float ClampedRotationDegToward(Vector2 direction)
    {
        double bearing = Math.Atan2(direction.X, direction.Y), arc = TurnRad;
        double moved = scrMisc.GetAngleMoved(floor.entryangle, bearing, isCW);
        if (Math.Abs(arc) <= 1e-6) (arc, moved) = (scrMisc.TwoPi, floor.midSpin ? 0 : moved);
        if (moved > arc) moved = moved - arc < scrMisc.TwoPi - moved ? arc : 0;
        return float.RadiansToDegrees((float)((floor.isCCW ? moved : -moved) - floor.entryangle));
    }

    /// <summary>The event's angle for the current rotation, in whole degrees after the planet arrives.</summary>
    public float GetIndicatedAngleOffsetDeg()
    {
        double bearing = -float.DegreesToRadians(Transform.EulerDeg.Z);
        return MathF.Round(float.RadiansToDegrees((float)scrMisc.GetAngleMoved(floor.entryangle, bearing, isCW))) % 360;
    }

    /// <summary>Keeps the icon upright, and the event that the inspector shows in front of the others.</summary>
    public override void LateUpdate()
    {
        circle.Transform.Rotation = Quaternion.Identity;
        bool isSelected = editor.levelEventsPanel.selectedEvent == evnt;
        icon.Color = (isSelected ? editor.vfxIconColor : Color.Black).WithAlpha(evnt.active ? 1 : 0.33f);
        int drawOrder = isSelected ? editor.events.Count + 1 : order;
        canvas.SortingOrder = 2 * drawOrder + 1;
    }
}
