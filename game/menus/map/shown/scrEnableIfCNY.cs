namespace Tessaroon;

/// <summary>Shows the year's animal as a constellation for fifteen days from the Chinese New Year on.</summary>
public sealed class scrEnableIfCNY : QuorBase
{
    /// <summary>The index is the year modulo 12.</summary>
    public static readonly string[] animals =
        ["monkey", "rooster", "dog", "pig", "rat", "ox", "tiger", "rabbit", "dragon", "snake", "horse", "goat"];

    public override void OnEnable()
    {
        if (IsCNY() && Get<SpriteRenderer>() is { } picture)
            picture.Sprite = Content.FindSprite($"figures/constellations/{animals[DateTime.Now.Year % animals.Length]}");
        else Object.SetActive(false);
    }
}
