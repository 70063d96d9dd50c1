namespace Tessaroon;

/// <summary>Carries out hits, unless the level's input events swallow them, and makes automatic ones.</summary>
public partial class scrController
{
    private const int VibrationMs = 50;
    private const int MaxAutoHitsPerFrame = 5;

    /// <summary>Effects that wait for a key, by <see cref="InputEventState"/> and <see cref="InputEventTarget"/>.</summary>
    public ffxSetInputEventPlus?[][] inputEventFfx = [];
    private int[] lastHitFrame = new int[EditorConstants.InputEventStateSize];
    /// <summary>Number of presses in this frame that input events have yet to swallow.</summary>
    private int ignoreInputCount;
    public bool forceOK;
    public Dictionary<HitMargin, scrHitTextMesh[]> cachedHitTexts = [];
    private scrHitTextMesh? lastHitText;
    public List<scrMissIndicator> missesOnCurrFloor = [];
    public List<scrLetterPress> typingLetters = [];

    /// <summary>Carries out a press. Returns true if the planets moved on.</summary>
    public bool Hit(bool isAuto) => Hit(isAuto, isForgivenMiss: false, isKeyPress: false);

    /// <param name="isKeyPress">Whether a key was pressed for the hit. The level's input events only react to those.</param>
    private bool Hit(bool isAuto, bool isForgivenMiss, bool isKeyPress)
    {
        if (GCS.d_vibrate) GameServices.Instance.Vibrate(VibrationMs);
        if (!responsive || (isLevelEditor && paused)) return false;
        chosenPlanet.cachedAngle = chosenPlanet.angle;
        return HitInputEvent(isAuto: !isKeyPress, InputEventState.Down) && pressHandler.HandlePress(isAuto, isForgivenMiss);
    }

    internal scrPlanet JudgeAndApplyPress(scrPlanet pivot) => pressHandler.JudgeAndApply(pivot);

    /// <summary>
    /// Starts effects that wait for a key, once a frame each for presses and releases. Returns false if one swallows the press.
    /// </summary>
    private bool HitInputEvent(bool isAuto, InputEventState state)
    {
        if (isAuto) return true;
        bool isFirstInFrame = lastHitFrame[(int)state] != Time.Frame;
        lastHitFrame[(int)state] = Time.Frame;
        if (isFirstInFrame)
        {
            if (state == InputEventState.Down) ignoreInputCount = 0;
            ffxSetInputEventPlus?[] effectsByTarget = inputEventFfx[(int)state];
            for (int target = 0; target < effectsByTarget.Length; target++)
                if (effectsByTarget[target].OrNull() is { } inputEvent && IsTriggered((InputEventTarget)target, state))
                    Start(inputEvent, state);
        }
        if (state == InputEventState.Up || ignoreInputCount == 0) return true;
        ignoreInputCount--;
        return false;
    }

    private bool IsNextHitAutomatic => gameworld && (_nextTileIsAuto || QelC.auto || benchmarkMode || EndsHoldAutomatically);

    /// <summary>
    /// Whether the planets are on an automatic hold, which ends by itself. If the next tile isn't automatic, the player still has
    /// to press a key for another hold, and only the first of several taps is automatic.
    /// </summary>
    private bool EndsHoldAutomatically =>
        currFloor is { auto: true, holdLength: >= 0 } && !_nextTileIsHold && currentSeqID != run.LastAutoHitTile;

    /// <summary>
    /// Makes automatic hits, for auto-play and automatic tiles; several in a long frame, to catch up. Stops at the first tile
    /// that is left to the player.
    /// </summary>
    private void MascotHoldHit()
    {
        if (QelC.auto) run.TakeOverTile = currentSeqID;
        for (int i = QelC.useOldAuto ? 1 : MaxAutoHitsPerFrame; i > 0 && IsNextHitAutomatic && chosenPlanet.AutoShouldHitNow(); i--)
        {
            if (currFloor is { holdLength: >= 0 } hold) hold.holdRenderer.OrNull()?.Hit();
            presses.Clear();
            HitWithoutKey(isAuto: true);
        }
    }

    public void ShowHitText(HitMargin margin, Vector3 position, float angle)
    {
        if (!cachedHitTexts.TryGetValue(margin, out scrHitTextMesh[]? texts)) return;
        foreach (scrHitTextMesh text in texts)
        {
            if (!text.dead) continue;
            lastHitText.OrNull()?.StartFading();
            text.Show(position, angle);
            lastHitText = text;
            return;
        }
    }

    public void ClearMisses()
    {
        foreach (scrMissIndicator miss in missesOnCurrFloor) miss.OrNull()?.FadeOut();
        missesOnCurrFloor.Clear();
    }

    public void ResetInputEventFfx()
    {
        inputEventFfx = new ffxSetInputEventPlus?[EditorConstants.InputEventStateSize][];
        for (int i = 0; i < inputEventFfx.Length; i++)
            inputEventFfx[i] = new ffxSetInputEventPlus?[EditorConstants.InputEventTargetSize];
    }

    private static bool IsTriggered(InputEventTarget target, InputEventState state)
    {
        if (target == InputEventTarget.Any) return true;
        InputAction action = target switch
        {
            InputEventTarget.Action1 => InputAction.Action1,
            InputEventTarget.Action2 => InputAction.Action2,
            InputEventTarget.Confirm => InputAction.Confirm,
            InputEventTarget.Up => InputAction.Up,
            InputEventTarget.Down => InputAction.Down,
            InputEventTarget.Left => InputAction.Left,
            _ => InputAction.Right,
        };
        return QelInput.GetState(action, state == InputEventState.Down ? ButtonState.WentDown : ButtonState.WentUp);
    }

    private void Start(ffxSetInputEventPlus inputEvent, InputEventState state)
    {
        foreach (ffxPlusBase effect in inputEvent.inputEvents) effect.StartEffectWithOffset();
        if (inputEvent.ignoreInput && state == InputEventState.Down) ignoreInputCount++;
    }
}
