using System.Runtime.InteropServices;

namespace Tessaroon;

/// <summary>What the game runs on: its platform, set once at start-up, and how the machine calls itself.</summary>
public static class DeviceInfo
{
    private const string LinuxModelFile = "/sys/devices/virtual/dmi/id/product_name";

    public static string Model { get; } = ReadModel();
    public static Platform Platform { get; internal set; }
    /// <summary>For trying out the phone's layout on a desktop.</summary>
    public static bool IsForcedMobile { get; set; }
    /// <summary>A computer that is held and played like a gamepad.</summary>
    public static bool HasGamepad { get; set; }

    public static bool IsMobile => Platform is Platform.Android or Platform.iOS || IsForcedMobile;
    public static bool IsDesktop => Platform is Platform.Windows or Platform.Mac or Platform.Linux;
    public static bool IsSwitch => Platform == Platform.Switch;

    private static string ReadModel()
    {
        try
        {
            if (File.Exists(LinuxModelFile)) return File.ReadAllText(LinuxModelFile).Trim();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Some systems keep it from ordinary users; the architecture has to do.
        }
        return RuntimeInformation.OSArchitecture.ToString();
    }
}
