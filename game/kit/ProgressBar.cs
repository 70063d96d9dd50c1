namespace Tessaroon;

/// <summary>Shows how much of something is done.</summary>
public sealed class ProgressBar : Component
{
    private const float Height = 8;
    private RectTransform filling = null!;
    private float share;

    /// <summary>0 to 1.</summary>
    public float Share
    {
        get => share;
        set
        {
            share = Math.Clamp(value, 0, 1);
            filling.AnchorMax = new Vector2(share, 1);
            filling.Object.SetActive(share > 0);
        }
    }

    public static ProgressBar Make(RectTransform area)
    {
        RectTransform line = SceneObject.Rect("Line", area).RectTransform;
        (line.AnchorMin, line.AnchorMax) = (new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        line.SizeDelta = new Vector2(0, Height);
        Widgets.Plate(line, Palette.Line, Height / 2).TakesPointer = false;
        RectTransform filling = Widgets.Filling(line, "Done");
        Widgets.Plate(filling, Palette.Sky, Height / 2).TakesPointer = false;
        var bar = (ProgressBar)area.Object.Add(new ProgressBar { filling = filling });
        bar.Share = 0;
        return bar;
    }
}
