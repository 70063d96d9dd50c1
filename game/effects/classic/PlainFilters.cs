namespace Tessaroon;

/// <summary>Turns filters on and off with their default settings, for effects that have no settings for them.</summary>
public static class PlainFilters
{
    public static void Switch(Camera camera, Filter filter, bool on)
    {
        if (ScreenFilters.Find(ScreenFilters.Prefix + filter) is not { } shader) return;
        ScreenFilter? present = ScreenFilter.Find(camera.Object, shader);
        if (on) present ??= ScreenFilter.AddTo(camera.Object, shader);
        if (present != null) present.Enabled = on;
    }

    public static void SwitchAllOff(Camera camera)
    {
        foreach (Component component in camera.Object.Components)
            if (component is ScreenFilter filter) filter.Enabled = false;
    }
}
