/*
 * Builds the decoration list under one root object: a search line with three buttons, the rows,
 * and a strip of buttons that add decorations. Make loads the icons first and adds the finished
 * list to the root last, when the fields that its handlers and updates rely on are filled.
 */
namespace Tessaroon;

/// <summary>How the list is put together: search and switches above, rows, a button for each kind below.</summary>
public sealed partial class PropertyControl_DecorationsList
{
    /// <summary>
    /// Space that BuildRows is told to leave for the strip below. The strip itself is 52 high, so
    /// 16 units remain.
    /// </summary>
    private const float ButtonsHeight = 68;

    public static PropertyControl_DecorationsList Make(RectTransform area)
    {
        var list = new PropertyControl_DecorationsList
        {
            eyeOpenSprite = Icons.Load("editor/list/eye"), eyeClosedSprite = Icons.Load("editor/list/eye-off"),
            lockOpenSprite = Icons.Load("editor/list/unlocked"), lockClosedSprite = Icons.Load("editor/list/locked"),
            parentReferenceRT = area,
        };
        RectTransform root = MakeRoot("Decorations", area);
        list.BuildTop(root);
        list.BuildRows(root, ButtonsHeight, ListItem_Decoration.Make);
        list.BuildButtons(root);
        root.Object.Add(list);
        return list;
    }

    private void BuildTop(RectTransform root)
    {
        RectTransform line = BuildSearch(root);
        (toggleHideAllButton, toggleHideAllIndicator) = Square(line, "eye");
        (toggleLockAllButton, toggleLockAllIndicator) = Square(line, "unlocked");
        (removeButton, _) = Square(line, "bin");
        // Passed as functions, so that the names follow the current state of the switches.
        toggleHideAllButton.Named(() => QelString.Get(forceHideAll ? "editor.name.allHidden" : "editor.name.hideAll"));
        toggleLockAllButton.Named(() => QelString.Get(forceLockAll ? "editor.name.allLocked" : "editor.name.lockAll"));
        removeButton.Named("editor.shortcuts.DeleteDecorations");
    }

    private void BuildButtons(RectTransform root)
    {
        buttonsContainer = SceneObject.Rect("Add", root).RectTransform;
        (buttonsContainer.AnchorMin, buttonsContainer.AnchorMax) = (Vector2.Zero, Vector2.UnitX);
        buttonsContainer.Pivot = Vector2.Zero;
        buttonsContainer.SizeDelta = new Vector2(0, 52);
        var row = buttonsContainer.Add<Layout>();
        (row.Gap, row.FillsAcross) = (4, true);
        // Matched with decorationButtonTypes by index, so both need the same order, and a type
        // without an icon here would end the loop with an exception.
        string[] icons = ["picture", "text", "object", "particles"];
        for (int i = 0; i < decorationButtonTypes.Length; i++)
        {
            // A variable of its own for each pass, which the click handler captures. Capturing i
            // instead would give all handlers its final value.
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
        // Lasts until the method returns, so deselecting, adding and selecting all happen within
        // one scope.
        using var scope = new SaveStateScope(editor);
        editor.DeselectAllDecorations();
        editor.SelectDecoration(editor.AddDecoration(type));
    }
}
