/*
 * Creates a badge image under a given parent, scaled by the caller and ignored by the pointer, so
 * that clicks can reach what is behind it.
 */
namespace Tessaroon;

/// <summary>Builds the badges that featured levels can have.</summary>
internal static class BadgeTemplate
{
    private const float Size = 88;

    public static Image Make(RectTransform parent, string tag, Sprite picture, float scale)
    {
        RectTransform area = Widgets.Area(parent, tag, new Vector2(0.5f), Vector2.Zero, new Vector2(Size));
        area.LocalScale = new Vector3(scale, scale, 1);
        var badge = area.Add<Image>();
        badge.Sprite = picture;
        badge.KeepsAspect = true;
        badge.TakesPointer = false;
        // Starts hidden; the caller must activate the object.
        area.Object.SetActive(false);
        return badge;
    }
}
