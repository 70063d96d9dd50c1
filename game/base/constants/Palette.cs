/*
 * Parses each colour from six hex digits without "#" when the class is initialised; later uses
 * only read a field.
 */
namespace Tessaroon;

/// <summary>Colours of the interface and our own drawings, which suggest a small orrery at night.</summary>
public static class Palette
{
    public static readonly Color Ink = Color.Hex("12142A");
    public static readonly Color Plum = Color.Hex("2B2148");
    public static readonly Color Cream = Color.Hex("F6ECD8");
    public static readonly Color Edge = Color.Hex("CDBB9C");
    public static readonly Color Coral = Color.Hex("FF5C56");
    public static readonly Color Sky = Color.Hex("38B8FF");
    public static readonly Color Gold = Color.Hex("FFC857");
    public static readonly Color Mint = Color.Hex("5FE0B0");

    /// <summary>
    /// Bluish shades that get lighter in all three channels from Panel through Field to Line; Off
    /// lies between Line and Dim.
    /// </summary>
    public static readonly Color Panel = Color.Hex("1D2040");
    public static readonly Color Field = Color.Hex("2A2E57");
    public static readonly Color Line = Color.Hex("3B4073");
    public static readonly Color Dim = Color.Hex("A9AED6");
    public static readonly Color Off = Color.Hex("666B96");
}
