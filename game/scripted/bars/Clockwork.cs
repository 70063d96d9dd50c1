using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The wheels, spring and weights of the clockwork, and the sway and zoom of all children of "wobble" in the scene plan.
/// </summary>
public sealed class Clockwork : StoryPiece
{
    /// <summary>How many beats before the end of a section its parts begin to move to their places in the next one.</summary>
    private const int TransitionBeats = 4;
    private const float DefaultAspect = 16 / 9f;
    /// <summary>Parts larger than this fill the view, and grow with a wide window.</summary>
    private const float MaxUnstretchedScale = 4.5f;
    /// <summary>
    /// Height above their places at which the escapement and the weights are out of view, for sections that don't show them.
    /// </summary>
    private const float HiddenOffsetY = 13;
    /// <summary>How far the spring's middle turns with each bar.</summary>
    private const float WindingDeg = 15;

    private static readonly int topId = Shader.PropertyId("_Top"), bottomId = Shader.PropertyId("_Bottom"),
        lowId = Shader.PropertyId("_Low"), highId = Shader.PropertyId("_High"), glintId = Shader.PropertyId("_Glint");

    [Part("wobble")] public Transform wobbleStuff = null!;
    [Part] private List<SceneObject> wheel = null!;
    [Part] private List<SpriteRenderer> weight = null!, bar = null!;
    [Part] private Transform mainspring = null!, weights = null!, escapement = null!, opening = null!;
    [Part] private SpriteRenderer night = null!, plasma = null!, drum = null!, barrel = null!, spring = null!, arbor = null!,
        anchor = null!, escape = null!;

    /// <summary>The x and y position are the scale of <see cref="wobbleStuff"/>.</summary>
    public Transform bgzoom = null!;

    private ClockworkStyle[] styles = null!;
    private Sprite[] springFrames = null!;
    private SpriteRenderer[] wheels = null!;
    private Vector3 escapementPosition;
    private int styleIndex;

    public override void SetUp()
    {
        bgzoom = new SceneObject("Background Zoom", level.Transform).Transform;
        bgzoom.Position = new Vector3(1.1f, 1.1f, 1);
        // Half of the wheels turn one way on the first beat of each bar, the others turn the other way on the third.
        for (int i = 0; i < wheel.Count && !IsMotionReduced; i++)
            wheel[i].Add(i % 2 == 0 ? new scrACGear { beatInBar = 1 } : new scrACGear { beatInBar = 3, targetRot = -45 });
        wheels = [.. wheel.Select(static one => one.Get<SpriteRenderer>()!)];
        springFrames = [.. Content.LoadDrawing("figures/mainspring")!.GetFrames("spring")];
        styles = [.. (slumpo ? ClockworkStyles.Extra : ClockworkStyles.Normal)
            .Where(static style => !(style.IsSkippedIfMotionReduced && IsMotionReduced))];
        escapementPosition = escapement.LocalPosition;
    }

    public override void RegisterActions()
    {
        if (!lowVfx) mb(191.5f, slumpo ? ZoomS : ZoomN, 192);
        if (slumpo) mb(368, ZoomEnd, 999);
    }

    public override void Update()
    {
        float phase = (float)songBeat * MathF.PI / 16, drift = MathF.Sin(0.225f * phase);
        wobbleStuff.EulerDeg = new Vector3(0, 0, MathF.Sin(phase / 8));
        wobbleStuff.LocalScale = bgzoom.Position with { Z = 1 };
        wobbleStuff.LocalPosition = new Vector3(0.1f * drift + 0.05f * MathF.Sin(phase), 0.1f + 0.1f * drift, 0);
        Show(songBeat);
    }

    private void Show(double beat)
    {
        while (styleIndex + 1 < styles.Length && beat >= styles[styleIndex + 1].Beat) styleIndex++;
        ClockworkStyle from = styles[styleIndex], to = styles[Math.Min(styleIndex + 1, styles.Length - 1)];
        float progress = to.IsCut || IsMotionReduced || to == from ? 0 : Motion.SmoothStep(beat, to.Beat - TransitionBeats, to.Beat);
        ApplyColors(ClockworkTone.Mix(from.Tone, to.Tone, progress));
        for (int i = 0; i < wheel.Count; i++) MovePart(wheel[i].Transform, from.Wheels[i], to.Wheels[i], progress);
        MovePart(mainspring, from.Mainspring, to.Mainspring, progress);
        spring.Sprite = springFrames[SpringFrameAt(beat, from)];
        if (!IsMotionReduced) arbor.Transform.LocalEulerDeg = new Vector3(0, 0, -WindingDeg * Motion.EasedSteps(beat / 4));
        float Interpolate(float before, float after) => before + (after - before) * progress;
        float openingScale = Interpolate(from.CaseOpenFraction, to.CaseOpenFraction);
        opening.LocalScale = new Vector3(openingScale, openingScale, 1);
        escapement.LocalPosition = escapementPosition with { Y = escapementPosition.Y
            + HiddenOffsetY * (1 - Interpolate(from.EscapementVisibility, to.EscapementVisibility)) };
        weights.LocalPosition = new Vector3(0,
            HiddenOffsetY * (1 - Interpolate(from.WeightsVisibility, to.WeightsVisibility)) + WeightsOffset(beat), 0);
    }

