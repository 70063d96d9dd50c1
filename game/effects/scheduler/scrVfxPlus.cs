namespace Tessaroon;

/// <summary>Starts the effects of the tiles when the song reaches them, and holds what the screen filters share.</summary>
[FrameOrder(FrameOrders.EffectScheduler)]
public sealed class scrVfxPlus : QuorBase
{
    private static scrVfxPlus? found;

    public VideoPlayer? videoBG;
    /// <summary>Seconds by which the video runs ahead of the song.</summary>
    public float vidOffset;
    public List<ffxPlusBase> effects = [];
    public scrVolumeTrackerFloat? vTrackerFloat;
    public Dictionary<Filter, CameraEffect> filterToComp = [];
    public Dictionary<Filter, float> filterCurrIntensity = [];
    public Dictionary<Filter, Tween> filterTween = [];
    /// <summary>Tweens that a seek left midway; they wait until the player takes over.</summary>
    public List<Tween> pausedTweens = [];
    public Dictionary<Filter, float> filterDefaultValues = new()
    {
        [Filter.Aberration] = 0.5f,
        [Filter.Blizzard] = 1,
        [Filter.Fisheye] = 0.5f,
        [Filter.LED] = 1,
        [Filter.Pixelate] = 0.01f,
    };

    public static scrVfxPlus instance => found.Exists() ? found : found = World.Find<scrVfxPlus>()!;

    public float camAngle { get; set; } // declared only

    public bool shouldPlayVideo => Persistence.visualEffects == VisualEffects.Full;

    public void Reset() { } // declared only
    public void ResetFilterIntensityDefaults() { } // declared only
    public void ScrubToTime(float t) { } // declared only
    public void MakeNewFilterDictionary() { } // declared only
}
