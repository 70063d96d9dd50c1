namespace Tessaroon;

/// <summary>Switches the glitch filter of the picture.</summary>
public sealed class ffxGlitchFilter : ffxPlusBase
{
    public bool enable;

    public override void StartEffect() => PlainFilters.Switch(cam.camobj, Filter.Glitch, enable);
}
