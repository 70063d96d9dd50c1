namespace Tessaroon;

/// <summary>Base of components with a single instance, which is created on first use and survives scene changes.</summary>
public abstract class Singleton<T> : Component where T : Component, new()
{
    private static T? instance;

    /// <summary>Null if the instance doesn't exist while the program is quitting.</summary>
    public static T? Instance
    {
        get
        {
            if (instance.Exists()) return instance;
            if (!Application.IsQuitting) return instance = World.Find<T>() ?? new SceneObject($"(singleton) {typeof(T).Name}").Add<T>();
            Log.Warning($"[Singleton] Instance '{typeof(T).Name}' already destroyed on application quit. Won't create again - returning null.");
            return null;
        }
    }

    /// <summary>The instance if it exists. Doesn't create one.</summary>
    protected static T? ExistingInstance => instance.OrNull();

    public override void OnCreate() => Scenes.Keep(Object);
}
