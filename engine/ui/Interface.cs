using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>The pointer and the keys as the interface uses them, before the frame's scripts run.</summary>
public static class Interface
{
    private static readonly Pointer pointer = new();
    private static readonly List<Graphic> hits = [];
    private static SceneObject? selected;

    /// <summary>The canvases that are switched on, from back to front among those on the screen.</summary>
    internal static readonly CanvasList Canvases = new();
    internal static readonly LayoutList Layouts = new();
    internal static readonly ScrollViews ScrollViews = new();

    /// <summary>Pixels the pointer may move while pressed and still click; beyond them a drag begins.</summary>
    public static float DragDistance { get; set; } = 6;

    /// <summary>The pointer is over something that takes it, so a click there is no press of the game.</summary>
    public static bool IsPointerOver { get; private set; }

    /// <summary>
    /// While a click is told: it is the second of a double click. What the first one has brought below the pointer does not take it
    /// for an answer.
    /// </summary>
    public static bool IsSecondClick { get; internal set; }

    /// <summary>Everything under the pointer that takes it, the topmost last.</summary>
    public static IReadOnlyList<Graphic> UnderPointer => hits;

    /// <summary>The one element that the keyboard belongs to.</summary>
    public static SceneObject? Selected
    {
        get => selected.OrNull();
        set
        {
            SceneObject? before = Selected;
            if (before == value) return;
            selected = value;
            // What a field hands over when it is left may go wrong; the focus moves on.
            if (before?.Get<Control>() is { } left) World.Guarded(left, static control => ((Control)control).FocusChanged(false));
            if (value?.Get<Control>() is { } chosen) World.Guarded(chosen, static control => ((Control)control).FocusChanged(true));
        }
    }

    /// <summary>The confirming key of a menu.</summary>
    public static void Submit() => Selected?.Get<Control>()?.OnSubmit();

    /// <summary>An arrow of a menu: changes the focused control's value, or gives the focus to the next one that way.</summary>
    public static void Step(Vector2 direction)
    {
        if (Selected?.Get<Control>() is not { } control || control.OnStep(direction)) return;
        ControlSteps.Next(control, direction)?.Focus();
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
        Camera? through = null;
        if (hit == null && Input.IsMouseInWindow) hit = WorldPointer.Find(Input.MousePosition, hits, out through);
        IsPointerOver = hit != null;
        pointer.Handle(hit, through);
    }

    /// <summary>Everything is in its place when the frame is drawn, also rows that have only now come into view.</summary>
    internal static void Arrange()
    {
        Layouts.Arrange();
        if (ScrollViews.Follow()) Layouts.Arrange();
    }

    /// <summary>All canvases on the screen, in pixels from its lower left corner, from back to front.</summary>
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
        pointer.Forget();
        selected = null;
        IsPointerOver = false;
        DragDistance = 6;
    }
}
