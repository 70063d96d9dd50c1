using System.Runtime.InteropServices;

namespace Tessaroon;

/// <summary>How the machine calls itself, for error reports and the calibration table.</summary>
public static class DeviceInfo
{
    private const string LinuxModelFile = "/sys/devices/virtual/dmi/id/product_name";

    public static string Model { get; } = ReadModel();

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
