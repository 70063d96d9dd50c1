/*
 * Lets a developer jump to the chosen planet, move the camera with the arrow keys and change the
 * zoom. While GCS.d_freeroam is on, the camera's update skips its glide, which would otherwise
 * overwrite the moved position.
 */
namespace Tessaroon;

/// <summary>Keys for looking around a level; only with the developer switch.</summary>
public sealed partial class scrCamera
{
    private const float DebugStep = 0.1f;
    private const float DebugZoomStep = 0.3f;

    private void HandleDebugKeys()
    {
        if (Input.WentDown(KeyCode.Tab)) ViewObjectInstant(controller.chosenPlanet.Transform);
        if (Input.WentDown(KeyCode.W)) GCS.d_freeroam = !GCS.d_freeroam;
        float step = Input.IsShiftHeld ? 4 * DebugStep : DebugStep;
        // The step is per call, not per second: 0.1, or 0.4 with Shift.
        if (GCS.d_freeroam) Transform.LocalPosition += new Vector3(HeldArrows() * step, 0);
        float zoom = Axis(KeyCode.Minus, KeyCode.Equals) * DebugZoomStep;
        if (zoom != 0) setNewCamSizeNormal(camobj.Size + zoom, smooth: false);
    }

    private static Vector2 HeldArrows() =>
        new(Axis(KeyCode.LeftArrow, KeyCode.RightArrow), Axis(KeyCode.DownArrow, KeyCode.UpArrow));

    /// <summary>
    /// Holding both keys cancels out to 0.
    /// </summary>
    private static float Axis(KeyCode less, KeyCode more) => (Input.IsHeld(more) ? 1 : 0) - (Input.IsHeld(less) ? 1 : 0);
}
