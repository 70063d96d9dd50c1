namespace Tessaroon;

/// <summary>A picture from the level's folder (AddDecoration events).</summary>
public sealed class scrVisualDecoration : scrDecoration
{
    /// <summary>Shared by all pictures that aren't repeated, masked or blended.</summary>
    private static readonly Material defaultMaterial = new("Sprites/Tile");
    private static readonly int tilingId = Shader.PropertyId("_Tile");
    private static readonly Shader[] blendShaders = Array.ConvertAll(
        Enum.GetNames<DecorationBlendMode>(), static name => Shader.Find("Decorations/" + name));

    public SpriteRenderer spriteRenderer = null!;
    public float repeatX = 1, repeatY = 1;
    public DecorationBlendMode blendMode;
    /// <summary>Whether there is no picture of the name that the level gives.</summary>
    public bool isEmpty;

    // Screen filters that a level has added to the picture itself. They run while it is in view.
    private static readonly Material alphaRestorer = new("Decorations/Filtered");
    private static readonly int alphaTextureId = Shader.PropertyId("_AlphaTex");

    /// <summary>Almost always empty.</summary>
    private readonly List<ScreenFilter> filterComponents = [];
    /// <summary>The picture without its filters, and with them.</summary>
    private Sprite? unfiltered, filtered;
    private Sprite? filteredSource;

    // Masks aren't drawn themselves: other pictures are visible only inside or only outside them. The shader applies masks while
    // it draws, so edges are usually sharp at any size.

    /// <summary>
    /// The shader's maximum, because it looks up each mask for every pixel. Further masks are first combined in a texture.
    /// </summary>
    private const int MaxMasks = 6;
    /// <summary>Width and height of a texture that combines masks: sharp enough for a picture that fills the screen.</summary>
    private const int MaxCombinedMasksSize = 1024;
    /// <summary>
    /// Limit for the total size of all textures that combine masks. If there are more than two dozen, they get a lower
    /// resolution.
    /// </summary>
    private const int MaxCombinedMaskPixels = 24 * MaxCombinedMasksSize * MaxCombinedMasksSize;

    private static readonly int maskingId = Shader.PropertyId("_Masking"), maskCountId = Shader.PropertyId("_MaskCount");
    private static readonly (int Picture, int X, int Y)[] maskProperties =
    [
        .. Enumerable.Range(1, MaxMasks).Select(static i =>
            (Shader.PropertyId($"_Mask{i}"), Shader.PropertyId($"_Mask{i}X"), Shader.PropertyId($"_Mask{i}Y"))),
    ];

    private static readonly Material maskCombiner = new("Decorations/GatheredMasks");
    private static readonly List<scrVisualDecoration> activeMasks = [];

    private RenderTexture? combinedMasks;

    public MaskingType maskingType;
    /// <summary>
    /// Tag of the pictures that this mask cuts. Without a tag it cuts none, not even pictures without tags. Ignored in older
    /// levels.
    /// </summary>
    public string maskingTarget = "";
    /// <summary>
    /// Whether this mask cuts only what is between two depths. Ignored except in older levels, which have no masking targets.
    /// </summary>
    public bool useMaskingDepth;
    public int maskingFrontDepth, maskingBackDepth;

    public override string gameObjectName => sourceLevelEvent["decorationImage"] as string ?? "";
    public override string decorationName => gameObjectName is { Length: > 0 } name ? name : QelString.EmptyValueText("editor.noImage");

    /// <summary>
    /// Masks and hitboxes that can still be triggered are positioned even if they are fully transparent. The tile's opacity doesn't
    /// count here, or a picture that disappears with its tile wouldn't come back.
    /// </summary>
    public override bool GetVisible() => rendererEnabled && (color.A * opacity != 0 || isUsedByEffect || isMask
        || useHitbox && (!hitOnce || hitboxTriggerType != HitboxTriggerType.Once));

    public override void SetVisible(bool visible)
    {
        rendererEnabled = visible;
        UpdateVisibility();
    }

    public override float GetAlpha() => rendererColor.A;

    public override void SetDepth(int depth) => SortByFloorOrDepth(spriteRenderer, depth);

