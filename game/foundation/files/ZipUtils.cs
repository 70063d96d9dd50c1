namespace Tessaroon;

/// <summary>Level packages: flat archives of files under their bare names.</summary>
public static class ZipUtils
{
    public static void Zip(string zipPath, string[] files) { } // declared only
    public static void Unzip(string zipPath, string destinationDir) { } // declared only
}
