/*
 * Makes each dot glide between random sizes, every glide with its own random length. OnCreate
 * builds one Dot per transform, so dotTransforms must be filled before the component is added.
 * Update then advances each timer and writes the scale. Without full effects, OnCreate switches
 * the object off and leaves dots empty.
 */
namespace Tessaroon;

/// <summary>Dots that each glimmer at their own pace. They only glimmer with full effects.</summary>
public sealed class scrOptionsDot : QuorBase
{
    private const float MinScale = 0.125f, MaxScale = 0.325f, MinSeconds = 0.1f, MaxSeconds = 0.2f;

    public struct Dot
    {
        public Transform transform;
        public float lastScale, nextScale;
        /// <summary>In seconds.</summary>
        public float curDur, curTimer;
    }

    public Transform[] dotTransforms = [];
    public SpriteRenderer[] dotRenderers = [];
    public Dot[] dots = [];

    public override void OnCreate()
    {
        if (controller.visualEffects != VisualEffects.Full)
        {
            Object.SetActive(false);
            return;
        }
        dots = Array.ConvertAll(dotTransforms, static dot => new Dot
        {
            transform = dot, lastScale = RandomScale(), nextScale = RandomScale(), curDur = RandomSeconds(),
        });
        foreach (SpriteRenderer dot in dotRenderers) (dot.SortingLayerName, dot.SortingOrder) = ("Bg", -1);
    }

    public override void Update()
    {
        if (dots.Length == 0) Enabled = false;
        // Dot is a struct, so without ref the timers and sizes would change only in a copy.
        foreach (ref Dot dot in dots.AsSpan())
        {
            dot.curTimer += Time.Delta;
            // The old target becomes the new start, so the size doesn't jump when a glide ends.
            if (dot.curTimer >= dot.curDur)
                (dot.lastScale, dot.nextScale, dot.curDur, dot.curTimer) = (dot.nextScale, RandomScale(), RandomSeconds(), 0);
            // Halfway from 0.2 to 0.3 the scale is 0.25.
            float scale = float.Lerp(dot.lastScale, dot.nextScale, Numbers.Clamp01(dot.curTimer / dot.curDur));
            dot.transform.LocalScale = new Vector3(scale, scale, 1);
        }
    }

    private static float RandomScale() => Chance.Range(MinScale, MaxScale);
    private static float RandomSeconds() => Chance.Range(MinSeconds, MaxSeconds);
}
