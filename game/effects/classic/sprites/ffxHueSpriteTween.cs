namespace Tessaroon;

/// <summary>Fades a sprite of the scene to another colour, alone or with the sprites of all its descendants.</summary>
public sealed class ffxHueSpriteTween : ffxPlusBase
{
    public SceneObject? spriteObject;
    public Color color;
    /// <summary>In seconds.</summary>
    public float time;
    public bool tweenChildren = true;

    public override void StartEffect()
    {
        if (!spriteObject.Exists()) return;
        spriteObject.SetActive(true);
        foreach (Transform child in spriteObject.Transform.Children) child.Object.SetActive(true);
        if (!tweenChildren)
        {
            spriteObject.Get<SpriteRenderer>()?.ColorTo(color, time);
            return;
        }
        foreach (SpriteRenderer sprite in spriteObject.GetAllInChildren<SpriteRenderer>(includeInactive: true))
        {
            sprite.Object.SetActive(true);
            sprite.ColorTo(color, time);
        }
    }
}
