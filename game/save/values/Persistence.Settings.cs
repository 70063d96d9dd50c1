/*
 * Holds the player's options as SavedValue fields, with properties or Get and Set methods in front
 * that turn raw saved data into usable values: some clamp numbers, fill in a default that depends
 * on the device, or override the choice for the current level or platform. Some setters also pass
 * the new value to the running game, as for sound buffer, frame rate and vibration. No setter here
 * calls Save, unlike SetPlayerColor, so a caller that needs the change written at once must do
 * that itself.
 */
namespace Tessaroon;

// Settings of sound, picture and play.
public static partial class Persistence
{
    /// <summary>Volumes are steps from 0 to 10. Other numbers may have been written into the file.</summary>
    private static int VolumeOf(SavedValue<int> saved) => Math.Clamp(saved.Value, 0, 10);

    private static readonly SavedValue<int> savedGlobalVolume = new("globalVolume", 10, SaveLocation.Device);
    /// <summary>
    /// Only reading clamps: 12 is stored as 12 but read as 10, and -3 is read as 0. The other
    /// volumes work the same way.
    /// </summary>
    public static int globalVolume { get => VolumeOf(savedGlobalVolume); set => savedGlobalVolume.Value = value; }

    private static readonly SavedValue<int> savedMusicVolume = new("musicVolume", 10, SaveLocation.Device);
    public static int musicVolume { get => VolumeOf(savedMusicVolume); set => savedMusicVolume.Value = value; }

    private static readonly SavedValue<int> savedHitSoundVolume = new("hitsoundVolume", 10, SaveLocation.Device);
    public static int hitSoundVolume { get => VolumeOf(savedHitSoundVolume); set => savedHitSoundVolume.Value = value; }

    private static readonly SavedValue<int> savedSfxVolume = new("sfxVolume", 10, SaveLocation.Device);
    public static int sfxVolume { get => VolumeOf(savedSfxVolume); set => savedSfxVolume.Value = value; }

    private static readonly SavedValue<int> savedInterfaceVolume = new("interfaceVolume", 10, SaveLocation.Device);
    public static int interfaceVolume { get => VolumeOf(savedInterfaceVolume); set => savedInterfaceVolume.Value = value; }

    /// <summary>
    /// Holds the name of the enum member rather than its number, so renaming a SystemLanguage
    /// member would break the match with existing saves, while renumbering would not.
    /// </summary>
    private static readonly SavedValue<string> savedLanguage = new("language", "", SaveLocation.Device);
    public static SystemLanguage language
    {
        get => savedLanguage.Value.ToEnum(SystemLanguages.Current);
        set => savedLanguage.Value = value.ToString();
    }

    /// <summary>
    /// 999 is a marker and not a real offset, so readers must test for it before using the number
    /// as seconds.
    /// </summary>
    private static readonly SavedValue<float> savedInputOffset = new("offset", 999, SaveLocation.Device);
    /// <summary>The single input offset of old versions, in seconds; 999 if it was never set.</summary>
    public static float inputOffset { get => savedInputOffset.Value; set => savedInputOffset.Value = value; }

    private static readonly SavedValue<float> savedVisualOffset = new("offset_v", location: SaveLocation.Device);
    /// <summary>In seconds.</summary>
    public static float visualOffset { get => savedVisualOffset.Value; set => savedVisualOffset.Value = value; }

    internal static readonly SavedValue<int> savedAudioBufferSize = new("audioBufferSize", location: SaveLocation.Device);
    /// <summary>In samples; the default size until it is set. A new size restarts the sound output.</summary>
    public static int audioBufferSize
    {
        // Asks the audio output while nothing is saved, so the answer can differ between devices.
        get => savedAudioBufferSize.ValueOr(Audio.BufferFrames);
        // The assignment runs from right to left: the output gets the new size first, then the
        // same number is saved. What is saved is the requested size, even if reading BufferFrames
        // back were to give another.
        set => savedAudioBufferSize.Value = Audio.BufferFrames = value;
    }

    private static readonly SavedValue<VisualQuality> savedVisualQuality =
        new("visualQuality", VisualQuality.High, SaveLocation.Device);
    public static VisualQuality visualQuality { get => savedVisualQuality.Value; set => savedVisualQuality.Value = value; }

