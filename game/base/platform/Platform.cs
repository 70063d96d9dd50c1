namespace Tessaroon;

/// <summary>The platforms that the game knows. The calibration table may refer to them by these names.</summary>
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
