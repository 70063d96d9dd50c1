/*
 * Plays the calibration scene with simulated presses and checks the offset that comes out of it.
 * The constructor opens the scene afresh for each test case. PressAlong then plans a whole song of
 * presses, PressAt advances the frames to each planned moment on the Heard clock, and the message
 * number of the planet tells how the attempt ended. PressAt and Wait both set the shared
 * Host.FrameSeconds, so the length of a frame depends on which ran last.
 */
using Tessaroon.Engine;
using Tessaroon.Probe;
using Tessaroon.Tests.Gameplay;

namespace Tessaroon.Tests.Menus;

/// <summary>Simulates a player who presses on every beat of the song, with a given delay and slightly unevenly.</summary>
public class CalibrationSceneTests : PlayTest
{
    /// <summary>
    /// A beat lasts about 0.4615 s. The spread is the standard deviation of the presses, 15 ms.
    /// </summary>
    private const double BeatSeconds = 60 / 130.0, SpreadSeconds = 0.015;
    private const int Beats = 64;

    private static scrCalibrationPlanet Planet => scrCalibrationPlanet.instance!;
    private static double Heard =>
        scrConductor.instance!.songposition_minusi + scrConductor.calibration_i * scrConductor.instance.song.Pitch;

    public CalibrationSceneTests()
    {
        Restart();
        scrConductor.UpdateCurrentAudioOutput();
        Scenes.Load(GCNS.sceneCalibration);
        Wait(0.5);
    }

    /// <summary>
    /// Five stray presses are the most that the calibration accepts; the test with six sees it
    /// fail.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(40, 0)]
    [InlineData(120, 5)]
    [InlineData(250, 0)]
    public void The_average_delay_of_the_presses_becomes_the_offset_that_levels_use(int lateMs, int slips)
    {
        double mean = PressAlong(lateMs, slips);
        Assert.Equal(2, Planet.currentMessageNumber);
        int offset = scrConductor.currentPreset.inputOffset;
        // The mean is in seconds and the offset in milliseconds. Stray presses are not part of the
        // mean, so they must not shift the offset by more than the tolerance of 1 ms.
        Assert.Equal(1000 * mean, offset, 1.0);
        // The offset has to survive a restart, which shows that it was saved.
        Restart();
        scrConductor.UpdateCurrentAudioOutput();
        Assert.Equal(offset, scrConductor.currentPreset.inputOffset);

        Load(Orrery);
        Start();
        // The lateness that remains after the offset is applied. The mean of 63 presses with a
        // spread of 15 ms strays by about 1.9 ms, so the limit of 6 ms below is roughly three
        // times that.
        double error = lateMs - offset;
        Play(KeyScript.WithDelay(error, Tiles, pitch: 1));
        Assert.Equal((States.Won, Tiles.Count - 1), (Controller.currentState, Hits(HitMargin.Perfect)));
        Assert.InRange(error, -6, 6);
    }

    [Fact]
    public void The_first_message_names_the_current_audio_output()
    {
        scrConductor.UsePreset(new CalibrationPreset { outputType = AudioOutputType.Other, outputName = "Headphones" });
        Host.RunFrame();
        Assert.Contains("Headphones", Planet.txtMessage.Content);
    }

    [Fact]
    public void The_calibration_gives_up_after_three_attempts_with_more_than_five_stray_presses()
    {
        int before = scrConductor.currentPreset.inputOffset;
        foreach (int message in new[] { 4, 4, 5 })
        {
            PressAlong(lateMs: 40, slips: 6);
            Assert.Equal(message, Planet.currentMessageNumber);
            if (message == 4) Assert.StartsWith(QelString.Get("calibration.3"), Planet.txtMessage.Content);
            Tap();
            // A tap right after the message appears is ignored. The wait that follows lets the
            // first tap of the next PressAlong count.
            Assert.Equal(message, Planet.currentMessageNumber);
            Wait(1);
        }
        Assert.Equal(before, scrConductor.currentPreset.inputOffset);
    }

    [Fact]
    public void A_game_pad_also_works_if_the_calibration_was_opened_from_the_pause_menu()
    {
        QelInput.SetMapping("Pause");
        Scenes.Load(GCNS.sceneCalibration);
        Wait(0.5);
        Input.Queue(new InputEvent(InputEventKind.PadConnected));
        for (int press = 0; press < 2; press++)
        {
            Input.Queue(new InputEvent(InputEventKind.PadButtonDown, Button: PadButton.South));
            Wait(BeatSeconds);
            Input.Queue(new InputEvent(InputEventKind.PadButtonUp, Button: PadButton.South));
            Wait(BeatSeconds);
        }
        Input.Queue(new InputEvent(InputEventKind.PadDisconnected));
        Wait(0.1);
        Assert.Equal((1, scrCalibrationPlanet.InputType.Joystick), (Planet.currentMessageNumber, Planet.inputType));
    }

    [Fact]
    public void Clicking_the_notification_about_a_new_output_does_nothing_during_the_calibration()
    {
        scrCalibrationPlanet here = Planet;
        scrConductor.currentPreset = new CalibrationPreset { outputName = "headphones" };
        Notification.instance.ShowCalibration();
        Notification.instance.button.Click();
        Wait(2);
        // The same instance means that the scene wasn't loaded again.
        Assert.Same(here, Planet);
    }

    /// <summary>Presses until the song ends. Returns the average delay of presses meant for a beat, in seconds.</summary>
    private double PressAlong(int lateMs, int slips)
    {
        Tap();
        // The fixed seed gives a test case the same presses in every run.
        var chance = new Random(lateMs + slips);
        List<double> offsets = [.. Enumerable.Range(1, Beats - 1).Select(_ => lateMs / 1000.0 + SpreadSeconds * Bell(chance))];
        List<double> times = [.. offsets.Select(static (offset, i) => (i + 1) * BeatSeconds + offset)];
        // Stray presses follow every eighth beat by 0.22 s, nearly half a beat, which keeps them
        // far from the beats on both sides. The sort below is needed because PressAt can only move
        // forwards.
        times.AddRange(Enumerable.Range(1, slips).Select(i => 8 * i * BeatSeconds + lateMs / 1000.0 + 0.22));
        foreach (double time in times.Order()) PressAt(time);
        for (int i = 0; i < 1000 && Planet.currentMessageNumber == 1; i++) Wait(0.1);
        return offsets.Average();
    }

    private void PressAt(double heardSeconds)
    {
        // Shortens the last frame to the time that is left, so the press lands within a
        // microsecond of its moment instead of up to a 60th of a second late.
        while (heardSeconds - Heard is > 1e-6 and var left)
        {
            Host.FrameSeconds = Math.Min(left, 1 / 60.0);
            Host.RunFrame();
        }
        // The tap needs time to pass too, so it gets a frame too short to matter.
        Host.FrameSeconds = 1e-6;
        Tap();
    }

    private void Wait(double seconds)
    {
        // Needed after PressAt, which leaves frames of a microsecond behind.
        Host.FrameSeconds = 1 / 60.0;
        for (int i = 0; i < seconds * 60; i++) Host.RunFrame();
    }

    /// <summary>
    /// Box-Muller transform: a normally distributed number with mean 0 and deviation 1. NextDouble
    /// can return 0 but not 1, so subtracting it from 1 keeps the logarithm finite.
    /// </summary>
    private static double Bell(Random chance) =>
        Math.Sqrt(-2 * Math.Log(1 - chance.NextDouble())) * Math.Cos(2 * Math.PI * chance.NextDouble());
}
