/*
 * Typed codes and key combinations flip flags in the shared classes QelC and GCS, and the rest of
 * the controller reads them when it judges presses. Most of the keys work only in debug mode with
 * Shift held. The metronome is checked on every debug update, before those conditions, because it
 * must start and stop without Shift. Separately, a countdown shared by three methods rejects drum
 * signals that follow an accepted one too closely.
 */
namespace Tessaroon;

/// <summary>Hidden modes and keys for testing levels. Every player on a desktop can use them.</summary>
public partial class scrController
{
    private const float boothModeDebounceCooldownTime = 0.1f;
    private const float MaxTimeToTypeDebugCheat = 8;
    private const int TogglesForScream = 25;

    private float boothModeDebounceCounter;
    /// <summary>
    /// Starts far enough in the past that a code typed before any DebugTileEnter is refused: at
    /// real time 0 the difference is 100 seconds, over the limit of 8.
    /// </summary>
    public double debugTileTime = -100;
    /// <summary>
    /// While set, hits in a level are automatic, and JudgeNextPress leaves presses unjudged.
    /// </summary>
    private bool benchmarkMode;

    private readonly QelCheatCode debugModeCheatCode = new("morvelix7");
    private readonly QelCheatCode typingModeCheatCode = new("plonka");
    private readonly QelCheatCode hideHudCheatCode = new("quenzo");
    private int numTimesSfxToggled;
    /// <summary>
    /// The reference stays after the object is destroyed, so test it with Exists or OrNull.
    /// </summary>
    private scrMetronome? metronome;

    /// <summary>The controller is disabled while the game is paused.</summary>
    public override void OnDisable() => StopMetronome();

    public void DebugTileEnter() => debugTileTime = Time.RealNow;
    public void ClearAllAchievements() => GameServices.Instance.ClearAllAchievements();
    public void SkipLevel() => PortalTravelAction(portalDestination);

    private void HandleCheatCodes()
    {
        // CheckCheatCode stands first so that it runs on every call, even when the time limit has
        // passed.
        bool hasTypedDebugCode = debugModeCheatCode.CheckCheatCode() && Time.RealNow - debugTileTime < MaxTimeToTypeDebugCheat;
        bool hasPressedDebugKey = Input.WentDown(KeyCode.F2) || (Input.IsHeld(KeyCode.LeftControl) && Input.WentDown(KeyCode.Home));
        if (!isMobile && (hasTypedDebugCode || hasPressedDebugKey)) ToggleDebugMode();
        if (typingModeCheatCode.CheckCheatCode())
        {
            GCS.typingMode = !GCS.typingMode;
            scrFlash.Flash(Color.White);
        }
        if (hideHudCheatCode.CheckCheatCode()) QelC.noHud = !QelC.noHud;
    }

    /// <summary>Switches debug mode. Ending it restores presses and hit sounds, since no key can do that any more.</summary>
    internal static void ToggleDebugMode()
    {
        QelC.debug = !QelC.debug;
        if (!QelC.debug) (GCS.d_stationary, GCS.d_freeroam, GCS.d_hitsounds) = (false, false, true);
    }

    private void HandleDeathSoundKeys()
    {
        if (!Input.WentDown(KeyCode.D) || !QelInput.holdingControl || !QelInput.holdingShift) return;
        bool wasOn = GCS.playDeathSound;
        // The 25th toggle forces the death sound on with the scream, whatever it was before. The
        // 26th clears the scream and switches the sound off again.
        bool playsScream = ++numTimesSfxToggled == TogglesForScream;
        GCS.playScream = playsScream;
        GCS.playDeathSound = playsScream || !wasOn;
        SfxSound feedbackSound = playsScream ? SfxSound.Scream : wasOn ? SfxSound.MascotDeactivate : SfxSound.MascotActivate;
        scrSfx.instance.OrNull()?.PlaySfx(feedbackSound, MixerGroup.InterfaceParent);
    }

    /// <summary>Debounces the drum at exhibitions, which sends several signals per beat. Tab lets staff skip levels.</summary>
    private void UpdateBoothMode()
    {
        if (!GCS.d_drumcontroller) return;
        // May end below zero, which the tests for > 0 allow. With frames of 0.03 seconds, 0.1 runs
        // out in the fourth.
        if (boothModeDebounceCounter > 0) boothModeDebounceCounter -= Time.Delta;
        if (!gameworld || !Input.WentDown(KeyCode.Tab)) return;
        disableCongratsMessage = true;
        OnLandOnPortal(Portal.EndOfLevel, null);
        PortalTravelAction(portalDestination);
    }

