using System.Runtime.InteropServices;

namespace Tessaroon;

/// <summary>Offsets for the player's sound output, shared by all scenes.</summary>
public sealed partial class scrConductor
{
    /// <summary>Set when the output device changes, and checked each frame.</summary>
    public static volatile bool isAudioOutputDeviceChanged;
    /// <summary>The shipped presets that apply to this device.</summary>
    public static List<CalibrationPreset> defaultPresets = [];
    /// <summary>Presets that the player has calibrated, kept in the save file.</summary>
    public static List<CalibrationPreset> userPresets = [];
    public static CalibrationPreset currentPreset;
    /// <summary>In milliseconds.</summary>
    public static int visualOffset;

    /// <summary>The input offset in seconds.</summary>
    public static float calibration_i => currentPreset.inputOffset / 1000f;
    private static float calibration_v => visualOffset / 1000f;

    public static AudioOutputType GetCurrentAudioOutputType() => PlatformHelper.Instance.GetActiveAudioDeviceType();
    public static string GetCurrentAudioOutputName() => PlatformHelper.Instance.GetActiveAudioDeviceName();

    /// <summary>The preset that the player has calibrated for the current output, or else the best of the shipped ones.</summary>
    private static CalibrationPreset GetSuitablePresetForCurrentAudioOutput(bool searchOnlyForDefaultPresets)
    {
        AudioOutputType type = GetCurrentAudioOutputType();
        string name = GetCurrentAudioOutputName();
        if (!searchOnlyForDefaultPresets)
            foreach (CalibrationPreset preset in userPresets)
                if (preset.outputType == type && (!HasPresetPerDevice(type) || preset.outputName == name))
                    return preset with { confident = true };
        foreach (CalibrationPreset preset in defaultPresets.OrderByDescending(static preset => preset.priority))
            if ((preset.outputType == type || preset.outputType == AudioOutputType.Any)
                && CalibrationPreset.StringMatchesFilter(name, preset.outputName!))
                return preset with { outputType = type, outputName = name };
        Log.Error(
            "We didn't find a suitable preset, this should never happen because all fallbacks should be in the default "
            + "presets file.");
        return new CalibrationPreset { outputType = type, outputName = name, inputOffset = 100, priority = -1 };
    }

    public static void UpdateCurrentAudioOutput() =>
        UsePreset(GetSuitablePresetForCurrentAudioOutput(searchOnlyForDefaultPresets: false));

    public static void UsePreset(CalibrationPreset preset) => currentPreset = preset;

    public static bool HasAudioOutputChanged()
    {
        AudioOutputType type = GetCurrentAudioOutputType();
        return type != currentPreset.outputType || (HasPresetPerDevice(type) && GetCurrentAudioOutputName() != currentPreset.outputName);
    }

    /// <summary>Stores the current offset for this output. It is written to disk with the next save.</summary>
    public static void SaveCurrentPreset()
    {
        int index = userPresets.FindIndex(static preset => preset.outputType == currentPreset.outputType
            && preset.outputName == currentPreset.outputName);
        if (index < 0) userPresets.Add(currentPreset);
        else userPresets[index] = userPresets[index] with { inputOffset = currentPreset.inputOffset };
    }

    /// <summary>In milliseconds.</summary>
    private static int GetOffsetChange(bool fine) => fine ? 1 : 10;
    public static void ReduceInputOffset(bool fine) => ChangeInputOffset(-GetOffsetChange(fine));
    public static void IncreaseInputOffset(bool fine) => ChangeInputOffset(GetOffsetChange(fine));
    public static void ReduceVisualOffset(bool fine) => ChangeVisualOffset(-GetOffsetChange(fine));
    public static void IncreaseVisualOffset(bool fine) => ChangeVisualOffset(GetOffsetChange(fine));

    /// <summary>Saves an offset given in seconds.</summary>
    private static void SaveVisualOffset(float offset)
    {
        Persistence.visualOffset = offset;
        KeyValueStore.Save();
    }

    /// <summary>Describes the device, and ends with the beginning of a new line for the shipped calibration table.</summary>
    public static string GetDeviceInfo()
    {
        string system = RuntimeInformation.OSDescription, model = DeviceInfo.Model;
        CalibrationPreset preset = currentPreset;
        return $"Device Info:\nPlatform: {platform}\nOS: {system}\nDevice Model: {model}\nOutput Type: {preset.outputType}\n"
            + $"Output Name: {preset.outputName}\nInput Offset: {preset.inputOffset}\n"
            + $"One-line:\n{platform},{system},{model},{preset.outputType},{preset.outputName},{preset.inputOffset}";
    }

    /// <summary>Whether each device of this type has its own preset. Wired outputs are all alike.</summary>
    private static bool HasPresetPerDevice(AudioOutputType type) =>
        type is AudioOutputType.Speaker or AudioOutputType.Bluetooth or AudioOutputType.Other;

    private static void ChangeInputOffset(int milliseconds)
    {
        currentPreset.inputOffset += milliseconds;
        SaveCurrentPreset();
    }

    private static void ChangeVisualOffset(int milliseconds)
    {
        visualOffset += milliseconds;
        SaveVisualOffset(calibration_v);
    }
}
