namespace Tessaroon;

/// <summary>The row of buttons: a table says which there are, and the place of the pause which are shown.</summary>
public sealed partial class PauseMenu
{
    public enum ButtonType
    {
        Continue, LevelEditor, SteamWorkshop, Refresh, Practice, Settings, Calibration, Discord, QQ, GameCenter, PlayGames, Quit,
        LoadLevel, Achievements,
    }

    /// <summary>The rows of levels that a button joins.</summary>
    public enum Feature
    {
        Pause, NoPrevious, NoNext, NoPreviousOrNext, Practice,
    }

    /// <summary>Which levels lie beside the chosen one.</summary>
    public enum PauseButtonsLayout
    {
        ShowPreviousAndNextButton, HidePreviousButton, HideNextButton, HidePreviousAndNextButton,
    }

    /// <summary>In units of the canvas.</summary>
    public const float pauseButtonOffset = 58, pauseButtonWidth = 52;
    private const string ButtonTable = "data/PauseMenuButtons.json", Minesweeper = "scnMinesweeper";

    public Dictionary<ButtonType, PauseButton> buttonDictionary = [];
    public List<PauseButton> allPauseButtons = [];
    public List<PauseButton> menuPauseButtons = [], clsPauseButtons = [];
    public List<PauseButton> gamePauseButtons = [], gamePauseButtonsNoPrevious = [], gamePauseButtonsNoNext = [],
        gamePauseButtonsNoPreviousOrNext = [], gamePauseButtonsPractice = [];
    public PauseButton? openInEditorButton, steamWorkshopButton, practiceButton, settingsButton, quitButton;
    /// <summary>The row of this pause.</summary>
    public GeneralPauseButton[] pauseButtons = [];
    public PauseButtonsLayout buttonsLayout;
    /// <summary>The built-in level that is chosen below.</summary>
    public string? currentPauseLevel;
    /// <summary>The place of the chosen one among the levels of a pack.</summary>
    public int currentCustomPauseLevel;
    public RectTransform buttonsContainer = null!;

    public void GenerateButtons()
    {
        var table = (Dictionary<string, object?>)Json.Parse(
            Content.ReadText(ButtonTable) ?? throw new FileNotFoundException($"There is no pause menu: {ButtonTable}"))!;
        foreach ((string name, object? entry) in (Dictionary<string, object?>)table["Buttons"]!)
            AddButton(name, (Dictionary<string, object?>)entry!);
        openInEditorButton = buttonDictionary.GetValueOrDefault(ButtonType.LevelEditor);
        steamWorkshopButton = buttonDictionary.GetValueOrDefault(ButtonType.SteamWorkshop);
        practiceButton = buttonDictionary.GetValueOrDefault(ButtonType.Practice);
        settingsButton = buttonDictionary.GetValueOrDefault(ButtonType.Settings);
        quitButton = buttonDictionary.GetValueOrDefault(ButtonType.Quit);
        foreach (string name in ((List<object?>)table["CLSPause"]!).Cast<string>())
        {
            var type = QelUtils.ParseEnum(name, ButtonType.Continue);
            if (type != ButtonType.SteamWorkshop || (isSteamworks && !isSwitch)) clsPauseButtons.Add(buttonDictionary[type]);
        }
    }

    /// <summary>Practice is only for levels that are worth it.</summary>
    public void AddButtonToFeatureList(List<PauseButton> featureButtons, PauseButton button)
    {
        if (button.buttonType != ButtonType.Practice || practiceAvailable) featureButtons.Add(button);
    }

    public void RefreshLayout()
    {
        foreach (PauseButton button in allPauseButtons) SetCaption(button, button.qelString);
        if (practiceButton is { } practice)
        {
            if (!GCS.practiceMode) practice.DisableColorSet();
            else
            {
                SetCaption(practice, "pauseMenu.endPractice");
                practice.SetIconColors(Palette.Coral, Palette.Mint);
            }
        }
        ReturnToPlayedLevel();
        pauseButtons = [.. ChooseRow()];
        pauseMenuChain.UpdateHeight();
    }

