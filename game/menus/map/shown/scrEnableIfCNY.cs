namespace Tessaroon;

/// <summary>The year's animal among the stars, for fifteen days from the Chinese New Year on.</summary>
public sealed class scrEnableIfCNY : QuorBase
{
    /// <summary>By the year's remainder of twelve.</summary>
    public static readonly string[] animals =
        ["monkey", "rooster", "dog", "pig", "rat", "ox", "tiger", "rabbit", "dragon", "snake", "horse", "goat"];

    public override void OnEnable()
    {
        if (IsCNY() && Get<SpriteRenderer>() is { } picture)
            picture.Sprite = Content.FindSprite($"figures/constellations/{animals[DateTime.Now.Year % animals.Length]}");
        else Object.SetActive(false);
    }
}
