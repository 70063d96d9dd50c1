using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// The root of a part of the interface. On the screen it is scaled from a reference size; in the world it is an object
/// like others and sorts with them. One below another only has an order of its own.
/// </summary>
public sealed class Canvas : Renderer, IQuadSource
{
    private static readonly Material usual = new("Interface/Quads");

    /// <summary>Its graphics say themselves whether they take the pointer.</summary>
    public Canvas() => TakesPointer = true;

    public bool IsInWorld { get; set; }
    public Vector2 ReferenceSize { get; set; } = new(1280, 720);
    /// <summary>0 keeps the reference width, 1 the reference height, between them a mixture.</summary>
    public float MatchHeight { get; set; } = 1;
    /// <summary>What always has room: in a window too narrow for it all becomes smaller.</summary>
    public float LeastWidth { get; set; }

    /// <summary>Of no use to cameras on the screen, where it would cost as much as the drawing.</summary>
    public override Bounds Bounds =>
        IsOnScreen ? new Bounds(Transform.Position, Transform.Position) : CanvasTree.BoundsOf(Transform);
    protected override Material UsualMaterial => usual;
    internal override bool IsSeenByCameras => !IsOnScreen;
    internal override bool IsRestless => true;

    internal bool IsOnScreen => Parent?.IsOnScreen ?? !IsInWorld;

    /// <summary>The canvas above this one.</summary>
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

    /// <summary>Gives the root's rectangle the screen's place and size, so that places on it are pixels of the screen.</summary>
    internal void FitToScreen()
    {
        if (IsInWorld || Parent != null) return;
        var screen = new Vector2(Window.Width, Window.Height);
        Vector2 ratio = screen / ReferenceSize;
        float scale = MathF.Pow(ratio.X, 1 - MatchHeight) * MathF.Pow(ratio.Y, MatchHeight);
        if (LeastWidth > 0) scale = MathF.Min(scale, screen.X / LeastWidth);
        RectTransform rect = Object.RectTransform;
        rect.SizeDelta = screen / scale;
        rect.LocalScale = new Vector3(scale, scale, 1);
        rect.LocalPosition = new Vector3(screen * rect.Pivot, 0);
    }

    void IQuadSource.WriteQuads(QuadList quads) => CanvasTree.Write(this, quads);
}
