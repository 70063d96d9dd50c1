namespace Tessaroon;

/// <summary>
/// Tiles on which a key is held. Usually, releasing it in time moves the planets on, and releasing it early fails the run.
/// </summary>
public partial class scrController
{
    private const float HoldReturnSeconds = 0.4f;

    /// <summary>Whether a hold must be released at its end.</summary>
    public bool strictHolds;
    /// <summary>The player's setting, kept for scripts that change <see cref="strictHolds"/>.</summary>
    public bool strictHoldsSaved;
    /// <summary>Whether releasing a hold early fails the run.</summary>
    public bool requireHolding;
    private bool nextTileIsHoldCached;

    /// <summary>The hit window in radians.</summary>
    private double _minAngleMargin =>
        Rotations.DegToRad
            * scrMisc.GetAdjustedAngleBoundaryInDeg(HitMarginGeneral.Counted, speed * conductor.bpm, conductor.song.Pitch, 1);
    internal float _marginScale => (float)(currFloor?.nextfloor.OrNull()?.marginScale ?? 1);
    /// <summary>Share of a hold after which a release is in time.</summary>
    private double _holdMargin => 1 - _minAngleMargin * _marginScale / currFloor!.angleLength;
    private bool _nextTileIsAuto => currFloor?.nextfloor is { auto: true };
    private bool _nextTileIsHold => nextTileIsHoldCached || currFloor?.nextfloor is { holdLength: >= 0, midSpin: false };

    /// <summary>
    /// Whether the planets are on a hold in a level, and the player has to play it. On midspins, holds are only waits.
    /// </summary>
    private bool IsOnManualHold =>
        gameworld && currFloor is { auto: false, holdLength: >= 0, midSpin: false } && !_nextTileIsAuto && !QelC.auto && !benchmarkMode;

    /// <summary>Reads the player's settings for holds, free roam and visuals.</summary>
    public void SetupImportantVariables()
    {
        UpdateVisualSettings();
        strictHolds = strictHoldsSaved = Persistence.holdBehavior == HoldBehavior.Normal;
        requireHolding = Persistence.holdBehavior < HoldBehavior.NoHoldNeeded;
        freeroamInvulnerability = Persistence.freeroamInvulnerability;
    }

    private void UpdateHoldBehavior()
    {
        if (!gameworld && currFloor is { holdLength: >= 0 } menuTile) UpdateMenuHold(menuTile);
        if (!validInputWasReleasedThisFrame || !IsOnManualHold) return;
        if (currFloor!.holdCompletion < _holdMargin)
        {
            if (requireHolding && !PlayerTookOverOn(currFloor)) FailAction(false, false, "", false);
        }
        else if (!_nextTileIsHold)
        {
            currFloor.holdRenderer.OrNull()?.Hit();
            Hit(false);
        }
    }

    /// <summary>Sends the planet back to the tile before the hold. Only used in menus.</summary>
    private void CancelHold(bool unfill)
    {
        const float cameraSeconds = 0.3f;
        scrFloor hold = currFloor!;
        hold.holdRenderer.OrNull()?.Unfill(unfill);
        hold.holdCompletion = 0;
        if (hold.prevfloor.OrNull() is not { } back) return;
        camy.Refocus(back.Transform);
        Tweens.To(() => camy.holdOffset, value => camy.holdOffset = value, Vector3.Zero, cameraSeconds).WithEase(Ease.OutCubic)
            .WithTarget(camy);
        Transform planet = chosenPlanet.Transform;
        Tweens.To(() => planet.Position, value => planet.Position = value, back.Transform.Position, HoldReturnSeconds)
            .WithEase(Ease.OutCubic).WithTarget(planet);
        chosenPlanet.currfloor = back;
        scrFlash.OnDamage();
        LockInput(HoldReturnSeconds);
    }

    /// <summary>In menus, a hold works like a button: released at its end it triggers, otherwise it springs back.</summary>
    private void UpdateMenuHold(scrFloor hold)
    {
        double margin = 1 - _minAngleMargin / ((2 * hold.holdLength + 1) * scrMisc.Pi);
        if (validInputWasReleasedThisFrame || (!strictHolds && ValidInputWasTriggered()))
        {
            if (hold.holdCompletion > margin)
            {
                hold.holdRenderer.OrNull()?.Unfill(true);
                hold.holdCompletion = 0;
                Hit(false);
                return;
            }
            CancelHold(unfill: true);
        }
        if (hold.holdCompletion > 2 - margin || hold.holdCompletion < -0.3f) CancelHold(unfill: false);
    }

    /// <summary>
    /// Automatically ends a hold on which the player took over, because no key is down that could be released. If the next tile
    /// isn't automatic, the player still has to press a key for another hold, and only the first of several taps is automatic.
    /// </summary>
    private void HitHoldFloorsIfStartedAtHold()
    {
        if (QelC.auto || benchmarkMode || _nextTileIsHold || currFloor is not { holdLength: >= 0 } hold || !PlayerTookOverOn(hold)) return;
        if (hold.seqID == run.LastAutoHitTile || deathStates.Contains(currentState) || !chosenPlanet.AutoShouldHitNow()) return;
        HitWithoutKey(isAuto: false);
    }

    private void HitWithoutKey(bool isAuto)
    {
        (int Tile, int) previous = GetTileAndTaps();
        Hit(isAuto);
        if (GetTileAndTaps() != previous) run.LastAutoHitTile = previous.Tile;
    }

    /// <summary>
    /// Fails the run if no key is down in the middle of a very short hold, if holds must be held and the run didn't begin on this
    /// one. The key may also be up if the next tile is a hold too, or has already been tapped, because players then change keys
    /// or tap again.
    /// </summary>
    private void CheckPreHoldFail()
    {
        if (!IsOnManualHold || holding || !requireHolding || currFloor is not { } hold || PlayerTookOverOn(hold)) return;
        if (_nextTileIsHold || hold.nextfloor is { tapsSoFar: > 0 }) return;
        double margin = _holdMargin;
        if (margin < hold.holdCompletion && hold.holdCompletion < 1 - margin) FailAction(false, false, "", false);
    }
}
