namespace Tessaroon;

/// <summary>What a phone's own plug-in would answer. No system we run on has it, so these are its fixed answers.</summary>
public static class KorvexToolsAndroid
{
    public static void Setup() { }
    public static int GetAudioOutputType() => (int)AudioDevice.Default.Type;
    public static string GetAudioOutputName() => AudioDevice.Default.Name;
    public static int[] GetFrameRates() => [];
    public static double GetAvailableDiskSpace() => 0;
}
