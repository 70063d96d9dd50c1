/*
 * Builds a sheet that is kept hidden on the canvas and filled at its first opening with a title,
 * an introduction, two written examples and a scrolling list of components. Make creates the
 * empty, inactive object, and Open stores the caller's callback, runs Build if there is no content
 * yet, and then shows the sheet. Build places fixed strips from the top down and leaves the rest
 * of the height to the list. A click on a row passes its component to the stored callback and
 * leaves the sheet open. Closing merely deactivates the object, so the rows are reused at the next
 * opening.
 */
namespace Tessaroon;

/// <summary>
/// Explains how to write a decoration's components, and lists all except screen filters; clicking one adds it to the text. Escape
/// or a click outside closes the sheet.
/// </summary>
public sealed class ComponentsSheet : QuorBase
{
    private const float Width = 620, Height = 660, Inset = 24, RowHeight = 30, NameWidth = 280;
    /// <summary>
    /// Distance from the right edge of the screen, which leaves room for the inspector, at its default width, and its tabs.
    /// </summary>
    private const float RightMargin = 413;
    private static readonly Color paleTextColor = Palette.Ink.WithAlpha(0.75f), headingColor = Color.Hex("8A7650");

    /// <summary>
    /// Does nothing until Open replaces it, so a row can call it without a null check.
    /// </summary>
    private Action<AddableBehaviour> onClick = static _ => { };

    /// <summary>
    /// The object's own active flag is the whole state: Open sets it and the popup blocker's
    /// callback clears it.
    /// </summary>
    public bool IsOpen => Object.ActiveSelf;

    /// <summary>Creates an empty sheet. Its content is built when it is opened for the first time.</summary>
    public static ComponentsSheet Make(Transform canvas)
    {
        RectTransform area = Widgets.Area(canvas, "Components", new Vector2(1, 0.5f), new Vector2(-RightMargin, 0), new Vector2(Width, Height));
        area.Object.SetActive(false);
        area.Add<Canvas>();
        return area.Add<ComponentsSheet>();
    }

    /// <param name="onClick">Called with the component that was clicked.</param>
    public void Open(Action<AddableBehaviour> onClick)
    {
        this.onClick = onClick;
        // Having no children means that nothing was built yet. A child added before the first
        // opening would keep the content from being built. The texts are looked up in Build too,
        // so later openings show the same ones.
        if (Transform.Children.Count == 0) Build();
        Object.SetActive(true);
        // The blocker gets the action that closes the sheet and returns the sorting order that the
        // sheet's canvas must take.
        Get<Canvas>()!.SortingOrder = editor.PushPopupBlocker(() => Object.SetActive(false));
    }

    private void Build()
    {
        RectTransform sheet = Widgets.StretchedArea(Transform, "Sheet");
        Widgets.Plate(sheet, Palette.Cream, KitStyle.PanelCornerRadius);
        AddLine(sheet, 20, 28, KitStyle.TitleSize, Font.Bold, Palette.Ink).Content = QelString.Get("editor.components.title");
        Text intro = AddLine(sheet, 50, 62, KitStyle.LabelSize, Font.SemiBold, paleTextColor);
        intro.Align = TextAlign.TopLeft;
        intro.Wraps = true;
        intro.MinFontSize = KitStyle.MinTextSize;
        intro.Content = QelString.Get("editor.components.intro") + "\n" + QelString.Get(
            "editor.components.players", ("setting", QelString.Get("pauseMenu.settings.enableProEvents")));
        AddExamples(sheet);
        AddList(sheet);
    }

    private static void AddExamples(RectTransform sheet)
    {
        // Spans 118 to 186 units below the top, between the introduction, which ends at 50 + 62 =
        // 112, and the list, which starts at 194. Moving one of them means adjusting the others.
        RectTransform box = Widgets.Area(sheet, "Examples", new Vector2(0.5f, 1), new Vector2(0, -118), new Vector2(Width - 2 * Inset, 68));
        Image plate = Widgets.Plate(box, Color.White.WithAlpha(0.6f));
        (plate.BorderWidth, plate.BorderColor) = (KitStyle.BorderWidth, Palette.Edge);
        Text text = KitStyle.ControlText(box, "Text", TextAlign.Left, KitStyle.LabelSize, 16);
        text.Color = Palette.Ink;
        // Relies on the first kind holding both components named below. If the kinds are
        // reordered, the box loses its examples without an error.
        AddableBehaviour[] movers = AddableBehaviours.Kinds[0].Members;
        text.Content = string.Join(",\n", movers.Where(static each => each.Name is nameof(scrRotate) or nameof(scrGfxFloat))
            .Select(static each => each.ExampleText));
    }

