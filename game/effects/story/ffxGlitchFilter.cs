namespace Tessaroon;

/// <summary>Turns the glitch filter on or off.</summary>
public sealed class ffxGlitchFilter : ffxPlusBase
{
    public bool enable;

    public override void StartEffect() => PlainFilters.SetEnabled(cam.camobj, Filter.Glitch, enable);
}
