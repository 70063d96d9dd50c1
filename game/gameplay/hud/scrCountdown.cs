namespace Tessaroon;

/// <summary>Writes the big text in the middle: get ready, the numbers on their ticks, go.</summary>
public sealed class scrCountdown : QuorBase
{
    public Text text = null!;
    /// <summary>Seconds of real time that the go text stays.</summary>
    public float timeGoTween;

    public void ShowGetReady() { } // declared only
    public void ShowOverload() { } // declared only
    public void CancelGo() { } // declared only
}
