/*
 * GenerateButtons creates the buttons from the data file once and sorts them into lists, one for
 * each kind of place or level position. RefreshLayout needs those lists: it sets the captions
 * again, lets ChooseRow pick a list and copies it to pauseButtons. In a level outside practice,
 * ChooseRow asks GetPauseButtonsLayout whether there are neighbours to go to. The lists share the
 * same button objects, so a changed caption or colour shows in whichever row the button appears.
 */
namespace Tessaroon;

/// <summary>The row of buttons. A data file defines them; which ones are shown depends on where the game was paused.</summary>
public sealed partial class PauseMenu
{
    /// <summary>
    /// The names must match the keys in the data file, because AddButton and GenerateButtons parse
    /// them from there.
    /// </summary>
    public enum ButtonType
    {
        Continue, LevelEditor, SteamWorkshop, Refresh, Practice, Settings, Calibration, Discord, QQ, GameCenter, PlayGames, Quit,
        LoadLevel, Achievements,
    }

    /// <summary>Variants of the row in levels. The data file lists those to which a button belongs.</summary>
    public enum Feature
    {
        Pause, NoPrevious, NoNext, NoPreviousOrNext, Practice,
    }

    /// <summary>Whether there is a previous and a next level, or speed, beside the selected one.</summary>
    public enum PauseButtonsLayout
    {
        ShowPreviousAndNextButton, HidePreviousButton, HideNextButton, HidePreviousAndNextButton,
    }

    /// <summary>In units of the canvas.</summary>
    public const float pauseButtonOffset = 58, pauseButtonWidth = 52;
    private const string ButtonsFilePath = "data/PauseMenuButtons.json", MinesweeperSceneName = "scnMinesweeper";

    public Dictionary<ButtonType, PauseButton> buttonDictionary = [];
    private List<PauseButton> allPauseButtons = [];
    private List<PauseButton> menuPauseButtons = [], clsPauseButtons = [];
    private List<PauseButton> gamePauseButtons = [], gamePauseButtonsNoPrevious = [], gamePauseButtonsNoNext = [],
        gamePauseButtonsNoPreviousOrNext = [], gamePauseButtonsPractice = [];
    public PauseButton? openInEditorButton, steamWorkshopButton, practiceButton, settingsButton, quitButton;
    /// <summary>The buttons that are shown in this pause.</summary>
    public GeneralPauseButton[] pauseButtons = [];
    /// <summary>
    /// Set only for levels outside practice mode; in other pauses it keeps its former value.
    /// </summary>
    private PauseButtonsLayout buttonsLayout;
    /// <summary>The built-in level that is selected in the chain of levels.</summary>
    public string? currentPauseLevel;
    /// <summary>Index of the selected level in a pack.</summary>
    private int currentCustomPauseLevel;
    public RectTransform buttonsContainer = null!;

    private void GenerateButtons()
    {
        var table = (Dictionary<string, object?>)Json.Parse(
            Content.ReadText(ButtonsFilePath) ?? throw new FileNotFoundException($"There is no pause menu: {ButtonsFilePath}"))!;
        foreach ((string name, object? entry) in (Dictionary<string, object?>)table["Buttons"]!)
            AddButton(name, (Dictionary<string, object?>)entry!);
        // These stay null if the table has no such button or AddButton left it out, so users have
        // to check them.
        openInEditorButton = buttonDictionary.GetValueOrDefault(ButtonType.LevelEditor);
        steamWorkshopButton = buttonDictionary.GetValueOrDefault(ButtonType.SteamWorkshop);
        practiceButton = buttonDictionary.GetValueOrDefault(ButtonType.Practice);
        settingsButton = buttonDictionary.GetValueOrDefault(ButtonType.Settings);
        quitButton = buttonDictionary.GetValueOrDefault(ButtonType.Quit);
        foreach (string name in ((List<object?>)table["CLSPause"]!).Cast<string>())
        {
            var type = QelUtils.ParseEnum(name, ButtonType.Continue);
            // The button must have been added above, because the indexer throws for a missing key.
            // The workshop button is looked up only where it can be used.
            if (type != ButtonType.SteamWorkshop || (isSteamworks && !isSwitch)) clsPauseButtons.Add(buttonDictionary[type]);
        }
    }

    /// <summary>Adds a button to a row. The practice button is left out where practice isn't available.</summary>
    private void AddButtonToFeatureList(List<PauseButton> featureButtons, PauseButton button)
    {
        if (button.buttonType != ButtonType.Practice || practiceAvailable) featureButtons.Add(button);
    }

