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
    public int floorID;

    /// <summary>Adds the parts that all rows have.</summary>
    public void Build(RectTransform area)
    {
        rt = area;
        Widgets.Plate(area, Color.Clear);
        selectionBackground = Plate(area, "Selected", Color.White).Object;
        Image edge = Plate(area, "Highlight", Color.Clear);
        (edge.BorderWidth, edge.BorderColor) = (KitLook.EdgeWidth, Palette.Sky);
        selectionHighlight = edge.Object;
        selectionHighlight.SetActive(false);
        itemTypeImage = Icon(area, "Type", 0, 22, "editor/list/picture");
        tagImage = Icon(area, "Tag", 0, 22, "editor/list/tag");
        itemName = Words(area, "Name");
        itemTagText = Words(area, "Tag text");
        RectTransform tile = Widgets.Area(area, "Tile", new Vector2(1, 0.5f), new Vector2(-8, 0), new Vector2(40, 24));
        floorButtonImage = Widgets.Plate(tile, Color.White, 6);
        floorButton = tile.Add<Button>();
        floorButton.Colors = KitLook.Shades with { Normal = Palette.Dim, Selected = Palette.Dim, EdgeWidth = 0 };
        floorIDText = KitLook.Writing(tile, "Number", TextAlign.Centre, KitLook.UnitSize, inset: 0);
        eventTrigger = area.Add<KorvexEventTrigger>();
    }

    /// <param name="pin">0 measures from the left edge, 1 from the right.</param>
    protected static Image Icon(RectTransform area, string name, float pin, float x, string icon)
    {
        RectTransform place = Widgets.Area(area, name, new Vector2(pin, 0.5f), new Vector2(x, 0), new Vector2(22));
        place.Pivot = new Vector2(0.5f);
        return Widgets.Icon(place, icon, Color.White);
    }

    private static Image Plate(RectTransform area, string name, Color color)
    {
        RectTransform place = Widgets.Filling(area, name);
        place.SizeDelta = new Vector2(0, -4);
        Image plate = Widgets.Plate(place, color, KitLook.Corner);
        plate.TakesPointer = false;
        return plate;
    }

    private static Text Words(RectTransform area, string name)
    {
        Text text = KitLook.Writing(area, name, TextAlign.Left);
        text.RectTransform.OffsetMin = new Vector2(44, 0);
        return text;
    }

    public override void OnCreate()
    {
        base.OnCreate();
        floorButton.Clicked += SelectFloorButton;
        eventTrigger.onPointerClick = _ => SelectItemButton();
        eventTrigger.onPointerDown = pointer => propertyControlList.PointerDown(pointer, this);
        eventTrigger.onBeginDrag = pointer => propertyControlList.BeginDrag(pointer, this);
        eventTrigger.onPointerEnter = pointer => propertyControlList.PointerEnter(pointer, this);
        eventTrigger.onPointerExit = pointer => propertyControlList.PointerExit(pointer, this);
    }

    public virtual void SetEvent(LevelEvent ev)
    {
        sourceLevelEvent = ev;
        ValidateFloorID();
        ShowItemTag(propertyControlList.ShowingTagsOnItems);
        floorButton.Object.SetActive(ev.data.GetValueOrDefault("relativeTo") is not DecPlacementType or DecPlacementType.Tile);
        floorIDText.Content = floorID.ToString();
        ShowSelectionBackground(IsSelected());
    }

    public virtual void OnHover(bool enteredCursor) { }

    public virtual void ShowSelectionBackground(bool selected)
    {
        selectionBackground.SetActive(selected);
        Color ink = selected ? Palette.Ink : Color.White;
        itemName.Color = itemTagText.Color = itemTypeImage.Color = tagImage.Color = floorButtonImage.Color = ink;
        floorIDText.Color = selected ? Color.White : Palette.Ink;
    }

    public virtual void SelectItemButton() { }

    public virtual bool IsSelected() => editor.selectedDecorations.Contains(sourceLevelEvent);
    public void ShowHighlight(bool show) => selectionHighlight.SetActive(show);
    public void SetSelectedState(bool selected) => ShowSelectionBackground(selected);

    public void ShowItemTag(bool show)
    {
        itemTagText.Enabled = tagImage.Enabled = show;
        itemName.Enabled = itemTypeImage.Enabled = !show;
    }

    public void ValidateFloorID() => floorID = Math.Clamp(sourceLevelEvent.floor, 0, Math.Max(0, editor.floors.Count - 1));

    public void SelectFloorButton()
    {
        ValidateFloorID();
        editor.SelectFloor(editor.floors[floorID], cameraJump: true);
    }
}
