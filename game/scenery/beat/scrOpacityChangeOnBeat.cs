namespace Tessaroon;

/// <summary>Goes through its opacities, one a beat.</summary>
public sealed class scrOpacityChangeOnBeat : QuorBase
{
    public float[] arrOpacity = [];
    /// <summary>Beats that it has seen.</summary>
    public int counter;

    public override void OnBeat()
    {
        counter++;
        if (arrOpacity.Length > 0 && Get<SpriteRenderer>() is { } sprite)
            sprite.Color = sprite.Color.WithAlpha(arrOpacity[counter % arrOpacity.Length]);
    }
}
