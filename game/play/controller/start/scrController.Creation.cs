/*
 * Builds what the controller needs in two steps: OnCreate settles the level, checkpoint and modes
 * and then makes the objects, and Start begins play. Much of the input is static state in GCS that
 * outlives a scene, so order matters: the checkpoint is settled first, then levelName, then the
 * saved run that is compared with it. Awake_Rewind follows once the HUD exists. Scenes without
 * gameworld schedule their song directly, built-in levels wait for a press in WaitForStartCo, and
 * for custom levels and the editor Start leaves the run to other code.
 */
namespace Tessaroon;

/// <summary>Creates what a scene needs: planets, statistics and texts. Menu scenes need less than levels.</summary>
public partial class scrController
{
    /// <summary>Size of the pool of words for each judgement. If all are on the screen, further ones are not shown.</summary>
    private const int HitTextsPerJudgement = 100;

    /// <summary>Whether the saved values have been read.</summary>
    public bool setupComplete;
    /// <summary>
    /// Stays null unless gameworld is set, because only MakeLevelHud creates it; Start_Rewind
    /// therefore checks it before showing it.
    /// </summary>
    public SceneObject? hitTextContainer;

    public Text? txtCongrats, txtAllStrictClear, txtResults, txtPercent, txtTryCalibrating, txtLevelName, txtAprilCongrats;
    public Vector2? txtLevelNameOriginalPosition;

    public override void OnCreate()
    {
        QelInput.SetMapping("Gameplay");
        if (QelC.deleteSavedProgress)
        {
            // Cleared so that the request is carried out once and not again by the next scene.
            QelC.deleteSavedProgress = false;
            Persistence.DeleteSavedProgress();
        }
        KeepOrResetCheckpoint();
        // Only the checkpoint left by KeepOrResetCheckpoint counts here, since ResumeSavedRun
        // comes later.
        isTestRun &= GCS.checkpointNum > 0;
        // Must precede the next two lines: once internalLevelName is cleared, levelName falls back
        // to sceneName and isbosslevel becomes false.
        if (isCLS || isLevelSelect || isPuzzleRoom || isLevelEditor) ResetPracticeAndLevelName();
        levelName = GCS.internalLevelName ?? sceneName;
        isbosslevel = GCS.internalLevelName != null && QelUtils.IsBossLevel(levelName);
        ResumeSavedRun();
        // The request is taken over and then cleared, so it applies to one scene only.
        benchmarkMode = GCS.turnOnBenchmarkMode;
        GCS.turnOnBenchmarkMode = false;
        QelC.auto = false;
        noFail = GCS.useNoFail;
        unlockKeyLimiter = GCS.useUnlockKeyLimiter;

        planetarySystem = World.Find<PlanetarySystem>()!;
        planetarySystem.Init();
        dpadInputChecker = Add<scrDpadInputChecker>();
        lineMaterial = MakeLineMaterial();
        SetCaptionAndWorld();
        // Has to run before MakeMistakesManager, which does a full reset only at checkpoint 0. A
        // speed trial thus starts from the first tile even if a checkpoint was kept above.
        if (!gameworld || GCS.speedTrialMode) GCS.checkpointNum = 0;
        ConnectPauseMenu();
        MakeMistakesManager();
        SaveDataSetup();
        ResetInputEventFfx();
        // Awake_Rewind resets the error meter and sets its visibility, so the meter has to exist
        // by then.
        if (gameworld) MakeLevelHud();
        paused = isLevelEditor;
        Awake_Rewind();
        if (noFail) freeroamInvulnerability = true;
        if (benchmarkMode) Add<scrBenchmark>();
        lastTimeStatsUploaded = Time.RealNow;
        Application.SuspendedChanged += HandleSuspendedChanged;
        Application.Quitting += SaveProgressOnQuit;
    }

    public override void Start()
    {
        if (GCS.d_recording) QelC.auto = QelC.noHud = true;
        lockInput = 0;
        txtLevelNameOriginalPosition = txtLevelName.OrNull()?.RectTransform.AnchoredPosition;
        if (isLevelEditor)
        {
            Enabled = false;
            return;
        }
        if (!gameworld) Start_Rewind(-1);
        else
        {
            // Takes over the speed chosen before the scene change, for example by
            // ReplayAtChangedSpeed. It must happen before the song's pitch is multiplied by it.
            if (!GCS.practiceMode) GCS.currentSpeedTrial = GCS.nextSpeedRun;
            if (!customLevel.Exists())
            {
                conductor.song.Pitch *= GCS.currentSpeedTrial;
                StartRoutine(WaitForStartCo(0));
            }
        }
        CheckForAudioOutputChange();
        UpdateVolumeFromPersistence();
        if (!isScnGame) DiscordController.instance.OrNull()?.UpdatePresence();
    }

    /// <summary>
    /// Runs after SetCaptionAndWorld, whose currentWorldString it copies to worldEntrance.
    /// </summary>
    private void SaveDataSetup()
    {
        if (isOfficialLevel)
        {
            if (gameworld || isPuzzleRoom) GCS.worldEntrance = currentWorldString;
            else GCS.maxLevel = Persistence.savedMaxLevel.Value;
            GCS.maxCalibrationRank = KeyValueStore.GetInt("maxcalibrationrank");
        }
        if (GCS.d_customhitmargins) GCS.HITMARGIN_COUNTED = KeyValueStore.GetFloat(scrDifficultyText.SaveKey, 60);
        setupComplete = true;
        // Cleared last, because a puzzle room needs the value for worldEntrance above even when
        // gameworld is false.
        if (!gameworld) currentWorldString = null;
    }

