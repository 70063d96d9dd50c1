/*
 * Hands out one shared component per type T through Instance, which looks for an existing one in
 * the world before it makes one on a new object. The result is cached until OnDestroy sets the
 * quitting flag; from then on, Instance returns null.
 */
namespace Tessaroon;

/// <summary>The one component of its type for the whole run, made on first use.</summary>
public abstract class Singleton<T> : Component where T : Component, new()
{
    /// <summary>
    /// Static fields of a generic class exist once per T, so each singleton type has its own lock,
    /// instance and flag.
    /// </summary>
    private static readonly Lock guard = new();
    private static T? instance;
    private static bool applicationIsQuitting;

    public static T? Instance
    {
        get
        {
            if (applicationIsQuitting)
            {
                Log.Warning($"[Singleton] Instance '{typeof(T).Name}' already destroyed on application quit. Won't create again - returning null.\n");
                return null;
            }
            lock (guard) return instance ??= FindOrMake();
        }
    }

    /// <summary>
    /// A subclass that overrides this must call it, or its object is not handed to Scenes.Keep.
    /// </summary>
    public override void OnCreate() => Scenes.Keep(Object);
    public override void OnDestroy() => applicationIsQuitting = true;

    private static T FindOrMake()
    {
        List<T> found = World.FindAll<T>();
        if (found.Count > 1)
            Log.Error("[Singleton] Something went really wrong  - there should never be more than 1 singleton! Reopenning the scene might fix it.\n");
        return found.Count > 0 ? found[0] : new SceneObject($"(singleton) {typeof(T).Name}").Add<T>();
    }
}
