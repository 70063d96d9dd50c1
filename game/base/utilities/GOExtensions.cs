namespace Tessaroon;

/// <summary>Creates named copies of templates, and finds or adds components.</summary>
public static class GOExtensions
{
    /// <summary>Copies a template under a new name, optionally into a container that copies with this name share.</summary>
    public static SceneObject Instantiate(this SceneObject template, string name, bool makeContainer = false,
        string? customContainer = null, int suffixNumber = -1)
    {
        SceneObject copy = template.Copy(name: name);
        if (makeContainer) copy.Transform.SetParent(GetOrCreateContainer(name, customContainer, suffixNumber), keepWorldPosition: false);
        return copy;
    }

    /// <summary>Copies a template to another parent, but keeps its position in the world.</summary>
    public static SceneObject Instantiate(this SceneObject template, Transform parent, string name)
    {
        SceneObject copy = template.Copy(name: name);
        copy.Transform.SetParent(parent);
        return copy;
    }

    public static T GetOrAddComponent<T>(this SceneObject target) where T : Component, new() => target.GetOrAdd<T>();
    public static T GetOrAddComponent<T>(this Component component) where T : Component, new() => component.Object.GetOrAdd<T>();

    public static void DisableComponent<T>(this SceneObject target) where T : Component
    {
        if (target.Get<T>() is { } found) found.Enabled = false;
    }

    public static void DisableComponent<T>(this Component component) where T : Component =>
        component.Object.DisableComponent<T>();

    internal static Transform GetOrCreateContainer(string name, string? customContainer, int suffixNumber)
    {
        string container = customContainer ?? name + " Container";
        return QelUtils.SpawnIfNotFound(suffixNumber == -1 ? container : $"{container} {suffixNumber}").Transform;
    }
}