    private void AddList(RectTransform sheet)
    {
        RectTransform window = Widgets.StretchedArea(sheet, "List");
        (window.OffsetMin, window.OffsetMax) = (new Vector2(12, 16), new Vector2(-12, -194));
        RectTransform content = SmoothScrollRect.Make(window).scrollRect.Content;
        // The column sets the width of the rows and grows with their number, which gives the
        // scroll area its content height.
        var column = content.Add<Layout>();
        column.IsVertical = true;
        column.FillsCrossAxis = true;
        column.HasAutoHeight = true;
        foreach ((string kind, AddableBehaviour[] members) in AddableBehaviours.Kinds)
        {
            Text title = AddText(AddRow(content, kind), 12, Font.Bold, headingColor);
            // The key is put together from the kind, so a new kind needs a text under this prefix.
            // Descriptions of components work likewise, under "editor.component.".
            title.Content = QelString.Get("editor.components.kind." + kind);
            foreach (AddableBehaviour behaviour in members) AddBehaviour(AddRow(content, behaviour.Name), behaviour);
        }
    }

    private void AddBehaviour(RectTransform row, AddableBehaviour behaviour)
    {
        Image plate = Widgets.Plate(row, Color.White, KitStyle.CornerRadius);
        var button = row.Add<Button>();
        (button.Graphic, button.TakesFocus) = (plate, false);
        // The plate is transparent until the pointer is over the row, so the list looks like plain
        // text at rest.
        button.Colors = KitStyle.FlatButtonColors with { Normal = Color.White.WithAlpha(0), Highlighted = Color.White };
        // Reads the field at the time of the click, not when the row is built. Rows built once
        // therefore follow whichever callback the latest Open was given.
        button.Clicked += () => onClick(behaviour);
        Text name = AddText(row, 12, Font.Bold, Palette.Ink);
        // Replaces the right margin of 24 from AddText with 280 - 620 + 48 = -292, which holds the
        // name to the left part of the row, beside the description.
        name.RectTransform.OffsetMax = new Vector2(NameWidth - Width + 2 * Inset, 0);
        name.Content = behaviour.Name;
        AddText(row, NameWidth, Font.SemiBold, paleTextColor).Content = QelString.Get("editor.component." + behaviour.Name);
    }

    private static RectTransform AddRow(RectTransform content, string name)
    {
        RectTransform row = SceneObject.MakeRect(name, content).RectTransform;
        row.SizeDelta = new Vector2(0, RowHeight);
        return row;
    }

    private static Text AddText(RectTransform row, float left, Font font, Color color)
    {
        RectTransform area = Widgets.StretchedArea(row, "Text");
        (area.OffsetMin, area.OffsetMax) = (new Vector2(left, 0), new Vector2(-24, 0));
        Text text = Widgets.Label(area, KitStyle.UnitSize, TextAlign.Left, font);
        text.Color = color;
        text.Wraps = false;
        text.MinFontSize = KitStyle.MinTextSize;
        return text;
    }

    /// <summary>
    /// Takes the distance from the sheet's top as a positive number and negates it, since Y points
    /// up. The title at 20 with height 28 ends at 48, just above the introduction at 50.
    /// </summary>
    private static Text AddLine(RectTransform sheet, float top, float height, float size, Font font, Color color)
    {
        RectTransform area = Widgets.Area(sheet, "Line", Vector2.UnitY, new Vector2(Inset, -top), new Vector2(Width - 2 * Inset, height));
        Text text = Widgets.Label(area, size, TextAlign.Left, font);
        text.Color = color;
        text.Wraps = false;
        text.MinFontSize = KitStyle.MinTextSize;
        return text;
    }
}
