namespace Tessaroon;

/// <summary>Determines which keys of a frame count as presses, and has them judged one by one.</summary>
public partial class scrController
{
    private readonly PressQueue presses = new();
    private readonly PressHandler pressHandler;

    /// <summary>Real time of the frame of each press that hasn't been judged yet.</summary>
    public List<double> keyTimes => presses.Times;
    private List<AnyKeyCode> holdKeys = [];
    /// <summary>
    /// Number of presses in this frame beyond the key limit. Always 0 at present, because no limit is enforced.
    /// </summary>
    public int keyLimiterOverCounter => presses.OverKeyLimitCount;
    /// <summary>Whether the last hit landed on a midspin. The next press then counts at any angle.</summary>
    public bool midspinInfiniteMargin => pressHandler.HasLandedOnMidspin;
    /// <summary>Whether a forgiven miss is being carried out as a hit.</summary>
    public bool noFailInfiniteMargin => pressHandler.IsForgivenMiss;
    /// <summary>Whether a second press in the same frame may be punished.</summary>
    public bool multipressPenalty => pressHandler.CanPunishSecondPress;
    public bool multipressAndHasPressedFirstPress => pressHandler.HasSecondPress;
    /// <summary>Number of harmless double presses since the last single press.</summary>
    public int consecMultipressCounter => pressHandler.Damage.HarmlessMultipressCount;
    /// <summary>Whether presses are accepted.</summary>
    public bool responsive = true;
    /// <summary>Seconds until presses are accepted again.</summary>
    public float lockInput;
    /// <summary>Smoothed duration of a frame, to tell a double press from two quick presses.</summary>
    public float averageFrameTime;
    public bool isCutscene;
    public bool exitingToMainMenu;
    private bool validInputWasReleasedThisFrame;
    private scrDpadInputChecker dpadInputChecker = null!;

    public bool holding => holdKeys.Count > 0;
    /// <summary>Whether auto-play is on, or the hit being carried out is automatic.</summary>
    internal bool isAutoPlaying => QelC.auto || pressHandler.IsHitAutomatic;

    public scrController() => pressHandler = new PressHandler(this, presses);

    /// <summary>Whether there was a press in this frame. Clicks on buttons usually don't count.</summary>
    public bool ValidInputWasTriggered()
    {
        if (exitingToMainMenu || paused) return false;
        if (!Input.AnyWentDown && !dpadInputChecker.anyDirDown && !QelInput.mainPress && CountNewTouches() == 0) return false;
        return CountValidKeysPressed() > 0;
    }

    private int CountValidKeysPressed()
    {
        presses.OverKeyLimitCount = 0;
        int count = QelInput.mainPressCount + CountNewTouches();
        if (count == 0) return 0;
        return Math.Max(0, count - CountClicksOnInterface());
    }

    /// <summary>Whether a key of the current hold was released. Removes such keys from <see cref="holdKeys"/>.</summary>
    private bool ValidInputWasReleased()
    {
        int previousCount = holdKeys.Count;
        for (int i = holdKeys.Count - 1; i >= 0; i--)
            if (!(holdKeys[i].value == null ? IsScreenTouched : QelInput.IsMainHeld(holdKeys[i]))) holdKeys.RemoveAt(i);
        return holdKeys.Count < previousCount;
    }

    public void LockInput(float seconds)
    {
        if (seconds <= 0) return;
        lockInput = seconds;
        responsive = false;
    }

    public void UnlockInput()
    {
        lockInput = 0;
        responsive = true;
    }

    /// <summary>
    /// Counts down <see cref="lockInput"/> in real time like the song, and before this frame's presses are judged. Otherwise a
    /// long frame would prolong the lock, and the press after a pause would be lost.
    /// </summary>
    private void UpdateLockInput()
    {
        if (lockInput <= 0 || responsive) return;
        lockInput -= Time.RealDelta * Time.Scale * conductor.song.Pitch;
        if (lockInput <= 0) UnlockInput();
    }

