namespace Tessaroon;

/// <summary>The screen for unexpected errors: what happened, a report to send, and the way back into the game.</summary>
public sealed class ErrorCanvas : QuorBase
{
    public void ShowError(string message) { } // declared only
    public void Ignore() => Object.SetActive(false);
}
