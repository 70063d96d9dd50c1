namespace Tessaroon;

/// <summary>
/// The game's camera: glides after the planets, pulses when they land and zooms out when the run fails. Level events move
/// its parent; what happens here is relative to that.
/// </summary>
[FrameOrder(FrameOrders.Camera)]
public sealed partial class scrCamera : QuorBase
{
    public const float DefaultCameraOrthoSize = 5;
    public const float CameraZ = -10;

    public static scrCamera instance = null!;

    public Camera camobj = null!;
    public Camera BGcam = null!;
    public Camera Bgcamstatic = null!;
    public Camera Overlaycam = null!;
    public Camera? PausePlanetsCam;
    public bool calibrationScreen;
    /// <summary>A scene with depth: the camera keeps the distance it starts with.</summary>
    public bool is3D;
    /// <summary>Follows the planets; off, level events place it.</summary>
    public bool followMode = true;
    /// <summary>A game scene exists: effects turn the camera, not its own timer.</summary>
    public bool editorRotation;

    public int positionStateInt;

    public PositionState positionState
    {
        get => (PositionState)positionStateInt;
        set => positionStateInt = (int)value;
    }

    public void SetPositionState(PositionState state) => positionState = state;

    public void Rewind() { } // declared only
}
