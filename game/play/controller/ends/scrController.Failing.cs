namespace Tessaroon;

/// <summary>Damage from bad presses, and fails.</summary>
public partial class scrController
{
    private const float FailMarkSeconds = 3;

    /// <summary>Number of fails since the level was entered or, outside the editor, last won.</summary>
    public static int deaths;

    /// <summary>
    /// Whether misses are forgiven here: in no-fail mode, and on safety tiles unless the player has limited which judgements
    /// count.
    /// </summary>
    private bool ForgivesMisses => noFail || (currFloor is { isSafe: true } && GCS.hitMarginLimit == HitMarginLimit.None);

    /// <summary>Applies the damage of a press. Returns true if it is enough to fail the run.</summary>
    public bool OnDamage(bool multipress, bool applyMultipressDamage, bool skipDamage, HitMargin hitMargin) =>
        pressHandler.Damage.Apply(multipress, applyMultipressDamage, skipDamage, hitMargin);

    public void ApplyDamage(float damage) => failbar.Damage(damage);

    /// <summary>
    /// Fails the run. Where misses are forgiven, a miss is only marked and the planets move on, but some hazards still fail the
    /// run. Menus, auto-play and debug mode ignore most fails.
    /// </summary>
    public void FailAction(bool overload, bool multipress, string failMessage, bool hitbox)
    {
        if (deathStates.Contains(currentState) || currentState == States.Won) return;
        SaveProgress(save: false);
        if (!hitbox)
        {
            bool isAutomatic = (_nextTileIsAuto || isAutoPlaying) && !QelC.useOldAuto;
            if (isAutomatic || (QelC.debug && !overload) || (!gameworld && currFloor is not { freeroam: true })) return;
            if (ForgivesMisses)
            {
                ForgiveMiss(overload);
                return;
            }
        }
        ChangeState(States.Fail);
        ExplainFail(overload, multipress, failMessage);
        StopMusic();
        foreach (scrMissIndicator miss in missesOnCurrFloor) miss.OrNull()?.StartBlinking();
        if (!GCS.lofiVersion) scrFlash.OnDamage();
        planetarySystem.Die(
            failsWithoutExplosion ? PlanetarySystem.DeathAnimation.Crumble
            : instantExplode ? PlanetarySystem.DeathAnimation.Explode
            : PlanetarySystem.DeathAnimation.CrumbleAndExplode,
            Fail2Action);
        if (isLevelEditor && QelC.auto) editor.autoFailed = true;
        if (conditionalFloor.Exists())
            foreach (ffxPlusBase effect in conditionalFloor.lossEffects) effect.StartEffect();
        bool startedAtCheckpoint = GCS.checkpointNum > 0 && !(isLevelEditor && editor.firstPlayedFloor == GCS.checkpointNum);
        if (startedAtCheckpoint || GCS.practiceMode) checkpointsUsed++;
    }

    public void FailByHitbox(string failMessage) => FailAction(false, false, failMessage, true);

    private void ForgiveMiss(bool overload)
    {
        scrFloor? nextTile = currFloor?.nextfloor.OrNull();
        bool needsMoreTaps = nextTile != null && nextTile.tapsNeeded != nextTile.tapsSoFar + 1;
        if (!currFloor!.hideJudgment && (overload || !needsMoreTaps)) chosenPlanet.MarkFail().BlinkForSeconds(FailMarkSeconds);
        if (!overload && !midspinInfiniteMargin) Hit(isAuto: false, isForgivenMiss: true, isKeyPress: false);
    }

    private void ExplainFail(bool overload, bool multipress, string failMessage)
    {
        scrCountdown? countdown = uiController.txtCountdown.Get<scrCountdown>();
        if (overload)
        {
            countdown?.ShowOverload();
            if (failMessage.Length == 0)
                failMessage = QelString.Get(multipress ? "status.multipressExplainer" : "status.overloadExplainer");
        }
        // Remove the number of a countdown on the path, which might cover the hint.
        else countdown?.CancelGo();
        if (failMessage.Length > 0) ShowHint(failMessage);
    }

    private void StopMusic()
    {
        if (scrVfxPlus.instance.OrNull() is { } effects)
        {
            effects.Enabled = false;
            if (effects.videoBG is { IsPlaying: true } video) video.Pause();
        }
        // In built-in levels, decorations moved by level events stop with the song: a hammer stays in mid-air.
        if (isOfficialLevel) customLevel.OrNull()?.decManager.StopAllTweens();
        conductor.song.Stop();
        if (isPuzzleRoom || currFloor is { freeroamGenerated: true }) conductor.song.Volume = 0;
        audioManager.StopAllSounds();
    }

    /// <summary>
    /// Handles a missing press. The run fails half a turn after the exit angle, or after twice the hit window on fast tiles. In
    /// no-fail mode and on safety tiles, the miss is handled once no press would count any more.
    /// </summary>
    private void CheckPostHoldFail()
    {
        if (!gameworld || !currFloor!.nextfloor.Exists()) return;
        double window = _minAngleMargin;
        double maxDifference = noFail || currFloor.isSafe ? 1.01 * window * Math.Max(1, _marginScale) : Math.Max(scrMisc.Pi, 2 * window);
        double difference = chosenPlanet.angle - chosenPlanet.targetExitAngle;
        if ((isCW ? difference : -difference) > maxDifference) FailAction(false, false, "", false);
    }
}
