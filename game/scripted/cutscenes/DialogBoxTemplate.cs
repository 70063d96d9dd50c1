namespace Tessaroon;

/// <summary>Builds the dialog box of all cutscenes: a dark panel with an arrow for "continue".</summary>
public static class DialogBoxTemplate
{
    private static readonly Vector2 screenSize = new(1920, 1080), centreAnchor = new(0.5f);
    /// <summary>Minimum width of the canvas: the box with a margin.</summary>
    private const float MinCanvasWidth = 1400;
    private static readonly Vector2 boxSize = new(1360, 290), textSize = new(1220, 210);
    /// <summary>
    /// Small words in a line have a fixed font size. To be larger than these, the text uses a large size and is then scaled down
    /// as a whole.
    /// </summary>
    private const float FontSize = 58, MinFontSize = 40, TextScale = 0.8f;

    public static scrDialogBox Make()
    {
        RectTransform root = SceneObject.MakeRect("Dialog").RectTransform;
        root.Object.Add(new Canvas { ReferenceSize = screenSize, MinWidth = MinCanvasWidth, SortingOrder = 10 });
        var box = new scrDialogBox
        {
            bg = Widgets.Plate(Widgets.Area(root, "Box", centreAnchor, default, boxSize), Palette.Panel, 28),
            text = Widgets.Label(
                Widgets.Area(root, "Text", centreAnchor, default, textSize / TextScale), FontSize, TextAlign.Centre, Font.SemiBold),
            nxt = Widgets.Icon(Widgets.Area(root, "Next", centreAnchor, default, new Vector2(44)), "chevron-down", Palette.Sky),
        };
        box.bg.TakesPointer = false;
        (box.bg.BorderWidth, box.bg.BorderColor) = (3, Palette.Line);
        box.text.Transform.LocalScale = new Vector3(TextScale);
        box.text.MinFontSize = MinFontSize;
        box.text.Object.Add(new LetterMovement { ShakeMagnitude = 4, WaveAmplitude = 9 });
        root.Object.Add(box);
        return box;
    }
}
