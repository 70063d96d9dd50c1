namespace Tessaroon.Engine;

/// <summary>All existing objects, found by name, tag or type, and the frame steps and routines that run on them.</summary>
public static class World
{
    private static readonly ComponentIndex index = new();
    private static readonly List<EngineObject> markedForRemoval = [];
    private static List<Component> waitingForCreation = [];
    private static int constructionDepth;

    internal static readonly NameIndex Names = new(), Tags = new();
    internal static readonly FrameSteps Steps = new();
    internal static readonly RoutineRunner Routines = new();

    public static Scene ActiveScene { get; internal set; } = new("");

    /// <summary>
    /// Builds objects, such as a scene or a template. Creation callbacks are delayed until the outermost call ends, so that
    /// objects are connected to each other first, and then run in the order in which the components were added.
    /// </summary>
    public static void Construct(Action build)
    {
        constructionDepth++;
        try
        {
            build();
        }
        finally
        {
            constructionDepth--;
        }
        if (constructionDepth > 0) return;
        for (int i = 0; i < waitingForCreation.Count; i++) CreateIfActive(waitingForCreation[i]);
        waitingForCreation.Clear();
    }

    /// <summary>
    /// Builds a scene and runs its creation callbacks before it returns, even while another scene is being built or created. The
    /// other scene's callbacks wait, because objects that they create belong to their own scene.
    /// </summary>
    internal static void ConstructSeparately(Action build)
    {
        (int depth, List<Component> others) = (constructionDepth, waitingForCreation);
        (constructionDepth, waitingForCreation) = (0, []);
        try
        {
            Construct(build);
        }
        finally
        {
            (constructionDepth, waitingForCreation) = (depth, others);
        }
    }

    /// <summary>The oldest active object of exactly this name.</summary>
    public static SceneObject? FindObject(string name) => Names.FindActive(name);

    public static List<SceneObject> FindObjectsWithTag(string tag) => Tags.FindAllActive(tag);

    /// <summary>The oldest component of the type on an active object; subclasses count.</summary>
    public static T? Find<T>(bool includeInactive = false) where T : Component => index.Find<T>(includeInactive);

    /// <summary>All components of the type in order of creation.</summary>
    public static List<T> FindAll<T>(bool includeInactive = false) where T : Component => index.FindAll<T>(includeInactive);

    /// <summary>The number of existing objects. Tests use it to find leaks.</summary>
    public static int SceneObjectCount => index.SceneObjectCount;

    internal static void Register(Component component)
    {
        index.Add(component);
        if (component is Transform) return;
        if (constructionDepth > 0) waitingForCreation.Add(component);
        else CreateIfActive(component);
    }

    internal static void Destroy(EngineObject engineObject, bool atOnce)
    {
        if (engineObject.IsDestroyed) return;
        if (atOnce) Remove(engineObject);
        else markedForRemoval.Add(engineObject);
    }

    internal static void RemoveMarked()
    {
        for (int i = 0; i < markedForRemoval.Count; i++) Remove(markedForRemoval[i]);
        markedForRemoval.Clear();
    }

    /// <summary>Runs a callback. An exception is logged with the component, and the frame continues.</summary>
    internal static void CallSafely(Component component, Action<Component> callback)
    {
        try
        {
            callback(component);
        }
        catch (Exception error)
        {
            Log.Exception(error, component);
        }
    }

    internal static void Clear()
    {
        // Also destroy objects outside of loaded scenes, so that old references to them count as missing.
        for (int i = ActiveScene.Roots.Count - 1; i >= 0; i--) ActiveScene.Roots[i].Destroy(atOnce: true);
        ActiveScene = new Scene("");
        index.Clear();
        Names.Clear();
        Tags.Clear();
        markedForRemoval.Clear();
        waitingForCreation.Clear();
        Steps.Clear();
        Routines.Clear();
    }

    private static void CreateIfActive(Component component)
    {
        if (component.Object.IsActive) component.Create();
    }

    private static void Remove(EngineObject engineObject)
    {
        if (engineObject.IsDestroyed) return;
        if (engineObject is SceneObject sceneObject)
        {
            sceneObject.MarkDestroyed();
            index.Remove(sceneObject);
            sceneObject.Transform.DetachFromParent();
        }
        else if (engineObject is Component component)
        {
            component.MarkDestroyed();
            component.Object.Remove(component);
            index.Remove(component);
        }
    }
}
