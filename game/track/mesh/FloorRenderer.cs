namespace Tessaroon;

/// <summary>How a tile speaks to its drawing, whether that is a mesh or a sprite.</summary>
public abstract class FloorRenderer : Component
{
    public static readonly int ShaderProperty_Flash = Shader.PropertyId("_Flash");

    public Renderer renderer = null!;
    /// <summary>The tile's own, so that colours and flashes change this tile only.</summary>
    public Material material = null!;
    /// <summary>The colour without the editor's highlight.</summary>
    public Color deselectedColor;
    /// <summary>The colour given last to a mesh tile.</summary>
    public Color cachedColor;

    public abstract Color color { get; set; }
    public abstract Sprite? sprite { get; set; }
    public int sortingOrder { get => renderer.SortingOrder; set => renderer.SortingOrder = value; }

    /// <summary>The directions of both arms in radians, counter-clockwise from the right.</summary>
    public abstract void SetAngle(float entryAngle, float exitAngle);

    public virtual void SetFlash(float flash) => material.SetFloat(ShaderProperty_Flash, flash);

    /// <summary>Runs on in a pause; <paramref name="tweenID"/> finds and kills it.</summary>
    public virtual Tween TweenFlash(float endValue, float duration, object tweenID) =>
        Tweens.To(() => material.GetFloat(ShaderProperty_Flash), value => material.SetFloat(ShaderProperty_Flash, value),
            endValue, duration)
            .OnRealTime().WithId(tweenID).WithTarget(this);

    public override void OnCreate()
    {
        renderer = Get<Renderer>()!;
        material = renderer.Material;
        deselectedColor = color;
    }
}
