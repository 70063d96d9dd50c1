namespace Tessaroon;

/// <summary>
/// Handles presses: has each one judged, moves the planets or applies the damage, and shows the result. The controller calls it
/// for queued presses and for automatic hits. The state that the next press needs is kept here.
/// </summary>
internal sealed class PressAnswer(scrController controller, PressQueue queue)
{
    private const double QuarterTurn = 1.5690509853884578;

    private readonly PressReactions reactions = new(controller);

    public PressDamage Damage { get; } = new(controller);

    /// <summary>Whether the last hit landed on a midspin. The next press then counts at any angle.</summary>
    public bool FollowsMidspin { get; private set; }
    /// <summary>Whether a forgiven miss is being carried out as a hit.</summary>
    public bool ForcesMiss { get; private set; }
    /// <summary>Whether the hit that is being carried out is automatic.</summary>
    public bool IsAutomatic { get; private set; }
    /// <summary>Whether a second press in the same frame may be punished.</summary>
    public bool PunishesSecond { get; private set; }
    /// <summary>Whether more presses were in the queue when the last one landed.</summary>
    public bool HasSecond { get; private set; }

    private static scrConductor Conductor => scrConductor.instance;

    public void Rewind()
    {
        FollowsMidspin = false;
        ForgetSecond();
        Damage.ForgetMultipresses();
    }

    /// <summary>Handles one press. Returns true if the planets moved on.</summary>
    public bool Give(bool isAuto, bool forcesMiss)
    {
        bool wasAutomatic = IsAutomatic;
        IsAutomatic |= isAuto;
        ForcesMiss = forcesMiss;
        scrPlanet pivot = controller.chosenPlanet;
        controller.planetarySystem.chosenPlanet = CarryOut(pivot);
        IsAutomatic = wasAutomatic;
        ForcesMiss = false;
        bool movedOn = controller.chosenPlanet != pivot;
        if (QuorBase.playerIsOnIntroScene || controller.currFloor.OrNull() is not { } floor) return movedOn;

        reactions.MoveCamera(floor);
        reactions.LetMascotBlink(floor);
        // Planets leave a midspin immediately, as if by an extra press. If the run started on it, the player has to press.
        FollowsMidspin = floor.midSpin && (movedOn || FollowsMidspin);
        if (FollowsMidspin) queue.Add(1);
        controller.chosenPlanet.Update_RefreshAngles();
        return movedOn;
    }

    /// <summary>Has the press judged and applies the verdict. Returns the planet that is the pivot afterwards.</summary>
    public scrPlanet CarryOut(scrPlanet pivot)
    {
        scrFloor floor = pivot.currfloor!;
        bool isAutoTile = floor.nextfloor is { auto: true };
        bool playsItself = (isAutoTile || controller.playsItself) && !QelC.useOldAuto;
        var rules = new PressRules(pivot.targetExitAngle, controller.isCW, controller.speed * Conductor.bpm, Conductor.song.Pitch,
            TakesAnyAngle: playsItself || QelC.debug || FollowsMidspin || ForcesMiss);
        PressVerdict verdict = controller.gameworld
            ? PressJudge.Judge(floor, pivot.cachedAngle, rules)
            : PressJudge.JudgeStep(pivot, floor, rules);

        if (!FollowsMidspin) reactions.ShowOnMeter(controller.isCW ? -verdict.ErrorRad : verdict.ErrorRad, playsItself);
        pivot.next.planetRenderer.ChangeFace(pulse: true);
        if (verdict.Counts && controller.gameworld)
        {
            scrBackgroundBars.instance.OrNull()?.Flash(scrBackgroundBars.BarStatus.hit);
            controller.forceOK = false;
            if (ForcesMiss) verdict = verdict with { Margin = HitMargin.FailMiss };
        }
        bool hasFailed = controller.failbar.DidFail(checkForDuplicateDeath: false) && !controller.noFail;
        if (!verdict.Counts || hasFailed) return Refuse(pivot, floor, verdict);
        return Accept(pivot, floor, verdict, isAutoTile, playsItself);
    }

    private scrPlanet Refuse(scrPlanet pivot, scrFloor floor, PressVerdict verdict)
    {
        if (GCS.d_drumcontroller && !controller.PassBoothDebounce()) return pivot;
        if (ReleasesHoldBefore(pivot, floor))
        {
            // Automatic holds, and holds on which the player took over, end without a key, so a press at their end does no harm.
            scrFloor hold = floor.prevfloor!;
            if (!controller.strictHolds || hold.auto || controller.BeganOn(hold) || floor.nextfloor.OrNull() is not { holdLength: < 0 })
                return pivot;
            Damage.Take(multipress: false, applyMultipressDamage: false, skipDamage: false, HitMargin.TooEarly);
            reactions.Count(HitMargin.TooEarly);
            return pivot;
        }
        bool beganHere = controller.BeganOn(floor);
        if (floor.holdLength < 0 || (!floor.freeroam && !beganHere)) Punish(pivot, floor, verdict);
        if (beganHere) controller.lastCamPulseFloor = floor.seqID;
        return pivot;
    }

