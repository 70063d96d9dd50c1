using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Anything that is drawn in the world. All kinds are sorted together: by layer, order, the material's queue, depth (farther
/// first) and age.
/// </summary>
public abstract class Renderer : Component
{
    private Material? material;
    private Material? sharedMaterial;
    private int sortingLayer, sortingOrder;
    /// <summary>Index in the <see cref="RendererTable"/>; -1 before the renderer is added and after it is removed.</summary>
    [NotCopied] internal int Slot = -1;
    /// <summary>Index in the table's list of renderers that are checked every frame.</summary>
    [NotCopied] internal int PolledIndex;
    [NotCopied] internal bool IsMarkedChanged;
    [NotCopied] internal int LastVisibleUpdate;
    [NotCopied] internal int LastAssetVersion;
    /// <summary>The next renderer on the same object. The transform notifies all of them when it moves.</summary>
    [NotCopied] internal Renderer? NextOnObject;

    public int SortingLayer { get => sortingLayer; set => SetField(ref sortingLayer, value); }
    public int SortingOrder { get => sortingOrder; set => SetField(ref sortingOrder, value); }
    public string SortingLayerName { get => SortingLayers.NameOf(SortingLayer); set => SortingLayer = SortingLayers.IndexOf(value); }

    /// <summary>
    /// Whether the pointer can hit this renderer, as it hits the interface. The <see cref="IPointerTarget"/>s on its object and
    /// its parents are notified. If the object has shapes, they define the area.
    /// </summary>
    public bool TakesPointer { get; set; }

    /// <summary>
    /// Draws only the part of this renderer that the mask's picture covers on screen, or with <see cref="IsOutsideMask"/> only
    /// the rest, whatever their depths. The mask itself is drawn too, unless its colour is clear.
    /// </summary>
    public SpriteRenderer? Mask { get; set; }
    public bool IsOutsideMask { get; set; }

    /// <summary>
    /// Whether an enabled camera saw the renderer in the last frame. The object's components are notified of changes.
    /// </summary>
    [field: NotCopied] public bool IsVisible { get; internal set; }

    /// <summary>The material, which other renderers may use too; null for the default of this kind of renderer.</summary>
    public Material? SharedMaterial
    {
        get => material ?? sharedMaterial;
        set
        {
            sharedMaterial = value;
            material = null;
            Visibility.MarkChanged(this);
        }
    }

    /// <summary>A copy of the material for this renderer alone, created on first use.</summary>
    public Material Material
    {
        get => material ??= (sharedMaterial ?? DefaultMaterial).Clone();
        set
        {
            material = value;
            Visibility.MarkChanged(this);
        }
    }

    internal Material DrawnMaterial => material ?? sharedMaterial ?? DefaultMaterial;
    internal int RenderQueue => DrawnMaterial.RenderQueue;
    /// <summary>Changes when a shared mesh or material does in a way that affects the bounds or the drawing order.</summary>
    internal virtual int AssetVersion => RenderQueue;

    /// <summary>False for canvases on the screen, which <see cref="Interface.WriteQuads"/> draws over everything.</summary>
    internal virtual bool IsSeenByCameras => true;

    /// <summary>Whether the bounds may change without notice, so that they are checked every frame.</summary>
    internal virtual bool NeedsPolling => false;

    /// <summary>The bounding box in the world.</summary>
    public abstract Bounds Bounds { get; }

    protected abstract Material DefaultMaterial { get; }

    /// <summary>Whether a position in the world is on what is drawn; by default, whether it is in the bounding box.</summary>
    internal virtual bool IsHit(Vector3 position)
    {
        Bounds box = Bounds;
        return position.X >= box.Min.X && position.Y >= box.Min.Y && position.X < box.Max.X && position.Y < box.Max.Y;
    }

    internal override void AwakeChanged()
    {
        Transform.Track(this, IsAwake);
        Visibility.Track(this, IsAwake);
    }

    private protected void SetField<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Visibility.MarkChanged(this);
    }
}
