namespace Tessaroon;

/// <summary>
/// The order of scripts within a frame. Planets move before the controller judges, so a press counts at the angle of
/// its own frame. Everything not named here runs at 0.
/// </summary>
public static class FrameOrders
{
    public const int Conductor = -50;
    public const int Planets = -40;
    /// <summary>Keys that a menu takes are no presses and open no pause.</summary>
    public const int MenuKeys = -35;
    public const int Controller = -30;
    public const int EffectScheduler = -20;
    public const int Camera = -10;

    public const int LatePlanets = -50;
    public const int LateTiles = -40;
    public const int LateCameraFollowers = -30;
    public const int LateDecorations = -20;
    public const int LateHud = -10;
    /// <summary>Everything that can change a tile's shape has run.</summary>
    public const int LateTileMeshes = 100;
    /// <summary>Nothing in the picture changes any more.</summary>
    public const int LatePicture = 110;
}
