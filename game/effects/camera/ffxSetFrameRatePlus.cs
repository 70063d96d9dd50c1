namespace Tessaroon;

/// <summary>Turns the look of a low frame rate on or off (SetFrameRate events).</summary>
public sealed class ffxSetFrameRatePlus : ffxPlusBase
{
    public bool enableCustomFrameRate;
    public float frameRate;

    public override void Decode(LevelEvent evnt)
    {
        enableCustomFrameRate = evnt.GetBool("enabled");
        frameRate = evnt.GetFloat("frameRate");
    }

    public override void PrepVfx() => cam.SetupRTCam(true);

    public override void StartEffect()
    {
        AdjustDurationForHardbake();
        cam.SetCustomFrameRate(enableCustomFrameRate, frameRate);
    }
}
