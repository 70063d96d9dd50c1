using System.Globalization;

namespace Tessaroon;

// What the editor asks on every edit: limits, and the conditions under which a property shows and takes input.
public sealed partial class PropertyInfo
{
    public float Validate(float value) => ignoreRange ? value : Clamp(value, float_min, float_max);

    /// <param name="lastTile">The highest number that a tile of the open level has.</param>
    public int Validate(int value, int lastTile = int.MaxValue)
    {
        if (ignoreRange) return value;
        return isFloor ? Math.Clamp(value, 0, lastTile) : Math.Clamp(value, int_min, int_max);
    }

    /// <param name="forceAllowEmpty">Several events are edited together: an empty part leaves theirs alone.</param>
    public Vector2 Validate(Vector2 value, bool forceAllowEmpty = false)
    {
        if (!vector2_allowEmpty && !forceAllowEmpty)
        {
            var usual = (Vector2)value_default!;
            value = QelUtils.SetIfNaN(value, usual);
        }
        return new Vector2(Clamp(value.X, minVec.X, maxVec.X), Clamp(value.Y, minVec.Y, maxVec.Y));
    }

    public (float, float) Validate((float, float) pair)
    {
        (float first, float second) = value_default is (float a, float b) ? (a, b) : (0f, 0f);
        return (Limited(pair.Item1, first), Limited(pair.Item2, second));

        float Limited(float part, float usual) => Clamp(QelUtils.SetIfNaN(part, usual), floatPairMin, floatPairMax);
    }

    /// <summary>Whether the editor shows the property for this event under the open group.</summary>
    public bool CheckIfShown(LevelEvent? currentEvent, string? group = null)
    {
        if (invisible || (levelEventInfo is { useGroups: true } && groupName != group)) return false;
        return (showIfVals.Count == 0 || ValueMatch(showIfVals, currentEvent))
            && (hideIfVals.Count == 0 || !ValueMatch(hideIfVals, currentEvent));
    }

    /// <summary>Whether it is shown and takes input.</summary>
    public bool CheckIfEnabled(LevelEvent? currentEvent, string? group = null) =>
        CheckIfShown(currentEvent, group)
        && (enableIfVals.Count == 0 || ValueMatch(enableIfVals, currentEvent))
        && (disableIfVals.Count == 0 || !ValueMatch(disableIfVals, currentEvent));

    /// <summary>True as soon as the event holds the value of one pair.</summary>
    public bool ValueMatch(List<(string key, string value)> pairs, LevelEvent? currentEvent)
    {
        if (currentEvent == null) return false;
        foreach ((string key, string expected) in pairs)
        {
            PropertyInfo property = levelEventInfo!.propertiesInfo[key];
            object? value = currentEvent[key];
            switch (property.type)
            {
                case PropertyType.Bool:
                    if ((value as bool? ?? false) == (expected is "true" or "Enabled")) return true;
                    break;
                case PropertyType.Int or PropertyType.Rating:
                    if (value is int number && number == LevelValues.ToInt(expected)) return true;
                    break;
                case PropertyType.Float:
                    if (value is float real && IsNear(real, LevelValues.ToFloat(expected))) return true;
                    break;
                case PropertyType.String or PropertyType.File or PropertyType.Enum or PropertyType.List:
                    if (value == null) return false;
                    if (value.ToString() == expected) return true;
                    break;
                case PropertyType.Vector2:
                    if (currentEvent.disabled.GetValueOrDefault(key)) return false;
                    if (value is Vector2 v && string.Create(CultureInfo.InvariantCulture, $"{v.X},{v.Y}") == expected)
                        return true;
                    break;
            }
        }
        return false;
    }

    /// <summary>An empty part stays empty.</summary>
    private static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;

    private static bool IsNear(float a, float b) =>
        MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);
}