    /// <summary>
    /// Returns false if the press is probably an echo of the previous one. Otherwise starts the debounce time, except in menus
    /// and free-roam fields.
    /// </summary>
    internal bool TryPassBoothDebounce()
    {
        // A rejected press doesn't restart the countdown, so echoes can't prolong it: after a
        // press at 0 seconds, one at 0.04 is refused and one at 0.12 passes.
        if (boothModeDebounceCounter > 0) return false;
        StartBoothDebounce();
        return true;
    }

    internal void StartBoothDebounce()
    {
        if (gameworld) boothModeDebounceCounter = boothModeDebounceCooldownTime;
    }

    /// <summary>Plays the beats of the song in a level if debug mode is on and hit sounds are switched off.</summary>
    private void UpdateMetronome()
    {
        bool isMetronomeOn = QelC.debug && !GCS.d_hitsounds && gameworld && conductor.hasSongStarted;
        if (!isMetronomeOn) StopMetronome();
        if (!isMetronomeOn || metronome.Exists()) return;
        // A beat of 0.5 seconds at pitch 1.25 lasts 0.4, which gives 150 bpm. Rounding up picks
        // the first beat that isn't past: with a start of 10 and a time of 11.3, 3.25 beats become
        // 4, so the first tick is at 11.6.
        double beatSeconds = conductor.crotchetAtStart / conductor.song.Pitch, start = conductor.dspTimeSongPosZero;
        metronome = (scrMetronome)new SceneObject("Metronome").Add(new scrMetronome
        {
            bpm = 60 / beatSeconds, startTime = start + beatSeconds * Math.Ceiling((conductor.dspTime - start) / beatSeconds),
        });
    }

    private void StopMetronome() => metronome.OrNull()?.Object.Destroy();

    private void DebugUpdate()
    {
        UpdateMetronome();
        if (!QelC.debug || !QelInput.holdingShift) return;
        // Tests for a held key, so scrubbing repeats on each update until the key is released.
        if (Input.IsHeld(KeyCode.Comma)) ScrubAdjacent(forward: false);
        if (Input.IsHeld(KeyCode.Period)) ScrubAdjacent(forward: true);
        foreach (KeyCode key in Input.Pressed) HandleDebugKey(key);
    }

    private void HandleDebugKey(KeyCode key)
    {
        switch (key)
        {
            case KeyCode.A:
                QelC.auto = !QelC.auto;
                break;
            case KeyCode.H:
                // Only the clearing depends on Control. The next line runs either way, so Control
                // clears first and then gives again.
                if (QelInput.holdingControl) ClearAllAchievements();
                Persistence.GiveAchievements();
                break;
            case KeyCode.M:
                GCS.d_hitsounds = !GCS.d_hitsounds;
                // With hit sounds off, UpdateMetronome starts the metronome on its next call in a
                // level whose song has started.
                if (!GCS.d_hitsounds) audioManager.StopAllSounds();
                scrDebugHUDMessage.LogBool(GCS.d_hitsounds, "Hit Sounds");
                break;
            case KeyCode.N when gameworld:
                BeatLevel();
                break;
            case KeyCode.R when !GCS.lofiVersion:
                // Must come before Restart, which gets the same argument with or without Control.
                if (Input.IsHeld(KeyCode.LeftControl)) GCS.checkpointNum = 0;
                Restart(fromBeginning: false);
                break;
            case KeyCode.U when !GCS.lofiVersion:
                GCS.checkpointNum = GCS.customInternalUseCheckpoint;
                Restart(fromBeginning: false);
                break;
            case KeyCode.Slash:
                Scrub(customCheckpoint, false);
                break;
            case KeyCode.P when gameworld && isOfficialLevel:
                // The var pattern matches even null and only names the result, so LevelExists
                // decides.
                if (GetPreviousLevelName() is var previous && QelUtils.LevelExists(previous))
                    EnterLevel(previous, GCS.speedTrialMode);
                break;
            case KeyCode.Z:
                // While on, JudgeNextPress returns before it takes a press from the queue.
                // MascotHoldHit doesn't check this flag.
                GCS.d_stationary = !GCS.d_stationary;
                scrDebugHUDMessage.LogBool(GCS.d_stationary, "Stationary");
                break;
            case KeyCode.O:
                QelC.noHud = !QelC.noHud;
                scrDebugHUDMessage.LogBool(QelC.noHud, "No HUD");
                break;
            case KeyCode.Y:
                QelC.partialNoHud = !QelC.partialNoHud;
                scrDebugHUDMessage.LogBool(QelC.partialNoHud, "No HUD (Partial)");
                break;
            case KeyCode.Backslash when background.Exists():
                background.SetActive(!background.ActiveSelf);
                break;
        }
    }
}
