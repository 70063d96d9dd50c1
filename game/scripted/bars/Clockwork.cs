using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The wheels, spring and weights of the clockwork, and the sway and zoom of all children of "wobble" in the scene plan.
/// </summary>
public sealed class Clockwork : StoryPiece
{
    /// <summary>How many beats before the end of a section its parts begin to move to their places in the next one.</summary>
    private const int BeatsOnTheWay = 4;
    private const float UsualAspect = 16 / 9f;
    /// <summary>Parts larger than this fill the view, and grow with a wide window.</summary>
    private const float LargestFixedSize = 4.5f;
    /// <summary>
    /// Height above their places at which the escapement and the weights are out of view, for sections that don't show them.
    /// </summary>
    private const float Above = 13;
    /// <summary>How far the spring's middle turns with each bar.</summary>
    private const float WindingDeg = 15;

    private static readonly int top = Shader.PropertyId("_Top"), bottom = Shader.PropertyId("_Bottom"),
        low = Shader.PropertyId("_Low"), high = Shader.PropertyId("_High"), glint = Shader.PropertyId("_Glint");

    [Part("wobble")] public Transform wobbleStuff = null!;
    [Part] private List<SceneObject> wheel = null!;
    [Part] private List<SpriteRenderer> weight = null!, bar = null!;
    [Part] private Transform mainspring = null!, weights = null!, escapement = null!, opening = null!;
    [Part] private SpriteRenderer night = null!, plasma = null!, drum = null!, barrel = null!, spring = null!, arbor = null!,
        anchor = null!, escape = null!;

    /// <summary>The x and y position are the scale of <see cref="wobbleStuff"/>.</summary>
    public Transform bgzoom = null!;

    private ClockworkLook[] looks = null!;
    private Sprite[] coils = null!;
    private SpriteRenderer[] wheels = null!;
    private Vector3 escapementPlace;
    private int look;

    public override void SetUp()
    {
        bgzoom = new SceneObject("Background Zoom", level.Transform).Transform;
        bgzoom.Position = new Vector3(1.1f, 1.1f, 1);
        // Half of the wheels turn one way on the first beat of each bar, the others turn the other way on the third.
        for (int i = 0; i < wheel.Count && !IsCalm; i++)
            wheel[i].Add(i % 2 == 0 ? new scrACGear { beatInBar = 1 } : new scrACGear { beatInBar = 3, targetRot = -45 });
        wheels = [.. wheel.Select(static one => one.Get<SpriteRenderer>()!)];
        coils = [.. Content.LoadDrawing("figures/mainspring")!.Row("spring")];
        looks = [.. (slumpo ? ClockworkLooks.Extra : ClockworkLooks.Normal).Where(static look => !(look.IsFlash && IsCalm))];
        escapementPlace = escapement.LocalPosition;
    }

    public override void WriteBeats()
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
        while (look + 1 < looks.Length && beat >= looks[look + 1].Beat) look++;
        ClockworkLook from = looks[look], to = looks[Math.Min(look + 1, looks.Length - 1)];
        float share = to.IsCut || IsCalm || to == from ? 0 : Motion.Share(beat, to.Beat - BeatsOnTheWay, to.Beat);
        Colour(ClockworkTone.Mix(from.Tone, to.Tone, share));
        for (int i = 0; i < wheel.Count; i++) Put(wheel[i].Transform, from.Wheels[i], to.Wheels[i], share);
        Put(mainspring, from.Mainspring, to.Mainspring, share);
        spring.Sprite = Content.Newest(coils[CoilAt(beat, from)]);
        if (!IsCalm) arbor.Transform.LocalEulerDeg = new Vector3(0, 0, -WindingDeg * Motion.Steps(beat / 4));
        float Mixed(float before, float after) => before + (after - before) * share;
        float open = Mixed(from.Opening, to.Opening);
        opening.LocalScale = new Vector3(open, open, 1);
        escapement.LocalPosition = escapementPlace with { Y = escapementPlace.Y + Above * (1 - Mixed(from.Escapement, to.Escapement)) };
        weights.LocalPosition = new Vector3(0, Above * (1 - Mixed(from.Weights, to.Weights)) + Sunk(beat), 0);
    }

    /// <summary>
    /// Number of the frame that shows the spring. In the normal variant, the spring unwinds after the last tile.
    /// </summary>
    private int CoilAt(double beat, ClockworkLook now)
    {
        const int end = 224, beatsToLetGo = 8;
        return slumpo || beat < end ? now.Coil : (int)Math.Max(0, now.Coil - now.Coil * (beat - end) / beatsToLetGo);
    }

    /// <summary>Offset of the weights in the harder variant: they sink during one section, and rise again in the next.</summary>
    private float Sunk(double beat)
    {
        const float eachBar = 0.15f;
        const double sinks = 256, rises = 320;
        if (!slumpo || IsCalm) return 0;
        double bars = Math.Max(0, Math.Min(beat, rises) - sinks - Math.Max(0, beat - rises)) / 4;
        return -eachBar * (float)bars;
    }

    /// <summary>
    /// Places a part between its positions in two looks. Each look is fitted to the window first; otherwise a part would jump
    /// when its size passes the limit on the way.
    /// </summary>
    private static void Put(Transform thing, Vector3 from, Vector3 to, float share)
    {
        Vector3 placeAndSize = Vector3.Lerp(Fit(from), Fit(to), share);
        thing.LocalPosition = placeAndSize with { Z = 0 };
        thing.LocalScale = new Vector3(placeAndSize.Z, placeAndSize.Z, 1);
    }

    /// <summary>
    /// Fits a position and size to the window: positions follow its width, parts that fill the view grow with it.
    /// </summary>
    private static Vector3 Fit(Vector3 placeAndSize)
    {
        float width = Window.Aspect / UsualAspect;
        return placeAndSize * new Vector3(width, 1, placeAndSize.Z > LargestFixedSize ? MathF.Max(1, width) : 1);
    }

    /// <summary>Applies the colours of a section to the background, the clockwork and the bars.</summary>
    private void Colour(ClockworkTone tone)
    {
        night.Material.SetColor(top, Color.Mix(tone.Ground, Color.White, 0.02f));
        night.Material.SetColor(bottom, Color.Mix(Color.Black, tone.Ground, 0.7f));
        plasma.Material.SetColor(low, Color.Black);
        plasma.Material.SetColor(high, Color.Mix(Color.Black, tone.Wheels, 0.5f));
        plasma.Material.SetColor(glint, tone.Wheels);
        foreach (SpriteRenderer one in wheels) one.Color = tone.Wheels;
        foreach (SpriteRenderer one in weight) one.Color = tone.Wheels;
        foreach (SpriteRenderer one in bar) one.Color = Color.Mix(tone.Wheels, Color.White, 0.05f);
        drum.Color = Color.Mix(tone.Ground, tone.Wheels, 0.35f);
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

    private Tween ZoomTo(float size, float inBeats, Ease ease) => bgzoom.MoveTo(new Vector3(size, size, 0), beats(inBeats), ease);
}
