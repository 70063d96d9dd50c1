namespace Tessaroon;

/// <summary>
/// Handles presses: has each one judged, moves the planets or applies the damage, and shows the result. The controller calls it
/// for queued presses and for automatic hits. The state that the next press needs is kept here.
/// </summary>
internal sealed class PressHandler(scrController controller, PressQueue queue)
{
    private const double MinTurnForMultipressDamageRad = 1.5690509853884578;

    private readonly PressFeedback feedback = new(controller);

    public PressDamage Damage { get; } = new(controller);

    /// <summary>Whether the last hit landed on a midspin. The next press then counts at any angle.</summary>
    public bool HasLandedOnMidspin { get; private set; }
    /// <summary>Whether a forgiven miss is being carried out as a hit.</summary>
    public bool IsForgivenMiss { get; private set; }
    /// <summary>Whether the hit that is being carried out is automatic.</summary>
    public bool IsHitAutomatic { get; private set; }
    /// <summary>Whether a second press in the same frame may be punished.</summary>
    public bool CanPunishSecondPress { get; private set; }
    /// <summary>Whether more presses were in the queue when the last one landed.</summary>
    public bool HasSecondPress { get; private set; }

    private static scrConductor Conductor => scrConductor.instance;

    public void Rewind()
    {
        HasLandedOnMidspin = false;
        ResetSecondPress();
        Damage.ResetMultipresses();
    }

    /// <summary>Handles one press. Returns true if the planets moved on.</summary>
    public bool HandlePress(bool isAuto, bool isForgivenMiss)
    {
        bool wasAutomatic = IsHitAutomatic;
        IsHitAutomatic |= isAuto;
        IsForgivenMiss = isForgivenMiss;
        scrPlanet pivot = controller.chosenPlanet;
        controller.planetarySystem.chosenPlanet = JudgeAndApply(pivot);
        IsHitAutomatic = wasAutomatic;
        IsForgivenMiss = false;
        bool movedOn = controller.chosenPlanet != pivot;
        if (QuorBase.playerIsOnIntroScene || controller.currFloor.OrNull() is not { } floor) return movedOn;

        feedback.MoveCamera(floor);
        feedback.LetMascotBlink(floor);
        // Planets leave a midspin immediately, as if by an extra press. If the run started on it, the player has to press.
        HasLandedOnMidspin = floor.midSpin && (movedOn || HasLandedOnMidspin);
        if (HasLandedOnMidspin) queue.Add(1);
        controller.chosenPlanet.Update_RefreshAngles();
        return movedOn;
    }

    /// <summary>Has the press judged and applies the verdict. Returns the planet that is the pivot afterwards.</summary>
    public scrPlanet JudgeAndApply(scrPlanet pivot)
    {
        scrFloor floor = pivot.currfloor!;
        bool isAutoTile = floor.nextfloor is { auto: true };
        bool isAutoPlayed = (isAutoTile || controller.isAutoPlaying) && !QelC.useOldAuto;
        var rules = new PressRules(pivot.targetExitAngle, controller.isCW, controller.speed * Conductor.bpm, Conductor.song.Pitch,
            AcceptsAnyAngle: isAutoPlayed || QelC.debug || HasLandedOnMidspin || IsForgivenMiss);
        PressVerdict verdict = controller.gameworld
            ? PressJudge.Judge(floor, pivot.cachedAngle, rules)
            : PressJudge.JudgeStep(pivot, floor, rules);

        if (!HasLandedOnMidspin) feedback.ShowOnMeter(controller.isCW ? -verdict.ErrorRad : verdict.ErrorRad, isAutoPlayed);
        pivot.next.planetRenderer.ChangeFace(pulse: true);
        if (verdict.Counts && controller.gameworld)
        {
            scrBackgroundBars.instance.OrNull()?.Flash(scrBackgroundBars.BarStatus.hit);
            controller.forceOK = false;
            if (IsForgivenMiss) verdict = verdict with { Margin = HitMargin.FailMiss };
        }
        bool hasFailed = controller.failbar.DidFail(checkForDuplicateDeath: false) && !controller.noFail;
        if (!verdict.Counts || hasFailed) return RejectPress(pivot, floor, verdict);
        return AcceptPress(pivot, floor, verdict, isAutoTile, isAutoPlayed);
    }

    private scrPlanet RejectPress(scrPlanet pivot, scrFloor floor, PressVerdict verdict)
    {
        if (GCS.d_drumcontroller && !controller.TryPassBoothDebounce()) return pivot;
        if (IsMeantForPreviousHold(pivot, floor))
        {
            // Automatic holds, and holds on which the player took over, end without a key, so a press at their end does no harm.
            scrFloor hold = floor.prevfloor!;
            if (!controller.strictHolds || hold.auto || controller.PlayerTookOverOn(hold) || floor.nextfloor.OrNull() is not { holdLength: < 0 })
                return pivot;
            Damage.Apply(multipress: false, applyMultipressDamage: false, skipDamage: false, HitMargin.TooEarly);
            feedback.CountHit(HitMargin.TooEarly);
            return pivot;
        }
        bool tookOverHere = controller.PlayerTookOverOn(floor);
        if (floor.holdLength < 0 || (!floor.freeroam && !tookOverHere)) HandleMiss(pivot, floor, verdict);
        if (tookOverHere) controller.lastCamPulseFloor = floor.seqID;
        return pivot;
    }

