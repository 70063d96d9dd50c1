using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Anything that is drawn in the world. All kinds sort together: by layer, then order, then depth (farther first),
/// then age.
/// </summary>
public abstract class Renderer : Component
{
    private Material? material;
    private Material? sharedMaterial;
    private int sortingLayer, sortingOrder;
    /// <summary>The place in the table of what cameras see.</summary>
    [NotCopied] internal int Slot = -1;
    /// <summary>Among those that are looked at each frame.</summary>
    [NotCopied] internal int RestlessPlace;
    [NotCopied] internal bool IsMarkedChanged;
    [NotCopied] internal int LastLook;
    [NotCopied] internal int LastPartsVersion;
    /// <summary>Several renderers may share an object; its transform tells them all when it moves.</summary>
    [NotCopied] internal Renderer? NextOnObject;

    public int SortingLayer { get => sortingLayer; set => Change(ref sortingLayer, value); }
    public int SortingOrder { get => sortingOrder; set => Change(ref sortingOrder, value); }
    public string SortingLayerName { get => SortingLayers.NameOf(SortingLayer); set => SortingLayer = SortingLayers.Of(value); }

    /// <summary>
    /// The pointer meets it through the camera, as it meets the interface, and the <see cref="IPointerTarget"/>s on its
    /// object and above hear of it. Shapes on the object say where, if there are any.
    /// </summary>
    public bool TakesPointer { get; set; }

    /// <summary>
    /// Only what the camera sees on the picture of this one is drawn, or with <see cref="IsOutsideMask"/> only what it sees beside
    /// it, whatever the depths. The mask is drawn itself too, unless its colour is clear.
    /// </summary>
    public SpriteRenderer? Mask { get; set; }
    public bool IsOutsideMask { get; set; }

    /// <summary>Seen by any enabled camera in the last frame; the object's components are told when it changes.</summary>
    [field: NotCopied] public bool IsVisible { get; internal set; }

    /// <summary>The material as others use it too; none takes the usual one of the kind of renderer.</summary>
    public Material? SharedMaterial
    {
        get => material ?? sharedMaterial;
        set
        {
            sharedMaterial = value;
            material = null;
            Sight.MarkChanged(this);
        }
    }

    /// <summary>A copy for this renderer alone, made on first use.</summary>
    public Material Material
    {
        get => material ??= (sharedMaterial ?? UsualMaterial).Clone();
        set
        {
            material = value;
            Sight.MarkChanged(this);
        }
    }

    /// <summary>What it is drawn with.</summary>
    internal Material DrawnMaterial => material ?? sharedMaterial ?? UsualMaterial;
    internal int RenderQueue => DrawnMaterial.RenderQueue;
    /// <summary>Changes when a shared part does in a way that matters for its place among the others.</summary>
    internal virtual int PartsVersion => RenderQueue;

    /// <summary>Off for canvases on the screen, which <see cref="Interface.WriteQuads"/> draws over everything.</summary>
    internal virtual bool IsSeenByCameras => true;

    /// <summary>Its box may change without a word, so it is asked in every frame.</summary>
    internal virtual bool IsRestless => false;

    /// <summary>The box around it in the world.</summary>
    public abstract Bounds Bounds { get; }

    protected abstract Material UsualMaterial { get; }

    /// <summary>Whether a place in the world lies on what is drawn.</summary>
    internal virtual bool IsHit(Vector3 place)
    {
        Bounds box = Bounds;
        return place.X >= box.Min.X && place.Y >= box.Min.Y && place.X < box.Max.X && place.Y < box.Max.Y;
    }

    internal override void AwakeChanged()
    {
        Transform.Track(this, IsAwake);
        Sight.Track(this, IsAwake);
    }

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Sight.MarkChanged(this);
    }
}
