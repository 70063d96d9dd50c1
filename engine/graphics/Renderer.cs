namespace Tessaroon.Engine;

/// <summary>
/// Anything that is drawn in the world. All kinds sort together: by layer, then order, then depth (farther first),
/// then age.
/// </summary>
public abstract class Renderer : Component
{
    private Material? material;
    private Material? sharedMaterial;

    public int SortingLayer { get; set; }
    public int SortingOrder { get; set; }
    public string SortingLayerName { get => SortingLayers.NameOf(SortingLayer); set => SortingLayer = SortingLayers.Of(value); }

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
        }
    }

    /// <summary>A copy for this renderer alone, made on first use.</summary>
    public Material Material
    {
        get => material ??= (sharedMaterial ?? UsualMaterial).Clone();
        set => material = value;
    }

    /// <summary>Off for canvases on the screen, which <see cref="Interface.WriteQuads"/> draws over everything.</summary>
    internal virtual bool IsSeenByCameras => true;

    /// <summary>The box around it in the world.</summary>
    public abstract Bounds Bounds { get; }

    protected abstract Material UsualMaterial { get; }
}
