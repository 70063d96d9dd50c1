namespace Tessaroon;

/// <summary>
/// The order of scripts within a frame. Planets move before the controller judges a press, so a press counts at the angle of its
/// own frame. Scripts without an order run at 0.
/// </summary>
public static class FrameOrders
{
    public const int Conductor = -50;
    public const int Planets = -40;
    /// <summary>For menus that handle keys first, so that these keys don't count as presses or open the pause menu.</summary>
    public const int MenuKeys = -35;
    public const int Controller = -30;
    public const int EffectScheduler = -20;
    public const int Camera = -10;

    public const int LatePlanets = -50;
    public const int LateTiles = -40;
    public const int LateCameraFollowers = -30;
    public const int LateDecorations = -20;
    public const int LateHud = -10;
    /// <summary>After everything that can change a tile's shape.</summary>
    public const int LateTileMeshes = 100;
    /// <summary>After all other scripts have updated what is visible.</summary>
    public const int LateRendering = 110;
}
