/*
 * Wraps a key of whatever type so that presses from different sources fit in one list, and carries
 * the rule by which two of them are compared. The typed Equals, == and != use that rule, and so
 * does List.Contains, which finds the typed Equals through IEquatable. The object overload
 * compares value, type and rule instead, in step with GetHashCode.
 */
namespace Tessaroon;

/// <summary>The source of a press: a key, the name of a game pad's button, or null for a touch.</summary>
public readonly struct AnyKeyCode : IEquatable<AnyKeyCode>
{
    public readonly object? value;
    public readonly Type valueType;
    /// <summary>Compares two values for <c>==</c> and in lists; by reference if not specified.</summary>
    public readonly Func<object?, object?, bool> equalsCriteria;

    public AnyKeyCode(object? value, Type? valueType = null, Func<object?, object?, bool>? equalsCriteria = null)
    {
        if (value is AnyKeyCode) throw new ArgumentException("Your value should not be an instance of AnyKeyCode", nameof(value));
        this.value = value;
        this.valueType = valueType ?? value?.GetType() ?? typeof(object);
        this.equalsCriteria = equalsCriteria ?? DefaultEqualsCriteria;
    }

    /// <summary>
    /// Two separate boxes of the same KeyCode are unequal here, so whoever creates keys must reuse
    /// one box for each.
    /// </summary>
    public static bool DefaultEqualsCriteria(object? a, object? b) => ReferenceEquals(a, b);

    public static AnyKeyCode[] CreateKeyCodeArray(object[] values, Type? valueType = null,
        Func<object?, object?, bool>? equalsCriteria = null)
    {
        // The first element sets the type for all, so it must not be null here.
        valueType ??= values.Length > 0 ? values[0].GetType() : typeof(object);
        return Array.ConvertAll(values, value => new AnyKeyCode(value, valueType, equalsCriteria));
    }

    public T Cast<T>() => (T)value!;

    /// <summary>
    /// Applies this side's rule; the other side's isn't consulted.
    /// </summary>
    public bool Equals(AnyKeyCode other) => equalsCriteria(other.value, value);

    public override bool Equals(object? obj) =>
        obj is AnyKeyCode other && Equals(value, other.value) && valueType == other.valueType
            && equalsCriteria == other.equalsCriteria;

    public override int GetHashCode() => HashCode.Combine(value, valueType);
    public override string ToString() => value?.ToString() ?? "null";
    public string ToStringWithType() => $"<{valueType.Name}>{this}";

    public static bool operator ==(AnyKeyCode a, AnyKeyCode b) => a.Equals(b);
    public static bool operator !=(AnyKeyCode a, AnyKeyCode b) => !a.Equals(b);
}
