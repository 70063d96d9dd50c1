namespace Tessaroon;

// Lists and scene objects.
public static partial class QelUtils
{
    public static void Add<T>(this List<T> list, T[] items) => list.AddRange(items);

    public static T Pop<T>(this List<T> list)
    {
        T last = list[^1];
        list.RemoveAt(list.Count - 1);
        return last;
    }

    /// <summary>A new object with one component, in a container of its kind when asked.</summary>
    public static T Create<T>(string name, bool makeContainer = false, int suffixNumber = -1,
        string? customContainer = null) where T : Component, new()
    {
        var made = new SceneObject(name);
        if (makeContainer)
            made.Transform.SetParent(GOExtensions.ContainerOf(name, customContainer, suffixNumber), keepWorldPosition: false);
        return made.Add<T>();
    }

    /// <summary>The active object of a name; when there is none, a copy of the template or an empty one.</summary>
    public static SceneObject SpawnIfNotFound(string name, SceneObject? template = null) =>
        World.FindObject(name) ?? template?.Copy(name: name) ?? new SceneObject(name);

    /// <summary>For particles: anything between the two.</summary>
    public static MinMaxCurve ToRandomCurve((float, float) pair, float multiplier = 1) =>
        MinMaxCurve.Between(pair.Item1 * multiplier, pair.Item2 * multiplier);

    /// <summary>For particles: from the first to the second over their lifetime.</summary>
    public static MinMaxCurve ToLinearCurve((float, float) pair, float multiplier = 1) =>
        MinMaxCurve.Ramp(pair.Item1 * multiplier, pair.Item2 * multiplier);

    /// <summary>Turns about the view axis, to an angle or by one.</summary>
    public static void Rotate2D(Transform transform, float rotation, bool relative = false)
    {
        Vector3 angles = transform.LocalEulerDeg;
        transform.LocalEulerDeg = angles with { Z = relative ? angles.Z + rotation : rotation };
    }
}
