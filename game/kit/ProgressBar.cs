/*
 * Draws a horizontal bar whose filling is stretched by anchors: Make builds the line, the filling
 * and the component, and the Progress setter then moves the filling's right edge.
 */
namespace Tessaroon;

/// <summary>Shows how much of something is done.</summary>
public sealed class ProgressBar : Component
{
    private const float Height = 8;
    private RectTransform fill = null!;
    private float progress;

    /// <summary>0 to 1.</summary>
    public float Progress
    {
        get => progress;
        set
        {
            progress = Math.Clamp(value, 0, 1);
            // The anchor is a fraction of the line, so 0.25 ends the filling at a quarter of its
            // width.
            fill.AnchorMax = new Vector2(progress, 1);
            fill.Object.SetActive(progress > 0);
        }
    }

    public static ProgressBar Make(RectTransform area)
    {
        RectTransform line = SceneObject.MakeRect("Line", area).RectTransform;
        (line.AnchorMin, line.AnchorMax) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        line.SizeDelta = new Vector2(0, Height);
        Widgets.Plate(line, Palette.Line, Height / 2).TakesPointer = false;
        RectTransform fill = Widgets.StretchedArea(line, "Done");
        Widgets.Plate(fill, Palette.Sky, Height / 2).TakesPointer = false;
        var bar = (ProgressBar)area.Object.Add(new ProgressBar { fill = fill });
        // Needs fill to be assigned already; empties and hides the filling.
        bar.Progress = 0;
        return bar;
    }
}
