namespace Tessaroon;

/// <summary>
/// Base class of the phone menu's secrets that unlock worlds. A secret appears when one world is complete, and solving it unlocks
/// another. All secrets are hidden until the map has loaded.
/// </summary>
public abstract class MobileMenuPuzzle : QuorBase
{
    public MobileMenuController menuController = null!;

    protected abstract string RequiredWorld { get; }
    protected abstract string UnlockedWorld { get; }

    public override void OnCreate()
    {
        Object.SetActive(false);
        menuController.onFinishLoading += Init;
    }

    /// <summary>Called when the secret appears.</summary>
    protected abstract void Prepare();
    protected virtual void OnGrab(MobileMenuGrabbable target) { }
    protected virtual void OnUngrab(MobileMenuGrabbable target) { }

    /// <summary>Saves the result immediately, so that it counts even if the player leaves before the portal is shown.</summary>
    protected void Solve(float portalDelaySeconds = 0)
    {
        MarkUnlocked();
        Persistence.Save();
        Timer.Add(this, ShowPortal, portalDelaySeconds, ignoreTimeScale: true);
    }

    protected virtual void ShowPortal()
    {
        scrFlash.Flash();
        menuController.map!.portalLUT[UnlockedWorld].visible = true;
        menuController.Rebuild();
    }

    protected abstract void MarkUnlocked();

    private void Init()
    {
        if (GCS.FOOL_JOKER || worldData[UnlockedWorld].doNotBuild || MobileMenuMap.CheckCustomCondition(UnlockedWorld)
            || !Persistence.IsWorldComplete(worldData[RequiredWorld].index, ignoreFools: false)) return;
        Object.SetActive(true);
        menuController.grabController.onGrab += OnGrab;
        menuController.grabController.onUngrab += OnUngrab;
        Prepare();
    }
}
