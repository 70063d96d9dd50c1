namespace Tessaroon;

/// <summary>A row of bars that dance behind some levels, and flash with every hit.</summary>
public sealed class scrBackgroundBars : QuorBase
{
    public enum BarStatus
    {
        idle,
        hit,
        miss,
        special,
    }

    private const float SecondFlashDelaySeconds = 0.3f;

    private static scrBackgroundBars? cachedInstance;

    /// <summary>The bars from left to right.</summary>
    public scrBgbar[] arrBgbars = [];
    /// <summary>Number of frequency bands from one bar to the next.</summary>
    public int indexMultiplier = 1;
    public float heightMultiplier = 1;
    /// <summary>Separate factor for the first bar, because the lowest band is louder than all others.</summary>
    public float firstBarMultiplier = 1;

    public static scrBackgroundBars? instance => cachedInstance.OrNull();

    public override void OnCreate() => cachedInstance = this;

    public override void Start()
    {
        for (int i = 0; i < arrBgbars.Length; i++)
        {
            arrBgbars[i].index = i * indexMultiplier;
            arrBgbars[i].heightMultiplier = heightMultiplier * (i == 0 ? firstBarMultiplier : 1);
        }
        Flash(BarStatus.hit);
        Tweens.Call(SecondFlashDelaySeconds, () => Flash(BarStatus.hit)).OnRealTime().WithTarget(this);
    }

    public void Flash(BarStatus status)
    {
        (Color start, Color end) = BarFlashes.FlashColorsFor(status);
        foreach (scrBgbar bar in arrBgbars) bar.Flash(start, end);
    }

    public void Damage() => Flash(BarStatus.miss);
    public float GetFailMultiplier() => BarFlashes.OverloadHeightBoost;
}
