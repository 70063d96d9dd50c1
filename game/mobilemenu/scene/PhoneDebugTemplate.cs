/*
 * Builds the testers' panel on a canvas of its own and connects its buttons to methods of
 * MobileMenuDebug. The component is created before the buttons, because their handlers are its
 * methods, and it is added to the page last, when its input fields are set.
 */
namespace Tessaroon;

/// <summary>The phone menu's panel for testers.</summary>
internal static class PhoneDebugTemplate
{
    public static void Add(MobileMenuController menu)
    {
        RectTransform page = SceneObject.MakeRect("Debug").RectTransform;
        // Above the menu's bars, whose order is -1.
        page.Object.Add(new Canvas { SortingOrder = 50 });
        RectTransform area = SceneObject.MakeRect("Panel", page).RectTransform;
        // Spans the full height at the left edge. The height of -32 leaves 16 units free above and
        // below, matching the 16 at the side.
        area.AnchorMin = Vector2.Zero;
        area.AnchorMax = Vector2.UnitY;
        area.Pivot = new Vector2(0, 0.5f);
        (area.SizeDelta, area.AnchoredPosition) = (new Vector2(340, -32), new Vector2(16, 0));
        Panel panel = Panel.Make(area, "mobileMenu.debug", margin: 28);
        var debug = new MobileMenuDebug { menuController = menu, debugPanel = area.Object, soundTest = page.Add<AudioSource>() };
        debug.soundTest.Clip = AudioManager.Instance.FindOrLoadAudioClip("sndPowerDown");

        // The key is only the last part of the text's key: "first" becomes
        // "mobileMenu.debug.first".
        void AddButton(string key, Action action) => panel.Button("mobileMenu.debug." + key).Clicked += action;
        // The handlers keep a reference to the component and read its fields when clicked, so
        // fields that are set further down still count.
        AddButton("first", debug.BeatFirstWorld);
        AddButton("first5", debug.CompleteFirst5);
        AddButton("main", debug.CompleteMain);
        AddButton("bonus", debug.UnlockBonus);
        AddButton("all", debug.Complete100Percent);
        AddButton("selected", debug.BeatSelectedWorld);
        AddButton("benchmark", debug.StartBenchmark);
        debug.resolutionInputField = panel.Field("mobileMenu.debug.resolution");
        // Finds the label through the field's parent, so it depends on how Panel.Field nests its
        // parts.
        debug.resolutionLabel = debug.resolutionInputField.Transform.Parent!.Object.GetInChildren<Text>()!;
        AddButton("setResolution", debug.SetResolution);
        debug.playScheduledInputField = panel.Field("mobileMenu.debug.delay");
        AddButton("playManaged", () => debug.PlayScheduled(usingAudioManager: true));
        AddButton("playDirect", () => debug.PlayScheduled(usingAudioManager: false));
        AddButton("loadGame", debug.LoadGame);
        AddButton("saveGame", debug.SaveGame);
        AddButton("deleteGame", debug.DeleteGame);
        AddButton("dashboard", debug.ShowDashboard);
        AddButton("clearAchievements", debug.ClearAchievements);
        AddButton("clearKey", debug.ClearKey);
        AddButton("off", debug.TurnOffDebugMode);
        page.Object.Add(debug);
    }
}
