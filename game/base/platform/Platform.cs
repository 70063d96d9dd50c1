namespace Tessaroon;

/// <summary>What the game runs on; the calibration table names these too.</summary>
public enum Platform
{
    None = 0,
    Linux = 1,
    Mac = 2,
    Windows = 3,
    Android = 4,
    iOS = 5,
    Switch = 6,
    WebGL = 7,
}
