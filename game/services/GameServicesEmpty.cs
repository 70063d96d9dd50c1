/*
 * Gives fixed answers that report loading as over, since nothing is signed in or loaded here.
 */
namespace Tessaroon;

/// <summary>Used if the player has switched achievements off, and before <see cref="GameServices.Begin"/>.</summary>
public sealed class GameServicesEmpty : GameServices
{
    /// <summary>
    /// Must stay ascending: the highest rate is read from the end, also by GameServicesLocal.
    /// </summary>
    internal static readonly int[] DefaultFrameRates = [30, 60, 120];

    public override bool Initialized => false;
    public override bool IsLoadStatusComplete => true;
    public override bool IsFirstLoading => false;
    public override bool TimeOut => true;
    public override IReadOnlyList<int> FrameRates => DefaultFrameRates;
    public override int MaxFrameRate => DefaultFrameRates[^1];

    public override void Initialize() { }
    public override void UnlockAchievementWithName(string name) { }
}
