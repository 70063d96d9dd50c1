namespace Tessaroon;

/// <summary>
/// Roses in the first row of worlds. Each belongs to a hare, which peeps out when the player picks the rose up.
/// </summary>
public sealed class MobileMenuRosePuzzle : MobileMenuPuzzle
{
    private const float PortalDelaySeconds = 2.6f;
    private static readonly SfxSound[] sounds = [SfxSound.MobileMenuXR1, SfxSound.MobileMenuXR2, SfxSound.MobileMenuXR3];

    /// <summary>Parent of the hares, attached to the camera.</summary>
    public Transform hareContainer = null!;
    public MobileMenuHare[] hares = [];
    public MobileMenuGrabbableRose[] roses = [];
    public Transform[] roseContainers = [];
    /// <summary>The rose that is held or was held last.</summary>
    public int roseIndex;
    /// <summary>Number of roses that the hares have received.</summary>
    public int stage;

    protected override string RequiredWorld => "XH";
    protected override string UnlockedWorld => "XR";

    protected override void MarkUnlocked() => Persistence.unlockedXR = true;

    protected override void Prepare()
    {
        List<MobileMenuScreen> screens = menuController.map!.groupLUT["mainGroup"].visibleScreens;
        foreach (Transform container in roseContainers)
        {
            Transform screen = screens[Chance.Range(1, screens.Count - 1)].transform!;
            container.SetParent(screen, keepWorldPosition: false);
            container.LocalScale = new Vector3(1 / screen.LocalScale.X, 1 / screen.LocalScale.Y, 0);
        }
        hareContainer.SetParent(scrCamera.instance.Transform, keepWorldPosition: false);
        hareContainer.LocalPosition = new Vector3(0, 0, -scrCamera.CameraZ);
    }

    protected override void OnGrab(MobileMenuGrabbable target)
    {
        if (target is not MobileMenuGrabbableRose rose) return;
        roseIndex = Array.IndexOf(roses, rose);
        hares[roseIndex].Show(true);
    }

    protected override void OnUngrab(MobileMenuGrabbable target)
    {
        if (target is not MobileMenuGrabbableRose rose) return;
        MobileMenuHare hare = hares[roseIndex];
        if (rose.Get<Shape>()!.DistanceTo(hare.spriteTransform.Get<Shape>()!) <= 0)
        {
            rose.grabbable = false;
            rose.Transform.SetParent(hare.spriteTransform);
            AdvanceStage();
        }
        hare.Show(false);
    }

    private void AdvanceStage()
    {
        MobileMenuController.PlayPuzzleSfx(sounds[Math.Min(stage, sounds.Length - 1)]);
        stage++;
        if (stage == roses.Length) Solve(PortalDelaySeconds);
    }
}
