namespace Tessaroon;

/// <summary>Named copies in containers, and components that are there or are added.</summary>
public static class GOExtensions
{
    /// <summary>A copy under its own name; when asked, in a container that all copies of that name share.</summary>
    public static SceneObject Instantiate(this SceneObject template, string name, bool makeContainer = false,
        string? customContainer = null, int room = -1)
    {
        SceneObject copy = template.Copy(name: name);
        if (makeContainer) copy.Transform.SetParent(ContainerOf(name, customContainer, room), keepWorldPosition: false);
        return copy;
    }

    /// <summary>Under the parent, where the template stands in the world.</summary>
    public static SceneObject Instantiate(this SceneObject template, Transform parent, string name)
    {
        SceneObject copy = template.Copy(name: name);
        copy.Transform.SetParent(parent);
        return copy;
    }

    public static T GetOrAddComponent<T>(this SceneObject thing) where T : Component, new() => thing.GetOrAdd<T>();
    public static T GetOrAddComponent<T>(this Component component) where T : Component, new() => component.Object.GetOrAdd<T>();

    public static void DisableComponent<T>(this SceneObject thing) where T : Component
    {
        if (thing.Get<T>() is { } found) found.Enabled = false;
    }

    public static void DisableComponent<T>(this Component component) where T : Component =>
        component.Object.DisableComponent<T>();

    internal static Transform ContainerOf(string name, string? customContainer, int room)
    {
        string container = customContainer ?? name + " Container";
        return QelUtils.SpawnIfNotFound(room == -1 ? container : $"{container} {room}").Transform;
    }
}
