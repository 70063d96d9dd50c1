namespace Tessaroon;

/// <summary>The base of components of which one serves the whole run: it is made when it is first asked for, and outlives scenes.</summary>
public abstract class Singleton<T> : Component where T : Component, new()
{
    private static T? instance;
    private static bool isOver;

    /// <summary>Null once it was destroyed, which happens when the run ends.</summary>
    public static T? Instance
    {
        get
        {
            if (isOver) Log.Warning($"[Singleton] Instance '{typeof(T).Name}' already destroyed on application quit. Won't create again - returning null.");
            else instance ??= World.Find<T>() ?? new SceneObject($"(singleton) {typeof(T).Name}").Add<T>();
            return isOver ? null : instance;
        }
    }

    public override void OnCreate() => Scenes.Keep(Object);
    public override void OnDestroy() => (instance, isOver) = (null, true);
}
