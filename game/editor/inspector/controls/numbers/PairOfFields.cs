/*
 * Splits a row into two text fields with the same unit, placed side by side by a horizontal
 * layout.
 */
namespace Tessaroon;

/// <summary>Two fields that share a row.</summary>
internal static class PairOfFields
{
    public static (TextField, TextField) Make(RectTransform area, string unitKey)
    {
        // The halves are created as children of this area, X first, so the layout puts X before Y.
        var row = area.Add<Layout>();
        (row.FillsCrossAxis, row.Gap) = (true, KitStyle.Gap);
        return (MakeHalf(area, "X", unitKey), MakeHalf(area, "Y", unitKey));
    }

    private static TextField MakeHalf(RectTransform row, string name, string unitKey)
    {
        RectTransform half = SceneObject.MakeRect(name, row).RectTransform;
        half.AnchorMax = Vector2.One;
        return KitFields.Make(half, unitKey);
    }
}
