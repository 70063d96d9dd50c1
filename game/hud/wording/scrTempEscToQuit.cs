namespace Tessaroon;

/// <summary>The way back to the title in a browser.</summary>
public sealed class scrTempEscToQuit : QuorBase
{
    public override void LateUpdate()
    {
        if (GCS.webVersion && (QelInput.WentDown(KeyCode.Q) || QelInput.WentDown(KeyCode.Escape))) LoadScene("scnIntro");
    }
}
