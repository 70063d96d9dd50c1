namespace Tessaroon;

/// <summary>One press on the pivot: judged against the perfect angle, then carried out or punished.</summary>
public partial class scrPlanet
{
    private static readonly List<Shape> tilesFound = [];

    /// <summary>Called by the controller for every press; gives the planet that is the pivot afterwards.</summary>
    public scrPlanet SwitchChosen()
    {
        scrFloor floor = currfloor!;
        scrFloor? following = floor.nextfloor.OrNull();
        bool isAutoFloor = following is { auto: true };
        bool isAutoPlay = (isAutoFloor || QelC.auto) && !QelC.useOldAuto;
        HitMargin hit = scrMisc.GetHitMargin((float)cachedAngle, (float)targetExitAngle, controller.isCW,
            (float)(controller.speed * conductor.bpm), conductor.song.Pitch, following?.marginScale ?? 1);

        scrFloor? target;
        float exitAngle;
        if (controller.gameworld)
        {
            target = Counts(hit, isAutoPlay) ? following : null;
            exitAngle = (float)targetExitAngle;
            if (target != null)
            {
                scrBackgroundBars.instance.OrNull()?.Flash(scrBackgroundBars.BarStatus.hit);
                controller.forceOK = false;
                if (controller.noFailInfiniteMargin) hit = HitMargin.FailMiss;
            }
        }
        else target = FindFreeroamTarget(floor, out exitAngle);

        if (target == null || (controller.failbar.DidFail(checkForDuplicateDeath: false) && !controller.noFail))
            return Refuse(floor, following, hit);
        return Accept(floor, target, exitAngle, hit, isAutoFloor, isAutoPlay);
    }

    /// <summary>
    /// Whether a further press of the frame that landed on a tile may be punished: not where the tiles ahead are a quick
    /// pattern that two fingers play rightly.
    /// </summary>
    public bool GetMultipressPenalty(scrFloor floor)
    {
        const double flat = 0.5253441007807851, flattest = 0.2635447150096297;
        if (!controller.gameworld) return false;
        if (TurnOn(floor, out scrFloor? at) is not { } first || TurnOn(at?.nextfloor, out at) is not { } second) return false;
        if (TurnOn(at?.nextfloor, out at) is not { } third || TurnOn(at?.nextfloor, out _) is not { } fourth) return false;
        if (first < flat && (second > flat || (second < flat && third > flat))) return false;
        return !(first < flattest && second < flattest && third < flattest && fourth > flattest);
    }

    /// <summary>The angle travelled on a tile; a midspin stands for the tile after it.</summary>
    private static double? TurnOn(scrFloor? floor, out scrFloor? at)
    {
        at = floor is { midSpin: true } ? floor.nextfloor : floor;
        return at == null ? null : scrMisc.GetAngleMoved(at.entryangle, at.exitangle, !at.isCCW);
    }

    private static bool Counts(HitMargin hit, bool isAutoPlay) =>
        scrMisc.IsValidHit(hit) || QelC.debug || isAutoPlay || controller.midspinInfiniteMargin
            || controller.noFailInfiniteMargin;

    private scrPlanet Refuse(scrFloor floor, scrFloor? following, HitMargin hit)
    {
        if (GCS.d_drumcontroller)
        {
            if (controller.boothModeDebounceCounter > 0) return this;
            if (controller.gameworld) controller.boothModeDebounceCounter = scrController.boothModeDebounceCooldownTime;
        }
        if (ReleasesHoldBefore(floor))
        {
            if (controller.strictHolds && following is { holdLength: < 0 })
            {
                controller.OnDamage(false, false, false, HitMargin.TooEarly);
                controller.mistakesManager.AddHit(HitMargin.TooEarly);
            }
            return this;
        }
        bool beganHere = controller.BeganOn(floor);
        if (floor.holdLength < 0 || (!floor.freeroam && !beganHere)) Punish(floor, hit);
        if (beganHere) controller.lastCamPulseFloor = floor.seqID;
        return this;
    }

    /// <summary>A press just after a hold is its release, come a little late.</summary>
    private bool ReleasesHoldBefore(scrFloor floor) =>
        controller.gameworld && floor.seqID > 0 && lm.listFloors[floor.seqID - 1].holdLength >= 0
        && Math.Abs((float)snappedLastAngle - (float)angle) < scrMisc.Pi / 2 && !floor.freeroam;

    private void Punish(scrFloor floor, HitMargin hit)
    {
        bool hasFailed = controller.OnDamage(false, false, skipDamage: hit == HitMargin.TooLate || floor.freeroam, hit);
        if (controller.gameworld)
        {
            HitMargin judged = controller.midspinInfiniteMargin ? HitMargin.Perfect : hit;
            bool keepsJudgement = GCS.hitMarginLimit == HitMarginLimit.PurePerfectOnly && !controller.noFail;
            HitMargin recorded = hasFailed && !keepsJudgement && !controller.midspinInfiniteMargin
                ? HitMargin.FailOverload
                : judged;
            controller.mistakesManager.AddHit(recorded);
            if (!floor.hideJudgment) ShowJudgement(recorded, next, AngleError);
            if (controller.conditionalFloor.Exists()) StartMissEffects(controller.conditionalFloor, judged);
        }
        controller.multipressPenalty = controller.multipressAndHasPressedFirstPress = false;
    }

