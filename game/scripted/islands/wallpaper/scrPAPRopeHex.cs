namespace Tessaroon;

/// <summary>A rotating hexagon of rope that can change its knots.</summary>
public sealed class scrPAPRopeHex : QuorBase
{
    private const int FramesPerKnot = 4;

    /// <summary>In degrees a second.</summary>
    public float rotationSpeed;
    /// <summary>Four frames for each kind of knot.</summary>
    public Sprite[] frames = [];
    public scrSpriteAnimator spriteAnimator = null!;

    public override void OnCreate() => spriteAnimator = Get<scrSpriteAnimator>()!;

    public override void Update() =>
        Transform.LocalEulerDeg = new Vector3(0, 0, Transform.LocalEulerDeg.Z + rotationSpeed * Time.Delta);

    public void SetAnim(int anim)
    {
        int first = FramesPerKnot * anim;
        if (anim < 0 || first + FramesPerKnot > frames.Length) Log.Warning("Invalid anim index!");
        else spriteAnimator.sprites = frames[first..(first + FramesPerKnot)];
    }
}
