/*
 * Turns the saved progress into a ring of colour clouds and lets a held planet take on their
 * colours. UpdateColors builds availableColors and then colorClouds in the same order, so one
 * index serves both. In each frame, Update moves the planets that aren't held along their circle,
 * and PaintIfTouching tests the held one against the face area and the clouds. PaintPlanet counts
 * the paints of a drag in paintCombo, which Update clears once no planet is held.
 */
namespace Tessaroon;

/// <summary>
/// Two planets circle among clouds of colour. Dragging one through a cloud paints it. Completed worlds add colours, and many
/// paints in one drag end in a rainbow.
/// </summary>
public sealed class PlanetColorSwapper : QuorBase
{
    private const float TouchDistance = 0.3f, RadiansPerSecond = 3;
    private const float CloudsRadiusX = 4, CloudsRadiusY = 3;
    /// <summary>Fraction of the distance to its circle that a planet moves in 1/60 s.</summary>
    private const float ReturnFractionPerFrameAt60Fps = 0.15f;
    private const int PaintsToRainbow = 20;
    private const float Semitone = 1.0594631f;

    /// <summary>
    /// Levels of the islands also unlock the colours of worlds 7 to 12, as they did before these worlds existed.
    /// </summary>
    private static readonly (string[] Worlds, PlanetColor[] Colors)[] colorUnlocks =
    [
        (["1"], [PlanetColor.DefaultRed, PlanetColor.DefaultBlue]), (["2"], [PlanetColor.Orange, PlanetColor.LightBlue]),
        (["3"], [PlanetColor.Pink, PlanetColor.Green]), (["4"], [PlanetColor.Purple, PlanetColor.Grass]),
        (["5"], [PlanetColor.TransBlue, PlanetColor.TransPink]), (["6"], [PlanetColor.Black, PlanetColor.White]),
        (["B"], [PlanetColor.Gold]), (["7", "XF"], [PlanetColor.Aqua, PlanetColor.Violet]),
        (["8", "XC"], [PlanetColor.Jungle, PlanetColor.Vine]), (["9", "XH"], [PlanetColor.Crimson, PlanetColor.Maroon]),
        (["10", "XR"], [PlanetColor.Cyan, PlanetColor.Teal]), (["11", "PA"], [PlanetColor.Jester, PlanetColor.Stone]),
        (["12", "XN"], [PlanetColor.Rust, PlanetColor.Metal]), (["T5"], [PlanetColor.Overseer]),
    ];

    public Func<Transform, ColorCloud> colorCloudPrefab = null!;
    /// <summary>Dragging a planet here gives it a face.</summary>
    public Transform emojiPaintTransform = null!;
    public Transform colorsRedPlanet = null!, colorsBluePlanet = null!;
    public Transform[] colorClouds = [];
    /// <summary>Ordered by hue.</summary>
    public List<PlanetColor> availableColors = [];
    /// <summary>
    /// Colour of the cloud that painted last in this drag. Before the first paint, PaintIfTouching
    /// sets it to the planet's own colour.
    /// </summary>
    public PlanetColor previousColorCloud;
    /// <summary>Whether the planet has got a face since it was picked up.</summary>
    public bool changedEmojiMode;
    public int paintCombo, prevBeat;

    /// <summary>
    /// Null if the menu has no instance, nothing is grabbed or the grabbed object isn't a planet.
    /// </summary>
    private static scrPlanet? HeldPlanet =>
        (MobileMenuController.instance.OrNull()?.grabController.grabbedObject.OrNull() as MobileMenuGrabbablePlanet)?.planet;

    public override void OnCreate() => UpdateColors();

    public void UpdateColors()
    {
        emojiPaintTransform.Object.SetActive(Persistence.IsWorldComplete("MO"));
        // One completed world of an entry is enough: either "7" or "XF" gives Aqua and Violet.
        availableColors = [.. colorUnlocks.Where(static unlock => unlock.Worlds.Any(Persistence.IsWorldComplete))
            .SelectMany(static unlock => unlock.Colors).OrderBy(static color => QelUtils.GetHue(QelUtils.GetColor(color)))];
        // Has to come after availableColors is set, because MakeCloud divides the ring by its
        // count.
        colorClouds = [.. availableColors.Select(MakeCloud)];
    }