    public override void ApplyColor()
    {
        float alpha = color.A * opacity;
        if (stickToFloor && parentFloor.Exists()) alpha *= parentFloor.opacity;
        spriteRenderer.Color = rendererColor = color.WithAlpha(alpha);
        UpdateVisibility();
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        manager.OrNull()?.filterMemory.SetFiltered(this, isFiltered: false);
        FreeFilteredCopy();
        FreeCombinedMasks();
    }

    public override Vector2 GetDecorationWorldSize() => SpriteSize * new Vector2(Transform.LocalScale.X, Transform.LocalScale.Y);

    public void SetSprite(TextureManager.CustomSprite? sprite, TextureManager.ImageOptions options)
    {
        Sprite? picture = sprite?.GetSprite(options);
        isEmpty = picture == null;
        spriteRenderer.Sprite = picture ?? (isEditingLevel ? manager.defaultSprite : null);
    }

    /// <summary>Sets how often the picture is repeated within its rectangle.</summary>
    public void SetTile(Vector2 newTile)
    {
        (repeatX, repeatY) = (newTile.X, newTile.Y);
        ChooseMaterial();
    }

    public void SetBlendMode(DecorationBlendMode blendMode)
    {
        this.blendMode = blendMode;
        ChooseMaterial();
    }

    protected override void SetUpAppearance(LevelEvent ev)
    {
        color = QelUtils.HexToColor(ev.GetString("color"));
        opacity = ev.GetFloat("opacity") / 100;
        SetSprite(
            manager.FindImage(gameObjectName),
            ev.GetBool("imageSmoothing") ? TextureManager.ImageOptions.Smooth : TextureManager.ImageOptions.None);
        ReadMasking(ev);
        SetTile(ev.GetVector2("tile"));
        SetBlendMode(ev.Get<DecorationBlendMode>("blendMode"));
        ReadHitbox(ev);
        // Without a picture, the hitbox is as large as the placeholder in the editor.
        UpdateHitbox(spriteRenderer.Sprite == null ? manager.defaultSprite.Size : SpriteSize);
    }

    protected override Vector2 ClickSize => SpriteSize;
    private Vector2 SpriteSize => spriteRenderer.Sprite?.Size ?? default;

    /// <summary>Turns the renderer off for masks and for what is invisible.</summary>
    private void UpdateVisibility() => spriteRenderer.Enabled = rendererEnabled && (rendererColor.A > 0 || isUsedByEffect) && !isMask;

    /// <summary>
    /// Most pictures share one material; the others get their own. Masked pictures are repeated only in older levels.
    /// </summary>
    private void ChooseMaterial()
    {
        spriteRenderer.SharedMaterial = defaultMaterial;
        if (!isMasked && blendMode == DecorationBlendMode.None && repeatX == 1 && repeatY == 1) return;
        Material ownMaterial = spriteRenderer.Material;
        if (isMasked || blendMode != DecorationBlendMode.None) ownMaterial.Shader = blendShaders[(int)blendMode];
        bool isShownOnce = isMasked && !customLevel.levelData.disableV15Features;
        ownMaterial.SetVector(tilingId, isShownOnce ? new Vector4(1, 1, 0, 0) : new Vector4(repeatX, repeatY, 0, 0));
    }

    internal bool IsInView => spriteRenderer.IsVisible;
    /// <summary>Pixels of the picture without filters, which is how many a filtered copy needs.</summary>
    internal long UnfilteredPixelCount => PixelCountOf((spriteRenderer.Sprite == filtered ? unfiltered : spriteRenderer.Sprite)?.Texture);
    internal long FilteredPixelCount => PixelCountOf(filtered?.Texture);

    protected override void OnComponentsAdded()
    {
        filterComponents.Clear();
        childTransform.Object.GetAll(filterComponents);
        manager.filterMemory.SetFiltered(this, isFiltered: filterComponents.Count > 0);
    }

