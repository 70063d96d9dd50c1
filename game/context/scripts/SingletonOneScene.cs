namespace Tessaroon;

/// <summary>The one component of its type in a scene; a second one removes itself.</summary>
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
        if (!instance.Exists()) instance = (T)(Component)this;
        else if (!ReferenceEquals(instance, this)) Remove();
    }
}
