namespace Tessaroon;

/// <summary>Shows the next sprite on each beat.</summary>
public sealed class scrFlipOnBeat : QuorBase
{
    public Sprite[] sprites = [];
    public int counter;

    public override void OnBeat()
    {
        counter++;
        Get<SpriteRenderer>()!.Sprite = sprites[counter % sprites.Length];
    }
}