    /// <summary>Whether the press comes so soon after a hold that it was meant for the end of the hold.</summary>
    private bool IsMeantForPreviousHold(scrPlanet pivot, scrFloor floor) =>
        controller.gameworld && !floor.freeroam && floor.seqID > 0
        && scrLevelMaker.instance.listFloors[floor.seqID - 1].holdLength >= 0
        && Math.Abs((float)pivot.snappedLastAngle - (float)pivot.angle) < scrMisc.Pi / 2;

    private void HandleMiss(scrPlanet pivot, scrFloor floor, PressVerdict verdict)
    {
        bool skipsDamage = verdict.Margin == HitMargin.TooLate || floor.freeroam;
        bool hasFailed = Damage.Apply(multipress: false, applyMultipressDamage: false, skipsDamage, verdict.Margin);
        if (controller.gameworld)
        {
            HitMargin judged = HasLandedOnMidspin ? HitMargin.Perfect : verdict.Margin;
            bool keepsJudgement = GCS.hitMarginLimit == HitMarginLimit.PurePerfectOnly && !controller.noFail;
            HitMargin counted = hasFailed && !keepsJudgement && !HasLandedOnMidspin ? HitMargin.FailOverload : judged;
            feedback.CountHit(counted);
            if (!floor.hideJudgment) feedback.ShowHitText(counted, pivot.next, verdict.ErrorRad);
            feedback.StartMissEffects(judged);
        }
        ResetSecondPress();
    }

    private scrPlanet AcceptPress(scrPlanet pivot, scrFloor floor, PressVerdict verdict, bool isAutoTile, bool isAutoPlayed)
    {
        scrFloor target = verdict.Target!;
        bool isMultipress = HandleMultipress(floor, verdict.Margin);
        if (queue.TryDequeueOverKeyLimit()) return RejectPressOverKeyLimit(pivot, floor);
        if (GCS.d_drumcontroller) controller.StartBoothDebounce();
        if (CountTapAndCheckForMore(target)) return pivot;

        HitMargin shown = HitMargin.Perfect;
        if (controller.gameworld)
        {
            target.grade = verdict.Margin;
            if (!isAutoTile && !HasLandedOnMidspin && !isAutoPlayed) shown = verdict.Margin;
            feedback.CountHit(isAutoTile ? HitMargin.Auto : shown);
            controller.ClearMisses();
            if (target.hasConditionalChange) controller.conditionalFloor = target;
            feedback.StartHitEffects(shown);
        }
        else pivot.PrepareFreeRoamStep(floor, target);
        if (controller.isPuzzleRoom) MakeOtherPlanetsInvulnerable(pivot);
        pivot.MoveToNextFloor(target, verdict.ExitAngleRad, shown);
        CanPunishSecondPress = pivot.GetMultipressPenalty(target);
        HasSecondPress = !queue.IsEmpty;

        scrPlanet newPivot = pivot.movingToNext;
        bool showsHitText = controller.gameworld && (!QelC.noHud || QelC.partialNoHud) && !target.hideJudgment;
        if (showsHitText)
            feedback.ShowHitText(isMultipress ? HitMargin.Multipress : shown, newPivot, isMultipress ? 0 : verdict.ErrorRad);
        return newPivot;
    }

    /// <summary>Handles the hit if it is a double press, which may do damage. Returns true if it is shown as one.</summary>
    private bool HandleMultipress(scrFloor floor, HitMargin hit)
    {
        if (!HasSecondPress || !CanPunishSecondPress || HasLandedOnMidspin || floor.freeroam) return false;
        double turnAngle = scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, !floor.isCCW);
        double seconds = scrMisc.AngleToTime(turnAngle, controller.speed * Conductor.bpm * Conductor.song.Pitch);
        bool doesDamage = seconds > controller.averageFrameTime * GCS.framesPerTileLimit
            && turnAngle > MinTurnForMultipressDamageRad && seconds > GCS.msPerTileLimit / 1000;
        Damage.Apply(multipress: true, doesDamage, skipDamage: false, hit);
        if (controller.gameworld) ResetSecondPress();
        return doesDamage || Damage.HarmlessMultipressCount > 5;
    }

    private scrPlanet RejectPressOverKeyLimit(scrPlanet pivot, scrFloor floor)
    {
        controller.missesOnCurrFloor.Add(pivot.MarkMiss());
        if (!QelC.noHud && !floor.hideJudgment) feedback.ShowHitText(HitMargin.OverPress, pivot.next, 0);
        return pivot;
    }

    /// <summary>Counts a tap. Returns true if the tile needs more of them before the planets move on.</summary>
    private static bool CountTapAndCheckForMore(scrFloor target)
    {
        target.tapsSoFar++;
        if (target.tapsNeeded <= target.tapsSoFar) return false;
        target.FlashAfterTap();
        return Persistence.multiTapTileBehavior != MultitapTileBehavior.HitOnce;
    }

    /// <summary>In puzzle rooms, protects all planets except the new pivot from hazards for a quarter of a beat.</summary>
    private void MakeOtherPlanetsInvulnerable(scrPlanet pivot)
    {
        float quarterBeatSeconds = (float)(15 / (Conductor.bpm * controller.speed) / Conductor.song.Pitch);
        foreach (scrPlanet planet in controller.planetarySystem.planetList)
            if (planet != pivot.next) planet.iFrames = quarterBeatSeconds;
    }

    private void ResetSecondPress() => CanPunishSecondPress = HasSecondPress = false;
}
