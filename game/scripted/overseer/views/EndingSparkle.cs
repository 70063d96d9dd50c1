/*
 * Plays a short light effect that is driven by five animated numbers. OnCreate builds the rays and
 * the ring, both hidden. Proc sets the numbers to 0 and starts the tweens that change them, and
 * Update copies the current values to the renderers in each frame. Only the stretching of the rays
 * bypasses the numbers, because Proc tweens their scales directly. Until Proc is called, the
 * opacities stay 0 and nothing shows.
 */
namespace Tessaroon;

/// <summary>
/// A burst of light that is gone after two and a half seconds: a star of long rays that spin, stretch and flicker, and a ring that
/// swells and thins away. Made for the end of <see cref="BossLevelScript"/>.
/// </summary>
public sealed class EndingSparkle : Component
{
    private const int RayCount = 10, CircSegments = 50;
    private static readonly Vector3 scale1 = Vector3.One, scale2 = new(3, 4, 1), scale3 = new(4, 10, 1), scale4 = new(0, 20, 1);
    private static readonly Color circYellow = new(1, 1, 0.8f, 0);

    private readonly List<SpriteRenderer> tris = [];
    private readonly float[] speeds = new float[RayCount], dirs = new float[RayCount], rotation = new float[RayCount];
    private LineRenderer endCircle = null!;
    private float extraKick, alp, circThick, circRad, circAlp;

    public override void OnCreate()
    {
        Sprite ray = Content.LoadDrawing("figures/nightwatch")!.Find("ray")!;
        for (int i = 0; i < RayCount; i++)
        {
            SpriteRenderer tri = WorldParts.Picture(Transform, "Ray", ray, 30, "Bg");
            tri.Enabled = false;
            tris.Add(tri);
            dirs[i] = Chance.Fraction > 0.5f ? 1 : -1;
            speeds[i] = Chance.Range(50f, 80f);
            rotation[i] = Chance.Range(0f, 360f);
        }
        CreateEndCircle();
    }

    public override void Update()
    {
        UpdateCircle();
        // Swings between 0.73 and 0.87 ten times a second, so the rays stay slightly transparent
        // even when alp is 1.
        float flicker = 0.8f + 0.07f * MathF.Sin(20 * MathF.PI * (float)Time.Now);
        for (int i = 0; i < RayCount; i++)
        {
            rotation[i] += Time.Delta * dirs[i] * speeds[i];
            // The extra turn is kept apart from the steady rotation. It ends at 360 degrees, a
            // whole turn, so setting it back to 0 for another run doesn't make the rays jump.
            tris[i].Transform.LocalEulerDeg = new Vector3(0, 0, rotation[i] + extraKick * dirs[i]);
            tris[i].Enabled = alp > 0;
            tris[i].Color = Color.White.WithAlpha(alp * flicker);
        }
    }

    public void Proc()
    {
        extraKick = alp = circThick = circRad = circAlp = 0;
        // The steps take 0.9 + 0.8 + 0.9 = 2.6 seconds, as long as those of alp and of the ray
        // scales; the ring is done after 2. A step that ends where the last one did, like the
        // second 180, is a pause.
        PlaySteps(value => extraKick = value, () => extraKick, (180, 0.9f, Ease.OutCubic), (180, 0.8f, Ease.Linear), (360, 0.9f, Ease.InCubic));
        PlaySteps(value => alp = value, () => alp, (1, 0.8f, Ease.Linear), (1, 1, Ease.Linear), (0, 0.8f, Ease.Linear));
        PlaySteps(value => circThick = value, () => circThick, (3, 1, Ease.Linear), (0, 1, Ease.OutExpo));
        PlaySteps(value => circRad = value, () => circRad, (3, 1, Ease.Linear), (6, 1, Ease.OutExpo));
        PlaySteps(value => circAlp = value, () => circAlp, (1, 0.5f, Ease.OutExpo), (0, 1.5f, Ease.OutExpo));
        foreach (SpriteRenderer tri in tris)
        {
            Transform rayTransform = tri.Transform;
            // A finished run leaves the rays at scale4, which has no width, so each run has to
            // start from scale1 again.
            rayTransform.LocalScale = scale1;
            Tweens.Group().Append(rayTransform.ScaleTo(scale2, 0.6f, Ease.Linear)).Append(rayTransform.ScaleTo(scale3, 1.4f, Ease.Linear))
                .Append(rayTransform.ScaleTo(scale4, 0.6f, Ease.InCubic)).WithTarget(rayTransform);
        }
    }

    private void PlaySteps(Action<float> set, Func<float> get, params ReadOnlySpan<(float End, float Seconds, Ease Ease)> steps)
    {
        TweenGroup group = Tweens.Group();
        foreach ((float end, float seconds, Ease ease) in steps) group.Append(Tweens.To(get, set, end, seconds).WithEase(ease));
        group.WithTarget(this);
    }

    private void CreateEndCircle()
    {
        endCircle = Object.Add<LineRenderer>();
        // There is one point more than there are segments, 51 for 50, so that the last falls on
        // the first and closes the ring. UpdateCircle assigns them by index and needs them to
        // exist.
        for (int i = 0; i <= CircSegments; i++) endCircle.Points.Add(Vector3.Zero);
        endCircle.SortingLayerName = "Bg";
        endCircle.SortingOrder = 31;
        endCircle.Enabled = false;
    }

    private void UpdateCircle()
    {
        endCircle.Enabled = circThick > 0 && circAlp > 0;
        if (!endCircle.Enabled) return;
        endCircle.StartWidth = endCircle.EndWidth = circThick;
        endCircle.StartColor = endCircle.EndColor = circYellow.WithAlpha(circAlp);
        for (int i = 0; i <= CircSegments; i++)
        {
            (float sin, float cos) = MathF.SinCos(2 * MathF.PI * i / CircSegments - MathF.PI / 2);
            endCircle.Points[i] = new Vector3(circRad * cos, circRad * sin, 0);
        }
    }
}
