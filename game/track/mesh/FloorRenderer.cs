namespace Tessaroon;

/// <summary>How a tile speaks to its drawing: a mesh, whose material holds style, icon and outline.</summary>
public sealed class FloorRenderer : Component
{
    public static readonly int ShaderProperty_Flash = Shader.PropertyId("_Flash");

    public FloorMesh floorMesh = null!;
    public PolygonShape? polygonCollider;
    public Renderer renderer = null!;
    /// <summary>The tile's own, so that colours and flashes change this tile only.</summary>
    public Material material = null!;
    /// <summary>The colour without the editor's highlight.</summary>
    public Color deselectedColor;
    /// <summary>The colour given last.</summary>
    public Color cachedColor;

    public Color color
    {
        get => material.GetColor(scrFloor.ShaderProperty_Color);
        set
        {
            material.SetColor(scrFloor.ShaderProperty_Color, value);
            cachedColor = value;
        }
    }

    public int sortingOrder { get => renderer.SortingOrder; set => renderer.SortingOrder = value; }

    /// <summary>The directions of both arms in radians, counter-clockwise from the right.</summary>
    public void SetAngle(float entryAngle, float exitAngle)
    {
        floorMesh._angle0 = entryAngle * Rotations.RadToDeg;
        floorMesh._angle1 = exitAngle * Rotations.RadToDeg;
    }

    public void SetFlash(float flash) => material.SetFloat(ShaderProperty_Flash, flash);

    /// <summary>Runs on in a pause; <paramref name="tweenID"/> finds and kills it.</summary>
    public Tween TweenFlash(float endValue, float duration, object tweenID) =>
        Tweens.To(() => material.GetFloat(ShaderProperty_Flash), SetFlash, endValue, duration)
            .OnRealTime().WithId(tweenID).WithTarget(this);

    public override void OnCreate()
    {
        renderer = Get<Renderer>()!;
        material = renderer.Material;
        deselectedColor = color;
        floorMesh.polygonCollider = polygonCollider;
        renderer.SortingLayerName = "Floor";
    }
}
