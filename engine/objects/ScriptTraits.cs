using System.Collections.Concurrent;
using System.Reflection;

namespace Tessaroon.Engine;

/// <summary>
/// What a component class overrides and in which order it runs; read once per class so that others cost nothing.
/// </summary>
internal sealed class ScriptTraits
{
    private static readonly ConcurrentDictionary<Type, ScriptTraits> cache = new();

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

    public static ScriptTraits Of(Type type) => cache.GetOrAdd(type, t => new ScriptTraits(t));

    private static bool Overrides(Type type, string method) =>
        type.GetMethod(method, Type.EmptyTypes)!.DeclaringType != typeof(Component);
}
