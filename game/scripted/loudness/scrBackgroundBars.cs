namespace Tessaroon;

/// <summary>The row of bars that dances behind some levels.</summary>
public sealed class scrBackgroundBars : QuorBase
{
    public enum BarStatus
    {
        idle,
        hit,
        miss,
    }

    public static scrBackgroundBars? instance { get; private set; }

    public override void OnCreate() => instance = this;

    public void Flash(BarStatus status) { }
}
