namespace Tessaroon;

/// <summary>Draws a tile, with a material of its own for colour, style, icon and outline.</summary>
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

    /// <summary>The picture of a tile that is drawn as a sprite. Tiles with a mesh have none and ignore it.</summary>
    public virtual Sprite? sprite { get => null; set { } }

    /// <summary>Sets the directions of both arms in radians, counter-clockwise from the right.</summary>
    public virtual void SetAngle(float entryAngle, float exitAngle)
    {
        _angle0 = entryAngle * Rotations.RadToDeg;
        _angle1 = exitAngle * Rotations.RadToDeg;
    }

    public void SetFlash(float flash) => Material.SetFloat(ShaderProperty_Flash, flash);

    /// <summary>Also runs while the game is paused. <paramref name="tweenID"/> is for finding and stopping it.</summary>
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
