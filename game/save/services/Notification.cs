namespace Tessaroon;

/// <summary>A toast that slides in from the left, stays for some seconds and leaves; the newest replaces the one before.</summary>
public sealed class Notification : QuorBase
{
    private static Notification? _instance;

    public static Notification instance => _instance.OrNull() ?? (_instance = new SceneObject("Notification").Add<Notification>()); // declared only

    public void ShowIncompatibleCloud() { } // declared only
    public void ShowGameServicesComplete() { } // declared only
    public void ShowCalibration() { } // declared only
    public void MoreInfoCalibration() { } // declared only
    public void ShowAudioBufferChange(int size) { } // declared only
    public void ShowNoSpace() { } // declared only
    public void ShowGameServicesTimeOut() { } // declared only
    public void MoreInforServicesTimeOut() { } // declared only
}
