namespace Tessaroon;

/// <summary>The base of components of which one serves the whole run: it is made when it is first asked for, and outlives scenes.</summary>
public abstract class Singleton<T> : Component where T : Component, new()
{
    private static T? instance;

    /// <summary>Null once it was destroyed at the end of the run.</summary>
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

    /// <summary>Asks without making one.</summary>
    protected static T? Present => instance.OrNull();

    public override void OnCreate() => Scenes.Keep(Object);
}
