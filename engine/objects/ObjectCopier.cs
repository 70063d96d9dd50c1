/*
 * Copies in two passes: CopyTree makes all objects and components and notes each pair of original
 * and copy in a dictionary, then CopyFields fills the components by reflection. The dictionary
 * must be complete before the first field is copied, since a parent's script may refer to a child
 * that comes later in the tree. Values go straight into the fields, so the components' property
 * setters don't run in the second pass.
 */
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
    /// <summary>
    /// DeclaredOnly makes each class yield just its own fields. CopiedFieldsOf climbs the base
    /// classes itself, because reflection leaves out their private fields when asked for those of a
    /// subclass.
    /// </summary>
    private const BindingFlags OwnFields =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> copiedFields = new();

    public static SceneObject Copy(SceneObject original, Transform? parent, string? name, bool active)
    {
        SceneObject copy = null!;
        World.Construct(() =>
        {
            var copies = new Dictionary<object, object>();
            copy = CopyTree(original, parent, copies);
            copy.Name = name ?? original.Name;
            // CopyTree has taken over the original's own switch. Only the root's is overridden
            // here; descendants keep theirs.
            if (copy.ActiveSelf != active) copy.SetActive(active);
            foreach ((object from, object to) in copies.ToArray())
                if (to is Component component) CopyFields((Component)from, component, copies);
        });
        return copy;
    }

    private static SceneObject CopyTree(SceneObject original, Transform? parent, Dictionary<object, object> copies)
    {
        SceneObject copy = SceneObject.Make(original.Name, parent, original.Transform is RectTransform);
        copy.Tag = original.Tag;
        copy.Layer = original.Layer;
        if (!original.ActiveSelf) copy.SetActive(false);
        copies[original] = copy;
        copies[original.Transform] = copy.Transform;
        foreach (Component component in original.Components)
        {
            // Make has already created the transform. A destroyed component gets no entry, so
            // references to it keep pointing to the original.
            if (component is Transform || component.IsDestroyed) continue;
            // The class needs a parameterless constructor. It runs here, so fields that aren't
            // copied keep their initial values.
            copies[component] = copy.Add((Component)Activator.CreateInstance(component.GetType())!);
        }
        foreach (Transform child in original.Transform.Children) CopyTree(child.Object, copy.Transform, copies);
        return copy;
    }

    private static void CopyFields(Component from, Component to, Dictionary<object, object> copies)
    {
        foreach (FieldInfo field in copiedFields.GetOrAdd(from.GetType(), CopiedFieldsOf))
            field.SetValue(to, CopyValue(field.GetValue(from), copies));
    }

    private static object? CopyValue(object? value, Dictionary<object, object> copies)
    {
        switch (value)
        {
            case null or string:
                return value;
            case EngineObject:
                // Objects outside the copied tree have no entry and are returned themselves: a
                // door's script gets the copied handle, but the same player.
                return copies.GetValueOrDefault(value, value);
            case Array { Rank: 1 } array:
                var arrayCopy = (Array)array.Clone();
                for (int i = 0; i < arrayCopy.Length; i++) arrayCopy.SetValue(CopyValue(arrayCopy.GetValue(i), copies), i);
                return arrayCopy;
            // Only List itself matches; its subclasses and other collections go on to the cases
            // below.
            case IList list when value.GetType() is { IsGenericType: true } type
                && type.GetGenericTypeDefinition() == typeof(List<>):
                var listCopy = (IList)Activator.CreateInstance(type)!;
                foreach (object? item in list) listCopy.Add(CopyValue(item, copies));
                return listCopy;
            case ICopiedWithOwner part:
                return part.Copy();
            default:
                return value;
        }
    }

    private static FieldInfo[] CopiedFieldsOf(Type type)
    {
        var fields = new List<FieldInfo>();
        // Stopping below EngineObject leaves the copy's own Id and destroyed state alone.
        for (Type? current = type; current != null && current != typeof(EngineObject); current = current.BaseType)
            fields.AddRange(current.GetFields(OwnFields));
        return fields.Where(IsCopied).ToArray();
    }

    /// <summary>
    /// The hidden field behind an event is a delegate, so subscribers stay with the original.
    /// </summary>
    private static bool IsCopied(FieldInfo field) =>
        !field.IsDefined(typeof(NotCopiedAttribute)) && !field.IsInitOnly
        && !typeof(Delegate).IsAssignableFrom(field.FieldType)
        && !typeof(Tween).IsAssignableFrom(field.FieldType)
        && field.FieldType != typeof(Routine);
}
