namespace Tessaroon;

/// <summary>Base of components that each scene must contain once. If there is a second one, its object is destroyed.</summary>
public abstract class SingletonOneScene<T> : Component where T : Component
{
    private static T? instance;

    public static T? Instance
    {
        get
        {
            instance = instance.OrNull() ?? World.Find<T>();
            if (instance == null) Log.Error($"An instance of {typeof(T).Name} is needed in the scene, but there is none.");
            return instance;
        }
    }

    public override void OnCreate()
    {
        if (!instance.Exists()) instance = this as T;
        else if (instance != this) Object.Destroy();
    }
}