    /// <summary>
    /// Handles all presses of a frame. After a press that moves the planets on, or counts as one of several taps, the next one is
    /// judged immediately. After any other press, the rest wait for the next frame.
    /// </summary>
    private void Simulated_PlayerControl_Update()
    {
        if (paused || isCutscene || !currFloor.Exists()) return;
        validInputWasReleasedThisFrame = ValidInputWasReleased();
        nextTileIsHoldCached = FindNextTileAfterMidspins() is { holdLength: >= 0 };

        RepeatWhileAdvancing(static controller => controller.CheckPostHoldFail());
        RepeatWhileAdvancing(static controller => controller.MascotHoldHit());
        QueuePresses();
        UpdateHoldBehavior();
        RepeatWhileAdvancing(static controller => controller.HitHoldFloorsIfStartedAtHold());
        RepeatWhileAdvancing(static controller => controller.CheckPreHoldFail());
        RepeatWhileAdvancing(static controller => controller.JudgeNextPress());

        if (QelInput.GetMain(ButtonState.WentUp) > 0) HitInputEvent(false, InputEventState.Up);
    }

    /// <summary>The next tile, skipping midspins that the planets pass immediately.</summary>
    private scrFloor? FindNextTileAfterMidspins()
    {
        scrFloor? floor = currFloor!.nextfloor;
        while (floor is { midSpin: true, freeroam: false, nextfloor: not null }) floor = floor.nextfloor;
        return floor;
    }

    private void RepeatWhileAdvancing(Action<scrController> step)
    {
        (int, int) previous;
        do
        {
            previous = GetTileAndTaps();
            step(this);
        }
        while (GetTileAndTaps() != previous);
    }

    /// <summary>The current tile, and the number of taps already made for the next one.</summary>
    private (int Tile, int Taps) GetTileAndTaps() => (currFloor!.seqID, currFloor.nextfloor.OrNull()?.tapsSoFar ?? 0);

    private void QueuePresses()
    {
        if (!ValidInputWasTriggered()) return;
        RecordKeyPresses();
        int count = CountValidKeysPressed();
        presses.Add(count);
        if (count == 1) pressHandler.Damage.ResetMultipresses();
    }

    private void JudgeNextPress()
    {
        if (presses.IsEmpty || currentState != States.PlayerControl || GCS.d_stationary || GCS.d_freeroam || benchmarkMode)
            return;
        scrFloor floor = currFloor!;
        bool waitsForHold = !_nextTileIsHold && floor is { holdLength: >= 0, midSpin: false } && strictHolds && holding
            && floor.holdCompletion >= _holdMargin;
        bool isAtEnd = gameworld && !floor.nextfloor.Exists();
        if (waitsForHold || isAtEnd) return;
        presses.TryDequeue();
        if (!midspinInfiniteMargin && ((QelC.auto && gameworld) || (_nextTileIsAuto && !floor.freeroam)))
        {
            HitInputEvent(false, InputEventState.Down);
            return;
        }
        HitAndRecordHoldKeys();
        if (!midspinInfiniteMargin) return;
        presses.TryDequeue();
        HitAndRecordHoldKeys();
    }

    /// <summary>
    /// Carries out a press. If it lands on a hold, remembers the keys that must be kept down: those pressed in this frame or, if
    /// there are none, those held now. A press that was added by a midspin has no key.
    /// </summary>
    private void HitAndRecordHoldKeys()
    {
        if (!Hit(isAuto: false, isForgivenMiss: false, isKeyPress: !midspinInfiniteMargin) || currFloor is not { holdLength: >= 0 }) return;
        holdKeys.Clear();
        holdKeys.AddRange(QelInput.mainPress ? QelInput.GetMainPressKeys() : QelInput.GetMainHeldKeys());
        if (IsScreenTouched) holdKeys.Add(touchKey);
        if (!holding) run.TakeOverTile = currentSeqID;
    }

    private int CountClicksOnInterface()
    {
        if (isMobile || isCutscene || !Interface.IsPointerTaken) return 0;
        int clicks = 0;
        foreach (KeyCode button in QelInputType_Mouse.MouseKeys)
            if (Input.WentDown(button)) clicks++;
        return clicks;
    }

    private void RecordKeyPresses()
    {
        foreach (AnyKeyCode key in QelInput.GetMainPressKeys())
        {
            if (key.value is not KeyCode) continue;
            keyFrequency[key.value] = keyFrequency.GetValueOrDefault(key.value) + 1;
            keyTotal++;
        }
    }
}