    public override void Update()
    {
        float angle = (float)(Time.Now * RadiansPerSecond % MathF.Tau);
        scrPlanet? held = HeldPlanet;
        // With nothing held, the left side is null, so both planets move. They stay half a turn
        // apart.
        if (held?.Transform != colorsRedPlanet) MoveOnCircle(colorsRedPlanet, angle);
        if (held?.Transform != colorsBluePlanet) MoveOnCircle(colorsBluePlanet, angle + MathF.PI);
        if (held != null) PaintIfTouching(held);
        else
        {
            changedEmojiMode = false;
            paintCombo = 0;
        }
        // The rest runs once per change of beat, not per frame. Odd beats pulse the red planet,
        // even ones the blue: beat 3 is red, beat 4 is blue.
        if (conductor.beatNumber == prevBeat) return;
        prevBeat = conductor.beatNumber;
        Transform planet = prevBeat % 2 == 1 ? colorsRedPlanet : colorsBluePlanet;
        planet.Get<PlanetRenderer>()!.ChangeFace(pulse: true);
    }

    public void PaintPlanet(scrPlanet planet, PlanetColor color)
    {
        // A paint removes the face, unless the planet got it during this same drag.
        if (!changedEmojiMode) SetFace(planet, hasFace: false);
        paintCombo++;
        // The 20th paint and later ones in the drag give the rainbow. The pitch stops rising there
        // too: it is one semitone up at the first paint and about double at the 12th.
        bool isRainbow = paintCombo >= PaintsToRainbow;
        scrSfx.instance.PlaySfx(SfxSound.PlanetPaint, MixerGroup.InterfaceParent, 1,
            MathF.Pow(Semitone, isRainbow ? PaintsToRainbow : paintCombo));
        planet.planetRenderer.SetColor(isRainbow ? PlanetColor.Rainbow : color, planet.isRed);
        scrLogoText.instance.OrNull()?.UpdateColors();
    }

    private Transform MakeCloud(PlanetColor color, int index)
    {
        ColorCloud cloud = colorCloudPrefab(Transform);
        cloud.particleSystem.StartColor = QelUtils.GetColor(color);
        cloud.SetSortingOrder(index);
        cloud.overseerParticles!.SetActive(color == PlanetColor.Overseer);
        cloud.goldSparks!.SetActive(color == PlanetColor.Gold);
        (float sin, float cos) = MathF.SinCos(MathF.Tau * index / availableColors.Count);
        // The clouds lie on an ellipse. Of 8 clouds, index 0 is at (4, 0) and index 2 at (0, 3).
        cloud.Transform.LocalPosition = new Vector3(CloudsRadiusX * cos, CloudsRadiusY * sin, 0);
        return cloud.Transform;
    }

    private static void MoveOnCircle(Transform planet, float angle)
    {
        (float sin, float cos) = MathF.SinCos(angle);
        // The power makes the speed independent of the frame rate: a frame of 1/60 s covers 0.15
        // of the distance, one of 1/30 s covers 1 - 0.85² = 0.2775.
        float fraction = 1 - MathF.Pow(1 - ReturnFractionPerFrameAt60Fps, Time.Delta * 60);
        planet.LocalPosition = Vector3.Lerp(planet.LocalPosition, new Vector3(cos, sin, 0), fraction);
    }

    private void PaintIfTouching(scrPlanet planet)
    {
        if (emojiPaintTransform.Object.ActiveSelf && !changedEmojiMode && IsTouching(planet, emojiPaintTransform))
        {
            SetFace(planet, hasFace: true);
            changedEmojiMode = true;
            scrSfx.instance.PlaySfx(SfxSound.ModifierActivate, MixerGroup.InterfaceParent);
            return;
        }
        // Where clouds overlap, the one with the lowest index wins.
        int index = Array.FindIndex(colorClouds, cloud => IsTouching(planet, cloud));
        if (index < 0) return;
        if (paintCombo == 0) previousColorCloud = planet.planetRenderer.currentPlanetColor;
        // Without this, a planet resting in a cloud would be painted in each frame and soon reach
        // the rainbow. Going back and forth between two clouds does count.
        if (availableColors[index] == previousColorCloud) return;
        PaintPlanet(planet, availableColors[index]);
        previousColorCloud = availableColors[index];
    }

    private static void SetFace(scrPlanet planet, bool hasFace)
    {
        planet.planetRenderer.SetEmojiMode(hasFace);
        Persistence.SetEmojiMode(hasFace, planet.isRed);
    }

    /// <summary>
    /// Compares local positions without depth, so the planets, the clouds and the face area need
    /// parents with the same coordinates.
    /// </summary>
    private static bool IsTouching(scrPlanet planet, Transform target) =>
        Vector2.Distance(planet.Transform.LocalPosition.xy(), target.LocalPosition.xy()) < TouchDistance;
}
