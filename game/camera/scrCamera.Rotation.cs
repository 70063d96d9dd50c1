namespace Tessaroon;

/// <summary>Turns that tiles and built-in scenes ask for. In the game scene level events turn the camera instead.</summary>
public sealed partial class scrCamera
{
    public float rottimer;
    public float rotdur = 5;
    /// <summary>In degrees.</summary>
    public float torot, fromrot, rot;

    /// <summary>Turns on by an angle.</summary>
    public void RotateSmooth(float angleDeg) => SetRotAngleLerp(rot, torot + angleDeg, rotdur);

    public void SetRotAngleLerp(float from, float to, float seconds)
    {
        fromrot = from;
        torot = to;
        rotdur = seconds;
        rottimer = 0;
    }

    private void Turn()
    {
        rottimer += Time.Delta;
        rot = fromrot + (torot - fromrot) * Progress(rottimer, rotdur);
        Transform.EulerDeg = Transform.EulerDeg with { Z = rot };
    }
}
