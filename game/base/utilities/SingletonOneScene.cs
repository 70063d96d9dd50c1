namespace Tessaroon;

/// <summary>The base of components of which each scene has to bring one; a second one leaves at once.</summary>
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