    /// <summary>Whether the press comes so soon after a hold that it was meant for the end of the hold.</summary>
    private bool ReleasesHoldBefore(scrPlanet pivot, scrFloor floor) =>
        controller.gameworld && !floor.freeroam && floor.seqID > 0
        && scrLevelMaker.instance.listFloors[floor.seqID - 1].holdLength >= 0
        && Math.Abs((float)pivot.snappedLastAngle - (float)pivot.angle) < scrMisc.Pi / 2;

    private void Punish(scrPlanet pivot, scrFloor floor, PressVerdict verdict)
    {
        bool skipsDamage = verdict.Margin == HitMargin.TooLate || floor.freeroam;
        bool hasFailed = Damage.Take(multipress: false, applyMultipressDamage: false, skipsDamage, verdict.Margin);
        if (controller.gameworld)
        {
            HitMargin judged = FollowsMidspin ? HitMargin.Perfect : verdict.Margin;
            bool keepsJudgement = GCS.hitMarginLimit == HitMarginLimit.PurePerfectOnly && !controller.noFail;
            HitMargin counted = hasFailed && !keepsJudgement && !FollowsMidspin ? HitMargin.FailOverload : judged;
            reactions.Count(counted);
            if (!floor.hideJudgment) reactions.ShowWord(counted, pivot.next, verdict.ErrorRad);
            reactions.StartMissEffects(judged);
        }
        ForgetSecond();
    }

    private scrPlanet Accept(scrPlanet pivot, scrFloor floor, PressVerdict verdict, bool isAutoTile, bool playsItself)
    {
        scrFloor target = verdict.Target!;
        bool isMultipress = TakeMultipress(floor, verdict.Margin);
        if (queue.TakeOverLimit()) return RefuseOverPress(pivot, floor);
        if (GCS.d_drumcontroller) controller.StartBoothDebounce();
        if (NeedsMoreTaps(target)) return pivot;

        HitMargin shown = HitMargin.Perfect;
        if (controller.gameworld)
        {
            target.grade = verdict.Margin;
            if (!isAutoTile && !FollowsMidspin && !playsItself) shown = verdict.Margin;
            reactions.Count(isAutoTile ? HitMargin.Auto : shown);
            controller.ClearMisses();
            if (target.hasConditionalChange) controller.conditionalFloor = target;
            reactions.StartHitEffects(shown);
        }
        else pivot.StepInField(floor, target);
        if (controller.isPuzzleRoom) ProtectOthers(pivot);
        pivot.MoveToNextFloor(target, verdict.ExitAngleRad, shown);
        PunishesSecond = pivot.GetMultipressPenalty(target);
        HasSecond = !queue.IsEmpty;

        scrPlanet landed = pivot.movingToNext;
        bool showsWord = controller.gameworld && (!QelC.noHud || QelC.partialNoHud) && !target.hideJudgment;
        if (showsWord)
            reactions.ShowWord(isMultipress ? HitMargin.Multipress : shown, landed, isMultipress ? 0 : verdict.ErrorRad);
        return landed;
    }

    /// <summary>Handles the hit if it is a double press, which may do damage. Returns true if it is shown as one.</summary>
    private bool TakeMultipress(scrFloor floor, HitMargin hit)
    {
        if (!HasSecond || !PunishesSecond || FollowsMidspin || floor.freeroam) return false;
        double turn = scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, !floor.isCCW);
        double seconds = scrMisc.AngleToTime(turn, controller.speed * Conductor.bpm * Conductor.song.Pitch);
        bool doesDamage = seconds > controller.averageFrameTime * GCS.framesPerTileLimit
            && turn > QuarterTurn && seconds > GCS.msPerTileLimit / 1000;
        Damage.Take(multipress: true, doesDamage, skipDamage: false, hit);
        if (controller.gameworld) ForgetSecond();
        return doesDamage || Damage.Multipresses > 5;
    }

    private scrPlanet RefuseOverPress(scrPlanet pivot, scrFloor floor)
    {
        controller.missesOnCurrFloor.Add(pivot.MarkMiss());
        if (!QelC.noHud && !floor.hideJudgment) reactions.ShowWord(HitMargin.OverPress, pivot.next, 0);
        return pivot;
    }

    /// <summary>Counts a tap. Returns true if the tile needs more of them before the planets move on.</summary>
    private static bool NeedsMoreTaps(scrFloor target)
    {
        target.tapsSoFar++;
        if (target.tapsNeeded <= target.tapsSoFar) return false;
        target.ShowTap();
        return Persistence.multiTapTileBehavior != MultitapTileBehavior.HitOnce;
    }

    /// <summary>In puzzle rooms, protects all planets except the new pivot from hazards for a quarter of a beat.</summary>
    private void ProtectOthers(scrPlanet pivot)
    {
        float quarterBeat = (float)(15 / (Conductor.bpm * controller.speed) / Conductor.song.Pitch);
        foreach (scrPlanet planet in controller.planetarySystem.planetList)
            if (planet != pivot.next) planet.iFrames = quarterBeat;
    }

    private void ForgetSecond() => PunishesSecond = HasSecond = false;
}
