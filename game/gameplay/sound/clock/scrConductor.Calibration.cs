namespace Tessaroon;

/// <summary>What the player's sound output asks for; lives as long as the program.</summary>
public sealed partial class scrConductor
{
    /// <summary>Set when the output device changes; looked at each frame.</summary>
    public static volatile bool isAudioOutputDeviceChanged;
    /// <summary>The shipped presets that apply to this device.</summary>
    public static List<CalibrationPreset> defaultPresets = [];
    /// <summary>What the player calibrated; kept in the save file.</summary>
    public static List<CalibrationPreset> userPresets = [];
    public static CalibrationPreset currentPreset;
    /// <summary>Milliseconds.</summary>
    public static int visualOffset;

    /// <summary>The input offset in seconds.</summary>
    public static float calibration_i => currentPreset.inputOffset / 1000f;
    public static float calibration_v => visualOffset / 1000f;

    public static AudioOutputType GetCurrentAudioOutputType() => default; // declared only
    public static string GetCurrentAudioOutputName() => "*"; // declared only
    public static CalibrationPreset GetSuitablePresetForCurrentAudioOutput(bool searchOnlyForDefaultPresets) => default; // declared only
    public static void UpdateCurrentAudioOutput() { } // declared only
    public static void UsePreset(CalibrationPreset preset) => currentPreset = preset;
    public static bool HasAudioOutputChanged() => false; // declared only
    public static void SaveCurrentPreset() { } // declared only
    public static int GetOffsetChange(bool fine) => fine ? 1 : 10;
    public static void ReduceInputOffset(bool fine) { } // declared only
    public static void IncreaseInputOffset(bool fine) { } // declared only
    public static void ReduceVisualOffset(bool fine) { } // declared only
    public static void IncreaseVisualOffset(bool fine) { } // declared only
    public static void SaveVisualOffset(float offset) { } // declared only
    public static string GetDeviceInfo() => ""; // declared only
}
