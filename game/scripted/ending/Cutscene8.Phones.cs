namespace Tessaroon;

// On phones the sky tears on a screen of its own, and the ending lies on two more, in the light of the worlds.
public sealed partial class Cutscene8
{
    private const string EndingMap = "pemmel0ending", LastWorld = "T1EX";

    /// <summary>Phones see less to the right than desktops.</summary>
    private static readonly Vector3 closer = new(1.8f, 0, 0);
    /// <summary>From the worlds to the ending, where the sun stands well.</summary>
    private static readonly Vector3 aside = new(9, 0, 0);

    private MobileMenuScreen? mobileCrack, screenBefore;
    /// <summary>All screens but those of the ending, while it waits to be read.</summary>
    private MobileMenuMap? originalMap;

    private MobileMenuController? mobileMenu => hub.mobileMenu;

    private void PreparePhone()
    {
        if (exWorldsComplete > 0)
        {
            mobileCrack = mobileMenu!.map!.groupLUT["riftGroup"][0];
            crack = ((MobileMenuPemmelRiftScreen)mobileCrack).crack;
        }
        if (Persistence.pemmelStoryProgress == BeforeEnding) OpenEnding();
        screenBefore = mobileMenu!.currentScreen;
    }

    /// <summary>The first of its screens shows the credits; who goes on from there hears the end.</summary>
    private void OpenEnding()
    {
        originalMap = mobileMenu!.map!;
        Transform container = new SceneObject("Ending").Transform;
        container.Position = originalMap.transform!.Position + aside;
        mobileMenu.mapContainer = container;
        mobileMenu.LoadMap(EndingMap);
        MobileMenuGroup screens = mobileMenu.map!.rootGroup;
        mobileMenu.map.SetMapCenter(screens[1]);
        mobileMenu.JumpToScreen(screens[0], instant: true);
        ShowWorlds(false);
        guests.Transform.Position += screens[1].transform!.Position - scene8Marker.Transform.Position - closer;
    }

    /// <summary>They would be seen beside the ending.</summary>
    private void ShowWorlds(bool areShown)
    {
        foreach (MobileMenuPortalScreen world in originalMap!.portalLUT.Values) world.transform.OrNull()?.Object.SetActive(areShown);
    }

    private void ReturnToScreens()
    {
        const float seconds = 2;
        ShowWorlds(true);
        mobileMenu!.map!.transform!.Object.SetActive(false);
        mobileMenu.map = originalMap;
        mobileMenu.GlideTo(originalMap!.portalLUT[LastWorld], seconds);
    }
}
