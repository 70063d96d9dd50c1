namespace Tessaroon;

/// <summary>For systems without a game service, desktops among them.</summary>
public sealed class GameServicesEmpty : GameServices
{
    private static readonly int[] rates = [30, 60, 120];

    public override bool Initialized => false;
    public override bool IsLoadStatusComplete => true;
    public override bool IsFirstLoading => false;
    public override bool TimeOut => true;
    public override IReadOnlyList<int> FrameRates => rates;
    public override int MaxFrameRate => 120;

    public override void Initialize() { }
    public override void UnlockAchievementWithName(string name) { }
}
