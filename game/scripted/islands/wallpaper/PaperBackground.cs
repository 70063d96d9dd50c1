namespace Tessaroon;

/// <summary>
/// The base of both backgrounds of the level. Their patterns scroll; the first wallpaper or the border of the older ones pulses
/// on a cue.
/// </summary>
public abstract class PaperBackground : QuorBase
{
    private static readonly int offsetX = Shader.PropertyId("_XOffset"), offsetY = Shader.PropertyId("_YOffset");

    /// <summary>In beats.</summary>
    public float pulseLength = 1;
    /// <summary>In units a second.</summary>
    public Vector2 scrollSpeed;
    public Vector2 currentOffset;
    public scrConductor cond = null!;
    public Tween? pulseTween;

    protected abstract Material Pattern { get; }

    public override void Start() => cond = conductor;

    public override void Update()
    {
        currentOffset += scrollSpeed * Time.Delta;
        Pattern.SetFloat(offsetX, currentOffset.X);
        Pattern.SetFloat(offsetY, currentOffset.Y);
    }

    protected void Pulse(Transform what, float size) => BeatPulse.Start(ref pulseTween, what, new Vector3(size), pulseLength);
}
