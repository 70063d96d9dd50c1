namespace Tessaroon;

/// <summary>Whether an image decoration is a mask, is cut by masks, or neither.</summary>
public enum MaskingType
{
    None,
    Mask,
    VisibleInsideMask,
    VisibleOutsideMask,
}
