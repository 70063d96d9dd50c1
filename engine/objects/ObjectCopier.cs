using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Tessaroon.Engine;

/// <summary>
/// Copies an object with all its children. Fields are copied by value. References to objects inside the original point into the
/// copy; lists, arrays and parts such as materials (<see cref="ICopiedWithOwner"/>) are copied too; everything else, such as
/// sprites, is shared. Read-only fields, those marked <see cref="NotCopiedAttribute"/>, tweens, routines, event handlers and
/// other delegates aren't copied.
/// </summary>
internal static class ObjectCopier
{
    private const BindingFlags OwnFields =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> copiedFields = new();

    public static SceneObject Copy(SceneObject original, Transform? parent, string? name, bool active)
    {
        SceneObject copy = null!;
        World.Construct(() =>
        {
            var twins = new Dictionary<object, object>();
            copy = CopyTree(original, parent, twins);
            copy.Name = name ?? original.Name;
            if (copy.ActiveSelf != active) copy.SetActive(active);
            foreach ((object from, object to) in twins.ToArray())
                if (to is Component component) CopyFields((Component)from, component, twins);
        });
        return copy;
    }

    private static SceneObject CopyTree(SceneObject original, Transform? parent, Dictionary<object, object> twins)
    {
        SceneObject copy = SceneObject.With(original.Name, parent, original.Transform is RectTransform);
        copy.Tag = original.Tag;
        copy.Layer = original.Layer;
        if (!original.ActiveSelf) copy.SetActive(false);
        twins[original] = copy;
        twins[original.Transform] = copy.Transform;
        foreach (Component component in original.Components)
        {
            if (component is Transform || component.IsDestroyed) continue;
            twins[component] = copy.Add((Component)Activator.CreateInstance(component.GetType())!);
        }
        foreach (Transform child in original.Transform.Children) CopyTree(child.Object, copy.Transform, twins);
        return copy;
    }

    private static void CopyFields(Component from, Component to, Dictionary<object, object> twins)
    {
        foreach (FieldInfo field in copiedFields.GetOrAdd(from.GetType(), FieldsOf))
            field.SetValue(to, Twin(field.GetValue(from), twins));
    }

    private static object? Twin(object? value, Dictionary<object, object> twins)
    {
        switch (value)
        {
            case null or string:
                return value;
            case EngineObject:
                return twins.GetValueOrDefault(value, value);
            case Array { Rank: 1 } array:
                var arrayCopy = (Array)array.Clone();
                for (int i = 0; i < arrayCopy.Length; i++) arrayCopy.SetValue(Twin(arrayCopy.GetValue(i), twins), i);
                return arrayCopy;
            case IList list when value.GetType() is { IsGenericType: true } type
                && type.GetGenericTypeDefinition() == typeof(List<>):
                var listCopy = (IList)Activator.CreateInstance(type)!;
                foreach (object? item in list) listCopy.Add(Twin(item, twins));
                return listCopy;
            case ICopiedWithOwner part:
                return part.Copy();
            default:
                return value;
        }
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        var fields = new List<FieldInfo>();
        for (Type? at = type; at != null && at != typeof(EngineObject); at = at.BaseType)
            fields.AddRange(at.GetFields(OwnFields));
        return fields.Where(IsCopied).ToArray();
    }

    private static bool IsCopied(FieldInfo field) =>
        !field.IsDefined(typeof(NotCopiedAttribute)) && !field.IsInitOnly
        && !typeof(Delegate).IsAssignableFrom(field.FieldType)
        && !typeof(Tween).IsAssignableFrom(field.FieldType)
        && field.FieldType != typeof(Routine);
}
