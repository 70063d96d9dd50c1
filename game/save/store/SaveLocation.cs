namespace Tessaroon;

/// <summary>Where a saved value is stored.</summary>
internal enum SaveLocation
{
    General,
    /// <summary>Results of level files have a file of their own.</summary>
    CustomLevels,
    /// <summary>In a file for this device only: a copy from the cloud must not bring the volume of another device.</summary>
    Device,
}
