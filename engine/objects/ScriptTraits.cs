using System.Collections.Concurrent;
using System.Reflection;

namespace Tessaroon.Engine;

/// <summary>
/// What a component class overrides and in which order it runs. Read once per class, so that other callbacks cost nothing.
/// </summary>
internal sealed class ScriptTraits
{
    private static readonly ConcurrentDictionary<Type, ushort> numbers = new();
    private static readonly Lock adding = new();
    private static ScriptTraits[] all = [];

    public readonly bool HasStart;
    public readonly bool HasUpdate;
    public readonly bool HasLateUpdate;
    public readonly bool HasVisibility;
    public readonly int FrameOrder;
    public readonly int LateOrder;

    private ScriptTraits(Type type)
    {
        HasStart = Overrides(type, nameof(Component.Start));
        HasUpdate = Overrides(type, nameof(Component.Update));
        HasLateUpdate = Overrides(type, nameof(Component.LateUpdate));
        HasVisibility = Overrides(type, nameof(Component.OnVisible)) || Overrides(type, nameof(Component.OnInvisible));
        FrameOrder = type.GetCustomAttribute<FrameOrderAttribute>()?.Order ?? 0;
        LateOrder = type.GetCustomAttribute<LateOrderAttribute>()?.Order ?? 0;
    }

    public static ushort NumberOf(Type type) => numbers.TryGetValue(type, out ushort number) ? number : Add(type);

    public static ScriptTraits Numbered(ushort number) => all[number];

    private static ushort Add(Type type)
    {
        lock (adding)
        {
            if (numbers.TryGetValue(type, out ushort known)) return known;
            all = [.. all, new ScriptTraits(type)];
            return numbers[type] = checked((ushort)(all.Length - 1));
        }
    }

    private static bool Overrides(Type type, string method) =>
        type.GetMethod(method, Type.EmptyTypes)!.DeclaringType != typeof(Component);
}
