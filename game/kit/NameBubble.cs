namespace Tessaroon;

/// <summary>
/// Shows the name of the thing under the resting pointer, for icon buttons and shortened names. One is enough for a screen.
/// </summary>
public sealed class NameBubble : Component
{
    private const int AboveOthers = 690;
    private const float Height = 32, LetterSize = 15, Inset = 12, MostWidth = 640, Distance = 8;
    /// <summary>How long the pointer must rest, and how soon after another name the next one is shown without waiting.</summary>
    private const float RestSeconds = 0.4f, NeighbourSeconds = 0.3f;

    private static NameBubble? instance;

    private RectTransform plate = null!;
    private Text text = null!;
    private RectTransform? named;
    private Func<string> name = static () => "";
    private string keys = "";
    private bool isBeside;
    private double dueAt, shownUntil = double.NegativeInfinity;
    private Vector2 lastPointer;

    private bool IsShown => plate.Object.ActiveSelf;

    public static void Make(Transform canvas)
    {
        RectTransform area = Widgets.Filling(canvas, "Names");
        area.Add<Canvas>().SortingOrder = AboveOthers;
        RectTransform plate = Widgets.Area(area, "Plate", new Vector2(0.5f), Vector2.Zero, new Vector2(0, Height));
        Widgets.Plate(plate, Palette.Cream, KitLook.Corner).TakesPointer = false;
        Text text = KitLook.Writing(plate, "Name", TextAlign.Centre, LetterSize);
        text.Color = Palette.Ink;
        plate.Object.SetActive(false);
        instance = (NameBubble)area.Object.Add(new NameBubble { plate = plate, text = text });
    }

    /// <param name="name">
    /// Returns the name. Called when the name is shown, because the name of a switch depends on its state. An empty name is not
    /// shown.
    /// </param>
    /// <param name="keys">The keyboard shortcut for the same action.</param>
    /// <param name="isBeside">Whether to show the name to the left or right, for things in a column.</param>
    public static void Enter(RectTransform thing, Func<string> name, string keys = "", bool isBeside = false)
    {
        if (instance.OrNull() is not { } bubble) return;
        bubble.Hide();
        (bubble.named, bubble.name, bubble.keys, bubble.isBeside) = (thing, name, keys, isBeside);
        bubble.dueAt = Time.RealNow - bubble.shownUntil < NeighbourSeconds ? Time.RealNow : Time.RealNow + RestSeconds;
        bubble.lastPointer = Input.MousePosition;
    }

    public static void Leave(RectTransform thing)
    {
        if (instance.OrNull() is not { } bubble || bubble.named != thing) return;
        bubble.Hide();
        bubble.named = null;
    }

    public override void Update()
    {
        if (named.OrNull() is not { Object.IsActive: true } thing || Input.WentDown(KeyCode.Mouse0))
        {
            Hide();
            named = null;
            return;
        }
        if (IsShown) return;
        if (Time.RealNow >= dueAt) Show(thing);
        else if (Input.MousePosition != lastPointer) dueAt = Time.RealNow + RestSeconds;
        lastPointer = Input.MousePosition;
    }

    private void Hide()
    {
        if (!IsShown) return;
        shownUntil = Time.RealNow;
        plate.Object.SetActive(false);
    }

    private void Show(RectTransform thing)
    {
        string words = name();
        if (words.Length == 0) return;
        plate.Object.SetActive(true);
        plate.SizeDelta = new Vector2(MostWidth, Height);
        text.ShowWhatFits(words, shown => keys.Length == 0 ? shown : $"{shown} <color=#12142A88>({keys})</color>");
        plate.SizeDelta = new Vector2(MathF.Ceiling(text.PreferredSize.X) + 2 * Inset, Height);
        plate.Position = PlaceBeside(thing).WithZ(0);
    }

    /// <summary>Position of the name: on the side of the thing that has more room, and completely on the screen.</summary>
    private Vector2 PlaceBeside(RectTransform thing)
    {
        Vector2 min = PixelAt(thing, thing.Min), max = PixelAt(thing, thing.Max), middle = (min + max) / 2;
        float pixelsPerUnit = Object.RectTransform.ToWorld(Vector3.UnitX).X - Object.RectTransform.ToWorld(Vector3.Zero).X;
        Vector2 half = plate.SizeDelta / 2 * pixelsPerUnit, gap = new(Distance * pixelsPerUnit);
        Vector2 away = (max - min) / 2 + half + gap;
        if (isBeside) middle.X += middle.X < Window.Width / 2f ? away.X : -away.X;
        else middle.Y += middle.Y < Window.Height / 2f ? away.Y : -away.Y;
        return Vector2.Clamp(middle, half + gap, new Vector2(Window.Width, Window.Height) - half - gap);
    }

    private static Vector2 PixelAt(RectTransform thing, Vector2 point)
    {
        Vector3 place = thing.ToWorld(new Vector3(point, 0));
        return thing.Object.GetInParents<Canvas>() is { IsInWorld: true } ? ScreenReader.PixelInWorld(place) ?? place.xy() : place.xy();
    }
}
