using System.Diagnostics.CodeAnalysis;

namespace Tessaroon.Engine;

/// <summary>Checks for stored references: destroyed objects count as missing.</summary>
public static class Existence
{
    public static bool Exists([NotNullWhen(true)] this EngineObject? engineObject) => engineObject is { IsDestroyed: false };

    /// <summary>The object itself, or null when it was destroyed; for use with <c>?.</c> and <c>??</c>.</summary>
    public static T? OrNull<T>(this T? engineObject) where T : EngineObject => engineObject is { IsDestroyed: false } ? engineObject : null;
}
