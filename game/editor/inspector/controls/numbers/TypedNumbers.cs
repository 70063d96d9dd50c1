namespace Tessaroon;

/// <summary>
/// Reads numbers that were typed for a property, and clamps them to its limits. Only calculated whole numbers may exceed these.
/// Anything that can't be read becomes the default value.
/// </summary>
internal static class TypedNumbers
{
    public static bool CanRead(string typed) => PropertyTexts.TryParseNumber(typed, out _) || Arithmetic.TryEvaluate(typed, out _);

    public static int ReadInt(PropertyInfo info, string typed)
    {
        // Tile numbers are limited to existing tiles, even if they are calculated.
        int lastTile = info.isFloor ? scnEditor.instance.floors.Count - 1 : int.MaxValue;
        if (PropertyTexts.TryParseNumber(typed, out double number))
            return info.Validate((int)Math.Clamp(Math.Round(number), int.MinValue, int.MaxValue), lastTile);
        if (!Arithmetic.TryEvaluate(typed, out float result) || MathF.Abs(result) >= int.MaxValue)
            return info.value_default is (int offset, TileRelativeTo) ? offset : LevelValues.ToInt(info.value_default);
        int rounded = (int)MathF.Round(result);
        return info.isFloor ? info.Validate(rounded, lastTile) : rounded;
    }

    public static float ReadFloat(PropertyInfo info, string typed)
    {
        if (PropertyTexts.TryParseNumber(typed, out double number)) return info.Validate((float)number);
        return Arithmetic.TryEvaluate(typed, out float result) ? info.Validate(result) : LevelValues.ToFloat(info.value_default);
    }
}
