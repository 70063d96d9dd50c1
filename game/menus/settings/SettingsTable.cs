/*
 * Connects each settings row to the state behind it. The settings menu finds an Entry by the row's
 * name, calls Read for the current value and passes a changed one to Apply, which updates the
 * running game, the saved preferences or both. The type that Read returns also decides how the
 * menu steps and shows the value, and Apply must accept that same type. MakeEntry hides the casts;
 * entries that need the row itself, for its range, are built directly.
 */
using Setting = Tessaroon.PauseSettingButton;

namespace Tessaroon;

/// <summary>Defines for each setting, by name, where its value comes from and what a new value changes.</summary>
public static class SettingsTable
{
    /// <param name="Describe">Returns a text to show instead of the value; null to show the value.</param>
    /// <param name="OnInfoTap">What a tap on the description does on phones.</param>
    public sealed record Entry(
        Func<Setting, object> Read, Action<Setting, object> Apply, Func<Setting, object, string?>? Describe = null,
        Action? OnInfoTap = null);

    /// <summary>The frame rate that is saved for players who want no limit.</summary>
    private const int UnlimitedFrameRate = 10000;

    /// <summary>
    /// The keys must equal the row names in the layout file, because a row without an entry only
    /// logs an error and shows no value. The delegates read the state anew at each call, so the
    /// table holds no values itself.
    /// </summary>
    public static IReadOnlyDictionary<string, Entry> Values { get; } = new Dictionary<string, Entry>
    {
        ["volume"] = MakeEntry(static () => scrController.volume, static value =>
        {
            scrController.volume = value;
            scrController.UpdateListenerVolume();
        }),
        ["musicVolume"] = MakeVolumeEntry("MusicVolume", static () => Persistence.musicVolume,
            static value => Persistence.musicVolume = value,
            static sfx => sfx.PlayMusicVolumePreview()),
        ["hitsoundVolume"] = MakeVolumeEntry("HitsoundsVolume", static () => Persistence.hitSoundVolume,
            static value => Persistence.hitSoundVolume = value,
            static sfx => sfx.PlaySfx(HitSound.Shaker, MixerGroup.ConductorHitsounds)),
        ["sfxVolume"] = MakeVolumeEntry("SfxVolume", static () => Persistence.sfxVolume, static value => Persistence.sfxVolume = value,
            static sfx => sfx.PlaySfx(SfxSound.PlanetPreExplosion, MixerGroup.SfxParent, 0.5f)),
        ["interfaceVolume"] = MakeVolumeEntry("InterfaceVolume", static () => Persistence.interfaceVolume,
            static value => Persistence.interfaceVolume = value,
            static sfx => sfx.PlaySfx(SfxSound.MascotActivate, MixerGroup.InterfaceParent)),
        ["audioBufferSize"] = MakeEntry(static () => Audio.BufferFrames, static value =>
        {
            Persistence.audioBufferSize = value;
            // The size of the buffer changes the delay of all sounds, so notify the player.
            Notification.instance.ShowAudioBufferChange(value);
        }),
        ["inputOffset"] = MakeEntry(static () => (int)MathF.Round(scrConductor.calibration_i * 1000), static value =>
        {
            // The row works in thousandths of calibration_i: 0.12 is shown as 120, and the preset
            // takes that whole number.
            scrConductor.currentPreset.inputOffset = value;
            scrConductor.SaveCurrentPreset();
        }) with
        {
            OnInfoTap = static () =>
            {
                Persistence.Save();
                QuorBase.GoToCalibration();
            },
        },

        ["fullscreen"] = MakeEntry(static () => Window.IsFullScreen,
            static value => Persistence.fullScreen = Window.IsFullScreen = value),
        ["resolution"] = MakeEntry(
            static () => SettingsMenu.NearestResolution(Window.AvailableSize.Width, Window.AvailableSize.Height),
            static value =>
            {
                // The window may have a size that isn't listed, so the row reads the nearest one.
                // A window of 1900x1000 is 20 + 80 = 100 away from 1920x1080 but 300 + 100 = 400
                // from 1600x900, so the row starts from 1920x1080.
                Persistence.resolution = (value.Width, value.Height);
                Window.SetSize(value.Width, value.Height);
            }),
        ["mobileResolution"] = MakeEntry(SettingsMenu.GetCurrentResolutionPercent, static value => Window.SetSize(
            (int)MathF.Round(QuorBase.GetDisplayWidth() * value * 0.01f),
            (int)MathF.Round(QuorBase.GetDisplayHeight() * value * 0.01f))),
        ["vsync"] = MakeEntry(static () => Window.HasVerticalSync, static value =>
        {
            // On mobile devices this keeps vertical sync off in the window, while the player's
            // choice is still saved below.
            Window.HasVerticalSync = value && !QuorBase.isMobile;
            Persistence.vSync = value ? 1 : 0;
            Persistence.ApplyFrameRate();
        }),
        ["targetFramerate"] = new(
            static setting => Math.Clamp(
                QelUtils.targetFrameRate is > 0 and var rate ? rate : UnlimitedFrameRate, setting.minInt, setting.maxInt),
            static (setting, value) => Persistence.targetFrameRate = (int)value == setting.maxInt ? UnlimitedFrameRate : (int)value,
            static (setting, value) =>
                (int)value == setting.maxInt ? QelString.Get("pauseMenu.settings.noFramerateLimit") : null),
        ["mobileTargetFrameRate"] = new(
            static setting => Persistence.targetFrameRateMobile is >= 0 and var index ? Math.Min(index, setting.maxInt)
                : setting.maxInt,
            static (_, value) =>
            {
                // The value is an index into FrameRates, and both the index and its rate are
                // saved. With rates of 30, 60 and 120, the value 1 saves index 1 and rate 60, and
                // the label shows 60 instead of 1. A negative saved index selects the last rate.
                Persistence.targetFrameRateMobile = (int)value;
                Persistence.targetFrameRate = GameServices.Instance.FrameRates[(int)value];
            },
            static (_, value) => $"{GameServices.Instance.FrameRates[(int)value]}"),
        ["antiAliasing"] = MakeEntry(static () => Window.SampleCount,
            static value => Persistence.antiAliasing = Window.SampleCount = value),
        ["visualQuality"] = MakeEntry(static () => Persistence.visualQuality, static value => Persistence.visualQuality = value),
        ["visualEffects"] = MakeEntry(static () => Persistence.realVisualEffects, static value => Persistence.visualEffects = value),
        ["hideCursorWhilePlaying"] = MakeEntry(Persistence.GetHideCursorWhilePlaying, Persistence.SetHideCursorWhilePlaying),
        ["language"] = MakeEntry(static () => QelString.language, static value => QuorBase.LeaveAfterUnsavedCheck(() =>
        {
            // Runs only when LeaveAfterUnsavedCheck calls it, so the language stays the same until
            // then. It is changed and saved before the restart, because the menu fetches its texts
            // when it is created.
            QelString.ChangeLanguage(value);
            Persistence.Save(false);
            QuorBase.RestartScene();
        })),

        ["hitMarginLimit"] = MakeEntry(static () => GCS.hitMarginLimit,
            static value => Persistence.hitMarginLimit = GCS.hitMarginLimit = value),
        ["holdBehavior"] = MakeEntry(static () => Persistence.holdBehavior, static value =>
        {
            scrController controller = QuorBase.controller;
            // Two settings carry three cases: Normal makes holds strict and required, NoHoldNeeded
            // makes them neither, and another value requires holding without being strict.
            controller.strictHolds = controller.strictHoldsSaved = value == HoldBehavior.Normal;
            controller.requireHolding = value != HoldBehavior.NoHoldNeeded;
            Persistence.holdBehavior = value;
        }),
        ["multitapTileBehavior"] = MakeEntry(static () => Persistence.multiTapTileBehavior,
            static value => Persistence.multiTapTileBehavior = value),
        ["skipIntroBehavior"] =
            MakeEntry(static () => Persistence.skipIntroBehavior, static value => Persistence.skipIntroBehavior = value),
        ["freeroamInvuln"] = MakeEntry(static () => Persistence.freeroamInvulnerability,
            static value => Persistence.freeroamInvulnerability = QuorBase.controller.freeroamInvulnerability = value),
        ["animateSpeedChanges"] = MakeEntry(static () => Persistence.animateSpeedChange, static value =>
        {
            Persistence.animateSpeedChange = value;
            // The preference is stored first, so that it is already new while the icons update.
            // Without an lm, only the preference changes.
            QuorBase.lm.OrNull()?.listFloors.ForEach(static floor => floor.UpdateSpeedIcon());
        }),
        ["showXAccuracy"] = MakeEntry(static () => Persistence.showXAccuracy, static value => Persistence.showXAccuracy = value),
        ["showDetailedResults"] = MakeEntry(static () => scrController.showDetailedResults,
            static value => Persistence.showDetailedResults = scrController.showDetailedResults = value),
        ["hitErrorMeterSize"] = MakeEntry(static () => Persistence.hitErrorMeterSize, static value =>
        {
            // The meter gets the new size directly and the shape from the preferences, because the
            // new size is saved only afterwards. Without a meter, the change is just saved.
            QuorBase.controller.errorMeter.OrNull()?.UpdateLayout(value, Persistence.hitErrorMeterShape);
            Persistence.hitErrorMeterSize = value;
        }),
        ["hitErrorMeterShape"] = MakeEntry(static () => Persistence.hitErrorMeterShape, static value =>
        {
            // Mirrors the entry above: the new shape is passed together with the saved size.
            QuorBase.controller.errorMeter.OrNull()?.UpdateLayout(Persistence.hitErrorMeterSize, value);
            Persistence.hitErrorMeterShape = value;
        }),
        ["vibration"] = MakeEntry(static () => Persistence.vibration, static value => Persistence.vibration = value),
        ["shortcutPitchedPlaySpeed"] =
            MakeEntry(static () => Persistence.shortcutPlaySpeed, static value => Persistence.shortcutPlaySpeed = value),
        ["hideRichPresenceDetails"] = MakeEntry(static () => Persistence.hideRichPresenceDetails, static value =>
        {
            Persistence.hideRichPresenceDetails = value;
            // Updates the presence at once if there is a controller; otherwise the choice is only
            // stored.
            DiscordController.instance.OrNull()?.UpdatePresence();
        }),
        ["achievements"] =
            MakeEntry(static () => Persistence.areAchievementsEnabled, static value => Persistence.areAchievementsEnabled = value),
        ["enableProEvents"] = MakeEntry(static () => Persistence.enableProEvents, static value => Persistence.enableProEvents = value),
    };

    /// <summary>
    /// Fits typed delegates to the untyped Entry and drops the row argument. Unboxing needs the
    /// exact type: an int entry given a boxed long would throw, so ChangeValue has to keep the type
    /// that Read returned. Null is ruled out, because the menu takes a null CachedValue to mean
    /// that nothing is pending.
    /// </summary>
    private static Entry MakeEntry<T>(Func<T> read, Action<T> apply) where T : notnull =>
        new(_ => read(), (_, value) => apply((T)value));

    /// <summary>Defines a volume setting. After a change, a sound lets the player hear the new volume, unless it is 0.</summary>
    private static Entry MakeVolumeEntry(string mixerParameter, Func<int> read, Action<int> store, Action<scrSfx> playSample) =>
        MakeEntry(read, value =>
    {
        store(value);
        // Turns the whole number of the row into a fraction for the mixer: 7 becomes 0.7. This
        // comes before the sample, which should be heard at the new volume.
        QelUtils.SetMixerVolume(mixerParameter, value / 10f);
        if (value > 0) playSample(scrSfx.instance);
    });
}
