namespace Tessaroon;

/// <summary>
/// Shows the name of the thing under the resting pointer, for icon buttons and shortened names. One is enough for a screen.
/// </summary>
public sealed class Tooltip : Component
{
    private const int SortingOrder = 690;
    private const float Height = 32, TextSize = 15, Inset = 12, MaxWidth = 640, Distance = 8;
    /// <summary>How long the pointer must rest, and how soon after another name the next one is shown without waiting.</summary>
    private const float DelaySeconds = 0.4f, NoDelaySeconds = 0.3f;

    private static Tooltip? instance;

    private RectTransform plate = null!;
    private Text text = null!;
    private RectTransform? owner;
    private Func<string> getText = static () => "";
    private string shortcut = "";
    private bool isBeside;
    private double showAt, hiddenAt = double.NegativeInfinity;
    private Vector2 lastPointer;

    private bool IsShown => plate.Object.ActiveSelf;

    public static void Make(Transform canvas)
    {
        RectTransform area = Widgets.StretchedArea(canvas, "Names");
        area.Add<Canvas>().SortingOrder = SortingOrder;
        RectTransform plate = Widgets.Area(area, "Plate", new Vector2(0.5f), Vector2.Zero, new Vector2(0, Height));
        Widgets.Plate(plate, Palette.Cream, KitStyle.CornerRadius).TakesPointer = false;
        Text text = KitStyle.ControlText(plate, "Name", TextAlign.Centre, TextSize);
        text.Color = Palette.Ink;
        plate.Object.SetActive(false);
        instance = (Tooltip)area.Object.Add(new Tooltip { plate = plate, text = text });
    }

    /// <param name="getText">
    /// Returns the name. Called when the name is shown, because the name of a switch depends on its state. An empty name is not
    /// shown.
    /// </param>
    /// <param name="isBeside">Whether to show the name to the left or right, for things in a column.</param>
    public static void ShowFor(RectTransform target, Func<string> getText, string shortcut = "", bool isBeside = false)
    {
        if (instance.OrNull() is not { } tooltip) return;
        tooltip.Hide();
        tooltip.owner = target;
        tooltip.getText = getText;
        tooltip.shortcut = shortcut;
        tooltip.isBeside = isBeside;
        tooltip.showAt = Time.RealNow - tooltip.hiddenAt < NoDelaySeconds ? Time.RealNow : Time.RealNow + DelaySeconds;
        tooltip.lastPointer = Input.MousePosition;
    }

    public static void HideFor(RectTransform target)
    {
        if (instance.OrNull() is not { } tooltip || tooltip.owner != target) return;
        tooltip.Hide();
        tooltip.owner = null;
    }

    public override void Update()
    {
        if (owner.OrNull() is not { Object.IsActive: true } target || Input.WentDown(KeyCode.Mouse0))
        {
            Hide();
            owner = null;
            return;
        }
        if (IsShown) return;
        if (Time.RealNow >= showAt) Show(target);
        else if (Input.MousePosition != lastPointer) showAt = Time.RealNow + DelaySeconds;
        lastPointer = Input.MousePosition;
    }

    private void Hide()
    {
        if (!IsShown) return;
        hiddenAt = Time.RealNow;
        plate.Object.SetActive(false);
    }

    private void Show(RectTransform target)
    {
        string content = getText();
        if (content.Length == 0) return;
        plate.Object.SetActive(true);
        plate.SizeDelta = new Vector2(MaxWidth, Height);
        text.ShowTruncated(content, shown => shortcut.Length == 0 ? shown : $"{shown} <color=#12142A88>({shortcut})</color>");
        plate.SizeDelta = new Vector2(MathF.Ceiling(text.PreferredSize.X) + 2 * Inset, Height);
        plate.Position = CalculatePosition(target).WithZ(0);
    }

    /// <summary>Position of the name: on the side of the target that has more room, and completely on the screen.</summary>
    private Vector2 CalculatePosition(RectTransform target)
    {
        Vector2 min = ToScreenPixel(target, target.Min), max = ToScreenPixel(target, target.Max), middle = (min + max) / 2;
        float pixelsPerUnit = Object.RectTransform.ToWorld(Vector3.UnitX).X - Object.RectTransform.ToWorld(Vector3.Zero).X;
        Vector2 half = plate.SizeDelta / 2 * pixelsPerUnit, gap = new(Distance * pixelsPerUnit);
        Vector2 offset = (max - min) / 2 + half + gap;
        if (isBeside) middle.X += middle.X < Window.Width / 2f ? offset.X : -offset.X;
        else middle.Y += middle.Y < Window.Height / 2f ? offset.Y : -offset.Y;
        return Vector2.Clamp(middle, half + gap, new Vector2(Window.Width, Window.Height) - half - gap);
    }

    private static Vector2 ToScreenPixel(RectTransform target, Vector2 point)
    {
        Vector3 world = target.ToWorld(new Vector3(point, 0));
        return target.Object.GetInParents<Canvas>() is { IsInWorld: true } ? ScreenInspector.WorldToPixel(world) ?? world.xy() : world.xy();
    }
}
