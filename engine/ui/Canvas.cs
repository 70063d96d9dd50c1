using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// The root of a part of the interface. On the screen it is scaled from a reference size; in the world it is an object like
/// others and sorts with them. A canvas inside another one is an ordinary rectangle with its own sorting order.
/// </summary>
public sealed class Canvas : Renderer, IQuadSource
{
    private static readonly Material defaultMaterial = new("Interface/Quads");

    /// <summary>
    /// The canvas always lets the pointer reach its graphics, which have their own <see cref="Graphic.TakesPointer"/>.
    /// </summary>
    public Canvas() => TakesPointer = true;

    public bool IsInWorld { get; set; }
    public Vector2 ReferenceSize { get; set; } = new(1280, 720);
    /// <summary>Whether the scale follows the reference width (0), the reference height (1) or a mixture of both.</summary>
    public float MatchHeight { get; set; } = 1;
    /// <summary>Width that always fits on the screen, in units of the canvas: narrower windows make everything smaller.</summary>
    public float MinWidth { get; set; }

    /// <summary>
    /// Just a point for canvases on the screen: cameras don't need their bounds, and calculating these would take as long as
    /// drawing.
    /// </summary>
    public override Bounds Bounds =>
        IsOnScreen ? new Bounds(Transform.Position, Transform.Position) : CanvasTree.BoundsOf(Transform);
    protected override Material DefaultMaterial => defaultMaterial;
    internal override bool IsSeenByCameras => !IsOnScreen;
    internal override bool NeedsPolling => true;

    internal bool IsOnScreen => Parent?.IsOnScreen ?? !IsInWorld;

    /// <summary>The canvas that contains this one; null for the outermost.</summary>
    internal Canvas? Parent => Transform.Parent?.Object.GetInParents<Canvas>();

    public override void OnCreate() => FitToScreen();

    public override void OnEnable()
    {
        base.OnEnable();
        Interface.Canvases.Add(this);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Interface.Canvases.Remove(this);
    }

    /// <summary>
    /// Makes a canvas on the screen as large as the picture in the window, so that its world coordinates are pixels of the
    /// picture.
    /// </summary>
    internal void FitToScreen()
    {
        if (IsInWorld || Parent != null) return;
        var screen = new Vector2(Window.Width, Window.Height);
        Vector2 ratio = screen / ReferenceSize;
        float scale = MathF.Pow(ratio.X, 1 - MatchHeight) * MathF.Pow(ratio.Y, MatchHeight);
        if (MinWidth > 0) scale = MathF.Min(scale, screen.X / MinWidth);
        RectTransform rect = Object.RectTransform;
        rect.SizeDelta = screen / scale;
        rect.LocalScale = new Vector3(scale, scale, 1);
        rect.LocalPosition = new Vector3(screen * rect.Pivot, 0);
    }

    void IQuadSource.WriteQuads(QuadList quads) => CanvasTree.Write(this, quads);
}
