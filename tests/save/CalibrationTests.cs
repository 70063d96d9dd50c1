/*
 * Checks which calibration preset is chosen for an audio output, and that offsets set by the
 * player survive a restart. A fake platform helper reports whatever type and name a test puts into
 * it. UpdateCurrentAudioOutput reads these and sets scrConductor.currentPreset, so the output must
 * be set before the update and the preset read after it. Presets and helper are static, which is
 * why the constructor sets them anew for each test case.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Save;

public class CalibrationTests : SaveTest
{
    private readonly FakeOutput output = new();

    public CalibrationTests()
    {
        PlatformHelper.Instance = output;
        scrConductor.userPresets = [];
        // The remark and the header must be skipped by the parser. "[[Buds]]" matches a part of
        // the name: "My Buds 2" fits the rows with priorities 0, 1 and 2, and the last gives 150,
        // while "Other" fits only 0 and 1 and gets 200. The two rows with priority 9 would win
        // everywhere with 999 if platform or system were ignored.
        scrConductor.defaultPresets = CalibrationPreset.ParseTable("""
            A remark
            Platform,System,Device,Output type,Output name,Offset,Priority,Confident
            *,*,*,*,*,40,0,yes
            *,*,*,Bluetooth,[[Buds]],150,2,yes
            *,*,*,Bluetooth,*,200,1,no
            WebGL,*,*,*,*,999,9,yes
            *,NoSuchSystem,*,*,*,999,9,yes
            """);
    }

    [Theory]
    [InlineData(AudioOutputType.Speaker, "Desk", 40, true)]
    [InlineData(AudioOutputType.Bluetooth, "My Buds 2", 150, true)]
    [InlineData(AudioOutputType.Bluetooth, "Other", 200, false)]
    public void The_matching_default_preset_with_the_highest_priority_is_used(AudioOutputType type, string name, int offset, bool isConfident)
    {
        (output.Type, output.Name) = (type, name);
        scrConductor.UpdateCurrentAudioOutput();
        CalibrationPreset preset = scrConductor.currentPreset;
        // The preset carries the type and name of the actual output, not the wildcards of the row
        // that it came from.
        Assert.Equal((type, name, offset, isConfident),
            (preset.outputType, preset.outputName, preset.inputOffset, preset.confident));
        // Nothing was changed since the update, so the same output must not be reported as a new
        // one.
        Assert.False(scrConductor.HasAudioOutputChanged());
    }

    /// <summary>Names as reported by Linux, Windows and macOS. "*" stands for no name, and counts as a speaker.</summary>
    [Theory]
    [InlineData("*", AudioOutputType.Speaker, 30, true)]
    [InlineData("Built-in Audio Analog Stereo", AudioOutputType.Speaker, 30, true)]
    [InlineData("GK208 HDMI/DP Audio Controller Digital Stereo (HDMI)", AudioOutputType.Speaker, 30, true)]
    [InlineData("Speakers (Realtek(R) Audio)", AudioOutputType.Speaker, 30, true)]
    [InlineData("MacBook Pro Speakers", AudioOutputType.Speaker, 30, true)]
    [InlineData("Headphones (Realtek(R) Audio)", AudioOutputType.Wired, 30, true)]
    [InlineData("External Headphones", AudioOutputType.Wired, 30, true)]
    [InlineData("Lautsprecher (USB Audio)", AudioOutputType.Speaker, 30, false)]
    [InlineData("XM-1000", AudioOutputType.Speaker, 30, false)]
    [InlineData("Headphones (XM-1000 Stereo)", AudioOutputType.Other, 30, false)]
    [InlineData("Headset (XM-1000 Hands-Free AG Audio)", AudioOutputType.Bluetooth, 180, false)]
    [InlineData("Anna's Buds", AudioOutputType.Bluetooth, 180, false)]
    public void The_default_offset_is_only_trusted_for_recognised_speakers_and_wired_headphones(
        string name, AudioOutputType type, int offset, bool isConfident)
    {
        // Replaces the small table of the constructor by the defaults of the game. The kind found
        // from the name is then converted by its text, so both enums need members of the same
        // name; Enum.Parse throws for one that is missing.
        scrConductor.defaultPresets = CalibrationPreset.LoadDefaults();
        (output.Type, output.Name) = (Enum.Parse<AudioOutputType>(Audio.KindOf(name).ToString()), name);
        scrConductor.UpdateCurrentAudioOutput();
        CalibrationPreset preset = scrConductor.currentPreset;
        Assert.Equal((type, offset, isConfident), (preset.outputType, preset.inputOffset, preset.confident));
    }

    [Fact]
    public void Each_output_keeps_its_own_calibration_after_a_restart_but_wired_ones_share_one()
    {
        Calibrate(AudioOutputType.Bluetooth, "A", 111);
        Calibrate(AudioOutputType.Bluetooth, "A", 112);
        Calibrate(AudioOutputType.Bluetooth, "B", 222);
        Calibrate(AudioOutputType.Wired, "C", 33);
        Calibrate(AudioOutputType.Speaker, "*", 44);
        Persistence.Save(instant: true);
        Restart();
        // Five calibrations leave four presets, since the second one of "A" replaces the first.
        // This is counted before OffsetOf selects further outputs.
        Assert.Equal(4, scrConductor.userPresets.Count);
        // The wired offset was saved for "C" but is found under "any", because the name doesn't
        // matter for wired outputs.
        Assert.Equal((112, 222, 33, 44),
            (OffsetOf(AudioOutputType.Bluetooth, "A"), OffsetOf(AudioOutputType.Bluetooth, "B"),
            OffsetOf(AudioOutputType.Wired, "any"), OffsetOf(AudioOutputType.Speaker, "*")));
    }

    private void Calibrate(AudioOutputType type, string name, int offset)
    {
        // Called for its side effect, the result isn't needed: it makes the preset of this output
        // the current one, which the next lines change and save.
        OffsetOf(type, name);
        scrConductor.currentPreset.inputOffset = offset;
        scrConductor.SaveCurrentPreset();
    }

    /// <summary>
    /// Also switches the fake output and the current preset, and leaves them switched.
    /// </summary>
    private int OffsetOf(AudioOutputType type, string name)
    {
        (output.Type, output.Name) = (type, name);
        scrConductor.UpdateCurrentAudioOutput();
        return scrConductor.currentPreset.inputOffset;
    }

    /// <summary>
    /// The output changes only when a test writes to the fields, and the game sees the change at
    /// its next query.
    /// </summary>
    private sealed class FakeOutput : IPlatformHelper
    {
        public AudioOutputType Type;
        public string Name = "*";

        public string GetActiveAudioDeviceName() => Name;
        public AudioOutputType GetActiveAudioDeviceType() => Type;
        public void Update() { }
    }
}
