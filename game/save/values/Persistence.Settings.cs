namespace Tessaroon;

// Settings of sound, picture and play.
public static partial class Persistence
{
    // Volumes are steps: 10 is full.
    public static int globalVolume
    {
        get => generalPrefs.GetInt("globalVolume", 10);
        set => generalPrefs.SetInt("globalVolume", value);
    }
    public static int musicVolume
    {
        get => generalPrefs.GetInt("musicVolume", 10);
        set => generalPrefs.SetInt("musicVolume", value);
    }
    public static int hitSoundVolume
    {
        get => generalPrefs.GetInt("hitsoundVolume", 10);
        set => generalPrefs.SetInt("hitsoundVolume", value);
    }
    public static int sfxVolume { get => generalPrefs.GetInt("sfxVolume", 10); set => generalPrefs.SetInt("sfxVolume", value); }
    public static int interfaceVolume
    {
        get => generalPrefs.GetInt("interfaceVolume", 10);
        set => generalPrefs.SetInt("interfaceVolume", value);
    }

    public static SystemLanguage language
    {
        get => generalPrefs.GetString("language").ToEnum(SystemLanguages.Current);
        set => generalPrefs.SetString("language", value.ToString());
    }

    /// <summary>The single input offset of old versions in seconds; 999 was never set.</summary>
    public static float inputOffset
    {
        get => KeyValueStore.GetFloat("offset", 999);
        set => KeyValueStore.SetFloat("offset", value);
    }
    /// <summary>In seconds.</summary>
    public static float visualOffset
    {
        get => generalPrefs.GetFloat("offset_v");
        set => generalPrefs.SetFloat("offset_v", value);
    }
    /// <summary>
    /// In samples; until the player chooses, what the sound output takes by itself. Setting it restarts the output.
    /// </summary>
    public static int audioBufferSize
    {
        get => KeyValueStore.GetInt("audioBufferSize", Audio.BufferFrames);
        set
        {
            KeyValueStore.SetInt("audioBufferSize", value);
            Audio.BufferFrames = value;
        }
    }

    public static VisualQuality visualQuality
    {
        get => GetChoice("visualQuality", VisualQuality.High);
        set => SetChoice("visualQuality", value);
    }
    /// <summary>Level files always get their full effects.</summary>
    public static VisualEffects visualEffects
    {
        get => scnGame.instance.Exists() ? VisualEffects.Full : realVisualEffects;
        set => realVisualEffects = value;
    }
    public static VisualEffects realVisualEffects
    {
        get => GetChoice("visualEffects", VisualEffects.Full);
        set => SetChoice("visualEffects", value);
    }
    public static int targetFrameRate
    {
        get => generalPrefs.GetInt("targetFramerate", GameServices.Instance.MaxFrameRate);
        set => generalPrefs.SetInt("targetFramerate", QelUtils.targetFrameRate = value);
    }
    /// <summary>-1 when never chosen.</summary>
    public static int targetFrameRateMobile
    {
        get => generalPrefs.GetInt("targetFrameRateMobile", -1);
        set => generalPrefs.SetInt("targetFrameRateMobile", value);
    }
    /// <summary>1 follows the screen's own pace.</summary>
    public static int vSync
    {
        get => generalPrefs.GetInt("vSyncKey", Window.HasVerticalSync ? 1 : 0);
        set => generalPrefs.SetInt("vSyncKey", value);
    }
    public static int antiAliasing
    {
        get => generalPrefs.GetInt("antiAliasing", 1);
        set => generalPrefs.SetInt("antiAliasing", value);
    }

    public static bool vibration
    {
        get => generalPrefs.GetBool("vibrate", QuorBase.platform == Platform.iOS);
        set
        {
            generalPrefs.SetBool("vibrate", value);
            GCS.d_vibrate = value;
            if (!value) GameServices.Instance.CancelVibration();
        }
    }

    public static HitMarginLimit hitMarginLimit
    {
        get => GetChoice<HitMarginLimit>("hitMarginLimit");
        set => SetChoice("hitMarginLimit", value);
    }
    public static SkipIntroBehavior skipIntroBehavior
    {
        get => GetChoice("skipIntro", SkipIntroBehavior.AfterFirstTry);
        set => SetChoice("skipIntro", value);
    }
    public static MultitapTileBehavior multiTapTileBehavior
    {
        get => GetChoice<MultitapTileBehavior>("multitapTileBehavior");
        set => SetChoice("multitapTileBehavior", value);
    }
    public static HoldBehavior holdBehavior
    {
        get => GetChoice<HoldBehavior>("holdBehavior");
        set => SetChoice("holdBehavior", value);
    }
    public static bool freeroamInvulnerability
    {
        get => generalPrefs.GetBool("freeroamInvuln");
        set => generalPrefs.SetBool("freeroamInvuln", value);
    }
    public static ErrorMeterSize hitErrorMeterSize
    {
        get => GetChoice<ErrorMeterSize>("hitErrorMeterSize");
        set => SetChoice("hitErrorMeterSize", value);
    }
    public static ErrorMeterShape hitErrorMeterShape
    {
        get => GetChoice<ErrorMeterShape>("hitErrorMeterShape");
        set => SetChoice("hitErrorMeterShape", value);
    }
    public static bool showDetailedResults
    {
        get => generalPrefs.GetBool("showDetailedResults");
        set => generalPrefs.SetBool("showDetailedResults", value);
    }
    public static bool showXAccuracy
    {
        get => generalPrefs.GetBool("showXAccuracy");
        set => generalPrefs.SetBool("showXAccuracy", value);
    }
    public static bool animateSpeedChange
    {
        get => generalPrefs.GetBool("animateSpeedChanges", true);
        set => generalPrefs.SetBool("animateSpeedChanges", value);
    }

    public static bool GetHideCursorWhilePlaying() => generalPrefs.GetBool("hideCursorWhilePlaying");
    public static void SetHideCursorWhilePlaying(bool hide) => generalPrefs.SetBool("hideCursorWhilePlaying", hide);
    public static bool GetChosenAsynchronousInput() => !QelC.isSteamDeckOnSteamOS && generalPrefs.GetBool("useAsynchronousInput");
    public static void SetChosenAsynchronousInput(bool chosen) => generalPrefs.SetBool("useAsynchronousInput", chosen);
    public static Difficulty GetDefaultDifficulty() =>
        (Difficulty)Math.Clamp(generalPrefs.GetInt("defaultDifficulty", 1), 0, MaxDifficulty);
    public static void SetDefaultDifficulty(Difficulty difficulty) => generalPrefs.SetInt("defaultDifficulty", (int)difficulty);

    public static bool hideRichPresenceDetails
    {
        get => GCS.isDev && generalPrefs.GetBool("hideRichPresenceDetails");
        set => generalPrefs.SetBool("hideRichPresenceDetails", value);
    }
}
