namespace Tessaroon.Engine;

/// <summary>
/// Does the culling: determines once a frame what the enabled cameras see, and notifies scripts when they come into view or leave
/// it. Also works without a drawing device: some scripts sleep off screen, and a run without pictures must behave like one with
/// them.
/// </summary>
internal static class Sight
{
    private static readonly List<CameraView> views = [];
    private static RendererTable renderers = new();
    private static List<Renderer> seen = [], seenBefore = [];
    private static bool hasOtherCameras;
    private static int look;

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
        hasOtherCameras = true;
    }

    public static void MarkChanged(Renderer renderer) => renderers.MarkChanged(renderer);

    public static void Update()
    {
        SortCameras();
        if (!Look()) return;
        TellWhatChanged();
        // Look again, so that changes made by scripts on coming into view show in the same frame.
        Look();
    }

    /// <summary>What a camera sees at this moment, for drawing it separately, whether or not it is enabled.</summary>
    public static CameraView LookThrough(Camera camera)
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
        seen.Clear();
        seenBefore.Clear();
    }

    private static bool Look()
    {
        renderers.Refresh();
        bool hasNews = hasOtherCameras;
        hasOtherCameras = false;
        foreach (CameraView view in views) hasNews |= view.Refresh(renderers);
        return hasNews;
    }

    private static void TellWhatChanged()
    {
        look++;
        (seen, seenBefore) = (seenBefore, seen);
        seen.Clear();
        foreach (CameraView view in views)
        {
            foreach (Renderer renderer in view.Renderers)
            {
                if (renderer.LastLook == look) continue;
                renderer.LastLook = look;
                seen.Add(renderer);
            }
        }
        foreach (Renderer renderer in seenBefore)
            if (renderer.LastLook != look) Tell(renderer, isVisible: false);
        foreach (Renderer renderer in seen)
            if (!renderer.IsVisible) Tell(renderer, isVisible: true);
    }

    private static void Tell(Renderer renderer, bool isVisible)
    {
        renderer.IsVisible = isVisible;
        if (renderer.IsDestroyed) return;
        ReadOnlySpan<Component> components = renderer.Object.Components;
        for (int i = 0; i < components.Length; i++)
        {
            if (components[i] is not { Traits.HasVisibility: true } script) continue;
            if (isVisible) World.Guarded(script, static component => component.OnVisible());
            else World.Guarded(script, static component => component.OnInvisible());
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
