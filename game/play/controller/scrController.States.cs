namespace Tessaroon;

/// <summary>The state machine of a run: its current state, and what happens when that changes.</summary>
public partial class scrController
{
    /// <summary>The states in which the player counts as dead.</summary>
    public static readonly States[] deathStates = [States.Fail, States.Fail2];

    public States currentState { get; private set; }

    /// <summary>Leaves the old state, then enters the new one.</summary>
    public void ChangeState(States next)
    {
        if (currentState == States.Checkpoint) Checkpoint_Exit();
        currentState = next;
        switch (next)
        {
            case States.Checkpoint: Checkpoint_Enter(); break;
            case States.PlayerControl: PlayerControl_Enter(); break;
            case States.Won: Won_Enter(); break;
        }
    }

    private void ChangeToStartState() => ChangeState(States.Start);

    private void UpdateState()
    {
        switch (currentState)
        {
            case States.Countdown: Countdown_Update(); break;
            case States.Checkpoint: Checkpoint_Update(); break;
            case States.PlayerControl: PlayerControl_Update(); break;
            case States.Fail2: Fail2_Update(); break;
            case States.Won: Won_Update(); break;
        }
    }

    private void Countdown_Update()
    {
        if (conductor.beatNumber >= conductor.adjustedCountdownTicks || !gameworld || forceNoCountdown || isNextTileDue)
            StartPlayerControl();
        AimCameraAtPivot();
    }

    /// <summary>
    /// Whether a press for the next tile would no longer be too early. After a short first turn, this may be the case before the
    /// end of the countdown or lead-in.
    /// </summary>
    private bool isNextTileDue => currFloor?.nextfloor.Exists() == true
        && scrMisc.GetHitMargin((float)chosenPlanet.angle, (float)chosenPlanet.targetExitAngle, isCW,
            (float)(speed * conductor.bpm), conductor.song.Pitch, _marginScale) != HitMargin.TooEarly;

    /// <summary>Lets the player take over. Presses of this same frame are judged too.</summary>
    private void StartPlayerControl()
    {
        ChangeState(States.PlayerControl);
        PlayerControl_Update();
    }

    private void PlayerControl_Enter()
    {
        if (scrVfxPlus.instance.OrNull() is not { } effects) return;
        foreach (Tween tween in effects.pausedTweens) tween.Play();
        effects.pausedTweens.Clear();
    }

    private void PlayerControl_Update()
    {
        UpdateLockInput();
        Simulated_PlayerControl_Update();
        averageFrameTime += GCS.frameTimeSensitivity * (Time.DrawnFrameDelta - averageFrameTime);
        if (camy.followMovingPlatforms) AimCameraAtPivot();
        UpdateFreeroam();
    }

    private void Won_Enter()
    {
        if (!gameworld && currFloor is not { freeroamGenerated: true }) PortalTravelAction(portalDestination);
    }

    private void Won_Update()
    {
        const float minResultsSeconds = 1;
        if (isLevelEditor || !canExitLevel || transitioningLevel || Time.RealNow <= winTime + minResultsSeconds) return;
        if (uiController.txtPressToStart is { Content: "" } prompt) prompt.Get<scrPressToStart>()?.ShowPrompt("GoOn");
        if (ValidInputWasTriggered()) PortalTravelAction(portalDestination);
    }

    private void Fail2_Update()
    {
        if (!ValidInputWasTriggered() || transitioningLevel || uiController.isWipingToBlack) return;
        if (!customLevel.Exists()) Restart(fromBeginning: false);
        else if (!isLevelEditor || !editor.inStrictlyEditingMode) StartRoutine(ResetCustomLevel());
    }
}
