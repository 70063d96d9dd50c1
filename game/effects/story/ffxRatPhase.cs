namespace Tessaroon;

/// <summary>Changes the sprite of a creature and the colour of its eyes.</summary>
public sealed class ffxRatPhase : ffxPlusBase
{
    public SpriteRenderer? target;
    public Sprite? newSprite;
    public Color newEyeColor;

    public override void StartEffect()
    {
        if (!target.Exists()) return;
        target.Sprite = newSprite;
        foreach (SpriteRenderer eye in target.Object.GetAllInChildren<SpriteRenderer>(includeInactive: true))
            if (eye != target) eye.Color = newEyeColor;
    }
}
