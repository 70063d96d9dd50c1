namespace Tessaroon.Engine;

/// <summary>
/// Does the culling: determines once a frame what the enabled cameras see, and notifies scripts when they come into view or leave
/// it. Also works without a drawing device: some scripts sleep off screen, and a run without pictures must behave like one with
/// them.
/// </summary>
internal static class Visibility
{
    private static readonly List<CameraView> views = [];
    private static RendererTable renderers = new();
    private static List<Renderer> visible = [], previouslyVisible = [];
    private static bool haveCamerasChanged;
    private static int updateNumber;

    /// <summary>The views of the enabled cameras, in the order in which they draw.</summary>
    public static List<CameraView> Views => views;

    public static void Track(Renderer renderer, bool awake)
    {
        if (awake) renderers.Add(renderer);
        else renderers.Remove(renderer);
    }

    public static void Track(Camera camera, bool awake)
    {
        if (awake) views.Add(new CameraView(camera));
        else views.RemoveAll(view => view.Camera == camera);
        haveCamerasChanged = true;
    }

    public static void MarkChanged(Renderer renderer) => renderers.MarkChanged(renderer);

    public static void Update()
    {
        SortCameras();
        if (!UpdateViews()) return;
        NotifyChanges();
        // Look again, so that changes made by scripts on coming into view show in the same frame.
        UpdateViews();
    }

    /// <summary>What a camera sees at this moment, for drawing it separately, whether or not it is enabled.</summary>
    public static CameraView CollectView(Camera camera)
    {
        renderers.Refresh();
        var view = new CameraView(camera);
        view.Refresh(renderers);
        return view;
    }

    public static void Clear()
    {
        views.Clear();
        renderers = new RendererTable();
        visible.Clear();
        previouslyVisible.Clear();
    }

    private static bool UpdateViews()
    {
        renderers.Refresh();
        bool hasChanged = haveCamerasChanged;
        haveCamerasChanged = false;
        foreach (CameraView view in views) hasChanged |= view.Refresh(renderers);
        return hasChanged;
    }

    private static void NotifyChanges()
    {
        updateNumber++;
        (visible, previouslyVisible) = (previouslyVisible, visible);
        visible.Clear();
        foreach (CameraView view in views)
        {
            foreach (Renderer renderer in view.Renderers)
            {
                if (renderer.LastVisibleUpdate == updateNumber) continue;
                renderer.LastVisibleUpdate = updateNumber;
                visible.Add(renderer);
            }
        }
        foreach (Renderer renderer in previouslyVisible)
            if (renderer.LastVisibleUpdate != updateNumber) Notify(renderer, isVisible: false);
        foreach (Renderer renderer in visible)
            if (!renderer.IsVisible) Notify(renderer, isVisible: true);
    }

    private static void Notify(Renderer renderer, bool isVisible)
    {
        renderer.IsVisible = isVisible;
        if (renderer.IsDestroyed) return;
        ReadOnlySpan<Component> components = renderer.Object.Components;
        for (int i = 0; i < components.Length; i++)
        {
            if (components[i] is not { Traits.HasVisibilityCallbacks: true } script) continue;
            if (isVisible) World.CallSafely(script, static component => component.OnVisible());
            else World.CallSafely(script, static component => component.OnInvisible());
        }
    }

    /// <summary>Insertion sort, because cameras are few and nearly always in order already.</summary>
    private static void SortCameras()
    {
        for (int i = 1; i < views.Count; i++)
            for (int j = i; j > 0 && DrawsBefore(views[j].Camera, views[j - 1].Camera); j--)
                (views[j], views[j - 1]) = (views[j - 1], views[j]);
    }

    private static bool DrawsBefore(Camera a, Camera b) => a.Depth != b.Depth ? a.Depth < b.Depth : a.Id < b.Id;
}