    /// <summary>
    /// Number of the frame that shows the spring. In the normal variant, the spring unwinds after the last tile.
    /// </summary>
    private int SpringFrameAt(double beat, ClockworkStyle style)
    {
        const int endBeat = 224, unwindBeats = 8;
        return slumpo || beat < endBeat ? style.SpringFrame
            : (int)Math.Max(0, style.SpringFrame - style.SpringFrame * (beat - endBeat) / unwindBeats);
    }

    /// <summary>Offset of the weights in the harder variant: they sink during one section, and rise again in the next.</summary>
    private float WeightsOffset(double beat)
    {
        const float dropPerBar = 0.15f;
        const double sinkBeat = 256, riseBeat = 320;
        if (!slumpo || IsMotionReduced) return 0;
        double bars = Math.Max(0, Math.Min(beat, riseBeat) - sinkBeat - Math.Max(0, beat - riseBeat)) / 4;
        return -dropPerBar * (float)bars;
    }

    /// <summary>
    /// Places a part between its positions in two styles. Each position is fitted to the window first; otherwise a part would
    /// jump when its size passes the limit on the way.
    /// </summary>
    private static void MovePart(Transform part, Vector3 from, Vector3 to, float progress)
    {
        Vector3 positionAndScale = Vector3.Lerp(Fit(from), Fit(to), progress);
        part.LocalPosition = positionAndScale with { Z = 0 };
        part.LocalScale = new Vector3(positionAndScale.Z, positionAndScale.Z, 1);
    }

    /// <summary>
    /// Fits a position and size to the window: positions follow its width, parts that fill the view grow with it.
    /// </summary>
    private static Vector3 Fit(Vector3 positionAndScale)
    {
        float width = Window.Aspect / DefaultAspect;
        return positionAndScale * new Vector3(width, 1, positionAndScale.Z > MaxUnstretchedScale ? MathF.Max(1, width) : 1);
    }

    /// <summary>Applies the colours of a section to the background, the clockwork and the bars.</summary>
    private void ApplyColors(ClockworkTone tone)
    {
        night.Material.SetColor(topId, Color.Mix(tone.Background, Color.White, 0.02f));
        night.Material.SetColor(bottomId, Color.Mix(Color.Black, tone.Background, 0.7f));
        plasma.Material.SetColor(lowId, Color.Black);
        plasma.Material.SetColor(highId, Color.Mix(Color.Black, tone.Wheels, 0.5f));
        plasma.Material.SetColor(glintId, tone.Wheels);
        foreach (SpriteRenderer one in wheels) one.Color = tone.Wheels;
        foreach (SpriteRenderer one in weight) one.Color = tone.Wheels;
        foreach (SpriteRenderer one in bar) one.Color = Color.Mix(tone.Wheels, Color.White, 0.05f);
        drum.Color = Color.Mix(tone.Background, tone.Wheels, 0.35f);
        barrel.Color = escape.Color = tone.Wheels;
        spring.Color = arbor.Color = anchor.Color = tone.Spring;
    }

    public void ZoomN() => Zoom(group => group.Append(ZoomTo(1.6f, 1, Ease.OutCubic)).Append(ZoomTo(1.1f, 2, Ease.OutCubic)));
    public void ZoomS() =>
        Zoom(group => group.Append(ZoomTo(1.6f, 0, Ease.OutCubic)).Wait(beats(1.5f)).Append(ZoomTo(1.1f, 2, Ease.OutCubic)));
    public void ZoomEnd() => Zoom(group => group.Append(ZoomTo(1.4f, 0, Ease.OutCubic)).Append(ZoomTo(1.6f, 12, Ease.Linear))
        .Append(ZoomTo(1.1f, 4, Ease.OutCubic)));

    private void Zoom(Action<TweenGroup> add)
    {
        if (lowQual) return;
        TweenGroup zooms = Tweens.Group();
        add(zooms);
        zooms.WithTarget(bgzoom);
    }

    private Tween ZoomTo(float scale, float durationBeats, Ease ease) => bgzoom.MoveTo(new Vector3(scale, scale, 0), beats(durationBeats), ease);
}
