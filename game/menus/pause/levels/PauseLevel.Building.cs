using System.Globalization;

namespace Tessaroon;

/// <summary>Creates the buttons for the levels, once per scene.</summary>
public sealed partial class PauseLevel
{
    /// <summary>What the saved results say about a world.</summary>
    private readonly record struct Results(int Progress, int Attempts, bool IsComplete, bool IsPerfect, bool HasSpeedTrial);

    /// <summary>If the player has reached more levels than this, the buttons are a little smaller.</summary>
    private const int MaxFullSizeLevels = 10;
    private const float SmallerScale = 0.88f;

    private static readonly Color storyTextColor = Color.Hex("D6D6D6"), crownTextColor = Color.Hex("333333");

    /// <summary>
    /// Called again for later pauses if there are lanterns, because results may improve in the same scene: speed trials continue
    /// there after a win.
    /// </summary>
    private Func<Results>? readResults;

    /// <summary>Loads a picture by its name or, if a variant is given, the variant of it.</summary>
    public static Sprite? GetOrLoadSpriteVariant(string spriteName, string? variantKey) =>
        Icons.Load(string.IsNullOrEmpty(variantKey) ? spriteName : $"{spriteName}_{variantKey}");

    /// <summary>Creates the buttons for the levels of a built-in world.</summary>
    private void Levels()
    {
        string name = currentLevel;
        if (!name.Contains('-') || !worldData.TryGetValue(name[..name.IndexOf('-')], out GCNS.WorldData? data))
        {
            readResults = static () => default;
            InstantiantePauseLevels(1, 0, isCLS: false, name);
            return;
        }
        string world = name[..name.IndexOf('-')];
        isPemmel = QelUtils.IsPemmel(world);
        readResults = () => ResultsOf(data.index);
        InstantiantePauseLevels(data.levelCount, GetLevelNumber(name) - 1, isCLS: false, world);
    }

    private static Results ResultsOf(int world)
    {
        bool isComplete = Persistence.IsWorldComplete(world);
        return new Results(
            Persistence.GetLevelTutorialProgress(world), Persistence.GetWorldAttempts(world), isComplete,
            Persistence.IsWorldPerfect(world), isComplete && Persistence.IsSpeedTrialComplete(world));
    }

    /// <summary>Creates the buttons for the levels of a pack, whose results are those of its last level.</summary>
    private void CustomLevels()
    {
        string[] paths = GCS.customLevelPaths!;
        LevelDataCLS? last = LevelDataCLS.TryReadFile(paths[^1]);
        string hash = last?.Hash ?? "";
        readResults = () => new Results(
            Persistence.GetCustomWorldPlayIndex(hash), Persistence.GetCustomWorldAttempts(hash),
            Persistence.GetCustomWorldCompletion(hash) >= 1, Persistence.GetCustomWorldIsHighestPossibleAcc(hash),
            Persistence.GetCustomWorldSpeedTrial(hash) > 1);
        InstantiantePauseLevels(paths.Length, GCS.customLevelIndex, isCLS: true, world: "");
        ShowCustomIcon(paths[^1], last, speedTrial ? speedTrialButton : levels[^1]);
    }

    /// <summary>Makes a button elsewhere look like that of the current level in the chain.</summary>
    public void ShowCurrentLevelOn(PauseLevelButton button)
    {
        string name = currentLevel;
        int index = isCLSLevel ? GCS.customLevelIndex : GetLevelNumber(name) - 1;
        string world = isCLSLevel ? "" : name[..name.IndexOf('-')];
        bool isLast = index == (isCLSLevel ? GCS.customLevelPaths!.Length : worldData[world].levelCount) - 1;
        button.icon!.Object.SetActive(isLast);
        button.label!.Content = isLast ? "" : (index + 1).ToString(CultureInfo.InvariantCulture);
        if (!isLast) return;
        button.icon.Sprite = LoadBossIcon(world);
        if (isCLSLevel) ShowCustomIcon(GCS.customLevelPaths![^1], LevelDataCLS.TryReadFile(GCS.customLevelPaths[^1]), button);
        if (QelUtils.IsCrownWorld(world)) AnimateRainbow(button);
    }