    private scrPlanet Accept(scrFloor floor, scrFloor target, float exitAngle, HitMargin hit, bool isAutoFloor, bool isAutoPlay)
    {
        bool isMultipress = CountsAsMultipress(floor, hit);
        if (controller.keyLimiterOverCounter >= 1) return RefuseOverPress(floor);
        if (GCS.d_drumcontroller && controller.gameworld)
            controller.boothModeDebounceCounter = scrController.boothModeDebounceCooldownTime;
        if (NeedsMoreTaps(target)) return this;

        HitMargin shown = HitMargin.Perfect;
        if (controller.gameworld)
        {
            target.grade = hit;
            if (controller.midspinInfiniteMargin || isAutoPlay) hit = HitMargin.Perfect;
            controller.mistakesManager.AddHit(isAutoFloor ? HitMargin.Auto : hit);
            controller.ClearMisses();
            if (target.hasConditionalChange) controller.conditionalFloor = target;
            shown = isAutoFloor ? HitMargin.Perfect : hit;
            if (controller.conditionalFloor.Exists()) StartHitEffects(controller.conditionalFloor, shown);
        }
        if (controller.isPuzzleRoom) ProtectOthers();
        float angleError = AngleError;
        MoveToNextFloor(target, exitAngle, shown);
        bool showsText = (!QelC.noHud || QelC.partialNoHud) && !target.hideJudgment;
        if (controller.gameworld && showsText)
            ShowJudgement(isMultipress ? HitMargin.Multipress : shown, movingToNext, isMultipress ? 0 : angleError);
        return movingToNext;
    }

    /// <summary>Negative when the press came late.</summary>
    private float AngleError => (float)(targetExitAngle - angle);

    private static void ShowJudgement(HitMargin judgement, scrPlanet over, float angleError) =>
        controller.ShowHitText(judgement, over.Transform.Position + Vector3.UnitY, angleError);

    private static bool CountsAsMultipress(scrFloor floor, HitMargin hit)
    {
        const double quarterTurn = 1.5690509853884578;
        if (!controller.multipressAndHasPressedFirstPress || !controller.multipressPenalty) return false;
        if (controller.midspinInfiniteMargin || floor.freeroam) return false;
        double turn = scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, !floor.isCCW);
        double seconds = scrMisc.AngleToTime(turn, controller.speed * conductor.bpm * conductor.song.Pitch);
        bool doesDamage = seconds > controller.averageFrameTime * GCS.framesPerTileLimit
            && turn > quarterTurn && seconds > GCS.msPerTileLimit / 1000;
        controller.OnDamage(true, doesDamage, false, hit);
        if (controller.gameworld) controller.multipressPenalty = controller.multipressAndHasPressedFirstPress = false;
        return doesDamage || controller.consecMultipressCounter > 5;
    }

    private scrPlanet RefuseOverPress(scrFloor floor)
    {
        controller.keyLimiterOverCounter--;
        controller.missesOnCurrFloor.Add(MarkMiss());
        if (!QelC.noHud && !floor.hideJudgment) ShowJudgement(HitMargin.OverPress, next, 0);
        return this;
    }

    /// <summary>Counts a tap on a tile that needs several; true while the planets wait for the next one.</summary>
    private static bool NeedsMoreTaps(scrFloor target)
    {
        target.tapsSoFar++;
        int remaining = target.tapsNeeded - target.tapsSoFar;
        if (remaining <= 0) return false;
        target.ShowTap();
        return Persistence.multiTapTileBehavior != MultitapTileBehavior.HitOnce;
    }

    private static void StartMissEffects(scrFloor floor, HitMargin judged)
    {
        if (judged == HitMargin.TooLate) StartAll(floor.tooLateEffects);
        if (judged == HitMargin.TooEarly) StartAll(floor.tooEarlyEffects);
    }

    private static void StartAll(HashSet<ffxPlusBase> effects)
    {
        foreach (ffxPlusBase effect in effects) effect.StartEffect();
    }

    private static void StartHitEffects(scrFloor floor, HitMargin judged)
    {
        HashSet<ffxPlusBase>? effects = judged switch
        {
            HitMargin.VeryEarly => floor.veryEarlyEffects,
            HitMargin.EarlyPerfect => floor.earlyPerfectEffects,
            HitMargin.Perfect => floor.perfectEffects,
            HitMargin.LatePerfect => floor.latePerfectEffects,
            HitMargin.VeryLate => floor.veryLateEffects,
            _ => null,
        };
        if (effects == null) return;
        foreach (ffxPlusBase effect in effects) effect.StartEffectWithOffset();
    }

    /// <summary>In puzzle rooms nothing harms the planets that stay behind for a quarter of a beat.</summary>
    private void ProtectOthers()
    {
        float quarterBeat = (float)(15 / (conductor.bpm * controller.speed) / conductor.song.Pitch);
        foreach (scrPlanet planet in planetarySystem.planetList)
            if (planet != next) planet.iFrames = quarterBeat;
    }
}
