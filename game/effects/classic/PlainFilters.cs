namespace Tessaroon;

/// <summary>Switches filters with their usual settings, for effects that know nothing but on and off.</summary>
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
