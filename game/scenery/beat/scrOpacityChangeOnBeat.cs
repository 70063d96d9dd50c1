namespace Tessaroon;

/// <summary>Cycles through a list of opacities, one per beat.</summary>
public sealed class scrOpacityChangeOnBeat : QuorBase
{
    public float[] arrOpacity = [];
    /// <summary>Number of beats so far.</summary>
    public int counter;

    public override void OnBeat()
    {
        counter++;
        if (arrOpacity.Length > 0 && Get<SpriteRenderer>() is { } sprite)
            sprite.Color = sprite.Color.WithAlpha(arrOpacity[counter % arrOpacity.Length]);
    }
}
