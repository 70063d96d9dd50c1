namespace Tessaroon;

/// <summary>Camera moves that scripts and free roam ask for.</summary>
public partial class scrController
{
    /// <summary>The camera's target changed during a press step.</summary>
    public static bool shouldReplaceCamyToPos;
    public static Vector3 overrideCamyToPos;

    /// <summary>The pivot stands on a menu tile that moves in this frame.</summary>
    public bool moving;

    public void MoveCameraToTile(scrFloor floor, scrFloor from, float seconds, Ease ease, float zoom) { } // declared only
    public void MoveCameraToObject(SceneObject target, float seconds, Ease ease, float zoom) { } // declared only
    public void MoveCameraToPlayer(float seconds, Ease ease, float zoom) { } // declared only
    public void EnableHallOfMirrors(bool on) { } // declared only
    public void ScreenShake(float duration, float strength) { } // declared only
}
