namespace Tessaroon;

/// <summary>Tiles on which a key is kept down: released in time they move the planets on, released early they fail.</summary>
public partial class scrController
{
    private const float CancelSeconds = 0.4f;

    /// <summary>A hold must be released at its end.</summary>
    public bool strictHolds;
    /// <summary>The player's setting, kept for scenes that change <see cref="strictHolds"/>.</summary>
    public bool strictHoldsSaved;
    /// <summary>Releasing a hold early fails.</summary>
    public bool requireHolding;
    private bool nextTileIsHoldCached;

    /// <summary>The hit window in radians.</summary>
    internal double _minAngleMargin =>
        Rotations.DegToRad
            * scrMisc.GetAdjustedAngleBoundaryInDeg(HitMarginGeneral.Counted, speed * conductor.bpm, conductor.song.Pitch, 1);
    internal float _marginScale => (float)(currFloor?.nextfloor.OrNull()?.marginScale ?? 1);
    /// <summary>The share of a hold from which on a release is in time.</summary>
    internal double _holdMargin => 1 - _minAngleMargin * _marginScale / currFloor!.angleLength;
    internal bool _nextTileIsAuto => currFloor?.nextfloor is { auto: true };
    internal bool _nextTileIsHold => nextTileIsHoldCached || currFloor?.nextfloor is { holdLength: >= 0, midSpin: false };

    /// <summary>A hold that the player plays by himself, in a level. On midspins it is only a wait.</summary>
    private bool IsHolding =>
        gameworld && currFloor is { auto: false, holdLength: >= 0, midSpin: false } && !_nextTileIsAuto && !QelC.auto && !benchmarkMode;

    /// <summary>Reads the settings that decide how holds and free roam are judged.</summary>
    public void SetupImportantVariables()
    {
        UpdateVisualSettings();
        strictHolds = strictHoldsSaved = Persistence.holdBehavior == HoldBehavior.Normal;
        requireHolding = Persistence.holdBehavior < HoldBehavior.NoHoldNeeded;
        freeroamInvulnerability = Persistence.freeroamInvulnerability;
    }

    public void UpdateHoldBehavior()
    {
        if (!gameworld && currFloor is { holdLength: >= 0 } menuTile) UpdateMenuHold(menuTile);
        if (!validInputWasReleasedThisFrame || !IsHolding) return;
        if (currFloor!.holdCompletion < _holdMargin)
        {
            if (requireHolding && !BeganOn(currFloor)) FailAction(false, false, "", false);
        }
        else if (!_nextTileIsHold)
        {
            currFloor.holdRenderer.OrNull()?.Hit();
            Hit(false);
        }
    }

    /// <summary>Sends the planet back to where the hold began; menus only.</summary>
    public void CancelHold(bool unfill)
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
        Tweens.To(() => planet.Position, value => planet.Position = value, back.Transform.Position, CancelSeconds)
            .WithEase(Ease.OutCubic).WithTarget(planet);
        chosenPlanet.currfloor = back;
        scrFlash.OnDamage();
        LockInput(CancelSeconds);
    }

    /// <summary>In menus a hold is a button: held to its end it works, let go early it springs back.</summary>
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
    /// A run that starts on a hold leaves it by itself, since no key is down that could be let go. Another hold wants its own press,
    /// and of several taps only the first comes so.
    /// </summary>
    private void HitHoldFloorsIfStartedAtHold()
    {
        if (QelC.auto || benchmarkMode || _nextTileIsHold || currFloor is not { holdLength: >= 0 } hold || !BeganOn(hold)) return;
        if (hold.seqID == run.TileLeftByItself || deathStates.Contains(currentState) || !chosenPlanet.AutoShouldHitNow()) return;
        LeaveByItself(isAuto: false);
    }

    private void LeaveByItself(bool isAuto)
    {
        (int Tile, int) before = Reached();
        Hit(isAuto);
        if (Reached() != before) run.TileLeftByItself = before.Tile;
    }

    /// <summary>
    /// Very short holds fail when no key is down in their middle, unless the player changes keys or taps again.
    /// </summary>
    private void CheckPreHoldFail()
    {
        if (!IsHolding || holding || !requireHolding || currFloor is not { } hold || BeganOn(hold)) return;
        if (_nextTileIsHold || hold.nextfloor is { tapsSoFar: > 0 }) return;
        double margin = _holdMargin;
        if (margin < hold.holdCompletion && hold.holdCompletion < 1 - margin) FailAction(false, false, "", false);
    }
}
