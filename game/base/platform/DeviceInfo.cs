using System.Runtime.InteropServices;

namespace Tessaroon;

/// <summary>The device that the game runs on. The platform is set once at start-up.</summary>
public static class DeviceInfo
{
    private const string LinuxModelFile = "/sys/devices/virtual/dmi/id/product_name";

    public static string Model { get; } = ReadModel();
    public static Platform Platform { get; internal set; }
    /// <summary>Shows the phone's layout on a desktop, for testing.</summary>
    public static bool IsForcedMobile { get; set; }
    /// <summary>Whether the device is a handheld computer with the controls of a gamepad.</summary>
    public static bool HasBuiltInGamepad { get; set; }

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
            // Some systems don't let ordinary users read the model. Use the architecture instead.
        }
        return RuntimeInformation.OSArchitecture.ToString();
    }
}