    public void UpdateVisualSettings()
    {
        bool isStory = QelUtils.IsPemmel(levelName);
        // Quality and effects are chosen separately: "MO-X" and story levels force high quality,
        // while full effects are forced for four named levels only.
        visualQuality = levelName == "MO-X" || isStory ? VisualQuality.High : Persistence.visualQuality;
        // The scripts of story levels handle reduced effects themselves.
        visualEffects = levelName is "MO-X" or "ML-X" or "MN-X" or "XN-X" ? VisualEffects.Full
            : isStory ? Persistence.realVisualEffects : Persistence.visualEffects;
    }

    /// <summary>Keeps the checkpoint after the calibration or a reload of the same scene; otherwise forgets it.</summary>
    private static void KeepOrResetCheckpoint()
    {
        // Consumed once: the plan is cleared after its first tile has become the checkpoint.
        if (GCS.planBeforeCalibration is { } previousPlan)
        {
            GCS.checkpointNum = previousPlan.FirstTile;
            GCS.planBeforeCalibration = null;
        }
        // In the first scene previousScene is still null and takes this name, so the comparison
        // succeeds and a checkpoint set beforehand survives.
        GCS.previousScene ??= sceneName;
        if (GCS.previousScene == sceneName) return;
        GCS.checkpointNum = 0;
        GCS.previousScene = sceneName;
    }

    /// <summary>
    /// Material of the dashed lines that show a larger ring on the tile where planets join it. The dashes move along the lines.
    /// </summary>
    private static Material MakeLineMaterial()
    {
        var material = new Material("Korvex/ScrollingSprite");
        material.SetTexture("_MainTex", gc.planetPolygonTex);
        material.SetVector("_ScrollSpeed", new Vector4(-0.4f, 0, 0, 0));
        material.SetFloat("_Time0", 0);
        return material;
    }

    private void SetCaptionAndWorld()
    {
        // Names without a hyphen, such as those of menus, leave the caption and the world as they
        // were.
        if (!levelName!.Contains('-')) return;
        txtLevelName = uiController.txtLevelName;
        QelString.SetLocalizedFont(txtLevelName);
        caption = GetLocalizedLevelName(levelName);
        // The part before the first hyphen is the world: "1-X" gives "1". A prefix that worldData
        // doesn't know gives "Template".
        string world = levelName[..levelName.IndexOf('-')];
        currentWorldString = worldData.ContainsKey(world) ? world : "Template";
    }

    private static void ResetPracticeAndLevelName()
    {
        GCS.practiceMode = false;
        GCS.internalLevelName = null;
        GCS.customLevelId = null;
    }

    private void ConnectPauseMenu()
    {
        pauseMenu ??= World.Find<PauseMenu>(includeInactive: true);
        takeScreenshot = camy.Add<TakeScreenshot>();
        if (uiController.OrNull()?.pauseButton.OrNull() is not { } button) return;
        button.Object.SetActive(isMobile && !scnMobileMenu.firstTimeLoadingScene);
        button.Clicked += () =>
        {
            // The button only pauses; pressing it while paused does nothing.
            if (!paused) TogglePauseGame();
        };
    }

    /// <summary>Continues the saved run of this level, unless the scene was reloaded with a checkpoint.</summary>
    private void ResumeSavedRun()
    {
        // Needs levelName, which must equal the saved "level" entry; otherwise the saved run is
        // ignored.
        if (GCS.checkpointNum != 0 || !saveProgressConditions) return;
        if (Persistence.GetSavedProgress() is { Count: > 2 } saved && Equals(saved.GetValueOrDefault("level"), levelName))
            scrMistakesManager.LoadProgress();
    }

    private void MakeMistakesManager()
    {
        mistakesManager = new scrMistakesManager(this, lm.OrNull());
        // With a checkpoint the counters are kept, and only the revert below applies to them.
        if (GCS.checkpointNum == 0)
        {
            mistakesManager.Reset();
            // In practice mode, checkpointsUsed counts attempts, and the count continues in the next scene.
            if (!GCS.practiceMode) checkpointsUsed = 0;
        }
        mistakesManager.RevertToLastCheckpoint();
    }

    private void MakeLevelHud()
    {
        errorMeter = HudTemplates.MakeErrorMeter();
        errorMeter.UpdateLayout(Persistence.hitErrorMeterSize, Persistence.hitErrorMeterShape);
        uiController.PrepareWipeFromBlack();
        hitTextContainer = new SceneObject("HitTexts");
        // Auto gets no entry in cachedHitTexts, so code that looks up a pool has to leave that
        // judgement out.
        foreach (HitMargin margin in Enum.GetValues<HitMargin>())
            if (margin != HitMargin.Auto) cachedHitTexts[margin] = MakeHitTexts(margin, hitTextContainer.Transform);
    }

    private static scrHitTextMesh[] MakeHitTexts(HitMargin margin, Transform parent)
    {
        var texts = new scrHitTextMesh[HitTextsPerJudgement];
        for (int i = 0; i < texts.Length; i++)
        {
            // Both kinds fit into the same array, so the users of the pool needn't know which one
            // was made.
            texts[i] = GCS.wendrel ? HudTemplates.MakeHitText<scrHitText>(parent) : HudTemplates.MakeHitText<scrHitTextMesh>(parent);
            texts[i].Init(margin);
        }
        return texts;
    }
}
