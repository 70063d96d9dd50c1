namespace Tessaroon;

/// <summary>
/// What all scenes share: the run's switches (use them through <see cref="QelC"/>), colours, pictures and sounds. One
/// instance a run, reached through <c>QuorBase.gc</c>.
/// </summary>
public sealed partial class QelConstants
{
    private static QelConstants? held;

    public static QelConstants data => held ??= new QelConstants();

    public bool debug;
    public bool auto;
    public bool practice;
    public bool noHud;
    public bool forceShowTitle;
    public bool useOldAuto;
    public bool skipCutscenes;
    /// <summary>Play starts from this tile, for trying out a level.</summary>
    public bool customCheckpoint;
    public int customCheckpointPos;
    public bool forceNoSteamworks;
    public bool isSteamDeckOnSteamOS;
    public bool hidePemmelGimmicks;
    public bool deleteSavedProgress;
    public bool forceUnlockAllLevels;
    public bool hideProEvents;
    public bool forceLanguage;
    public SystemLanguage forcedLanguage = SystemLanguage.English;
    public string version = "1.0.0";

    public bool forceMobile { get => DeviceInfo.IsForcedMobile; set => DeviceInfo.IsForcedMobile = value; }
    public bool runningOnSteamDeck { get => DeviceInfo.HasGamepad; set => DeviceInfo.HasGamepad = value; }
}
