namespace Tessaroon;

/// <summary>Turns one of the 41 simple filters for the whole picture on or off and fades it (SetFilter events).</summary>
public sealed class ffxSetFilterPlus : ffxPlusBase
{
    /// <summary>Seconds for which the petals have already been falling when they appear.</summary>
    private const float PetalsWarmUpSeconds = 6, InstantPetalsWarmUpSeconds = 28;

    public Filter filter;
    public bool enableFilter;
    public bool disableOthers;
    /// <summary>1 is 100 %.</summary>
    public float intensity;
    /// <summary>
    /// Whether the effect also runs with reduced effects in scenes without a level file. Only read when the effect is created, so
    /// levels can't use it.
    /// </summary>
    public bool dontDisable;

    public Dictionary<Filter, Component> filterToComp => vfx.filterToComp;
    public Dictionary<Filter, float> filterCurrIntensity => vfx.filterCurrIntensity;
    public Dictionary<Filter, Tween> filterTween => vfx.filterTween;

    protected override IReadOnlyList<Tween?>? eventTweens => [filterTween.GetValueOrDefault(filter)];

    public override void OnCreate()
    {
        base.OnCreate();
        hifiEffect = true;
        disableIfMinFx = !dontDisable;
    }

    public override void Decode(LevelEvent evnt)
    {
        filter = evnt.Get<Filter>("filter");
        enableFilter = evnt.GetBool("enabled");
        intensity = evnt.GetFloat("intensity") / 100;
        disableOthers = evnt.GetBool("disableOthers");
        duration = evnt.GetFloat("duration") * crotchet;
        ease = evnt.Get<Ease>("ease");
    }

    public override void StartEffect()
    {
        AdjustDurationForHardbake();
        if (filterTween.Remove(filter, out Tween? running)) running.Kill(complete: true);
        if (duration != 0) Fade();
        else SetIntensity(intensity);
        if (disableOthers) DisableOthers();
    }

    public void SetFilter(Filter f, bool fEnable, float fIntensity)
    {
        if (!filterToComp.TryGetValue(f, out Component? component) || !component.Exists()) return;
        // Phones are too slow for motion blur.
        if (component is CameraMotionBlur && isMobile) return;
        component.Enabled = fEnable;
        if (!fEnable) return;
        switch (component)
        {
            case ScreenFilter screen:
                FilterIntensity.Apply(f, screen, fIntensity);
                break;
            case CameraMotionBlur blur:
                blur.velocityScale = 0.375f * fIntensity;
                break;
            case FallingPetals petals:
                petals.TogglePetals(true, f == Filter.Petals ? PetalsWarmUpSeconds : InstantPetalsWarmUpSeconds);
                break;
        }
    }

    /// <summary>
    /// Fades the intensity. Filters that were off start from their default, or in old levels from the last value.
    /// </summary>
    private void Fade()
    {
        bool wasOn = filterToComp.TryGetValue(filter, out Component? component) && component is { Enabled: true };
        if (!wasOn && !ctrl.legacyTween) filterCurrIntensity[filter] = vfx.filterDefaultValues.GetValueOrDefault(filter);
        filterTween[filter] = Tweens.To(() => filterCurrIntensity.GetValueOrDefault(filter), SetIntensity, intensity, duration)
            .WithEase(ease).WithTarget(this);
    }

    private void SetIntensity(float value)
    {
        filterCurrIntensity[filter] = value;
        SetFilter(filter, enableFilter, value);
    }

    private void DisableOthers()
    {
        Component? own = filterToComp.GetValueOrDefault(filter);
        foreach ((Filter other, Component component) in filterToComp)
        {
            // Petals and PetalsInstant share one component.
            if (component == own || !component.Exists()) continue;
            if (filterTween.TryGetValue(other, out Tween? running)) running.Complete();
            component.Enabled = false;
        }
    }
}
