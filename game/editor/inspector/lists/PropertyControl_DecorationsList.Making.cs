namespace Tessaroon;

/// <summary>How the list is put together: search and switches above, rows, a button for each kind below.</summary>
public sealed partial class PropertyControl_DecorationsList
{
    private const float Margin = 16, TopHeight = 48, ButtonsHeight = 68, ButtonSize = 40, IconMargin = 9;

    public static PropertyControl_DecorationsList Make(RectTransform area)
    {
        var list = new PropertyControl_DecorationsList
        {
            eyeOpenSprite = Icons.Load("editor/list/eye"), eyeClosedSprite = Icons.Load("editor/list/eye-off"),
            lockOpenSprite = Icons.Load("editor/list/unlocked"), lockClosedSprite = Icons.Load("editor/list/locked"),
            parentReferenceRT = area,
        };
        RectTransform root = SceneObject.Rect("Decorations", area).RectTransform;
        (root.AnchorMin, root.AnchorMax, root.Pivot) = (Vector2.UnitY, Vector2.One, Vector2.One);
        root.SizeDelta = new Vector2(-2 * Margin, 0);
        root.AnchoredPosition = new Vector2(-Margin, 0);
        list.BuildTop(root);
        list.BuildRows(root);
        list.BuildButtons(root);
        root.Object.Add(list);
        return list;
    }

    private void BuildTop(RectTransform root)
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
        (toggleHideAllButton, toggleHideAllIndicator) = Square(line, "eye");
        (toggleLockAllButton, toggleLockAllIndicator) = Square(line, "unlocked");
        (removeButton, _) = Square(line, "bin");
        showTagsToggleButton.Named("editor.name.tags");
        toggleHideAllButton.Named(() => QelString.Get(forceHideAll ? "editor.name.allHidden" : "editor.name.hideAll"));
        toggleLockAllButton.Named(() => QelString.Get(forceLockAll ? "editor.name.allLocked" : "editor.name.lockAll"));
        removeButton.Named("editor.shortcuts.DeleteDecorations");
    }

    private void BuildRows(RectTransform root)
    {
        RectTransform body = Widgets.Filling(root, "Rows");
        body.OffsetMax = new Vector2(0, -TopHeight);
        body.OffsetMin = new Vector2(0, ButtonsHeight);
        smoothScrollRect = SmoothScrollRect.Make(body, wheelStep: 88);
        smoothScrollRect.scrollRect.IsDraggable = false;
        // In the margin, beside the rows.
        smoothScrollRect.scrollRect.VerticalBar!.Object.RectTransform.SetAnchorPosX(11);
        (contentRT, viewportRect) = (smoothScrollRect.scrollRect.Content, smoothScrollRect.scrollRect.Window);
        noItemsText = KitLook.Writing(body, "Nothing", TextAlign.Centre);
        noItemsText.Color = Palette.Dim;
        draggingIndicatorBar = SceneObject.Rect("Drop", body).RectTransform;
        (draggingIndicatorBar.AnchorMin, draggingIndicatorBar.AnchorMax) = (Vector2.UnitY, Vector2.One);
        draggingIndicatorBar.SizeDelta = new Vector2(0, 4);
        Widgets.Plate(draggingIndicatorBar, Palette.Sky, 2).TakesPointer = false;
        draggingIndicatorBar.Object.SetActive(false);
        multiSelectIcon = Widgets.Area(root, "Dragged", new Vector2(0.5f), Vector2.Zero, new Vector2(28));
        Widgets.Icon(multiSelectIcon, "editor/list/object", Palette.Sky);
        multiSelectIcon.Object.SetActive(false);
        listItemPool = SceneObject.Rect("Pool", root).Add<ListItemPool>();
        listItemPool.itemPrefab = ListItem_Decoration.Make(listItemPool.Transform).Object;
        RectTransform template = listItemPool.itemPrefab.RectTransform;
        (template.AnchorMin, template.AnchorMax, template.Pivot) = (Vector2.UnitY, Vector2.One, Vector2.UnitY);
        template.SizeDelta = new Vector2(0, 44);
        template.Object.SetActive(false);
    }

    private void BuildButtons(RectTransform root)
    {
        buttonsContainer = SceneObject.Rect("Add", root).RectTransform;
        (buttonsContainer.AnchorMin, buttonsContainer.AnchorMax) = (Vector2.Zero, Vector2.UnitX);
        buttonsContainer.Pivot = Vector2.Zero;
        buttonsContainer.SizeDelta = new Vector2(0, 52);
        var row = buttonsContainer.Add<Layout>();
        (row.Gap, row.FillsAcross) = (4, true);
        string[] icons = ["picture", "text", "object", "particles"];
        for (int i = 0; i < decorationButtonTypes.Length; i++)
        {
            LevelEventType type = decorationButtonTypes[i];
            (Button button, _) = Square(buttonsContainer, icons[i]);
            button.Object.RectTransform.AnchorMax = Vector2.One;
            button.Object.Name = type.ToString();
            button.Named("editor." + type);
            button.Clicked += () => AddDecoration(type);
        }
    }

    private static void AddDecoration(LevelEventType type)
    {
        using var scope = new SaveStateScope(editor);
        editor.DeselectAllDecorations();
        editor.SelectDecoration(editor.AddDecoration(type));
    }

    private static (Button, Image) Square(RectTransform row, string icon)
    {
        RectTransform area = SceneObject.Rect(icon, row).RectTransform;
        (area.AnchorMin, area.AnchorMax, area.SizeDelta) = (Vector2.Zero, Vector2.Zero, new Vector2(ButtonSize));
        Button button = Widgets.IconButton(area, "editor/list/" + icon);
        button.TakesFocus = false;
        Image image = area.Object.Child("Icon")!.Get<Image>()!;
        image.KeepsAspect = true;
        image.RectTransform.Stretch(IconMargin);
        return (button, image);
    }
}