    private void ShowCustomIcon(string path, LevelDataCLS? level, PauseLevelButton button)
    {
        if (level is { previewIcon.Length: > 0 } && LevelFiles.Find(path, level.previewIcon, out _) is { } icon)
            StartRoutine(LoadIconCLS(icon, button, level.previewIconColor, pauseMenu.unselectedIconColor));
    }

    private void InstantiantePauseLevels(int levelsCount, int levelIndex, bool isCLS, string world)
    {
        Results results = readResults!();
        if (speedTrial)
        {
            AddSpeedButtons(world);
            InstantiateChain(results);
            return;
        }
        bool isSingle = controller.isPuzzleRoom || levelsCount == 1;
        bool isBossReached = results.Attempts > 0 || results.Progress >= levelsCount - 1;
        float width = defaultButtonWidth;
        if ((isBossReached ? levelsCount : results.Progress + 1) > MaxFullSizeLevels) width *= SmallerScale;
        for (int i = 0; i < (isSingle ? 1 : levelsCount); i++)
        {
            int number = isSingle ? levelIndex : i;
            bool isLast = number == levelsCount - 1;
            PauseLevelButton level = AddLevel(i, width, isLast && !controller.isPuzzleRoom, world);
            string suffix = isLast ? "X" : (number + 1).ToString(CultureInfo.InvariantCulture);
            if (!isLast || controller.isPuzzleRoom) level.label!.Content = suffix;
            level.levelName = isCLS ? i.ToString(CultureInfo.InvariantCulture) : worldData.ContainsKey(world)
                ? $"{world}-{suffix}" : world;
            if (number == levelIndex) SetRestartLabel(level);
            level.button.Clicked += () =>
            {
                // A short drag also ends with a click. Ignore it, because the chain's position determines the level.
                if (dragging) return;
                pauseMenu.UpdateLevelDescriptionAndReload(level.levelName, ignoreRestart: false, ignoreSelect: false);
            };
            levels.Add(level);
        }
        currentLevelIndex = isSingle ? 0 : levelIndex;
        levelSelected = levels[currentLevelIndex];
        InstantiateChain(results);
        MoveToCurrentIndex(instant: true);
        Switch(null, show: !(isPemmel && controller.isbosslevel), instant: true);
    }

    private PauseLevelButton AddLevel(int index, float width, bool isLast, string world)
    {
        PauseLevelButton level = PauseLevelTemplate.AddLevelButton(levelsParent, difference * index);
        level.useIconColorForLabel = !isPemmel;
        ApplyShape(level, width);
        level.icon!.Object.SetActive(isLast);
        if (QelUtils.IsCrownWorld(world)) level.label!.Color = crownTextColor;
        else if (isPemmel) level.label!.Color = storyTextColor;
        level.SetFocus(false);
        if (!isLast) return level;
        level.icon.Sprite = LoadBossIcon(world);
        level.link!.Object.SetActive(false);
        if (QelUtils.IsCrownWorld(world)) AnimateRainbow(level);
        return level;
    }

    /// <summary>Creates the buttons of a speed trial: slower, restart, faster.</summary>
    private void AddSpeedButtons(string world)
    {
        PauseLevelButton slower = AddSpeedButton(0, "new/icon-previous", () => ChangeSpeed(-1));
        speedTrialButton = AddSpeedButton(1, null, () => pauseMenu.SelectVerticalFixed(1, 0));
        PauseLevelButton faster = AddSpeedButton(2, "new/icon-next", () => ChangeSpeed(1));
        faster.link!.Object.SetActive(false);
        (leftArrowTransform, rightArrowTransform) = (slower.icon!.RectTransform, faster.icon!.RectTransform);
        speedTrialButton.background!.RectTransform.ScaleXY(bossScale);
        speedTrialButton.icon!.Sprite = LoadBossIcon(world);
        speedTrialButton.IsSelected = true;
        if (QelUtils.IsCrownWorld(world)) AnimateRainbow(speedTrialButton);
        SetRestartLabel(speedTrialButton);
        levelsParent.SetAnchorPosX(-difference);

        void ChangeSpeed(int direction)
        {
            pauseMenu.SelectVerticalFixed(1, direction);
            pauseMenu.ChangeLevel(direction > 0);
        }
    }

