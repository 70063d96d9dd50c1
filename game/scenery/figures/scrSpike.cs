namespace Tessaroon;

/// <summary>A floating burr, with or without a shadow. Touches are handled elsewhere, see <see cref="SpikeTouch"/>.</summary>
public sealed class scrSpike : Component
{
    private const float FloatHeight = 0.5f;

    public bool hit;
    public Transform shadow = null!, ball = null!;
    public Vorivi_Sprite ballSprite = null!;
    /// <summary>
    /// Time in the burr's movement, in seconds. The start depends on the position, so that neighbours don't move in step.
    /// </summary>
    public float uptime;
    public bool hittable = true, destroyed;
    public bool displayShadow = true;
    /// <summary>How long each planet has touched the burr, in seconds.</summary>
    public readonly List<float> hitTime = [.. new float[8]];
    public float tmult = 0.5f;
    public float scale = 0.7f;

    public Vector3 pos => Transform.Position;

    public override void OnCreate() => ballSprite = ball.Get<Vorivi_Sprite>()!;

    public override void Start() => uptime = (pos.X + pos.Y) / 2;

    public override void Update()
    {
        uptime += Time.Delta;
        if (destroyed) return;
        float wave = MathF.PI * tmult * uptime, drift = MathF.Sin(0.8f * wave);
        scale = 0.6f - 0.04f * MathF.Sin(wave);
        ball.LocalPosition = new Vector3(0.08f * drift, (displayShadow ? FloatHeight : 0) + 0.06f * MathF.Sin(wave), 0);
        ball.LocalEulerDeg = new Vector3(0, 0, 2 * MathF.Sin(0.6f * wave));
        shadow.LocalScale = displayShadow ? new Vector3(scale, 1.1f * scale, 1) : Vector3.Zero;
        shadow.LocalPosition = new Vector3(0.06f * drift, 0, 0);
    }

    public void Die()
    {
        hittable = false;
        destroyed = true;
        shadow.LocalScale = Vector3.Zero;
    }
}
