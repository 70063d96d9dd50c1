/*
 * Shows one event as a row and passes pointer events on to the list that owns it. Build creates
 * the parts, OnCreate connects their handlers, and SetEvent fills the row; it may run again with
 * another event, so it has to replace what the previous one left. Subclasses add the name and icon
 * and decide what a click and the selection mean. The field propertyControlList must be set before
 * SetEvent, which asks it whether to show tags or names.
 */
namespace Tessaroon;

/// <summary>
/// A row of a list of events. Only a few rows exist; they show other events when the list scrolls. The list handles drags and
/// highlights.
/// </summary>
public abstract class ListItem : QuorBase
{
    public Text itemName = null!, itemTagText = null!;
    public RectTransform rt = null!;
    /// <summary>The background of a selected row, and the border of a row onto which something is dragged.</summary>
    public SceneObject selectionBackground = null!, selectionHighlight = null!;
    public KorvexEventTrigger eventTrigger = null!;
    public Button floorButton = null!;
    public Image floorButtonImage = null!;
    public Text floorIDText = null!;
    public Image itemTypeImage = null!, tagImage = null!;
    public LevelEvent sourceLevelEvent = null!;
    public PropertyControl_List propertyControlList = null!;
    public float displayedButtonColorMultiplier = 1;
    /// <summary>
    /// Index of the tile that the button shows and selects. It is clamped to the existing tiles, so
    /// it can differ from the event's own floor, which stays unchanged.
    /// </summary>
    public int floorID;

    /// <summary>Adds the parts that all rows have.</summary>
    public void Build(RectTransform area)
    {
        rt = area;
        Widgets.Plate(area, Color.Clear);
        selectionBackground = AddPlate(area, "Selected", Color.White).Object;
        Image border = AddPlate(area, "Highlight", Color.Clear);
        (border.BorderWidth, border.BorderColor) = (KitStyle.BorderWidth, Palette.Sky);
        selectionHighlight = border.Object;
        selectionHighlight.SetActive(false);
        // The type and tag icons share one place, as do the two texts, because ShowItemTag enables
        // just one pair at a time.
        itemTypeImage = AddIcon(area, "Type", 0, 22, "editor/list/picture");
        tagImage = AddIcon(area, "Tag", 0, 22, "editor/list/tag");
        itemName = AddText(area, "Name");
        itemTagText = AddText(area, "Tag text");
        RectTransform tile = Widgets.Area(area, "Tile", new Vector2(1, 0.5f), new Vector2(-8, 0), new Vector2(40, 24));
        floorButtonImage = Widgets.Plate(tile, Color.White, 6);
        floorButton = tile.Add<Button>();
        floorButton.Colors = KitStyle.TintColors with { Normal = Palette.Dim, Selected = Palette.Dim, BorderWidth = 0 };
        floorIDText = KitStyle.ControlText(tile, "Number", TextAlign.Centre, KitStyle.UnitSize, inset: 0);
        eventTrigger = area.Add<KorvexEventTrigger>();
    }

    /// <param name="anchorX">0 measures from the left edge, 1 from the right.</param>
    protected static Image AddIcon(RectTransform area, string name, float anchorX, float x, string icon)
    {
        RectTransform iconArea = Widgets.Area(area, name, new Vector2(anchorX, 0.5f), new Vector2(x, 0), new Vector2(22));
        // With the pivot in the centre, x is the distance from the edge to the middle of the icon:
        // 22 with a width of 22 covers 11 to 33.
        iconArea.Pivot = new Vector2(0.5f);
        return Widgets.Icon(iconArea, icon, Color.White);
    }

    private static Image AddPlate(RectTransform area, string name, Color color)
    {
        RectTransform plateArea = Widgets.StretchedArea(area, name);
        // Makes the plate 4 units lower than the row, so that the plates of neighbouring rows
        // don't touch.
        plateArea.SizeDelta = new Vector2(0, -4);
        Image plate = Widgets.Plate(plateArea, color, KitStyle.CornerRadius);
        // The plates cover the row, so they must let the pointer through to the parts that handle
        // it.
        plate.TakesPointer = false;
        return plate;
    }

    private static Text AddText(RectTransform area, string name)
    {
        Text text = KitStyle.ControlText(area, name, TextAlign.Left);
        // The left icon ends at 33, so the text starts 11 units after it.
        text.RectTransform.OffsetMin = new Vector2(44, 0);
        return text;
    }

    public override void OnCreate()
    {
        base.OnCreate();
        floorButton.Clicked += SelectFloorButton;
        eventTrigger.onPointerClick = _ => SelectItemButton();
        // These handlers read propertyControlList only when they run, so the list may be assigned
        // after OnCreate.
        eventTrigger.onPointerDown = pointer => propertyControlList.PointerDown(pointer, this);
        eventTrigger.onBeginDrag = pointer => propertyControlList.BeginDrag(pointer, this);
        eventTrigger.onPointerEnter = pointer => propertyControlList.PointerEnter(pointer, this);
        eventTrigger.onPointerExit = pointer => propertyControlList.PointerExit(pointer, this);
    }

    public virtual void SetEvent(LevelEvent ev)
    {
        sourceLevelEvent = ev;
        // Must come before the number is written below, which uses the clamped floorID.
        ValidateFloorID();
        ShowItemTag(propertyControlList.ShowingTagsOnItems);
        // The tile button stays for events without a placement in "relativeTo" and for those
        // placed relative to a tile. Any other placement hides it.
        floorButton.Object.SetActive(ev.data.GetValueOrDefault("relativeTo") is not DecPlacementType or DecPlacementType.Tile);
        floorIDText.Content = floorID.ToString();
        ShowSelectionBackground(IsSelected());
    }

    public virtual void OnHover(bool enteredCursor) { }

    public virtual void ShowSelectionBackground(bool selected)
    {
        selectionBackground.SetActive(selected);
        Color contentColor = selected ? Palette.Ink : Color.White;
        itemName.Color = itemTagText.Color = itemTypeImage.Color = tagImage.Color = floorButtonImage.Color = contentColor;
        // The number lies on the tile plate, which has just taken the content colour, so it needs
        // the opposite colour to stay readable.
        floorIDText.Color = selected ? Color.White : Palette.Ink;
    }

    public virtual void SelectItemButton() { }

    public virtual bool IsSelected() => editor.selectedDecorations.Contains(sourceLevelEvent);
    public void ShowHighlight(bool show) => selectionHighlight.SetActive(show);
    public void SetSelectedState(bool selected) => ShowSelectionBackground(selected);

    /// <summary>
    /// Shows either the tag with its icon or the name with its icon, never both, since they
    /// overlap.
    /// </summary>
    public void ShowItemTag(bool show)
    {
        itemTagText.Enabled = tagImage.Enabled = show;
        itemName.Enabled = itemTypeImage.Enabled = !show;
    }

    /// <summary>
    /// With 10 tiles, a floor of 12 becomes 9 and -1 becomes 0. The inner Max keeps the upper limit
    /// at 0 when there are no tiles, because Math.Clamp throws if the maximum is below the minimum.
    /// </summary>
    public void ValidateFloorID() => floorID = Math.Clamp(sourceLevelEvent.floor, 0, Math.Max(0, editor.floors.Count - 1));

    public void SelectFloorButton()
    {
        // Clamped again, because tiles may have been removed since the row was filled.
        ValidateFloorID();
        editor.SelectFloor(editor.floors[floorID], cameraJump: true);
    }
}
