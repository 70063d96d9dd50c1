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

    private const float FlightSeconds = 0.5f, ScaleSeconds = 0.5f, HeldScale = 1.5f, TouchDistance = 1;
    /// <summary>
    /// Minimum distance from the edge of the screen, which keeps the letters off the pause button in narrow views.
    /// </summary>
    private const float MinEdgeDistance = 1.7f;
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
        glitch.Transform.LocalPosition = PositionFor(glitchPhases[stage - 1]);
        if (!grabbedPlanet.Exists()) return;
        if (Math.Round(Time.SinceSceneLoad * 100) % 4 == 0) scrMisc.Rotate2D(glitch.Transform, Chance.Range(-24f, -18f));
        if (stage >= 2) ChangeScreenAtEdge(grabbedPlanet.Position.X);
        if (Vector2.Distance(grabbedPlanet.Position.xy(), glitch.Transform.Position.xy()) < TouchDistance) AdvanceGlitch();
    }

    protected override void MarkUnlocked() => Persistence.unlockedXC = true;
    protected override void Prepare() => AdvanceGlitch();

    protected override void ShowPortal()
    {
        glitch.Object.SetActive(false);
        base.ShowPortal();
    }

    protected override void OnGrab(MobileMenuGrabbable target)
    {
        if (target is not MobileMenuGrabbablePlanet || !interactable) return;
        grabbedPlanet = target.Transform;
        ScaleTo(HeldScale);
    }

    protected override void OnUngrab(MobileMenuGrabbable target)
    {
        grabbedPlanet = null;
        if (interactable) ScaleTo(1);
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
        Transform glitchTransform = glitch.Transform;
        glitchTransform.SetParent(ScreenFor(phase).transform);
        Tween flight = glitchTransform.MoveLocallyTo(PositionFor(phase), FlightSeconds).OnComplete(() => interactable = true);
        if (stage == 0) flight.Complete();
        soundToPlay = phase.sound;
        stage++;
    }

    private MobileMenuScreen ScreenFor(GlitchPhase phase) => menuController.map!.groupLUT[phase.groupId][phase.screenIndex];

    private Vector3 PositionFor(GlitchPhase phase)
    {
        float maxX = ScreenFor(phase).GetWidth() / 2 - MinEdgeDistance;
        return new Vector3(Math.Clamp(phase.localPosition.X, -maxX, maxX), phase.localPosition.Y, 0);
    }

    private void Burst()
    {
        Transform glitchTransform = glitch.Transform;
        Tweens.Kill(glitchTransform);
        glitch.shortInterval = glitch.longInterval = BurstInterval;
        glitchTransform.ScaleTo(BurstScale, BurstSeconds, Ease.InCubic);
        Tweens.Shake(() => glitchTransform.Position, value => glitchTransform.Position = value, BurstSeconds, new Vector3(0.1f, 0.1f, 0), shakes: 30,
            fadesOut: false).WithTarget(glitchTransform);
        Solve(BurstSeconds);
    }

    private void ScaleTo(float scale)
    {
        Tweens.Kill(glitch.Transform);
        glitch.Transform.ScaleTo(scale, ScaleSeconds, Ease.OutExpo);
    }

    /// <summary>
    /// Moves to the neighbouring screen when the player drags a planet to the edge of the view. To move on again, the planet must
    /// first leave the edge.
    /// </summary>
    private void ChangeScreenAtEdge(float planetX)
    {
        Camera camera = scrCamera.instance.camobj;
        float offset = planetX - camera.Transform.Position.X;
        bool isAtEdge = MathF.Abs(offset) > camera.HalfView.X - 1;
        if (isAtEdge && !wasTouchingEdge)
            menuController.MoveInDirection(
                offset < 0 ? MoveDirection.Left : MoveDirection.Right, fromKeyboard: false, playSound: true);
        wasTouchingEdge = isAtEdge;
    }
}
