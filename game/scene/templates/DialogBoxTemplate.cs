/*
 * Builds the dialog as a canvas with a box, a text and a mark as siblings, and hands all three to
 * the script that Make returns.
 */
namespace Tessaroon;

/// <summary>The dialog box of all cutscenes: dark paper at the lower edge, and a mark that leads on.</summary>
public static class DialogBoxTemplate
{
    private static readonly Vector2 screen = new(1920, 1080), middle = new(0.5f);
    /// <summary>
    /// Both areas are centred on the same point, so the text keeps (1360 - 1220) / 2 = 70 units
    /// free at the sides and 40 above and below.
    /// </summary>
    private static readonly Vector2 boxSize = new(1360, 290), textSize = new(1220, 210);

    public static scrDialogBox Make()
    {
        RectTransform root = SceneObject.Rect("Dialog").RectTransform;
        root.Object.Add(new Canvas { ReferenceSize = screen, SortingOrder = 10 });
        var box = new scrDialogBox
        {
            bg = Widgets.Plate(Widgets.Area(root, "Box", middle, default, boxSize), Palette.Panel, 28),
            text = Widgets.Label(Widgets.Area(root, "Text", middle, default, textSize), 46, TextAlign.Centre, Font.SemiBold),
            nxt = Widgets.Icon(Widgets.Area(root, "Next", middle, default, new Vector2(44)), "chevron-down", Palette.Sky),
        };
        box.bg.TakesPointer = false;
        (box.bg.BorderWidth, box.bg.BorderColor) = (3, Palette.Line);
        box.text.Object.Add(new LetterMovement { ShakeMagnitude = 3, WaveAmplitude = 7 });
        // Attached only once its three parts are set.
        root.Object.Add(box);
        return box;
    }
}
