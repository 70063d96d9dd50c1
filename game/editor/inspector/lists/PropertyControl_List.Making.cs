/*
 * Builds the objects of a list in code and stores them in the fields that the rest of the class
 * works with. A derived class calls MakeRoot, then BuildSearch and BuildRows with that root, and
 * adds itself to the root's object. This must be done before Start, which connects the buttons and
 * reads the row height from the template.
 */
namespace Tessaroon;

/// <summary>The parts that all lists are put together from: the search above, the rows below it.</summary>
public abstract partial class PropertyControl_List
{
    /// <summary>
    /// TopHeight is the 40 of the search line and a gap of 8.
    /// </summary>
    private const float Margin = 16, TopHeight = 48, ButtonSize = 40, IconMargin = 9;

    protected static RectTransform MakeRoot(string name, RectTransform area)
    {
        RectTransform root = SceneObject.Rect(name, area).RectTransform;
        (root.AnchorMin, root.AnchorMax, root.Pivot) = (Vector2.UnitY, Vector2.One, Vector2.One);
        // Anchored to the full width of the top edge, it is 32 narrower than the area and moved 16
        // to the left. In an area 400 wide it reaches from 16 to 384. The height stays 0 until
        // LateUpdate fits it to parentReferenceRT.
        root.SizeDelta = new Vector2(-2 * Margin, 0);
        root.AnchoredPosition = new Vector2(-Margin, 0);
        return root;
    }

    /// <summary>Gives the line, for more buttons.</summary>
    protected RectTransform BuildSearch(RectTransform root)
    {
        RectTransform line = SceneObject.Rect("Search", root).RectTransform;
        (line.AnchorMin, line.AnchorMax, line.Pivot) = (Vector2.UnitY, Vector2.One, Vector2.One);
        line.SizeDelta = new Vector2(0, ButtonSize);
        var row = line.Add<Layout>();
        (row.Gap, row.FillsAcross) = (2, true);
        RectTransform box = SceneObject.Rect("Field", line).RectTransform;
        box.AnchorMax = Vector2.One;
        searchField = KitFields.Make(box);
        searchFieldPlaceholder = searchField.Placeholder;
        clearSearchFieldButton = Widgets.IconButton(
            Widgets.Area(box, "Clear", new Vector2(1, 0.5f), new Vector2(-6, 0), new Vector2(28)), "cross");
        (showTagsToggleButton, _) = Square(line, "tag");
        showTagsToggleButton.Named("editor.name.tags");
        return line;
    }

    /// <param name="below">Left free for buttons.</param>
    /// <param name="makeRow">The one that all rows are copied from.</param>
    protected void BuildRows(RectTransform root, float below, Func<Transform, ListItem> makeRow)
    {
        RectTransform body = Widgets.Filling(root, "Rows");
        // The rows fill the root except for the search line above and the space asked for below.
        body.OffsetMax = new Vector2(0, -TopHeight);
        body.OffsetMin = new Vector2(0, below);
        // One step of the wheel is two rows of 44.
        smoothScrollRect = SmoothScrollRect.Make(body, wheelStep: 88);
        // Dragging is meant for the rows, so it must not scroll the content as well.
        smoothScrollRect.scrollRect.IsDraggable = false;
        // In the margin, beside the rows.
        smoothScrollRect.scrollRect.VerticalBar!.Object.RectTransform.SetAnchorPosX(11);
        (contentRT, viewportRect) = (smoothScrollRect.scrollRect.Content, smoothScrollRect.scrollRect.Window);
        noItemsText = KitLook.Writing(body, "Nothing", TextAlign.Centre);
        noItemsText.Color = Palette.Dim;
        // A child of the body and not of the content, so it does not scroll with the rows;
        // SetDraggedPosition places it in screen pixels.
        draggingIndicatorBar = SceneObject.Rect("Drop", body).RectTransform;
        (draggingIndicatorBar.AnchorMin, draggingIndicatorBar.AnchorMax) = (Vector2.UnitY, Vector2.One);
        draggingIndicatorBar.SizeDelta = new Vector2(0, 4);
        // The bar lies over the rows, and would otherwise take the pointer events that they need.
        Widgets.Plate(draggingIndicatorBar, Palette.Sky, 2).TakesPointer = false;
        draggingIndicatorBar.Object.SetActive(false);
        multiSelectIcon = Widgets.Area(root, "Dragged", new Vector2(0.5f), Vector2.Zero, new Vector2(28));
        Widgets.Icon(multiSelectIcon, "editor/list/object", Palette.Sky);
        multiSelectIcon.Object.SetActive(false);
        listItemPool = SceneObject.Rect("Pool", root).Add<ListItemPool>();
        // The template belongs to the pool and not to contentRT, because ReturnRows sends back
        // each row it finds among the children of the content.
        listItemPool.itemPrefab = makeRow(listItemPool.Transform).Object;
        RectTransform template = listItemPool.itemPrefab.RectTransform;
        (template.AnchorMin, template.AnchorMax, template.Pivot) = (Vector2.UnitY, Vector2.One, Vector2.UnitY);
        template.SizeDelta = new Vector2(0, 44);
        // Inactive, so that the template itself is not seen as a row.
        template.Object.SetActive(false);
    }

    /// <summary>
    /// The icon's name is also the name of the object and the end of the image path. The image is
    /// returned for callers that want to change it later.
    /// </summary>
    protected static (Button, Image) Square(RectTransform row, string icon)
    {
        RectTransform area = SceneObject.Rect(icon, row).RectTransform;
        (area.AnchorMin, area.AnchorMax, area.SizeDelta) = (Vector2.Zero, Vector2.Zero, new Vector2(ButtonSize));
        Button button = Widgets.IconButton(area, "editor/list/" + icon);
        button.TakesFocus = false;
        Image image = area.Object.Child("Icon")!.Get<Image>()!;
        image.KeepsAspect = true;
        // Leaves 40 - 2 * 9 = 22 pixels for the icon.
        image.RectTransform.Stretch(IconMargin);
        return (button, image);
    }
}
