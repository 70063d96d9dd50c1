namespace Tessaroon;

/// <summary>
/// A secret of the phone's menu: it appears when one world is complete, and solving it opens another. Hidden until the map is
/// there.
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

    /// <summary>The player may begin.</summary>
    protected abstract void Prepare();
    protected virtual void OnGrab(MobileMenuGrabbable thing) { }
    protected virtual void OnUngrab(MobileMenuGrabbable thing) { }

    /// <summary>Counts from this moment, even for a player who leaves before the portal is shown.</summary>
    protected void Solve(float secondsToPortal = 0)
    {
        Remember();
        Persistence.Save();
        Timer.Add(this, ShowPortal, secondsToPortal, ignoreTimeScale: true);
    }

    protected virtual void ShowPortal()
    {
        scrFlash.Flash();
        menuController.map!.portalLUT[UnlockedWorld].visible = true;
        menuController.Rebuild();
    }

    protected abstract void Remember();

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
