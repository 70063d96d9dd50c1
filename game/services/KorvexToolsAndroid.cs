namespace Tessaroon;

/// <summary>Fixed answers in place of an Android plug-in, which none of our systems has.</summary>
public static class KorvexToolsAndroid
{
    public static void Setup() { }
    public static int GetAudioOutputType() => (int)AudioDevice.Default.Type;
    public static string GetAudioOutputName() => AudioDevice.Default.Name;
    public static int[] GetFrameRates() => [];
    public static double GetAvailableDiskSpace() => 0;
}
