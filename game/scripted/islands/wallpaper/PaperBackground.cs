namespace Tessaroon;

/// <summary>
/// The base of both backgrounds of the level. Their patterns scroll; the first wallpaper or the border of the older ones pulses
/// on a cue.
/// </summary>
public abstract class PaperBackground : QuorBase
{
    private static readonly int offsetXId = Shader.PropertyId("_XOffset"), offsetYId = Shader.PropertyId("_YOffset");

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
        Pattern.SetFloat(offsetXId, currentOffset.X);
        Pattern.SetFloat(offsetYId, currentOffset.Y);
    }

    protected void Pulse(Transform target, float scale) => BeatPulse.Start(ref pulseTween, target, new Vector3(scale), pulseLength);
}
