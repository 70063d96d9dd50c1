namespace Tessaroon;

/// <summary>Removes what only phones or only desktops show.</summary>
public sealed class QelDisableOnPlatform : QuorBase
{
    public enum QelPlatform
    {
        Mobile = 0,
        Desktop = 1,
    }

    public QelPlatform disableIfPlatformIs;

    public override void OnCreate()
    {
        if (isMobile == (disableIfPlatformIs == QelPlatform.Mobile)) Object.SetActive(false);
    }
}
