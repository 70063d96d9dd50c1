namespace Tessaroon;

public sealed partial class scrCamera
{
    public bool isMoveTweening = true;
    /// <summary>Hurries when the target is far away.</summary>
    public bool followMovingPlatforms;
    /// <summary>Seconds since the glide began.</summary>
    public float timer;
    public Vector3 topos, pos, frompos;
    /// <summary>Seconds of one glide.</summary>
    public float camspeed;
    public bool speedAffectedByBPMChanges;
    public bool speedAffectedBySpeedTrial = true;
    public bool lockedSpeed;
    public Vector3 offset, holdOffset;
    public Vector3 shake;
    public Vector2 lastEventRelativePosition;
    public CamMovementType lastUsedMovementType;
    public int lastTileCamFloor;

    public void Refocus(Transform thing) { } // declared only
    public void ViewObjectInstant(Transform thing, bool includeOffset = false) { } // declared only
    public void ViewVectorInstant(Vector2 point, bool includeOffset = false) { } // declared only
    /// <summary>Ends following: from now on level events place the camera.</summary>
    public void SetToFreeMode() { } // declared only
    public void SetXOffset(float x) => offset.X = x;
    public void SetYOffset(float y) => offset.Y = y;
    public void SetHoldOffset(Vector3 vector) => holdOffset = vector;
    public void SetHoldXOffset(float x) => holdOffset.X = x;
    public void SetHoldYOffset(float y) => holdOffset.Y = y;
}
