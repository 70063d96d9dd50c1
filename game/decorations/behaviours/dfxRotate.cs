namespace Tessaroon;

/// <summary>Rocks its object back and forth.</summary>
public sealed class dfxRotate : QuorBase
{
    /// <summary>Half swings a second.</summary>
    public float speed = 0.5f;
    /// <summary>In degrees to each side.</summary>
    public float angle = 5;

    public override void Update() =>
        Transform.LocalEulerDeg = new Vector3(0, 0, angle * (float)Math.Sin(Time.Now * Math.PI * speed));
}
