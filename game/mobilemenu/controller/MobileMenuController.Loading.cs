using System.Collections;

namespace Tessaroon;

public sealed partial class MobileMenuController
{
    /// <summary>Called at the end of a frame, soon after a map has finished loading.</summary>
    public Action? onFinishLoading;

    /// <summary>Loads a map immediately. The caller must then jump to one of its screens.</summary>
    public void LoadMap(string mapName)
    {
        var loaded = new MobileMenuMap();
        loaded.ImportMap(mapName, build: false);
        loaded.transform = mapContainer;
        loaded.Build(instantiate: true);
        loaded.SetMapCenter(loaded.rootGroup[0]);
        map = loaded;
        if (mapName == "main") GCS.FOOL_JOKER = false;
        FinishLoading();
    }

    /// <summary>Creates the first screen immediately, and the others later, one per frame.</summary>
    public void LoadMapAsync(string mapName)
    {
        printe("Map" + mapName);
        var loaded = new MobileMenuMap();
        loaded.ImportMap(mapName, build: false);
        loaded.transform = mapContainer;
        loaded.Build(instantiate: false);
        MobileMenuScreen first = loaded.rootGroup[0];
        first.Instantiate();
        first.RepositionTransform(new Vector3(0, loaded.rootGroup.GetHeight() / 2, 0), mapContainer);
        loaded.SetMapCenter(first);
        map = loaded;
        StartRoutine(LoadRest());
    }

    private IEnumerator LoadRest()
    {
        while (GameServices.Instance.IsFirstLoading)
        {
            if (GameServices.Instance.TimeOut)
            {
                Notification.instance.ShowGameServicesTimeOut();
                break;
            }
            yield return null;
        }
        map!.EvaluateAllConditions();
        map.Build(instantiate: false);
        for (IEnumerator making = map.InstantiateScreenTransformsCo(); making.MoveNext();) yield return making.Current;
        RefreshButtons();
        FinishLoading();
    }

    private void FinishLoading()
    {
        foreach (MobileMenuPortalScreen screen in map!.portalLUT.Values)
            if (screen.IsInRelease) sublevelBrowser.GenerateSubmenu(screen.world);
        SetSpeedTrial(GCS.speedTrialMode);
        StartRoutine(TellFinished());
    }

    private IEnumerator TellFinished()
    {
        yield return Wait.EndOfFrame;
        CheckLocks();
        if (currentGroup != null) WriteCaption(currentScreen);
        onFinishLoading?.Invoke();
    }

    /// <summary>Lays the map out again with all screens that are visible now. The view stays at its screen.</summary>
    public void Rebuild()
    {
        MobileMenuScreen selected = currentScreen;
        map!.Build(instantiate: true);
        selectedScreenIndex = currentGroup!.visibleScreens.IndexOf(selected);
        CheckLocks();
        RefreshButtons();
        JumpToScreen(instant: true);
    }

    /// <summary>Locks and unlocks the portals, depending on the player's progress and on speed trial mode.</summary>
    private void CheckLocks()
    {
        foreach (MobileMenuPortalScreen screen in map!.portalLUT.Values)
            if (screen.visible && screen.transform.Exists()) screen.CheckLocked(speedTrial);
    }
}
