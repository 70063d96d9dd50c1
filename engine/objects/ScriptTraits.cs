/*
 * Numbers each component class on first use; the number is the index of its traits in a shared
 * array. Lookups of known classes take no lock: the array is replaced, never changed in place, and
 * a number is handed out only after the array with its entry is set.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Tessaroon.Engine;

/// <summary>
/// What a component class overrides and in which order it runs. Read once per class, so that other callbacks cost nothing.
/// </summary>
internal sealed class ScriptTraits
{
    private static readonly ConcurrentDictionary<Type, ushort> numbersByType = new();
    private static readonly Lock addLock = new();
    private static ScriptTraits[] allTraits = [];

    public readonly bool HasStart;
    public readonly bool HasUpdate;
    public readonly bool HasLateUpdate;
    public readonly bool HasVisibilityCallbacks;
    public readonly int FrameOrder;
    public readonly int LateOrder;

    private ScriptTraits(Type type)
    {
        HasStart = Overrides(type, nameof(Component.Start));
        HasUpdate = Overrides(type, nameof(Component.Update));
        HasLateUpdate = Overrides(type, nameof(Component.LateUpdate));
        HasVisibilityCallbacks = Overrides(type, nameof(Component.OnVisible)) || Overrides(type, nameof(Component.OnInvisible));
        // A subclass inherits the order of its base class unless it declares its own.
        FrameOrder = type.GetCustomAttribute<FrameOrderAttribute>()?.Order ?? 0;
        LateOrder = type.GetCustomAttribute<LateOrderAttribute>()?.Order ?? 0;
    }

    public static ushort NumberOf(Type type) => numbersByType.TryGetValue(type, out ushort number) ? number : Add(type);

    public static ScriptTraits FromNumber(ushort number) => allTraits[number];

    private static ushort Add(Type type)
    {
        lock (addLock)
        {
            // Another thread may have added the class between the first lookup and the lock.
            if (numbersByType.TryGetValue(type, out ushort existing)) return existing;
            allTraits = [.. allTraits, new ScriptTraits(type)];
            // The third class gets number 2. Above 65535 the cast throws instead of wrapping round
            // to another class's entry.
            return numbersByType[type] = checked((ushort)(allTraits.Length - 1));
        }
    }

    /// <summary>
    /// DeclaringType is the nearest class that declares the method, so an override inherited from a
    /// base script counts too.
    /// </summary>
    private static bool Overrides(Type type, string method) =>
        type.GetMethod(method, Type.EmptyTypes)!.DeclaringType != typeof(Component);
}
