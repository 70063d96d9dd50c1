namespace Tessaroon;

/// <summary>Dimensions of the editor's two inspectors, in units of the canvas.</summary>
internal static class InspectorStyle
{
    public const float Width = 340, SpaceAbove = 72, SpaceBelow = 80;
    /// <summary>Margins beside the controls. The left one contains the checkboxes, the right one the scrollbar.</summary>
    public const float LeftMargin = 44, RightMargin = 46;
    public const float TitleHeight = 56, MessageHeight = 64, GroupTabsHeight = 48;
    /// <summary>Size of a tab, and the part of its width that the panel covers while the tab is selected.</summary>
    public const float TabWidth = 72, TabHeight = InspectorPanel.tabHeight, TabOverlap = 12;
    /// <summary>How far the plate reaches beyond the screen, so that its outer corners are not seen.</summary>
    public const float Bleed = 16;

    /// <summary>Adds a button with a smaller icon than usual.</summary>
    public static Button IconButton(RectTransform area, string icon)
    {
        Button button = Widgets.IconButton(area, icon);
        RectTransform iconArea = button.Object.FindChild("Icon")!.RectTransform;
        iconArea.Stretch(7);
        iconArea.Get<Image>()!.KeepsAspect = true;
        return button;
    }
}