    private static readonly SavedValue<VisualEffects> savedVisualEffects =
        new("visualEffects", VisualEffects.Full, SaveLocation.Device);
    /// <summary>
    /// The bare choice without the override in visualEffects. An options menu that showed
    /// visualEffects instead would display Full inside a custom level, whatever the player had
    /// picked.
    /// </summary>
    public static VisualEffects realVisualEffects { get => savedVisualEffects.Value; set => savedVisualEffects.Value = value; }
    /// <summary>The player's choice, but always full in the editor and for custom and featured levels.</summary>
    public static VisualEffects visualEffects
    {
        // The override needs both a running scnGame and a level that is not built in. With Minimum
        // chosen, a custom level reads Full, while a built-in level or a scene without scnGame
        // reads Minimum. Writing still changes the choice, so a value set in a custom level may
        // not be what is read back there.
        get => scnGame.instance.Exists() && !QuorBase.isInternalLevel ? VisualEffects.Full : realVisualEffects;
        set => realVisualEffects = value;
    }
    /// <summary>Whether the scenery of built-in levels and hubs should stay calm, with less movement.</summary>
    public static bool prefersReducedMotion => visualEffects == VisualEffects.Minimum || visualQuality == VisualQuality.Low;

    /// <summary>
    /// Whether this was ever set matters apart from its number: ApplyFrameRate lifts the limit
    /// under vertical sync only while it is unset. Saving the maximum as a default would therefore
    /// turn no limit into a fixed one.
    /// </summary>
    private static readonly SavedValue<int> savedFrameRate = new("targetFramerate", location: SaveLocation.Device);
    public static int targetFrameRate
    {
        get => savedFrameRate.ValueOr(GameServices.Instance.MaxFrameRate);
        // A choice takes effect at once, also under vertical sync, and from then on ApplyFrameRate
        // uses it instead of 0.
        set => savedFrameRate.Value = QelUtils.targetFrameRate = value;
    }

    /// <summary>
    /// With vertical sync, there is no limit unless the player has set one, because it would make frame times uneven.
    /// </summary>
    public static void ApplyFrameRate() =>
        QelUtils.targetFrameRate = Window.HasVerticalSync && !savedFrameRate.IsSet ? 0 : targetFrameRate;

    /// <summary>
    /// Passed on as it is, so callers must handle -1 themselves, unlike targetFrameRate, which
    /// replaces a missing choice.
    /// </summary>
    private static readonly SavedValue<int> savedFrameRateMobile = new("targetFrameRateMobile", -1);
    /// <summary>-1 when never chosen.</summary>
    public static int targetFrameRateMobile { get => savedFrameRateMobile.Value; set => savedFrameRateMobile.Value = value; }

    private static readonly SavedValue<int> savedVSync = new("vSyncKey");
    /// <summary>1 to follow the refresh rate of the screen, otherwise 0.</summary>
    public static int vSync { get => savedVSync.ValueOr(Window.HasVerticalSync ? 1 : 0); set => savedVSync.Value = value; }

    internal static readonly SavedValue<int> savedAntiAliasing = new("antiAliasing", 1, cloudRule: CloudMergeRule.CloudWinsOnce);
    public static int antiAliasing { get => savedAntiAliasing.Value; set => savedAntiAliasing.Value = value; }

    private static readonly SavedValue<bool> savedFullScreen = new("fullscreen", location: SaveLocation.Device);
    public static bool fullScreen { get => savedFullScreen.Value; set => savedFullScreen.Value = value; }

    /// <summary>
    /// Width and height are two separate keys; writing them only through resolution keeps them a
    /// matching pair.
    /// </summary>
    private static readonly SavedValue<int> savedWidth = new("screenWidth", location: SaveLocation.Device);
    private static readonly SavedValue<int> savedHeight = new("screenHeight", location: SaveLocation.Device);
    /// <summary>The chosen resolution in pixels; 0 by 0 until the player chooses one.</summary>
    public static (int Width, int Height) resolution
    {
        get => (savedWidth.Value, savedHeight.Value);
        set => (savedWidth.Value, savedHeight.Value) = value;
    }

    private static readonly SavedValue<bool> savedVibration = new("vibrate");
    public static bool vibration
    {
        // Until the player chooses, vibration is on for iOS and off elsewhere.
        get => savedVibration.ValueOr(QuorBase.platform == Platform.iOS);
        set
        {
            // GCS.d_vibrate is a second copy of the setting, so writing savedVibration alone would
            // leave the two different.
            savedVibration.Value = GCS.d_vibrate = value;
            if (!value) GameServices.Instance.CancelVibration();
        }
    }

    private static readonly SavedValue<HitMarginLimit> savedHitMarginLimit = new("hitMarginLimit");
    public static HitMarginLimit hitMarginLimit { get => savedHitMarginLimit.Value; set => savedHitMarginLimit.Value = value; }

