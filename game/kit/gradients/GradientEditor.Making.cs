/*
 * Builds the editor's window from code and leaves it hidden until Show. Make hangs an arrow and a
 * panel on a root with its own canvas, then fills the panel with strips placed by their distance
 * from its upper edge. AddFields adds the inputs, the mode dropdown and the hint.
 */
namespace Tessaroon;

/// <summary>How the window is put together.</summary>
public sealed partial class GradientEditor
{
    private const float Width = 340, Height = 405, Inner = 250, ArrowWidth = 12;
    /// <summary>From the upper edge down: opacities, the strip, colours, and what is selected.</summary>
    private const float AlphaTop = 35, StripTop = 64, ColorTop = 115, RowsTop = 165;
    /// <summary>
    /// The strips do not overlap: 35 + 25 = 60, 64 + 47 = 111 and 115 + 25 = 140, each less than
    /// the next top.
    /// </summary>
    private const float MarkerHeight = 25, StripHeight = 47, RowHeight = KitLook.LabelHeight + KitLook.ControlHeight;

    public static GradientEditor Make(Transform parent)
    {
        // The root is a point without size: PositionBeside puts it at the edge of the anchor, and
        // Animate scales the window around it.
        RectTransform root = Widgets.Area(parent, "GradientEditorPopup", new Vector2(0.5f), Vector2.Zero, Vector2.Zero);
        root.Object.SetActive(false);
        root.Add<Canvas>().SortingOrder = 550;
        RectTransform arrow = Widgets.Area(root, "Arrow", new Vector2(0.5f), Vector2.Zero, new Vector2(30));
        Widgets.Icon(arrow, "arrow-right", Palette.Line);
        RectTransform panel = Widgets.Area(root, "Panel", new Vector2(0.5f), Vector2.Zero, new Vector2(Width, Height));
        KitLook.PanelPlate(panel);
        var editor = new GradientEditor { arrow = arrow, panel = panel };
        editor.preview = GradientGenerator.Make(Strip(panel, "Preview", StripTop, StripHeight));
        editor.alphaMarkerLine = GradientMarkerLine.Make(Strip(panel, "Opacities", AlphaTop, MarkerHeight));
        editor.colorMarkerLine = GradientMarkerLine.Make(Strip(panel, "Colours", ColorTop, MarkerHeight));
        editor.AddFields(panel);
        // Added last, because OnCreate subscribes to the marker lines and fields made above.
        root.Object.Add(editor);
        return editor;
    }

    private void AddFields(RectTransform area)
    {
        // Two rows are enough for three fields, since UpdateInspector shows either colour or
        // opacity, never both.
        RectTransform marker = Strip(area, "Selected", RowsTop, 2 * RowHeight);
        inspectorPanel = marker.Object;
        var rows = new Panel(marker);
        colorField = rows.Colour("editor.gradient.colour");
        colorFieldContainer = colorField.Transform.Parent!.Object;
        alphaField = rows.Number("editor.gradient.opacity", "editor.unit.%");
        alphaFieldContainer = alphaField.Transform.Parent!.Object;
        timeField = rows.Field("editor.gradient.position", "editor.unit.%");
        modeField = new Panel(Strip(area, "Mode", RowsTop + 2 * RowHeight, RowHeight))
            .Dropdown("editor.gradient.mode", Enum.GetNames<GradientMode>(), nameof(GradientMode));
        modeField.visibleItemsCount = 3;
        // Setup computes the list's height from visibleItemsCount, so it has to follow the change
        // of that number.
        modeField.Setup();
        // Takes the same place as the marker's fields; UpdateInspector shows one or the other.
        RectTransform hint = Strip(area, "Hint", RowsTop, 2 * RowHeight);
        inspectorPlaceholder = hint.Object;
        Text text = Widgets.Label(hint, KitLook.LabelSize, TextAlign.Left, Font.Regular);
        (text.Color, text.Content) = (Palette.Dim, QelString.Get("editor.gradient.hint"));
    }

    /// <summary>
    /// Y points up, so a distance of 64 from the top becomes -64.
    /// </summary>
    private static RectTransform Strip(RectTransform panel, string name, float below, float height) =>
        Widgets.Area(panel, name, new Vector2(0.5f, 1), new Vector2(0, -below), new Vector2(Inner, height));
}
