namespace Tessaroon;

/// <summary>
/// Masks are pictures that are not drawn themselves: others are seen only inside or only outside of them. The cutting is
/// done while the picture is drawn, so it stays sharp at any size.
/// </summary>
public sealed partial class scrVisualDecoration
{
    /// <summary>
    /// As many as the shader knows, which looks up each of them for every pixel; more are drawn into one first.
    /// </summary>
    private const int MostMasks = 6;
    /// <summary>In pixels, of the picture of those beyond: sharp enough for one that fills the screen.</summary>
    private const int GatheredSize = 1024;
    /// <summary>Of all such pictures together; where there are more than two dozen, they are coarser.</summary>
    private const int MostGatheredPixels = 24 * GatheredSize * GatheredSize;

    private static readonly int masking = Shader.PropertyId("_Masking");
    private static readonly (int Picture, int X, int Y)[] slots =
    [
        .. Enumerable.Range(1, MostMasks).Select(static i =>
            (Shader.PropertyId($"_Mask{i}"), Shader.PropertyId($"_Mask{i}X"), Shader.PropertyId($"_Mask{i}Y"))),
    ];

    private static readonly Material gatherer = new("Decorations/GatheredMasks");
    private static readonly List<scrVisualDecoration> cutting = [];

    private RenderTexture? gathered;

    public MaskingType maskingType;
    /// <summary>The tag of those that this mask cuts; without one it cuts none, also none that have no tag.</summary>
    public string maskingTarget = "";
    /// <summary>Cuts only what lies between two depths; counts in levels that know no targets.</summary>
    public bool useMaskingDepth;
    public int maskingFrontDepth, maskingBackDepth;

    public bool isMask => maskingType == MaskingType.Mask;
    private bool isMasked => maskingType is MaskingType.VisibleInsideMask or MaskingType.VisibleOutsideMask;

    public void SetMaskingType(MaskingType type)
    {
        if (isMask) manager.masks.Remove(this);
        maskingType = type;
        if (isMask) manager.masks.Add(this);
        ChooseMaterial();
        ShowOrHide();
    }

    public void SetMaskingTarget(string? tag) => maskingTarget = tag ?? "";

    /// <summary>What is left out stays; the larger of the two is the back.</summary>
    public void SetMaskingDepth(int? front, int? back)
    {
        int newFront = front ?? maskingFrontDepth, newBack = back ?? maskingBackDepth;
        (maskingFrontDepth, maskingBackDepth) = (Math.Min(newFront, newBack), Math.Max(newFront, newBack));
    }

    public override void UpdateShader()
    {
        if (!Drawing.IsPossible) return;
        if (filterComponents.Count > 0) Filter();
        if (isMasked && spriteRenderer.Sprite != null) CutByMasks();
    }

    private void CutByMasks()
    {
        Material material = spriteRenderer.Material;
        material.SetFloat(masking, maskingType == MaskingType.VisibleInsideMask ? 1 : -1);
        FindMasks();
        Matrix4x4 place = spriteRenderer.Transform.LocalToWorld;
        int direct = cutting.Count <= MostMasks ? cutting.Count : MostMasks - 1;
        for (int i = 0; i < direct; i++) cutting[i].WriteTo(material, slots[i], place);
        int used = direct;
        if (direct < cutting.Count) WriteGathered(material, slots[used++], direct);
        for (; used < MostMasks; used++) material.SetTexture(slots[used].Picture, null);
    }

    private void FindMasks()
    {
        cutting.Clear();
        Bounds box = spriteRenderer.Bounds;
        foreach (scrVisualDecoration mask in manager.masks)
            if (mask.Cuts(this) && mask.spriteRenderer.Bounds.Overlaps(box)) cutting.Add(mask);
    }

    /// <summary>Draws the masks from one on into one picture as large as this one, and gives that as a mask.</summary>
    private void WriteGathered(Material material, (int Picture, int X, int Y) slot, int first)
    {
        MakeGathered();
        Drawing.Clear(gathered!, Color.Clear);
        Vector2 size = spriteRenderer.Sprite!.Size;
        Matrix4x4 place = Matrix4x4.CreateTranslation(-0.5f, -0.5f, 0) * Matrix4x4.CreateScale(size.X, size.Y, 1)
            * spriteRenderer.Transform.LocalToWorld;
        for (int i = first; i < cutting.Count; i += MostMasks)
        {
            for (int j = 0; j < MostMasks; j++)
                if (i + j < cutting.Count) cutting[i + j].WriteTo(gatherer, slots[j], place);
                else gatherer.SetTexture(slots[j].Picture, null);
            Drawing.Blit(Blank.Sprite.Texture, gathered!, gatherer);
        }
        material.SetTexture(slot.Picture, gathered);
        material.SetVector(slot.X, new Vector4(1 / size.X, 0, 0.5f, 0));
        material.SetVector(slot.Y, new Vector4(0, 1 / size.Y, 0.5f, 0));
    }

    private void MakeGathered()
    {
        if (gathered == null) manager.gatheredCount++;
        int size = GatheredSize;
        while ((long)size * size * manager.gatheredCount > MostGatheredPixels) size /= 2;
        if (gathered?.Width == size) return;
        gathered?.Destroy();
        gathered = new RenderTexture(size, size, "Masks", hasDepth: false);
    }

    private void DropGathered()
    {
        if (gathered == null) return;
        manager.gatheredCount--;
        gathered.Destroy();
        gathered = null;
    }

    private void ReadMasking(LevelEvent ev)
    {
        SetMaskingTarget(ev["maskingTarget"] as string);
        useMaskingDepth = ev.GetBool("useMaskingDepth");
        SetMaskingDepth(ev.GetInt("maskingFrontDepth"), ev.GetInt("maskingBackDepth"));
        SetMaskingType(ev.Get<MaskingType>("maskingType"));
    }

    private bool Cuts(scrVisualDecoration other)
    {
        if (spriteRenderer.Sprite == null) return false;
        if (!customLevel.levelData.disableV15Features) return Array.IndexOf(other.tags, maskingTarget) >= 0;
        int depth = -other.spriteRenderer.SortingOrder;
        return rendererEnabled && (!useMaskingDepth || depth >= maskingFrontDepth && depth <= maskingBackDepth);
    }

    /// <summary>Leads from places on the other picture to points on this one.</summary>
    private void WriteTo(Material material, (int Picture, int X, int Y) slot, in Matrix4x4 otherPlace)
    {
        Sprite picture = spriteRenderer.Sprite!;
        Matrix4x4 way = otherPlace * spriteRenderer.Transform.WorldToLocal;
        Vector2 size = picture.Size;
        material.SetTexture(slot.Picture, picture.Texture);
        material.SetVector(slot.X, new Vector4(way.M11 / size.X, way.M21 / size.X, way.M41 / size.X + 0.5f, 0));
        material.SetVector(slot.Y, new Vector4(way.M12 / size.Y, way.M22 / size.Y, way.M42 / size.Y + 0.5f, 0));
    }
}
