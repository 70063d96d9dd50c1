namespace Tessaroon;

/// <summary>Where a saved value lies.</summary>
internal enum SavePlace
{
    General,
    /// <summary>Results of level files have a file of their own.</summary>
    CustomLevels,
    /// <summary>Apart from the save files: a copy from the cloud must not bring another device's volume.</summary>
    Device,
}
