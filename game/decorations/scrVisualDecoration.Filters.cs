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
    /// <summary>What <see cref="filtered"/> was made of.</summary>
    private Sprite? shownFiltered;

    internal bool IsSeen => spriteRenderer.IsVisible;
    /// <summary>What its picture has without filters, which is what they would need.</summary>
    internal long UnfilteredPixels => PixelsOf((spriteRenderer.Sprite == filtered ? unfiltered : spriteRenderer.Sprite)?.Texture);
    internal long FilteredPixels => PixelsOf(filtered?.Texture);

    protected override void OnComponentsAdded()
    {
        filterComponents.Clear();
        childTransform.Object.GetAll(filterComponents);
        manager.filterRoom.Remember(this, isFiltered: filterComponents.Count > 0);
    }

    private void Filter()
    {
        // A new picture may have been set since the last frame.
        if (spriteRenderer.Sprite is { } shown && shown != filtered) unfiltered = shown;
        if (unfiltered == null || !spriteRenderer.IsVisible) return;
        Texture picture = unfiltered.Texture;
        float share = manager.filterRoom.ShareOf(PixelsOf(picture));
        (int width, int height) = (Math.Max(1, (int)(picture.Width * share)), Math.Max(1, (int)(picture.Height * share)));
        RenderTexture source = Drawing.Rent(width, height);
        RenderTexture destination = Drawing.Rent(width, height);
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
        if (filtered?.Texture is not RenderTexture texture || texture.Width != result.Width || texture.Height != result.Height)
        {
            DropFiltered();
            texture = new RenderTexture(result.Width, result.Height, Name, hasDepth: false);
        }
        if (filtered == null || shownFiltered != unfiltered) filtered = InPixelsOf(texture, unfiltered!);
        shownFiltered = unfiltered;
        outlineRestorer.SetTexture(alphaTexture, picture);
        Drawing.Blit(result, texture, outlineRestorer);
        spriteRenderer.Sprite = filtered;
    }

    /// <summary>The same part of a picture, as large in the world, from a copy that may have fewer pixels.</summary>
    private static Sprite InPixelsOf(RenderTexture copy, Sprite sprite)
    {
        var share = new Vector2((float)copy.Width / sprite.Texture.Width, (float)copy.Height / sprite.Texture.Height);
        return sprite with
        {
            Texture = copy, Min = sprite.Min * share, PixelSize = sprite.PixelSize * share, PixelsPerUnit = sprite.PixelsPerUnit * share.X,
        };
    }

    /// <summary>Made again when it is seen again.</summary>
    internal void DropFiltered()
    {
        if (filtered == null) return;
        if (spriteRenderer.Sprite == filtered) spriteRenderer.Sprite = unfiltered;
        filtered.Texture.Destroy();
        filtered = null;
    }

    private static long PixelsOf(Texture? picture) => picture == null ? 0 : (long)picture.Width * picture.Height;
}
