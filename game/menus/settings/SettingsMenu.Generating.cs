/*
 * Builds the tabs and rows of the settings page from a JSON file that maps each tab to a list of
 * rows. GenerateSettings runs from OnCreate, drops the rows that IsAvailable refuses, and passes
 * the others through AddRow and then, tab by tab, through AddTab. AddTab fills tabButtons and
 * settingsTabs in step, so that selectedTab fits both lists. Rows stay hidden until their tab is
 * selected.
 */
namespace Tessaroon;

/// <summary>Creates the tabs and rows that are available on this device.</summary>
public sealed partial class SettingsMenu
{
    private const string LayoutFilePath = "data/PauseMenuSettings.json", UnsupportedSetting = "useAsynchronousInput";
    private const float TabGap = 4;

    private void GenerateSettings()
    {
        Log.Message("generate settings!");
        var table = (Dictionary<string, object?>)Json.Parse(
            Content.ReadText(LayoutFilePath) ?? throw new FileNotFoundException($"There are no settings: {LayoutFilePath}"))!;
        foreach ((string tab, object? entries) in table)
        {
            List<PauseSettingButton> rows = [];
            // The index counts only the rows that are kept, so it matches the position in the
            // list.
            foreach (Dictionary<string, object?> entry in ((List<object?>)entries!).Cast<Dictionary<string, object?>>())
                if (IsAvailable(entry)) rows.Add(AddRow(entry, rows.Count));
            // A tab without rows is left out, because entering a tab selects its row 0.
            if (rows.Count > 0) AddTab(tab, rows);
        }
        // The tabs have no positions yet; ArrangeTabButtons shows them again when it places them.
        tabButtonsContainer.Object.SetActive(false);
    }

    /// <summary>Called in every frame, because the width of a tab changes when it is opened or closed.</summary>
    private void ArrangeTabButtons()
    {
        tabButtonsContainer.Object.SetActive(true);
        // Starts at minus one gap, because n tabs have n - 1 gaps. Widths of 80, 24 and 24 give
        // 136, so the tabs are placed at -68, 16 and 44.
        float width = -TabGap;
        foreach (SettingsTabButton tab in tabButtons) width += tab.rectTransform.Size.X + TabGap;
        float x = -width / 2;
        foreach (SettingsTabButton tab in tabButtons)
        {
            tab.rectTransform.SetAnchorPosX(x);
            x += tab.rectTransform.Size.X + TabGap;
        }
    }

    /// <summary>
    /// The mere presence of exclude or steamOnly drops a row, whatever its value, while devOnly
    /// must be true to count. A platform list needs just one match.
    /// </summary>
    private static bool IsAvailable(Dictionary<string, object?> entry) =>
        !entry.ContainsKey("exclude") && !entry.ContainsKey("steamOnly")
        && (GCS.isDev || entry.GetValueOrDefault("devOnly") is not true)
        && (string)entry["name"]! != UnsupportedSetting
        && (!entry.TryGetValue("platform", out object? platforms) || ((List<object?>)platforms!).Cast<string>().Any(MatchesDevice))
        && (!entry.TryGetValue("requiresDLC", out object? expansion) || IsInstalled(expansion as string))
        && ((string)entry["name"]! != "vibration" || GameServices.Instance.HasVibrator());

    private static bool MatchesDevice(string name) => name switch
    {
        "iOS" => platform == Platform.iOS,
        "android" => platform == Platform.Android,
        "mobile" => isMobile,
        "desktop" => isDesktop && !isMobile && !QelC.isSteamDeckOnSteamOS,
        "steamDeck" => QelC.isSteamDeckOnSteamOS,
        _ => Enum.TryParse(name, out Platform other) && other == platform,
    };

    /// <summary>
    /// An unknown name, or a value that isn't a string, counts as not installed, which hides the
    /// row.
    /// </summary>
    private static bool IsInstalled(string? expansion) => expansion switch
    {
        "zephrane" => ZephraneManager.instance.installed,
        "oxmire" => OxmireDLCManager.instance.installed,
        _ => false,
    };

    private PauseSettingButton AddRow(Dictionary<string, object?> entry, int index)
    {
        var name = (string)entry["name"]!;
        PauseSettingButton row = SettingsTemplate.AddRow(settingsScrollRectContent, name);
        row.index = index;
        row.type = entry["type"] as string ?? "";
        if (row.isAction) SettingsTemplate.CentreLabel(row);
        (row.minInt, row.maxInt) = (GetNumber("min"), GetNumber("max"));
        (row.changeBy, row.multiplyBy) = (GetNumber("changeBy"), GetNumber("multiplyBy"));
        row.changeBySmall = entry.ContainsKey("changeBySmall") ? GetNumber("changeBySmall") : row.changeBy;
        row.unit = entry.GetValueOrDefault("unit") as string ?? "";
        row.deferUpdate = entry.GetValueOrDefault("deferUpdate") is true;
        row.restartOnChange = entry.GetValueOrDefault("restartOnChange") is true;
        // The value of this row is an index into FrameRates, so it ends at the last one. This must
        // come before hasRange is derived.
        if (name == "mobileTargetFrameRate") row.maxInt = GameServices.Instance.FrameRates.Count - 1;
        row.hasRange = row.maxInt != row.minInt;
        row.descriptionKey = "pauseMenu.settings.info." + name;
        QelString.GetWithCheck(row.descriptionKey, out bool isDescribed);
        row.hasDescription = isDescribed && !(name == "inputOffset" && isGamepad);
        // Needs the range and step fields set above, because it clamps the value, writes the label
        // and stores initialValue.
        UpdateSetting(row, Interaction.Refresh);
        row.SetFocus(false);
        row.label.Content = QelString.Get("pauseMenu.settings." + name);
        QelString.SetLocalizedFont(row.label);
        row.Object.SetActive(false);
        return row;

        // A missing entry, or one that isn't an int, gives 0, which for changeBy and multiplyBy
        // means that none is given.
        int GetNumber(string key) => entry.GetValueOrDefault(key) is int number ? number : 0;
    }

    private void AddTab(string name, List<PauseSettingButton> rows)
    {
        SettingsTabButton tab = SettingsTemplate.AddTab(tabButtonsContainer, name);
        tab.index = tabButtons.Count;
        tab.label.Content = QelString.Get("pauseMenu.settings.category." + name);
        QelString.SetLocalizedFont(tab.label);
        tab.icon.Sprite = Icons.Load("SettingsTabIcon/" + name);
        tabButtons.Add(tab);
        settingsTabs.Add(rows);
        tab.SetFocus(false);
    }
}
