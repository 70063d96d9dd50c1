namespace Tessaroon;

/// <summary>The phone menu's panel for testers.</summary>
internal static class PhoneDebugTemplate
{
    public static void Add(MobileMenuController menu)
    {
        RectTransform page = SceneObject.Rect("Debug").RectTransform;
        page.Object.Add(new Canvas { SortingOrder = 50 });
        RectTransform area = SceneObject.Rect("Panel", page).RectTransform;
        (area.AnchorMin, area.AnchorMax, area.Pivot) = (Vector2.Zero, Vector2.UnitY, new Vector2(0, 0.5f));
        (area.SizeDelta, area.AnchoredPosition) = (new Vector2(340, -32), new Vector2(16, 0));
        Panel panel = Panel.Make(area, "mobileMenu.debug", margin: 28);
        var debug = new MobileMenuDebug { menuController = menu, debugPanel = area.Object, soundTest = page.Add<AudioSource>() };
        debug.soundTest.Clip = AudioManager.Instance.FindOrLoadAudioClip("sndPowerDown");

        void Add(string key, Action action) => panel.Button("mobileMenu.debug." + key).Clicked += action;
        Add("first", debug.BeatFirstWorld);
        Add("first5", debug.CompleteFirst5);
        Add("main", debug.CompleteMain);
        Add("bonus", debug.UnlockBonus);
        Add("all", debug.Complete100Percent);
        Add("selected", debug.BeatSelectedWorld);
        Add("benchmark", debug.StartBenchmark);
        debug.resolutionInputField = panel.Field("mobileMenu.debug.resolution");
        debug.resolutionLabel = debug.resolutionInputField.Transform.Parent!.Object.GetInChildren<Text>()!;
        Add("setResolution", debug.SetResolution);
        debug.playScheduledInputField = panel.Field("mobileMenu.debug.delay");
        Add("playManaged", () => debug.PlayScheduled(usingAudioManager: true));
        Add("playDirect", () => debug.PlayScheduled(usingAudioManager: false));
        Add("loadGame", debug.LoadGame);
        Add("saveGame", debug.SaveGame);
        Add("deleteGame", debug.DeleteGame);
        Add("dashboard", debug.ShowDashboard);
        Add("clearAchievements", debug.ClearAchievements);
        Add("clearKey", debug.ClearKey);
        Add("off", debug.TurnOffDebugMode);
        page.Object.Add(debug);
    }
}
