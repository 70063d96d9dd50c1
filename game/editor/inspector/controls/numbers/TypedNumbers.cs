namespace Tessaroon;

/// <summary>
/// Reads numbers that were typed for a property, and clamps them to its limits. Only calculated whole numbers may exceed these.
/// Anything that can't be read becomes the default value.
/// </summary>
internal static class TypedNumbers
{
    public static bool CanRead(string typed) => PropertyTexts.TryReadPlain(typed, out _) || Arithmetic.TryEvaluate(typed, out _);

    public static int ReadWhole(PropertyInfo info, string typed)
    {
        // Tile numbers are limited to existing tiles, even if they are calculated.
        int lastTile = info.isFloor ? scnEditor.instance.floors.Count - 1 : int.MaxValue;
        if (PropertyTexts.TryReadPlain(typed, out double number))
            return info.Validate((int)Math.Clamp(Math.Round(number), int.MinValue, int.MaxValue), lastTile);
        if (!Arithmetic.TryEvaluate(typed, out float sum) || MathF.Abs(sum) >= int.MaxValue)
            return info.value_default is (int offset, TileRelativeTo) ? offset : LevelValues.ToInt(info.value_default);
        int whole = (int)MathF.Round(sum);
        return info.isFloor ? info.Validate(whole, lastTile) : whole;
    }

    public static float Read(PropertyInfo info, string typed)
    {
        if (PropertyTexts.TryReadPlain(typed, out double number)) return info.Validate((float)number);
        return Arithmetic.TryEvaluate(typed, out float sum) ? info.Validate(sum) : LevelValues.ToFloat(info.value_default);
    }
}
