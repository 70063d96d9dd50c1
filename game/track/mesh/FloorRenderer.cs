namespace Tessaroon;

/// <summary>How a tile speaks to its drawing: its shape, and a material of its own that holds colour, style, icon and outline.</summary>
public class FloorRenderer : FloorMesh
{
    public static readonly int ShaderProperty_Flash = Shader.PropertyId("_Flash");

    /// <summary>The colour without the editor's highlight.</summary>
    public Color deselectedColor;

    public Color color
    {
        get => Material.GetColor(scrFloor.ShaderProperty_Color);
        set => Material.SetColor(scrFloor.ShaderProperty_Color, value);
    }

    /// <summary>The picture of a tile that is one; a road has none and takes none.</summary>
    public virtual Sprite? sprite { get => null; set { } }

    /// <summary>The directions of both arms in radians, counter-clockwise from the right.</summary>
    public virtual void SetAngle(float entryAngle, float exitAngle)
    {
        _angle0 = entryAngle * Rotations.RadToDeg;
        _angle1 = exitAngle * Rotations.RadToDeg;
    }

    public void SetFlash(float flash) => Material.SetFloat(ShaderProperty_Flash, flash);

    /// <summary>Runs on in a pause; <paramref name="tweenID"/> finds and kills it.</summary>
    public Tween TweenFlash(float endValue, float duration, object tweenID) =>
        Tweens.To(() => Material.GetFloat(ShaderProperty_Flash), SetFlash, endValue, duration)
            .OnRealTime().WithId(tweenID).WithTarget(this);

    public override void OnCreate()
    {
        base.OnCreate();
        deselectedColor = color;
        SortingLayerName = "Floor";
    }
}
