namespace Tessaroon;

/// <summary>Which keys of a frame are presses, and how they are judged one by one.</summary>
public partial class scrController
{
    private readonly PressQueue presses = new();
    private readonly PressAnswer answer;

    /// <summary>One entry for each press that was not judged yet: the real time of its frame.</summary>
    public List<double> keyTimes => presses.Times;
    public List<AnyKeyCode> holdKeys = [];
    /// <summary>Presses of the frame beyond the key limit.</summary>
    public int keyLimiterOverCounter => presses.OverLimit;
    /// <summary>The last hit landed on a midspin tile: the next press counts at any angle.</summary>
    public bool midspinInfiniteMargin => answer.FollowsMidspin;
    /// <summary>Set while a miss in no-fail mode is forced through as a hit.</summary>
    public bool noFailInfiniteMargin => answer.ForcesMiss;
    /// <summary>A second press of the same frame would be punished.</summary>
    public bool multipressPenalty => answer.PunishesSecond;
    public bool multipressAndHasPressedFirstPress => answer.HasSecond;
    /// <summary>Double presses without a single one between them.</summary>
    public int consecMultipressCounter => answer.Damage.Multipresses;
    /// <summary>Presses are accepted.</summary>
    public bool responsive = true;
    /// <summary>Seconds until presses are accepted again.</summary>
    public float lockInput;
    /// <summary>Smoothed, to tell a double press from two quick ones.</summary>
    public float averageFrameTime;
    public bool isCutscene;
    public bool exitingToMainMenu;
    public bool validInputWasReleasedThisFrame;
    public scrDpadInputChecker dpadInputChecker = null!;

    public bool holding => holdKeys.Count > 0;
    /// <summary>Auto-play is on, or the hit being carried out came by itself.</summary>
    internal bool playsItself => QelC.auto || answer.IsAutomatic;

    public scrController() => answer = new PressAnswer(this, presses);

    /// <summary>A press happened in this frame; clicks on buttons are none.</summary>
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

    /// <summary>A key that the current hold was held with went up; forgets it.</summary>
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
    /// By real time and before the frame's presses, as the song: a lock that a long frame draws out would cost the one after a rest.
    /// </summary>
    private void UpdateLockInput()
    {
        if (lockInput <= 0 || responsive) return;
        lockInput -= Time.RealDelta * Time.Scale * conductor.song.Pitch;
        if (lockInput <= 0) UnlockInput();
    }

    /// <summary>
    /// All that presses do in a frame. A press that moves the planets on, or is one of several taps for that, is followed by the next
    /// one at once; after any other the rest wait for the next frame.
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

    /// <summary>The next tile that the planets do not pass in no time.</summary>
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

    /// <summary>The tile, and the taps already made for the next one.</summary>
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
    /// The keys that reach a hold are the ones to keep down. A press that waited for its frame is only held by now; one that a midspin
    /// has added never was a key.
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
