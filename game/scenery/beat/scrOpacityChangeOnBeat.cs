namespace Tessaroon;

/// <summary>Cycles through a list of opacities, one per beat.</summary>
public sealed class scrOpacityChangeOnBeat : QuorBase
{
    public float[] arrOpacity = [];
    /// <summary>Increases by 1 on each beat. Another start value shifts the cycle.</summary>
    public int counter;

    public override void OnBeat()
    {
        counter++;
        if (arrOpacity.Length > 0 && Get<SpriteRenderer>() is { } sprite)
            sprite.Color = sprite.Color.WithAlpha(arrOpacity[counter % arrOpacity.Length]);
    }
}
