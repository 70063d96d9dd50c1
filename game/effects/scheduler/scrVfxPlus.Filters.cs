/*
 * Holds one component, intensity and tween per filter, so effects that use the same filter meet in
 * the same entries. The component map is rebuilt from what the camera carries; resetting the
 * intensities touches neither components nor tweens.
 */
namespace Tessaroon;

/// <summary>What the filter effects share, since only one of each filter can be on the camera.</summary>
public sealed partial class scrVfxPlus
{
    public Dictionary<Filter, Component> filterToComp = [];
    public Dictionary<Filter, float> filterCurrIntensity = [];
    public Dictionary<Filter, Tween> filterTween = [];
    public Dictionary<Filter, float> filterDefaultValues = new()
    {
        [Filter.Aberration] = 0.5f,
        [Filter.Blizzard] = 1,
        [Filter.Fisheye] = 0.5f,
        [Filter.LED] = 1,
        [Filter.Pixelate] = 0.01f,
    };

    public void ResetFilterIntensityDefaults()
    {
        // Filters without a default get 0, so afterwards each filter has a key: Fisheye 0.5,
        // Tunnel 0.
        foreach (Filter filter in Enum.GetValues<Filter>())
            filterCurrIntensity[filter] = filterDefaultValues.GetValueOrDefault(filter);
    }

    /// <summary>Finds the filters that the camera carries.</summary>
    public void MakeNewFilterDictionary()
    {
        filterToComp.Clear();
        // A filter the camera lacks gets no key, so indexing the map directly can throw.
        foreach (Filter filter in Enum.GetValues<Filter>())
            if (FindFilter(filter) is { } component) filterToComp[filter] = component;
    }

    /// <summary>
    /// Both petal filters give the same component.
    /// </summary>
    private Component? FindFilter(Filter filter) => filter switch
    {
        Filter.MotionBlur => cam.Get<CameraMotionBlur>(),
        Filter.Tunnel => cam.Get<PolarScreen>(),
        Filter.Petals or Filter.PetalsInstant => cam.Get<FallingPetals>(),
        _ => ScreenFilters.Find(ScreenFilters.Prefix + filter) is { } shader ? ScreenFilter.Find(cam.Object, shader) : null,
    };
}
