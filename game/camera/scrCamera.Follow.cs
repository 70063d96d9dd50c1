namespace Tessaroon;

/// <summary>The glide after the planets, within the camera's parent.</summary>
public sealed partial class scrCamera
{
    /// <summary>Targets farther away than this may be hurried to, and from twice the distance on fully.</summary>
    private const float HurryDistance = 5;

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
    /// <summary>What the last camera event was relative to.</summary>
    public Vector2 lastEventRelativePosition;
    public CamMovementType lastUsedMovementType;
    public int lastTileCamFloor;

    public void Refocus(Transform thing) => Refocus(thing.Position);

    public void Refocus(Vector3 point)
    {
        frompos = pos;
        topos = point with { Z = CameraZ };
        timer = 0;
    }

    /// <summary>Moves with what carries the planets, so that they stay where they are on the screen.</summary>
    public void Ride(Vector3 step)
    {
        frompos += step;
        topos += step;
    }

    public void ViewObjectInstant(Transform thing, bool includeOffset = false) =>
        JumpTo(thing.Position, includeOffset || is3D ? offset + holdOffset : Vector3.Zero);

    public void ViewVectorInstant(Vector2 point, bool includeOffset = false) =>
        JumpTo(new Vector3(point, 0), includeOffset || is3D ? offset : Vector3.Zero);

    /// <summary>Ends following: from now on level events place the camera.</summary>
    public void SetToFreeMode()
    {
        topos = pos = frompos = Transform.LocalPosition = new Vector3(0, 0, CameraZ);
        followMode = false;
    }

    public void SetXOffset(float x) => offset.X = x;
    public void SetYOffset(float y) => offset.Y = y;
    public void SetHoldOffset(Vector3 vector) => holdOffset = vector;
    public void SetHoldXOffset(float x) => holdOffset.X = x;
    public void SetHoldYOffset(float y) => holdOffset.Y = y;

    private void JumpTo(Vector3 point, Vector3 shift)
    {
        topos = point with { Z = CameraZ };
        frompos = pos = Transform.LocalPosition = (point + shift) with { Z = CameraZ };
    }

    private float GlideSeconds()
    {
        if (scnGame.instance.Exists()) return (float)(60 / (conductor.song.Pitch * conductor.bpm * controller.speed) * 2);
        if (lockedSpeed) return camspeed;
        double seconds = conductor.crotchetAtStart * 2;
        if (speedAffectedByBPMChanges) seconds /= controller.speed;
        if (speedAffectedBySpeedTrial) seconds /= GCS.currentSpeedTrial;
        return (float)seconds;
    }

    private void Glide()
    {
        float seconds = camspeed;
        if (followMovingPlatforms)
        {
            float distance = Vector3.Distance(frompos, topos);
            seconds /= 1 + 0.5f * Numbers.Clamp01((distance - HurryDistance) / HurryDistance);
        }
        pos = frompos + (topos + offset + holdOffset - frompos) * Progress(timer, seconds);
        Transform.LocalPosition = pos + shake with { Z = 0 };
    }
}