    private PauseLevelButton AddSpeedButton(int index, string? icon, Action onClick)
    {
        PauseLevelButton speed = PauseLevelTemplate.AddLevelButton(levelsParent, difference * index);
        ApplyShape(speed, defaultButtonWidth);
        speed.label!.Object.SetActive(false);
        if (icon != null) speed.icon!.Sprite = Icons.Load(icon);
        speed.SetFocus(false);
        speed.button.Clicked += onClick;
        return speed;
    }

    /// <summary>Gives a button its shape: a diamond in the worlds of the story, a square in all others.</summary>
    private void ApplyShape(PauseLevelButton level, float width)
    {
        RectTransform background = level.background!.RectTransform;
        background.SizeDelta = isPemmel ? new Vector2(width * pemmelScale / MathF.Sqrt(2))
            : new Vector2(width, defaultButtonWidth);
        background.LocalEulerDeg = new Vector3(0, 0, isPemmel ? 45 : 0);
        // The link only fills the gap between two buttons, because distant buttons are transparent.
        const float overlap = 1;
        RectTransform link = level.link!.RectTransform;
        link.SizeDelta = link.SizeDelta with { X = difference + overlap - (isPemmel ? width * pemmelScale : width) };
    }

    private static void SetRestartLabel(PauseLevelButton level)
    {
        level.restartLabel!.Content = QelString.Get("pauseMenu.restart");
        QelString.SetLocalizedFont(level.restartLabel);
    }

    /// <summary>The icon for the last level of a world; a star if the world has none of its own.</summary>
    private static Sprite? LoadBossIcon(string world) =>
        world.Length > 0 && Content.Exists($"icons/boss{world}.svg") ? Icons.Load("boss" + world) : Icons.Load("boss");

    private static void AnimateRainbow(PauseLevelButton level)
    {
        level.useSpriteForFill = true;
        level.background!.DORainbow(10, 0.5f).OnRealTime();
    }

    /// <summary>
    /// Shows the lanterns of a complete world: one for that, one for a perfect result, one for the speed trial.
    /// </summary>
    private void InstantiateChain(in Results results)
    {
        pauseMenuChain.Object.SetActive(results.IsComplete);
        if (!results.IsComplete) return;
        RectTransform chain = pauseMenuChain.Object.RectTransform;
        RectTransform last = speedTrial ? speedTrialButton.rectTransform : levels[^1].rectTransform;
        chain.SetParent(last, keepWorldPosition: false);
        chain.SiblingIndex = 0;
        chain.AnchoredPosition = speedTrial ? new Vector2(0, 30) : new Vector2(isPemmel ? 53 : 50, 0);
        pauseMenuChain.linkCount = 4;
        pauseMenuChain.InitLinks();
        ShowLanterns(results);
    }

    private void ShowLanterns(in Results results)
    {
        lanternsAlpha.Clear();
        ShowLantern(0);
        if (results.IsPerfect) ShowLantern(1);
        if (results.HasSpeedTrial) ShowLantern(2);
        lanternsAlpha.Reverse();
    }

    /// <summary>
    /// Shows a lantern, counted from the end of the chain. Seasonal ones are drawn with their own colours and light.
    /// </summary>
    private void ShowLantern(int lantern)
    {
        PauseMenuChainLink link = pauseMenuChain.links[pauseMenuChain.linkCount - 1 - lantern];
        link.lantern.Object.SetActive(true);
        lanternsAlpha.Add(link.canvasGroup);
        if (WorldLightsDisplay_Lanterns.SeasonalSprites is { } seasonalSprites)
        {
            PauseTemplate.ReplaceLantern(link, seasonalSprites[lantern]);
            return;
        }
        link.lanternLight.Object.SetActive(true);
        link.lantern.Color = lanternsLightsColors[lantern];
        link.lanternLight.Color = lanternsLightsColors[lantern].WithAlpha(0.16f);
    }
}
