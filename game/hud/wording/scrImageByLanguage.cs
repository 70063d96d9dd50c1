namespace Tessaroon;

/// <summary>Shows the picture that was drawn for the player's language, if there is one.</summary>
public sealed class scrImageByLanguage : QuorBase
{
    /// <summary>Path of the picture, without the language's name at the end.</summary>
    public string path = "";

    public override void OnCreate()
    {
        string name = $"{path}{Persistence.language}";
        if (!Content.Exists(name + ".svg") || Content.FindSprite(name) is not { } picture) return;
        if (Get<Image>() is not { } image)
        {
            if (Get<SpriteRenderer>() is { } renderer) renderer.Sprite = picture;
            return;
        }
        if (image.Sprite is { } previous) image.RectTransform.SizeDelta *= picture.Size / previous.Size;
        image.Sprite = picture;
    }
}
