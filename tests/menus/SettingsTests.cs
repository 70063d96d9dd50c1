/*
 * Drives the settings page of the pause menu inside a running level. The constructor prepares each
 * test: it restarts the game with known values, loads a level, pauses it and opens the settings.
 * Tests then find a row by name and change it, either directly through UpdateSetting or with
 * simulated keys, and read the result where the game uses it. The largest test runs through a
 * table of settings twice, once right after each change and once after saving and restarting.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

public class SettingsTests : PauseTest
{
    /// <summary>
    /// More and Less move one step forward or back through the choices of a row, so More can also
    /// switch something off, as it does for vsync.
    /// </summary>
    private const SettingsMenu.Interaction More = SettingsMenu.Interaction.Increment, Less = SettingsMenu.Interaction.Decrement;

    /// <summary>
    /// The input, the new value, where it takes effect, and where it is found after a restart (null: in the same place).
    /// </summary>
    private static readonly (
        string Name, SettingsMenu.Interaction Press, object Value, Func<object> Effect, Func<object>? Kept)[] table =
    [
        ("volume", Less, 9, static () => scrController.volume, static () => Persistence.globalVolume),
        ("fullscreen", More, true, static () => Window.IsFullScreen, static () => Persistence.fullScreen),
        ("antiAliasing", More, 8, static () => Window.SampleCount, static () => Persistence.antiAliasing),
        ("inputOffset", More, 35, static () => (int)MathF.Round(1000 * scrConductor.calibration_i),
            static () => scrConductor.userPresets[0].inputOffset),
        ("musicVolume", Less, -2f, static () => MathF.Round(QelUtils.GetMixerParameter("MusicVolume")),
            static () => 2f * (Persistence.musicVolume - 10)),
        ("hitsoundVolume", Less, -2f, static () => MathF.Round(QelUtils.GetMixerParameter("HitsoundsVolume")),
            static () => 2f * (Persistence.hitSoundVolume - 10)),
        ("sfxVolume", Less, -2f, static () => MathF.Round(QelUtils.GetMixerParameter("SfxVolume")),
            static () => 2f * (Persistence.sfxVolume - 10)),
        ("interfaceVolume", Less, -2f, static () => MathF.Round(QelUtils.GetMixerParameter("InterfaceVolume")),
            static () => 2f * (Persistence.interfaceVolume - 10)),
        ("audioBufferSize", Less, 512, static () => Audio.BufferFrames, static () => Persistence.audioBufferSize),
        ("vsync", More, false, static () => Window.HasVerticalSync, static () => Persistence.vSync == 1),
        ("targetFramerate", Less, 90, static () => Window.FrameCap, static () => Persistence.targetFrameRate),
        ("visualQuality", More, VisualQuality.Low, static () => Persistence.visualQuality, null),
        ("visualEffects", More, VisualEffects.Minimum, static () => Persistence.realVisualEffects, null),
        ("hideCursorWhilePlaying", More, true, static () => Persistence.GetHideCursorWhilePlaying(), null),
        ("hitMarginLimit", More, HitMarginLimit.PerfectsOnly, static () => GCS.hitMarginLimit,
            static () => Persistence.hitMarginLimit),
        ("holdBehavior", Less, HoldBehavior.NoHoldNeeded,
            static () => Controller.requireHolding ? HoldBehavior.Normal : HoldBehavior.NoHoldNeeded,
                static () => Persistence.holdBehavior),
        ("multitapTileBehavior", More, MultitapTileBehavior.HitOnce, static () => Persistence.multiTapTileBehavior, null),
        ("skipIntroBehavior", More, SkipIntroBehavior.Always, static () => Persistence.skipIntroBehavior, null),
        ("freeroamInvuln", More, true, static () => Controller.freeroamInvulnerability,
            static () => Persistence.freeroamInvulnerability),
        ("animateSpeedChanges", More, false, static () => Persistence.animateSpeedChange, null),
        ("showXAccuracy", More, true, static () => Persistence.showXAccuracy, null),
        ("showDetailedResults", More, true, static () => scrController.showDetailedResults,
            static () => Persistence.showDetailedResults),
        ("hitErrorMeterSize", More, ErrorMeterSize.Small, static () => Persistence.hitErrorMeterSize, null),
        ("hitErrorMeterShape", More, ErrorMeterShape.Straight, static () => Controller.errorMeter!.meterShape,
            static () => Persistence.hitErrorMeterShape),
        ("shortcutPitchedPlaySpeed", More, 60, static () => Persistence.shortcutPlaySpeed, null),
        ("achievements", More, false, static () => Persistence.areAchievementsEnabled, null),
        ("enableProEvents", More, true, static () => Persistence.enableProEvents, null),
        ("hideRichPresenceDetails", More, true, static () => Persistence.hideRichPresenceDetails, null),
    ];

    /// <summary>
    /// The order matters: the restart comes first, since the values set after it are the starting
    /// points that the tests count from, and the settings page can only be opened once a level is
    /// paused.
    /// </summary>
    public SettingsTests()
    {
        DeviceInfo.Platform = Platform.Linux;
        Restart();
        // Another test may have changed these values.
        Audio.BufferFrames = 1024;
        Window.FrameCap = 0;
        Load(Orrery);
        // The tests rely on this 30: a normal step leads to 35, a small one to 31.
        scrConductor.UsePreset(new CalibrationPreset { outputName = "desk", inputOffset = 30 });
        PlayAndPause(atSeconds: 1);
        Menu.ShowSettingsMenu();
        Frames(2);
    }

    [Fact]
    public void Changed_settings_take_effect_and_are_saved()
    {
        foreach (var (name, press, value, effect, _) in table)
        {
            PauseSettingButton row = Row(name);
            Menu.settingsMenu.UpdateSetting(row, press);
            // A row with deferUpdate only shows the new value at first and applies it when it is
            // activated.
            if (row.deferUpdate) Menu.settingsMenu.UpdateSetting(row, SettingsMenu.Interaction.Activate);
            Frames(1);
            // The name is part of the comparison so that a failure tells which setting it was. The
            // values are compared as objects, so their types must match as well: -2f would not
            // equal -2.
            Assert.Equal((name, value), (name, effect()));
        }
        // Counted over the whole table, so adding a setting that needs a restart to the table
        // changes this number.
        Assert.Equal(4, Menu.settingsMenu.settingsThatRequireRestart);
        Persistence.Save(instant: true);
        Restart();
        // Kept converts the saved value to the unit of the expected one where they differ. A saved
        // music volume of 9 gives 2 * (9 - 10) = -2, the value read from the mixer before the
        // restart.
        foreach (var (name, _, value, effect, kept) in table) Assert.Equal((name, value), (name, (kept ?? effect)()));
    }

    [Fact]
    public void Holding_Shift_or_the_left_shoulder_button_changes_a_value_in_small_steps()
    {
        Host.ConnectPad(1);
        Host.Press(1, PadButton.LeftShoulder);
        Change(31);
        // The shoulder button is never released, so unplugging the pad has to end the hold.
        // Otherwise the last step, made after Shift is released, would give 33 instead of 37.
        Host.DisconnectPad(1);
        Host.Press(KeyCode.RightShift);
        Change(32);
        Host.Release(KeyCode.RightShift);
        Change(37);

        void Change(int expected)
        {
            // One frame has to pass before the changed input is seen.
            Frames(1);
            Menu.settingsMenu.UpdateSetting(Row("inputOffset"), SettingsMenu.Interaction.Increment);
            Assert.Equal(expected, scrConductor.currentPreset.inputOffset);
        }
    }

    [Fact]
    public void A_language_that_is_not_confirmed_is_discarded()
    {
        SettingsMenu page = Menu.settingsMenu;
        Press(KeyCode.Space, KeyCode.RightArrow);
        PauseSettingButton language = page.selectedSetting;
        Assert.Equal(("language", "Español", true),
            (language.Name, language.valueLabel.Content, language.confirmText.Object.IsActive));
        // Leaving the row without confirming brings back the old label, and the language in use
        // has not changed in the meantime.
        Press(KeyCode.DownArrow);
        Assert.Equal(("English", SystemLanguage.English), (language.valueLabel.Content, QelString.language));
        Press(KeyCode.Escape, KeyCode.Escape);
        Assert.False(Menu.isOnSettingsMenu);
    }

    [Fact]
    public void On_phones_tapping_the_description_of_the_offset_opens_the_calibration()
    {
        // The menu is already open here, so the flag has to count when the row is selected or
        // tapped, not just when the page is built.
        QelC.forceMobile = true;
        PauseSettingButton row = Row("inputOffset");
        row.Select();
        Frames(5);
        row.infoButton.Click();
        Frames(5);
        Assert.Equal(GCNS.sceneCalibration, QuorBase.sceneName);
    }

    [Fact]
    public void When_the_audio_output_changes_its_own_offset_is_shown_immediately()
    {
        (AudioOutputType type, string name) = (scrConductor.GetCurrentAudioOutputType(), scrConductor.GetCurrentAudioOutputName());
        // The preset must match the current output in both type and name to be picked. Its 71
        // differs from the 30 set in the constructor, so an outdated label can't pass.
        scrConductor.userPresets = [new CalibrationPreset { outputType = type, outputName = name, inputOffset = 71 }];
        scrController.CheckForAudioOutputChange();
        // No frame runs between the check and this line, so the label has to be updated within the
        // call itself.
        Assert.StartsWith("71", Row("inputOffset").valueLabel.Content, StringComparison.Ordinal);
    }

    [Fact]
    public void The_selected_row_scrolls_into_view()
    {
        SettingsMenu page = Menu.settingsMenu;
        page.SelectTab(3, force: false);
        Frames(40);
        // Starting with the last row makes the page scroll down first and then back up. The static
        // form of Reverse leaves currentSettings in its own order.
        foreach (PauseSettingButton row in Enumerable.Reverse(page.currentSettings))
        {
            row.Select();
            Frames(15);
            Assert.Contains(row.label, ScreenInspector.FindTexts().Select(static seen => seen.Text));
        }
    }

    [Fact]
    public void Clicking_the_selected_row_confirms_its_new_value()
    {
        Menu.settingsMenu.SelectTab(1, force: false);
        PauseSettingButton row = Row("audioBufferSize");
        row.Select();
        int before = Audio.BufferFrames;
        // This only changes the pending value. Selecting the row again, although it is already
        // selected, works as the confirmation and halves the buffer from 1024 to 512.
        Menu.settingsMenu.UpdateSelectedSetting(Less);
        Assert.Equal(before, Audio.BufferFrames);
        row.Select();
        Assert.Equal(before / 2, Audio.BufferFrames);
    }

    [Fact]
    public void Erasing_progress_takes_three_slow_presses_in_a_row()
    {
        Persistence.SetPercentCompletion(0, 1);
        SettingsMenu page = Menu.settingsMenu;
        page.SelectTab(4, force: false);
        // Choose selects rows directly, without leaving the list of tabs first, so this state is
        // cleared by hand for Space to reach the row.
        page.isSelectingTab = false;
        int row = page.currentSettings.IndexOf(Row("clearData"));
        Choose(row, presses: 2);
        // Visiting the row above makes the two presses before it void. Without that, the next
        // press would be the third and erase the progress.
        Choose(row - 1, presses: 0);
        // The pause after each press is too short here, so all 20 together count as one. The
        // single press after them is then the second, which erases nothing, and the last one is
        // the third.
        Choose(row, presses: 20, framesBetween: 15);
        Frames(30);
        Choose(row, presses: 1);
        Assert.Equal(1, Persistence.GetPercentCompletion(0));
        Choose(row, presses: 1);
        Assert.Equal(0, Persistence.GetPercentCompletion(0));

        void Choose(int index, int presses, int framesBetween = 30)
        {
            page.Select(index, force: false);
            Frames(5);
            for (int i = 0; i < presses; i++)
            {
                Press(KeyCode.Space);
                Frames(framesBetween);
            }
        }
    }

    [Fact]
    public void Reduced_effects_only_apply_to_built_in_levels()
    {
        // The saved choice stays the same for both loads; only the value that the controller takes
        // from it depends on the kind of level.
        Persistence.visualEffects = VisualEffects.Minimum;
        Load("1-2");
        Assert.Equal(VisualEffects.Minimum, Controller.visualEffects);
        Load(Orrery);
        Assert.Equal(VisualEffects.Full, Controller.visualEffects);
    }

    [Fact]
    public void The_pointer_can_be_hidden_in_levels_but_stays_visible_on_the_map()
    {
        Persistence.SetHideCursorWhilePlaying(true);
        Load(Orrery);
        Assert.False(Window.ShowsCursor);
        Scenes.Load(GCNS.sceneLevelSelect);
        Frames(2);
        Assert.True(Window.ShowsCursor);
    }

    [Theory]
    [InlineData(null, "120", "No limit")]
    [InlineData(60, "60", "60")]
    [InlineData(10000, "No limit", "No limit")]
    public void The_default_frame_rate_limit_depends_on_vsync_but_a_chosen_one_does_not(int? chosen, string ownPace, string screensPace)
    {
        // Null leaves the default in place, which is the only case in which the two expected texts
        // differ.
        if (chosen is { } rate) Persistence.targetFrameRate = rate;
        foreach (string shown in new[] { ownPace, screensPace })
        {
            // Vertical sync is on at the start, so the first pass switches it off and shows
            // ownPace, and the second switches it on again and shows screensPace.
            Menu.settingsMenu.UpdateSetting(Row("vsync"), More);
            Frames(1);
            Assert.Equal(shown, Row("targetFramerate").valueLabel.Content);
        }
    }

    [Fact]
    public void Increasing_the_lowest_value_continues_with_round_numbers()
    {
        // Simply adding the step of 10 would lead from 1 to 11 and 21. The value is set while the
        // menu is open, so the row has to start from the saved value and not from one it
        // remembered.
        Persistence.shortcutPlaySpeed = 1;
        foreach (int speed in new[] { 10, 20 })
        {
            Menu.settingsMenu.UpdateSetting(Row("shortcutPitchedPlaySpeed"), More);
            Assert.Equal(speed, Persistence.shortcutPlaySpeed);
        }
    }

    /// <summary>
    /// Searches all tabs, so a row can be changed without opening its tab. Single throws if the
    /// name is missing or occurs twice.
    /// </summary>
    private static PauseSettingButton Row(string name) =>
        Menu.settingsMenu.settingsTabs.SelectMany(static rows => rows).Single(row => row.Name == name);
}
