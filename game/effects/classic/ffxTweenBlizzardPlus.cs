namespace Tessaroon;

/// <summary>Fades the blizzard filter in or out.</summary>
public sealed class ffxTweenBlizzardPlus : ffxPlusBase
{
    private const string OpacityField = "Opacity";

    public float durationBeats = 1;
    public float startOpacity, endOpacity;
    public ScreenFilter? blizzFilter;

    public override void OnCreate()
    {
        base.OnCreate();
        SetStartTime(cond.bpm, 0);
        if (ScreenFilters.Find(ScreenFilters.Prefix + Filter.Blizzard) is not { } shader) return;
        blizzFilter = ScreenFilter.Find(cam.Object, shader) ?? ScreenFilter.AddTo(cam.Object, shader);
    }

    public override void StartEffect()
    {
        if (!blizzFilter.Exists()) return;
        ScreenFilter blizzard = blizzFilter;
        blizzard.Enabled = true;
        blizzard.Material.SetFloat(OpacityField, startOpacity);
        blizzard.Material.FloatTo(OpacityField, endOpacity, durationBeats * beatSeconds)
            .OnComplete(() => blizzard.Enabled = endOpacity > 0);
    }

    /// <summary>Ignores seeks. In runs that start after this effect, the scheduler starts it once the song plays.</summary>
    public override void ScrubToTime(float t) { }
}
