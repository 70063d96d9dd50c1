namespace Tessaroon;

/// <summary>The state of the run and what happens on its changes.</summary>
public partial class scrController
{
    /// <summary>The states in which the player counts as dead.</summary>
    public static readonly States[] deathStates = [States.Fail, States.Fail2];

    public States currentState { get; private set; }

    /// <summary>Leaves the old state, then enters the new one.</summary>
    public void ChangeState(States next) { } // declared only

    public void ChangeToStartState() => ChangeState(States.Start);
}
