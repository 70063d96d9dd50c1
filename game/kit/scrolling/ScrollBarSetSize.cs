/*
 * Builds a scrollbar and keeps a lower limit on its size, which OnCreate does by finding the
 * Scrollbar on its own object and raising too small a size whenever UpdatedFromView fires.
 */
namespace Tessaroon;

/// <summary>Keeps the handle of a scrollbar large enough to be grabbed, however long the content is.</summary>
public sealed class ScrollBarSetSize : Component
{
    private const float Width = 6, Margin = 6;

    private static readonly ControlColors colors =
        Widgets.ButtonColors with { Normal = Palette.Line, Highlighted = Palette.Dim, Pressed = Color.White };

    public float minimumSize = 0.05f;
    public Scrollbar scrollbar = null!;

    /// <summary>A thin bar along the right edge of an area.</summary>
    public static Scrollbar Make(RectTransform area)
    {
        RectTransform track = SceneObject.MakeRect("Scrollbar", area).RectTransform;
        // Both anchors lie on the right edge and span the height, so the X of SizeDelta is the
        // width itself, while its Y of -12 shortens the bar by 6 at each end.
        track.AnchorMin = Vector2.UnitX;
        track.AnchorMax = Vector2.One;
        track.Pivot = new Vector2(1, 0.5f);
        (track.AnchoredPosition, track.SizeDelta) = (new Vector2(-Margin, 0), new Vector2(Width, -2 * Margin));
        Widgets.Plate(track, Palette.Field, Width / 2);
        RectTransform handle = SceneObject.MakeRect("Handle", track).RectTransform;
        Image plate = Widgets.Plate(handle, Color.White, Width / 2);
        plate.TakesPointer = false;
        var bar = (Scrollbar)track.Object.Add(new Scrollbar { Handle = handle, Graphic = plate, Colors = colors });
        track.Object.Add(new ScrollBarSetSize());
        return bar;
    }

    public override void OnCreate()
    {
        scrollbar = Get<Scrollbar>()!;
        scrollbar.UpdatedFromView += SetScrollBarMinimumSize;
    }

    /// <summary>
    /// With the default minimum, 0.01 becomes 0.05 and 0.3 stays as it is.
    /// </summary>
    public void SetScrollBarMinimumSize() => scrollbar.Size = MathF.Max(scrollbar.Size, minimumSize);
}
