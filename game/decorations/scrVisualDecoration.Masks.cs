namespace Tessaroon;

/// <summary>
/// Masks are pictures that are not drawn themselves: others are seen only inside or only outside of them. The cutting is
/// done while the picture is drawn, so it stays sharp at any size.
/// </summary>
public sealed partial class scrVisualDecoration
{
    /// <summary>As many as the shader knows; a picture looks up each of them for every pixel.</summary>
    private const int MostMasks = 6;

    private static readonly int masking = Shader.PropertyId("_Masking");
    private static readonly (int Picture, int X, int Y)[] slots =
    [
        .. Enumerable.Range(1, MostMasks).Select(static i =>
            (Shader.PropertyId($"_Mask{i}"), Shader.PropertyId($"_Mask{i}X"), Shader.PropertyId($"_Mask{i}Y"))),
    ];

    public MaskingType maskingType;
    /// <summary>The tag of those that this mask cuts.</summary>
    public string maskingTarget = scnGame.NoTag;
    /// <summary>Cuts only what lies between two depths; counts in levels that know no targets.</summary>
    public bool useMaskingDepth;
    public int maskingFrontDepth, maskingBackDepth;

    private bool hasWarned;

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

    public void SetMaskingTarget(string? tag) => maskingTarget = string.IsNullOrEmpty(tag) ? scnGame.NoTag : tag;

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
        Bounds box = spriteRenderer.Bounds;
        Matrix4x4 place = spriteRenderer.Transform.LocalToWorld;
        int count = 0;
        foreach (scrVisualDecoration mask in manager.masks)
        {
            if (!mask.Cuts(this) || !mask.spriteRenderer.Bounds.Overlaps(box)) continue;
            if (count == MostMasks)
            {
                WarnOfMasks();
                break;
            }
            mask.WriteTo(material, slots[count++], place);
        }
        for (; count < MostMasks; count++) material.SetTexture(slots[count].Picture, null);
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

    private void WarnOfMasks()
    {
        if (!hasWarned) Log.Warning($"\"{Name}\" is cut by more than {MostMasks} masks at once; the others are left out");
        hasWarned = true;
    }
}
