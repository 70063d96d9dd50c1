namespace Tessaroon;

/// <summary>
/// Loose letters. When the player touches them with a planet, they flee to another screen; on the third screen, they burst.
/// </summary>
public sealed class MobileMenuCreditsPuzzle : MobileMenuPuzzle
{
    /// <summary>A place where the letters stay until the player touches them.</summary>
    /// <param name="localPosition">Position on the screen.</param>
    /// <param name="groupId">The row of the screen.</param>
    /// <param name="screenIndex">Index of the screen in its row.</param>
    /// <param name="sound">Played when the player touches the letters in this place.</param>
    public readonly record struct GlitchPhase(Vector2 localPosition, string groupId, int screenIndex, SfxSound sound);

    private const float FlightSeconds = 0.5f, GrowSeconds = 0.5f, HeldScale = 1.5f, TouchDistance = 1;
    /// <summary>
    /// Minimum distance from the edge of the screen, which keeps the letters off the pause button in narrow views.
    /// </summary>
    private const float EdgeGap = 1.7f;
    private const float BurstSeconds = 2, BurstScale = 4, BurstInterval = 0.05f;

    public GlitchText glitch = null!;
    public Transform? grabbedPlanet;
    public int stage;
    public bool interactable;
    public SfxSound soundToPlay;
    public bool wasTouchingEdge;
    public GlitchPhase[] glitchPhases =
    [
        new(new Vector2(5, 3), "colorGroup", 0, SfxSound.MobileMenuXC1),
        // Beside the glowing portal to the story, which is above the title.
        new(new Vector2(4, 3), "titleGroup", 0, SfxSound.MobileMenuXC2),
        new(new Vector2(-4.5f, -1.75f), "creditsGroup", 0, SfxSound.MobileMenuXC3),
    ];

    protected override string RequiredWorld => "XF";
    protected override string UnlockedWorld => "XC";

    public override void Update()
    {
        if (!interactable) return;
        glitch.Transform.LocalPosition = PlaceOf(glitchPhases[stage - 1]);
        if (!grabbedPlanet.Exists()) return;
        if (Math.Round(Time.SinceSceneLoad * 100) % 4 == 0) scrMisc.Rotate2D(glitch.Transform, Chance.Range(-24f, -18f));
        if (stage >= 2) FollowPlanet(grabbedPlanet.Position.X);
        if (Vector2.Distance(grabbedPlanet.Position.xy(), glitch.Transform.Position.xy()) < TouchDistance) AdvanceGlitch();
    }

    protected override void Remember() => Persistence.unlockedXC = true;
    protected override void Prepare() => AdvanceGlitch();

    protected override void ShowPortal()
    {
        glitch.Object.SetActive(false);
        base.ShowPortal();
    }

    protected override void OnGrab(MobileMenuGrabbable thing)
    {
        if (thing is not MobileMenuGrabbablePlanet || !interactable) return;
        grabbedPlanet = thing.Transform;
        Grow(HeldScale);
    }

    protected override void OnUngrab(MobileMenuGrabbable thing)
    {
        grabbedPlanet = null;
        if (interactable) Grow(1);
    }

    private void AdvanceGlitch()
    {
        interactable = false;
        if (stage > 0) MobileMenuController.PlayPuzzleSfx(soundToPlay);
        if (stage == glitchPhases.Length)
        {
            Burst();
            return;
        }
        GlitchPhase phase = glitchPhases[stage];
        Transform place = glitch.Transform;
        place.SetParent(ScreenOf(phase).transform);
        Tween flight = place.MoveLocallyTo(PlaceOf(phase), FlightSeconds).OnComplete(() => interactable = true);
        if (stage == 0) flight.Complete();
        soundToPlay = phase.sound;
        stage++;
    }

    private MobileMenuScreen ScreenOf(GlitchPhase phase) => menuController.map!.groupLUT[phase.groupId][phase.screenIndex];

    private Vector3 PlaceOf(GlitchPhase phase)
    {
        float edge = ScreenOf(phase).GetWidth() / 2 - EdgeGap;
        return new Vector3(Math.Clamp(phase.localPosition.X, -edge, edge), phase.localPosition.Y, 0);
    }

    private void Burst()
    {
        Transform place = glitch.Transform;
        Tweens.Kill(place);
        glitch.shortInterval = glitch.longInterval = BurstInterval;
        place.ScaleTo(BurstScale, BurstSeconds, Ease.InCubic);
        Tweens.Shake(() => place.Position, value => place.Position = value, BurstSeconds, new Vector3(0.1f, 0.1f, 0), shakes: 30,
            fadesOut: false).WithTarget(place);
        Solve(BurstSeconds);
    }

    private void Grow(float scale)
    {
        Tweens.Kill(glitch.Transform);
        glitch.Transform.ScaleTo(scale, GrowSeconds, Ease.OutExpo);
    }

    /// <summary>
    /// Moves to the neighbouring screen when the player drags a planet to the edge of the view. To move on again, the planet must
    /// first leave the edge.
    /// </summary>
    private void FollowPlanet(float planetX)
    {
        Camera view = scrCamera.instance.camobj;
        float off = planetX - view.Transform.Position.X;
        bool isAtEdge = MathF.Abs(off) > view.HalfView.X - 1;
        if (isAtEdge && !wasTouchingEdge)
            menuController.MoveInDirection(
                off < 0 ? MoveDirection.Left : MoveDirection.Right, fromKeyboard: false, playSound: true);
        wasTouchingEdge = isAtEdge;
    }
}