    public PauseButtonsLayout GetPauseButtonsLayout()
    {
        if ((currentPauseLevel == null && !isScnGame) || currentPauseLevel == Minesweeper)
            return PauseButtonsLayout.HidePreviousAndNextButton;
        if (GCS.speedTrialMode) return LayoutOf(CompareSpeedRunValues(GCS.nextSpeedRun, SlowestTrial) != isHigher, isLast: false);
        if (isCLSLevel)
            return LayoutOf(currentCustomPauseLevel <= 0, currentCustomPauseLevel >= GCS.customLevelPaths!.Length - 1);

        string level = currentPauseLevel!;
        bool isFirst = level.EndsWith("-1", StringComparison.Ordinal), isLast = level.Contains("-X", StringComparison.Ordinal);
        bool isPuzzle = sceneName.StartsWith("TP", StringComparison.Ordinal);
        string world = isPuzzle ? "TP" : scrController.hasWorld ? scrController.currentWorldString! : "Template";
        scrController.currentWorldString = world;
        // What belongs to no world, such as a room of the story that is tried alone, has no levels around it.
        if (!worldData.TryGetValue(world, out GCNS.WorldData? data) || (isPuzzle && Persistence.pemmelStoryProgress < 5))
            return PauseButtonsLayout.HidePreviousAndNextButton;
        return LayoutOf(isFirst || (!isPuzzle && data.levelCount == 1), isLast);
    }

    /// <summary>A row that is wider than the screen shrinks as a whole.</summary>
    public void UpdateButtonsContainer()
    {
        const float margin = 20;
        float scale = MathF.Min(pauseMenuContainer.Size.X / (buttonsContainer.SizeDelta.X + margin), 1);
        buttonsContainer.LocalScale = new Vector3(scale, scale, 1);
    }

    private static PauseButtonsLayout LayoutOf(bool isFirst, bool isLast) => (isFirst, isLast) switch
    {
        (true, true) => PauseButtonsLayout.HidePreviousAndNextButton,
        (true, false) => PauseButtonsLayout.HidePreviousButton,
        (false, true) => PauseButtonsLayout.HideNextButton,
        _ => PauseButtonsLayout.ShowPreviousAndNextButton,
    };

    private void AddButton(string name, Dictionary<string, object?> entry)
    {
        if (entry.GetValueOrDefault("forChina") is bool forChina && forChina != QelString.isChinese) return;
        PauseButton button = PauseTemplate.ActionButton(buttonsContainer, name);
        button.buttonType = QelUtils.ParseEnum(name, ButtonType.Continue);
        button.qelString = entry["qelString"] as string ?? "";
        button.icon.Sprite = Icons.Load($"new/{entry["icon"]}");
        button.rectTransform.SetAnchorPosX(pauseButtonOffset * allPauseButtons.Count);
        buttonDictionary[button.buttonType] = button;
        allPauseButtons.Add(button);

        if (button.buttonType == ButtonType.LoadLevel) menuPauseButtons.Add(button);
        foreach (string listed in NamesOf(entry, "platforms"))
            if (QelUtils.ParseEnum(listed, Platform.None) == platform) menuPauseButtons.Add(button);
        foreach (string listed in NamesOf(entry, "features"))
            AddButtonToFeatureList(RowOf(QelUtils.ParseEnum(listed, Feature.Pause)), button);
    }

    private static IEnumerable<string> NamesOf(Dictionary<string, object?> entry, string key) =>
        (entry.GetValueOrDefault(key) as List<object?> ?? []).Cast<string>();

    private List<PauseButton> RowOf(Feature feature) => feature switch
    {
        Feature.Pause => gamePauseButtons,
        Feature.NoPrevious => gamePauseButtonsNoPrevious,
        Feature.NoNext => gamePauseButtonsNoNext,
        Feature.NoPreviousOrNext => gamePauseButtonsNoPreviousOrNext,
        _ => gamePauseButtonsPractice,
    };

    private static void SetCaption(PauseButton button, string key)
    {
        button.label.Content = QelString.Get(key);
        QelString.SetLocalizedFont(button.label);
    }

    private List<PauseButton> ChooseRow()
    {
        if (!IsInLevel) return isCLS ? clsPauseButtons : [.. menuPauseButtons.Where(static button => button.buttonType switch
        {
            ButtonType.Achievements => GameServices.Instance.HasDashboard,
            ButtonType.LoadLevel => QelC.debug || GCS.isDev,
            _ => true,
        })];
        if (GCS.practiceMode) return gamePauseButtonsPractice;
        buttonsLayout = GetPauseButtonsLayout();
        List<PauseButton> row = buttonsLayout switch
        {
            PauseButtonsLayout.ShowPreviousAndNextButton => gamePauseButtons,
            PauseButtonsLayout.HidePreviousButton => gamePauseButtonsNoPrevious,
            PauseButtonsLayout.HideNextButton => gamePauseButtonsNoNext,
            _ => gamePauseButtonsNoPreviousOrNext,
        };
        return isCLSLevel && openInEditorButton is { } edit ? [.. row[..^1], edit, row[^1]] : row;
    }
}