    private void ApplyFilters()
    {
        // An event may have set a new picture since the last frame, or removed it.
        if (spriteRenderer.Sprite is not { } shown) return;
        if (shown != filtered) unfiltered = shown;
        if (unfiltered == null || !spriteRenderer.IsVisible) return;
        Texture picture = unfiltered.Texture;
        float scale = manager.filterMemory.ScaleFor(PixelCountOf(picture));
        (int width, int height) = (Math.Max(1, (int)(picture.Width * scale)), Math.Max(1, (int)(picture.Height * scale)));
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
            FreeFilteredCopy();
            texture = new RenderTexture(result.Width, result.Height, Name, hasDepth: false);
        }
        if (filtered == null || filteredSource != unfiltered) filtered = WithTextureCopy(texture, unfiltered!);
        filteredSource = unfiltered;
        alphaRestorer.SetTexture(alphaTextureId, picture);
        Drawing.Blit(result, texture, alphaRestorer);
        spriteRenderer.Sprite = filtered;
    }

    /// <summary>
    /// Returns a sprite that shows the same part at the same size, from a copy of the texture that may have fewer pixels.
    /// </summary>
    private static Sprite WithTextureCopy(RenderTexture copy, Sprite sprite)
    {
        var scale = new Vector2((float)copy.Width / sprite.Texture.Width, (float)copy.Height / sprite.Texture.Height);
        return sprite with
        {
            Texture = copy, Min = sprite.Min * scale, SizeInPixels = sprite.SizeInPixels * scale, PixelsPerUnit = sprite.PixelsPerUnit * scale.X,
        };
    }

    /// <summary>Frees the filtered copy. It is made again when the picture is next in view.</summary>
    internal void FreeFilteredCopy()
    {
        if (filtered == null) return;
        if (spriteRenderer.Sprite == filtered) spriteRenderer.Sprite = unfiltered;
        filtered.Texture.Destroy();
        filtered = null;
    }

    private static long PixelCountOf(Texture? picture) => picture == null ? 0 : (long)picture.Width * picture.Height;

    public bool isMask => maskingType == MaskingType.Mask;
    private bool isMasked => maskingType is MaskingType.VisibleInsideMask or MaskingType.VisibleOutsideMask;

    public void SetMaskingType(MaskingType type)
    {
        if (isMask) manager.SetMask(this, false);
        maskingType = type;
        if (isMask) manager.SetMask(this, true);
        ChooseMaterial();
        UpdateVisibility();
    }

    public void SetMaskingTarget(string? tag) => maskingTarget = tag ?? "";

    /// <summary>Null leaves a value unchanged. The larger value becomes the back.</summary>
    public void SetMaskingDepth(int? front, int? back)
    {
        int newFront = front ?? maskingFrontDepth, newBack = back ?? maskingBackDepth;
        (maskingFrontDepth, maskingBackDepth) = (Math.Min(newFront, newBack), Math.Max(newFront, newBack));
    }

    public override void UpdateShader()
    {
        if (!Drawing.HasDevice) return;
        if (filterComponents.Count > 0) ApplyFilters();
        if (isMasked && spriteRenderer.Sprite != null) ApplyMasks();
    }

    private void ApplyMasks()
    {
        Material material = spriteRenderer.Material;
        material.SetFloat(maskingId, maskingType == MaskingType.VisibleInsideMask ? 1 : -1);
        FindMasks();
        Matrix4x4 localToWorld = spriteRenderer.Transform.LocalToWorld;
        int separateCount = activeMasks.Count <= MaxMasks ? activeMasks.Count : MaxMasks - 1;
        for (int i = 0; i < separateCount; i++) activeMasks[i].WriteMaskTo(material, maskProperties[i], localToWorld);
        int usedCount = separateCount;
        if (separateCount < activeMasks.Count) WriteCombinedMasks(material, maskProperties[usedCount++], separateCount);
        material.SetInt(maskCountId, usedCount);
        for (; usedCount < MaxMasks; usedCount++) material.SetTexture(maskProperties[usedCount].Picture, null);
    }

    private void FindMasks()
    {
        activeMasks.Clear();
        if (customLevel.levelData.disableV15Features) AddOverlappingMasks(manager.AllMasks);
        else
            for (int i = 0; i < tags.Length; i++)
                if (Array.IndexOf(tags, tags[i]) == i) AddOverlappingMasks(manager.MasksFor(tags[i]));
    }

    private void AddOverlappingMasks(ReadOnlySpan<scrVisualDecoration> masks)
    {
        Bounds box = spriteRenderer.Bounds;
        foreach (scrVisualDecoration mask in masks)
            if (mask.CanMask(this) && mask.spriteRenderer.Bounds.OverlapsXY(box)) activeMasks.Add(mask);
    }

    /// <summary>Combines the masks from this index on in a texture, which is then used as a single mask.</summary>
    private void WriteCombinedMasks(Material material, (int Picture, int X, int Y) slot, int first)
    {
        PrepareCombinedMasks();
        Drawing.Clear(combinedMasks!, Color.Clear);
        Vector2 size = spriteRenderer.Sprite!.Size;
        Matrix4x4 localToWorld = Matrix4x4.CreateTranslation(-0.5f, -0.5f, 0) * Matrix4x4.CreateScale(size.X, size.Y, 1)
            * spriteRenderer.Transform.LocalToWorld;
        for (int i = first; i < activeMasks.Count; i += MaxMasks)
        {
            maskCombiner.SetInt(maskCountId, Math.Min(activeMasks.Count - i, MaxMasks));
            for (int j = 0; j < MaxMasks; j++)
                if (i + j < activeMasks.Count) activeMasks[i + j].WriteMaskTo(maskCombiner, maskProperties[j], localToWorld);
                else maskCombiner.SetTexture(maskProperties[j].Picture, null);
            Drawing.Blit(WhiteSquare.Sprite.Texture, combinedMasks!, maskCombiner);
        }
        material.SetTexture(slot.Picture, combinedMasks);
        material.SetVector(slot.X, new Vector4(1 / size.X, 0, 0.5f, 0));
        material.SetVector(slot.Y, new Vector4(0, 1 / size.Y, 0.5f, 0));
    }

    private void PrepareCombinedMasks()
    {
        if (combinedMasks == null) manager.combinedMaskTextureCount++;
        int size = MaxCombinedMasksSize;
        while ((long)size * size * manager.combinedMaskTextureCount > MaxCombinedMaskPixels) size /= 2;
        if (combinedMasks?.Width == size) return;
        combinedMasks?.Destroy();
        combinedMasks = new RenderTexture(size, size, "Masks", hasDepth: false);
    }

    private void FreeCombinedMasks()
    {
        if (combinedMasks == null) return;
        manager.combinedMaskTextureCount--;
        combinedMasks.Destroy();
        combinedMasks = null;
    }

    private void ReadMasking(LevelEvent ev)
    {
        SetMaskingTarget(ev["maskingTarget"] as string);
        useMaskingDepth = ev.GetBool("useMaskingDepth");
        SetMaskingDepth(ev.GetInt("maskingFrontDepth"), ev.GetInt("maskingBackDepth"));
        SetMaskingType(ev.Get<MaskingType>("maskingType"));
    }

    private bool CanMask(scrVisualDecoration other)
    {
        if (spriteRenderer.Sprite == null) return false;
        if (!customLevel.levelData.disableV15Features) return true;
        int depth = -other.spriteRenderer.SortingOrder;
        return rendererEnabled && (!useMaskingDepth || depth >= maskingFrontDepth && depth <= maskingBackDepth);
    }

    /// <summary>Passes this mask to a material, with the mapping from the other picture's space to this one's.</summary>
    private void WriteMaskTo(Material material, (int Picture, int X, int Y) slot, in Matrix4x4 otherLocalToWorld)
    {
        Sprite picture = spriteRenderer.Sprite!;
        Matrix4x4 otherToMask = otherLocalToWorld * spriteRenderer.Transform.WorldToLocal;
        Vector2 size = picture.Size;
        material.SetTexture(slot.Picture, picture.Texture);
        material.SetVector(slot.X, new Vector4(otherToMask.M11 / size.X, otherToMask.M21 / size.X, otherToMask.M41 / size.X + 0.5f, 0));
        material.SetVector(slot.Y, new Vector4(otherToMask.M12 / size.Y, otherToMask.M22 / size.Y, otherToMask.M42 / size.Y + 0.5f, 0));
    }
}
