using System.Collections;

namespace Tessaroon;

public sealed partial class MobileMenuController
{
    /// <summary>Called at the end of a frame, soon after a map has finished loading.</summary>
    public Action? onFinishLoading;

    /// <summary>Loads a map immediately. The caller must then jump to one of its screens.</summary>
    public void LoadMap(string mapName)
    {
        var newMap = new MobileMenuMap();
        newMap.ImportMap(mapName, build: false);
        newMap.transform = mapContainer;
        newMap.Build(instantiate: true);
        newMap.SetMapCenter(newMap.rootGroup[0]);
        map = newMap;
        if (mapName == "main") GCS.FOOL_JOKER = false;
        FinishLoading();
    }

    /// <summary>Creates the first screen immediately, and the others later, one per frame.</summary>
    public void LoadMapAsync(string mapName)
    {
        printe("Map" + mapName);
        var newMap = new MobileMenuMap();
        newMap.ImportMap(mapName, build: false);
        newMap.transform = mapContainer;
        newMap.Build(instantiate: false);
        MobileMenuScreen firstScreen = newMap.rootGroup[0];
        firstScreen.Instantiate();
        firstScreen.RepositionTransform(new Vector3(0, newMap.rootGroup.GetHeight() / 2, 0), mapContainer);
        newMap.SetMapCenter(firstScreen);
        map = newMap;
        StartRoutine(LoadRemainingScreens());
    }

    private IEnumerator LoadRemainingScreens()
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
        for (IEnumerator creation = map.InstantiateScreenTransformsCo(); creation.MoveNext();) yield return creation.Current;
        RefreshButtons();
        FinishLoading();
    }

    private void FinishLoading()
    {
        foreach (MobileMenuPortalScreen screen in map!.portalLUT.Values)
            if (screen.IsInRelease) sublevelBrowser.GenerateSubmenu(screen.world);
        SetSpeedTrial(GCS.speedTrialMode);
        StartRoutine(NotifyFinished());
    }

    private IEnumerator NotifyFinished()
    {
        yield return Wait.EndOfFrame;
        UpdateLocks();
        if (currentGroup != null) UpdateCaption(currentScreen);
        onFinishLoading?.Invoke();
    }

    /// <summary>Lays the map out again with all screens that are visible now. The view stays at its screen.</summary>
    public void Rebuild()
    {
        MobileMenuScreen selected = currentScreen;
        map!.Build(instantiate: true);
        selectedScreenIndex = currentGroup!.visibleScreens.IndexOf(selected);
        UpdateLocks();
        RefreshButtons();
        JumpToScreen(instant: true);
    }

    /// <summary>Locks and unlocks the portals, depending on the player's progress and on speed trial mode.</summary>
    private void UpdateLocks()
    {
        foreach (MobileMenuPortalScreen screen in map!.portalLUT.Values)
            if (screen.visible && screen.transform.Exists()) screen.CheckLocked(speedTrial);
    }
}
