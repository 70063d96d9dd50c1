namespace Tessaroon;

/// <summary>Measures of the editor's two inspectors, in units of the canvas.</summary>
internal static class InspectorLook
{
    public const float Width = 340, Top = 72, Bottom = 80;
    /// <summary>Beside the controls: ticks stand in the left one, the scrollbar in the right one.</summary>
    public const float LeftMargin = 44, RightMargin = 46;
    public const float TitleHeight = 56, MessageHeight = 64, GroupsHeight = 48;
    /// <summary>A tab, of which the panel covers a part.</summary>
    public const float TabWidth = 72, TabHeight = InspectorPanel.tabHeight, TabOverlap = 12;
    /// <summary>How far the plate reaches beyond the screen, so that its outer corners are not seen.</summary>
    public const float Bleed = 16;

    /// <summary>A square button whose drawing is as large as the letters beside it.</summary>
    public static Button IconButton(RectTransform area, string icon)
    {
        Button button = Widgets.IconButton(area, icon);
        RectTransform drawing = button.Object.Child("Icon")!.RectTransform;
        drawing.Stretch(7);
        drawing.Get<Image>()!.KeepsAspect = true;
        return button;
    }
}
