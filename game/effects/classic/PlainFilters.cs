namespace Tessaroon;

/// <summary>Turns filters on and off with their default settings, for effects that have no settings for them.</summary>
public static class PlainFilters
{
    public static void SetEnabled(Camera camera, Filter filter, bool isEnabled)
    {
        if (ScreenFilters.Find(ScreenFilters.Prefix + filter) is not { } shader) return;
        ScreenFilter? component = ScreenFilter.Find(camera.Object, shader);
        if (isEnabled) component ??= ScreenFilter.AddTo(camera.Object, shader);
        if (component != null) component.Enabled = isEnabled;
    }

    public static void DisableAll(Camera camera)
    {
        foreach (Component component in camera.Object.Components)
            if (component is ScreenFilter filter) filter.Enabled = false;
    }
}
