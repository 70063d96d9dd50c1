using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Passes the pointer and the keys of menus to the interface. The pointer comes before the frame's scripts.</summary>
public static class Interface
{
    private static readonly Pointer pointer = new();
    private static readonly List<Graphic> hits = [];
    private static SceneObject? selected;

    /// <summary>The enabled canvases; those on the screen are sorted from back to front.</summary>
    internal static readonly CanvasList Canvases = new();
    internal static readonly LayoutList Layouts = new();
    internal static readonly ScrollViews ScrollViews = new();

    /// <summary>
    /// A drag can begin once the pressed pointer has moved farther than this, in pixels. It grows with windows higher than 1080
    /// pixels, so that a slip of the hand is still a click there.
    /// </summary>
    public static float DragThreshold => MathF.Max(6, Window.Height / 180f);

    /// <summary>
    /// Whether the pointer is over a graphic or an object in the world that takes it, so that the game can ignore clicks there.
    /// </summary>
    public static bool IsPointerTaken { get; private set; }

    /// <summary>
    /// True while the second click of a double click is reported. Controls that the first click has opened under the pointer can
    /// ignore it.
    /// </summary>
    public static bool IsSecondClick { get; internal set; }

    /// <summary>
    /// The graphics under the pointer that take it, the topmost last. Those on the screen hide those in the world.
    /// </summary>
    public static IReadOnlyList<Graphic> UnderPointer => hits;

    /// <summary>The object that has the keyboard focus.</summary>
    public static SceneObject? Selected
    {
        get => selected.OrNull();
        set
        {
            SceneObject? previous = Selected;
            if (previous == value) return;
            selected = value;
            // Log errors in what a control does when it loses the focus, such as applying a typed value, and go on.
            if (previous?.Get<Control>() is { } left) World.CallSafely(left, static control => ((Control)control).FocusChanged(false));
            if (value?.Get<Control>() is { } chosen) World.CallSafely(chosen, static control => ((Control)control).FocusChanged(true));
        }
    }

    /// <summary>For the confirming key of a menu: confirms the focused control.</summary>
    public static void Submit() => Selected?.Get<Control>()?.OnSubmit();

    /// <summary>
    /// For the arrow keys of a menu: changes the focused control's value or focuses the next control in that direction.
    /// </summary>
    public static void Navigate(Vector2 direction)
    {
        if (Selected?.Get<Control>() is not { } control || control.OnNavigate(direction)) return;
        ControlNavigation.FindNext(control, direction)?.Focus();
    }

    internal static void HandleInput()
    {
        if (selected is { IsActive: false }) Selected = null;
        hits.Clear();
        IReadOnlyList<Canvas> canvases = Canvases.OnScreen;
        for (int i = 0; i < canvases.Count; i++)
        {
            canvases[i].FitToScreen();
            if (Input.IsMouseInWindow) CanvasTree.CollectHits(canvases[i], new Vector3(Input.MousePosition, 0), hits);
        }
        Component? hit = hits.Count > 0 ? hits[^1] : null;
        Camera? camera = null;
        if (hit == null && Input.IsMouseInWindow) hit = WorldPointer.Find(Input.MousePosition, hits, out camera);
        IsPointerTaken = hit != null;
        pointer.Handle(hit, camera);
    }

    /// <summary>Updates layouts and scroll views before drawing, then layouts again for rows that came into view.</summary>
    internal static void UpdateLayouts()
    {
        Layouts.Arrange();
        if (ScrollViews.HandleChanges()) Layouts.Arrange();
    }

    /// <summary>Writes all canvases on the screen, from back to front, in pixels from the screen's lower left corner.</summary>
    internal static void WriteQuads(QuadList quads)
    {
        IReadOnlyList<Canvas> canvases = Canvases.OnScreen;
        for (int i = 0; i < canvases.Count; i++)
        {
            canvases[i].FitToScreen();
            CanvasTree.Write(canvases[i], quads);
        }
    }

    internal static void Reset()
    {
        Canvases.Clear();
        Layouts.Clear();
        ScrollViews.Clear();
        hits.Clear();
        pointer.Reset();
        selected = null;
        IsPointerTaken = false;
    }
}
