namespace Tessaroon;

/// <summary>Determines which keys of a frame count as presses, and has them judged one by one.</summary>
public partial class scrController
{
    private readonly PressQueue presses = new();
    private readonly PressAnswer answer;

    /// <summary>Real time of the frame of each press that hasn't been judged yet.</summary>
    public List<double> keyTimes => presses.Times;
    public List<AnyKeyCode> holdKeys = [];
    /// <summary>
    /// Number of presses in this frame beyond the key limit. Always 0 at present, because no limit is enforced.
    /// </summary>
    public int keyLimiterOverCounter => presses.OverLimit;
    /// <summary>Whether the last hit landed on a midspin. The next press then counts at any angle.</summary>
    public bool midspinInfiniteMargin => answer.FollowsMidspin;
    /// <summary>Whether a forgiven miss is being carried out as a hit.</summary>
    public bool noFailInfiniteMargin => answer.ForcesMiss;
    /// <summary>Whether a second press in the same frame may be punished.</summary>
    public bool multipressPenalty => answer.PunishesSecond;
    public bool multipressAndHasPressedFirstPress => answer.HasSecond;
    /// <summary>Number of harmless double presses since the last single press.</summary>
    public int consecMultipressCounter => answer.Damage.Multipresses;
    /// <summary>Whether presses are accepted.</summary>
    public bool responsive = true;
    /// <summary>Seconds until presses are accepted again.</summary>
    public float lockInput;
    /// <summary>Smoothed duration of a frame, to tell a double press from two quick presses.</summary>
    public float averageFrameTime;
    public bool isCutscene;
    public bool exitingToMainMenu;
    public bool validInputWasReleasedThisFrame;
    public scrDpadInputChecker dpadInputChecker = null!;

    public bool holding => holdKeys.Count > 0;
    /// <summary>Whether auto-play is on, or the hit being carried out is automatic.</summary>
    internal bool playsItself => QelC.auto || answer.IsAutomatic;

    public scrController() => answer = new PressAnswer(this, presses);

    /// <summary>Whether there was a press in this frame. Clicks on buttons usually don't count.</summary>
    public bool ValidInputWasTriggered()
    {
        if (exitingToMainMenu || paused) return false;
        if (!Input.IsAnyDown && !dpadInputChecker.anyDirDown && !QelInput.mainPress && CountTouchesBegun() == 0) return false;
        return CountValidKeysPressed() > 0;
    }

    public int CountValidKeysPressed()
    {
        presses.OverLimit = 0;
        int count = QelInput.mainPressCount + CountTouchesBegun();
        if (count == 0) return 0;
        return Math.Max(0, count - ClicksOnInterface());
    }

    /// <summary>Whether a key of the current hold was released. Removes such keys from <see cref="holdKeys"/>.</summary>
    public bool ValidInputWasReleased()
    {
        int before = holdKeys.Count;
        for (int i = holdKeys.Count - 1; i >= 0; i--)
            if (!(holdKeys[i].value == null ? IsTouched : QelInput.IsMainHeld(holdKeys[i]))) holdKeys.RemoveAt(i);
        return holdKeys.Count < before;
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
        nextTileIsHoldCached = FirstTileAhead() is { holdLength: >= 0 };

        WhileMovingOn(static controller => controller.CheckPostHoldFail());
        WhileMovingOn(static controller => controller.MascotHoldHit());
        QueuePresses();
        UpdateHoldBehavior();
        WhileMovingOn(static controller => controller.HitHoldFloorsIfStartedAtHold());
        WhileMovingOn(static controller => controller.CheckPreHoldFail());
        WhileMovingOn(static controller => controller.JudgeNextPress());

        if (QelInput.GetMain(ButtonState.WentUp) > 0) HitInputEvent(false, InputEventState.Up);
    }

    /// <summary>The next tile, skipping midspins that the planets pass immediately.</summary>
    private scrFloor? FirstTileAhead()
    {
        scrFloor? floor = currFloor!.nextfloor;
        while (floor is { midSpin: true, freeroam: false, nextfloor: not null }) floor = floor.nextfloor;
        return floor;
    }

    private void WhileMovingOn(Action<scrController> step)
    {
        (int, int) before;
        do
        {
            before = Reached();
            step(this);
        }
        while (Reached() != before);
    }

    /// <summary>The current tile, and the number of taps already made for the next one.</summary>
    private (int Tile, int Taps) Reached() => (currFloor!.seqID, currFloor.nextfloor.OrNull()?.tapsSoFar ?? 0);

    private void QueuePresses()
    {
        if (!ValidInputWasTriggered()) return;
        TallyKeys();
        int count = CountValidKeysPressed();
        presses.Add(count);
        if (count == 1) answer.Damage.ForgetMultipresses();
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
        presses.Take();
        if (!midspinInfiniteMargin && ((QelC.auto && gameworld) || (_nextTileIsAuto && !floor.freeroam)))
        {
            HitInputEvent(false, InputEventState.Down);
            return;
        }
        HitAndHold();
        if (!midspinInfiniteMargin) return;
        presses.Take();
        HitAndHold();
    }

    /// <summary>
    /// Carries out a press. If it lands on a hold, remembers the keys that must be kept down: those pressed in this frame or, if
    /// there are none, those held now. A press that was added by a midspin has no key.
    /// </summary>
    private void HitAndHold()
    {
        if (!Hit(isAuto: false, forcesMiss: false, isKey: !midspinInfiniteMargin) || currFloor is not { holdLength: >= 0 }) return;
        holdKeys.Clear();
        holdKeys.AddRange(QelInput.mainPress ? QelInput.GetMainPressKeys() : QelInput.GetMainHeldKeys());
        if (IsTouched) holdKeys.Add(touch);
        if (!holding) startTile = currentSeqID;
    }

    private int ClicksOnInterface()
    {
        if (isMobile || isCutscene || !Interface.IsPointerOver) return 0;
        int clicks = 0;
        foreach (KeyCode button in QelInputType_Mouse.MouseKeys)
            if (Input.WentDown(button)) clicks++;
        return clicks;
    }

    private void TallyKeys()
    {
        foreach (AnyKeyCode key in QelInput.GetMainPressKeys())
        {
            if (key.value is not KeyCode) continue;
            keyFrequency[key.value] = keyFrequency.GetValueOrDefault(key.value) + 1;
            keyTotal++;
        }
    }
}