    private void RefreshLayout()
    {
        // All captions return to their usual text first. Otherwise "end practice" or "quit game"
        // would remain from an earlier pause.
        foreach (PauseButton button in allPauseButtons) SetCaption(button, button.qelString);
        if (QuitsGame && quitButton is { } quit) SetCaption(quit, "pauseMenu.quitGame");
        if (practiceButton is { } practice)
        {
            if (!GCS.practiceMode) practice.DisableColorSet();
            else
            {
                SetCaption(practice, "pauseMenu.endPractice");
                practice.SetIconColors(Palette.Coral, Palette.Mint);
            }
        }
        SelectPlayedLevel();
        // The copy keeps pauseButtons separate from the shared lists, which later pauses use
        // again.
        pauseButtons = [.. ChooseRow()];
        pauseMenuChain.UpdateHeight();
    }

    /// <summary>
    /// Checks the special cases before the built-in worlds, and the order matters: speed trials
    /// step through speeds, not levels, even in a pack. Besides returning the layout, it writes
    /// scrController.currentWorldString when it gets as far as the worlds.
    /// </summary>
    private PauseButtonsLayout GetPauseButtonsLayout()
    {
        if ((currentPauseLevel == null && !isScnGame) || currentPauseLevel == MinesweeperSceneName)
            return PauseButtonsLayout.HidePreviousAndNextButton;
        // There is no highest speed, so the next button is always offered. The previous one
        // disappears when the selected speed doesn't compare as higher than the minimum.
        if (GCS.speedTrialMode) return LayoutOf(CompareSpeedRunValues(GCS.nextSpeedRun, MinTrialSpeed) != isHigher, isLast: false);
        // In a pack of three, index 0 hides the previous button and index 2 the next. A pack of
        // one level hides both.
        if (isCLSLevel)
            return LayoutOf(currentCustomPauseLevel <= 0, currentCustomPauseLevel >= GCS.customLevelPaths!.Length - 1);

        string level = currentPauseLevel!;
        // "1-1" is first and "1-X" is last, while "1-11" is neither, because the hyphen is part of
        // the comparison.
        bool isFirst = level.EndsWith("-1", StringComparison.Ordinal), isLast = level.Contains("-X", StringComparison.Ordinal);
        bool isPuzzle = sceneName.StartsWith("TP", StringComparison.Ordinal);
        string world = isPuzzle ? "TP" : scrController.hasWorld ? scrController.currentWorldString! : "Template";
        scrController.currentWorldString = world;
        // Scenes that belong to no world, such as a story room that is tested on its own, have no levels before or after them.
        if (!worldData.TryGetValue(world, out GCNS.WorldData? data) || (isPuzzle && Persistence.pemmelStoryProgress < 5))
            return PauseButtonsLayout.HidePreviousAndNextButton;
        // A world with a single level has nothing before it, whatever the level's name; puzzles
        // are exempt from this.
        return LayoutOf(isFirst || (!isPuzzle && data.levelCount == 1), isLast);
    }

    /// <summary>Shrinks the row if it is wider than the screen.</summary>
    private void UpdateButtonsContainer()
    {
        const float margin = 20;
        // A row of 400 in a container of 336 gives 336 / 420 = 0.8. The limit of 1 prevents a
        // narrow row from growing.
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
        // True keeps the button for Chinese only, false for the other languages only; without the
        // entry it is kept for all.
        if (entry.GetValueOrDefault("forChina") is bool forChina && forChina != QelString.isChinese) return;
        PauseButton button = PauseTemplate.AddActionButton(buttonsContainer, name);
        button.buttonType = QelUtils.ParseEnum(name, ButtonType.Continue);
        button.qelString = entry["qelString"] as string ?? "";
        button.icon.Sprite = Icons.Load($"new/{entry["icon"]}");
        // Counts all buttons made so far, not those of one row: the third starts at 116.
        button.rectTransform.SetAnchorPosX(pauseButtonOffset * allPauseButtons.Count);
        buttonDictionary[button.buttonType] = button;
        allPauseButtons.Add(button);

        // This button needs no platform entry; a matching one would add it to the row twice.
        if (button.buttonType == ButtonType.LoadLevel) menuPauseButtons.Add(button);
        foreach (string listed in ListNames(entry, "platforms"))
            if (QelUtils.ParseEnum(listed, Platform.None) == platform) menuPauseButtons.Add(button);
        foreach (string listed in ListNames(entry, "features"))
            AddButtonToFeatureList(RowOf(QelUtils.ParseEnum(listed, Feature.Pause)), button);
    }

    private static IEnumerable<string> ListNames(Dictionary<string, object?> entry, string key) =>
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

    /// <summary>
    /// The menu's row is filtered at each call, because the dashboard and debug mode are checked
    /// anew. Practice comes before the layout, since its row doesn't depend on neighbouring levels.
    /// </summary>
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
        // Puts the editor button before the last one, so that A, B, Quit becomes A, B, Edit, Quit.
        // It builds a new list, as inserting into the shared row would add another one at each
        // pause. The row must not be empty.
        return isCLSLevel && openInEditorButton is { } edit ? [.. row[..^1], edit, row[^1]] : row;
    }
}
