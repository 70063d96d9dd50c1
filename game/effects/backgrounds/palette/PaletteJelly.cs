namespace Tessaroon;

/// <summary>A jellyfish that floats in the background. It gets its angle, sprite and movement in the first frame.</summary>
public sealed class PaletteJelly : QuorBase
{
    /// <summary>Index of the sprite in <see cref="QelConstants.jellySprites"/>.</summary>
    public int jellySprite;
    public float startAngle;
    public float floatAmp;
    public float floatPeriod = 1;
    public bool hasInited;

    public override void Update()
    {
        if (hasInited) return;
        hasInited = true;
        if (Transform.Children.Count == 0) return;
        Transform jelly = Transform.Children[0];
        jelly.LocalEulerDeg = new Vector3(0, 0, startAngle);
        jelly.Object.Add(new scrGfxFloat { useLocalPos = true, amplitude = floatAmp, period = floatPeriod });
        if (jelly.Get<SpriteRenderer>() is { } picture) picture.Sprite = gc.jellySprites[jellySprite];
    }
}
