namespace Tessaroon;

/// <summary>Runs the screen filters that a level has put on the picture itself, while it is seen.</summary>
public sealed partial class scrVisualDecoration
{
    private static readonly Material outlineRestorer = new("Decorations/Filtered");
    private static readonly int alphaTexture = Shader.PropertyId("_AlphaTex");

    /// <summary>Almost always empty.</summary>
    private readonly List<ScreenFilter> filterComponents = [];
    /// <summary>The picture without its filters, and with them.</summary>
    private Sprite? unfiltered, filtered;

    protected override void OnComponentsAdded()
    {
        filterComponents.Clear();
        childTransform.Object.GetAll(filterComponents);
    }

    private void Filter()
    {
        // A new picture may have been set since the last frame.
        if (spriteRenderer.Sprite is { } shown && shown != filtered) unfiltered = shown;
        if (unfiltered == null || !spriteRenderer.IsVisible) return;
        Texture picture = unfiltered.Texture;
        RenderTexture source = Drawing.Rent(picture.Width, picture.Height);
        RenderTexture destination = Drawing.Rent(picture.Width, picture.Height);
        Drawing.Blit(picture, source);
        foreach (ScreenFilter filter in filterComponents)
        {
            if (!filter.Enabled) continue;
            filter.Render(source, destination);
            (source, destination) = (destination, source);
        }
        ShowFiltered(source, picture);
        Drawing.Return(source);
        Drawing.Return(destination);
    }

    private void ShowFiltered(RenderTexture result, Texture picture)
    {
        if (filtered == null || filtered.PixelSize != unfiltered!.PixelSize)
        {
            DropFiltered();
            filtered = unfiltered! with { Texture = new RenderTexture(picture.Width, picture.Height, Name, hasDepth: false) };
        }
        outlineRestorer.SetTexture(alphaTexture, picture);
        Drawing.Blit(result, (RenderTexture)filtered.Texture, outlineRestorer);
        spriteRenderer.Sprite = filtered;
    }

    private void DropFiltered()
    {
        filtered?.Texture.Destroy();
        filtered = null;
    }
}