    /// <summary>
    /// The default is given explicitly, as the enum's own zero value would be Off.
    /// </summary>
    private static readonly SavedValue<SkipIntroBehavior> savedSkipIntro = new("skipIntro", SkipIntroBehavior.AfterFirstTry);
    public static SkipIntroBehavior skipIntroBehavior { get => savedSkipIntro.Value; set => savedSkipIntro.Value = value; }

    private static readonly SavedValue<MultitapTileBehavior> savedMultitap =
        new("multitapTileBehavior", cloudRule: CloudMergeRule.CloudWinsOnce);
    public static MultitapTileBehavior multiTapTileBehavior { get => savedMultitap.Value; set => savedMultitap.Value = value; }

    private static readonly SavedValue<HoldBehavior> savedHoldBehavior = new("holdBehavior", cloudRule: CloudMergeRule.CloudWinsOnce);
    public static HoldBehavior holdBehavior { get => savedHoldBehavior.Value; set => savedHoldBehavior.Value = value; }

    private static readonly SavedValue<bool> savedFreeroamInvuln = new("freeroamInvuln", cloudRule: CloudMergeRule.CloudWinsOnce);
    public static bool freeroamInvulnerability { get => savedFreeroamInvuln.Value; set => savedFreeroamInvuln.Value = value; }

    private static readonly SavedValue<ErrorMeterSize> savedMeterSize = new("hitErrorMeterSize", cloudRule: CloudMergeRule.CloudWinsOnce);
    public static ErrorMeterSize hitErrorMeterSize { get => savedMeterSize.Value; set => savedMeterSize.Value = value; }

    private static readonly SavedValue<ErrorMeterShape> savedMeterShape =
        new("hitErrorMeterShape", cloudRule: CloudMergeRule.CloudWinsOnce);
    public static ErrorMeterShape hitErrorMeterShape { get => savedMeterShape.Value; set => savedMeterShape.Value = value; }

    private static readonly SavedValue<bool> savedDetailedResults = new("showDetailedResults", cloudRule: CloudMergeRule.CloudWinsOnce);
    public static bool showDetailedResults { get => savedDetailedResults.Value; set => savedDetailedResults.Value = value; }

    private static readonly SavedValue<bool> savedShowXAccuracy = new("showXAccuracy");
    public static bool showXAccuracy { get => savedShowXAccuracy.Value; set => savedShowXAccuracy.Value = value; }

    private static readonly SavedValue<bool> savedAnimateSpeedChange = new("animateSpeedChanges", true);
    public static bool animateSpeedChange { get => savedAnimateSpeedChange.Value; set => savedAnimateSpeedChange.Value = value; }

    private static readonly SavedValue<bool> savedHideCursor = new("hideCursorWhilePlaying");
    public static bool GetHideCursorWhilePlaying() => savedHideCursor.Value;
    public static void SetHideCursorWhilePlaying(bool hide) => savedHideCursor.Value = hide;

    private static readonly SavedValue<bool> savedAsynchronousInput = new("useAsynchronousInput");
    /// <summary>
    /// A Steam Deck on SteamOS reads false whatever was chosen. The saved choice stays untouched,
    /// so it still holds wherever that check is false.
    /// </summary>
    public static bool GetChosenAsynchronousInput() => !QelC.isSteamDeckOnSteamOS && savedAsynchronousInput.Value;
    public static void SetChosenAsynchronousInput(bool chosen) => savedAsynchronousInput.Value = chosen;

    private static readonly SavedValue<int> savedDifficulty = new("defaultDifficulty", (int)Difficulty.Normal);
    /// <summary>
    /// Clamps before the cast, so a saved number that is out of range becomes the nearest end: -1
    /// reads as 0, and anything above MaxDifficulty reads as MaxDifficulty.
    /// </summary>
    public static Difficulty GetDefaultDifficulty() => (Difficulty)Math.Clamp(savedDifficulty.Value, 0, MaxDifficulty);
    public static void SetDefaultDifficulty(Difficulty difficulty) => savedDifficulty.Value = (int)difficulty;

    private static readonly SavedValue<bool> savedAchievementsEnabled = new("showAchievements", true, SaveLocation.Device);
    /// <summary>Whether achievements are enabled. A change takes effect immediately.</summary>
    public static bool areAchievementsEnabled
    {
        get => savedAchievementsEnabled.Value;
        set
        {
            // Stored before Begin runs, so whatever reads this property during that call sees the
            // new choice. Begin runs on every assignment, even if the value is the same as before.
            savedAchievementsEnabled.Value = value;
            GameServices.Begin();
        }
    }

    private static readonly SavedValue<bool> savedHidePresence = new("hideRichPresenceDetails");
    public static bool hideRichPresenceDetails { get => savedHidePresence.Value; set => savedHidePresence.Value = value; }
}
