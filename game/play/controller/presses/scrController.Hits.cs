namespace Tessaroon;

/// <summary>One press: what the level does with it, its judgement and the step to the next tile.</summary>
public partial class scrController
{
    private const int VibrationMs = 50;
    private const int AutoHitsPerFrame = 5;

    /// <summary>Effects that wait for a key, by <see cref="InputEventState"/> and <see cref="InputEventTarget"/>.</summary>
    public ffxSetInputEventPlus?[][] inputEventFfx = [];
    public int[] lastHitFrame = new int[EditorConstants.InputEventStateSize];
    /// <summary>Presses of this frame that input events still swallow.</summary>
    public int ignoreInputCount;
    /// <summary>The last hit landed on a midspin tile: the next press counts at any angle.</summary>
    public bool midspinInfiniteMargin;
    public bool forceOK;
    public int lastCamPulseFloor = -1;
    public Dictionary<HitMargin, scrHitTextMesh[]> cachedHitTexts = [];
    public List<scrMissIndicator> missesOnCurrFloor = [];
    public List<scrLetterPress> typingLetters = [];

    /// <summary>True when the planets moved on.</summary>
    public bool Hit(bool isAuto)
    {
        if (GCS.d_vibrate) GameServices.Instance.Vibrate(VibrationMs);
        if (!responsive || (isLevelEditor && paused)) return false;
        scrPlanet pivot = chosenPlanet;
        pivot.cachedAngle = pivot.angle;
        if (!HitInputEvent(isAuto, InputEventState.Down)) return false;
        ShowError(pivot);
        pivot.next.planetRenderer.ChangeFace(pulse: true);
        planetarySystem.chosenPlanet = pivot.SwitchChosen();
        bool movedOn = chosenPlanet != pivot;
        if (playerIsOnIntroScene || !currFloor.Exists()) return movedOn;

        MoveCamera(currFloor);
        if (isLevelEditor && !IsInMiddleOfStep(currFloor)) editor.MascotBlink();
        midspinInfiniteMargin = currFloor.midSpin;
        if (midspinInfiniteMargin) keyTimes.Add(Time.RealNow);
        chosenPlanet.Update_RefreshAngles();
        return movedOn;
    }

    /// <summary>
    /// Starts the effects that wait for a key, once a frame for each edge; false when one of them swallows the press.
    /// </summary>
    public bool HitInputEvent(bool isAuto, InputEventState state)
    {
        if (isAuto) return true;
        bool isFirst = lastHitFrame[(int)state] != Time.Frame;
        lastHitFrame[(int)state] = Time.Frame;
        if (isFirst)
        {
            if (state == InputEventState.Down) ignoreInputCount = 0;
            ffxSetInputEventPlus?[] waiting = inputEventFfx[(int)state];
            for (int target = 0; target < waiting.Length; target++)
                if (waiting[target].OrNull() is { } inputEvent && Happened((InputEventTarget)target, state))
                    Start(inputEvent, state);
        }
        if (state == InputEventState.Up || ignoreInputCount == 0) return true;
        ignoreInputCount--;
        return false;
    }

    /// <summary>
    /// Plays by itself where auto-play or the tile asks for it, catching up with several tiles in a long frame.
    /// </summary>
    public void MascotHoldHit()
    {
        scrFloor floor = currFloor!;
        bool plays = _nextTileIsAuto || QelC.auto || benchmarkMode || floor is { auto: true, holdLength: >= 0 };
        if (!gameworld || !plays) return;
        for (int i = QelC.useOldAuto ? 1 : AutoHitsPerFrame; i > 0 && chosenPlanet.AutoShouldHitNow(); i--)
        {
            bool wasOn = QelC.auto;
            QelC.auto = true;
            if (currFloor is { holdLength: >= 0 } hold) hold.holdRenderer.OrNull()?.Hit();
            keyTimes.Clear();
            Hit(true);
            QelC.auto = wasOn;
        }
    }

    public void ShowHitText(HitMargin margin, Vector3 position, float angle)
    {
        if (!cachedHitTexts.TryGetValue(margin, out scrHitTextMesh[]? texts)) return;
        foreach (scrHitTextMesh text in texts)
        {
            if (!text.dead) continue;
            text.Show(position, angle);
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

    private void ShowError(scrPlanet pivot)
    {
        if (!errorMeter.Exists() || !gameworld || midspinInfiniteMargin || Persistence.hitErrorMeterSize == ErrorMeterSize.Off)
            return;
        if ((_nextTileIsAuto || QelC.auto) && !QelC.useOldAuto)
        {
            errorMeter.AddHit(0);
            return;
        }
        double error = pivot.cachedAngle - pivot.targetExitAngle;
        errorMeter.AddHit((float)(isCW ? error : -error), _marginScale);
    }

    private void MoveCamera(scrFloor floor)
    {
        bool pulses = floor.holdLength < 0 || floor.seqID > lastCamPulseFloor;
        lastCamPulseFloor = floor.seqID;
        if (!pulses) return;
        if (camy.followMode)
        {
            camy.frompos = camy.Transform.LocalPosition - camy.shake with { Z = 0 };
            AimCameraAtPivot();
            camy.timer = 0;
        }
        if (camy.isPulsingOnHit) camy.Pulse();
    }

    /// <summary>Midspins and the ends of holds belong to the press before them.</summary>
    private static bool IsInMiddleOfStep(scrFloor floor)
    {
        static bool IsHold(scrFloor? tile) => tile is { holdLength: >= 0 };
        if (floor.midSpin || IsHold(floor.prevfloor)) return true;
        return floor.prevfloor is { midSpin: true } && IsHold(floor.prevfloor.prevfloor);
    }

    private static bool Happened(InputEventTarget target, InputEventState state)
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
