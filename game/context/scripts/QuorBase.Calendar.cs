namespace Tessaroon;

// Days of the year that change the game's looks, by the device's own clock.
public abstract partial class QuorBase
{
    public static bool IsAprilFools() => IsAprilFools(DateTime.Now) && Persistence.IsWorldComplete(0, ignoreFools: true);
    public static bool IsHalloweenWeek() => IsHalloweenWeek(DateTime.Now) && Persistence.IsWorldComplete(0, ignoreFools: false);

    public static bool IsCNY()
    {
        // The system's calendar knows no others, and a device's clock may be far off.
        if (DateTime.UtcNow.Year is < 1901 or > 2100) return false;
        (int year, int month, int day) = QelUtils.GetDateOfChineseNewYear();
        return IsWithinFestival(DateTime.Now, new DateTime(year, month, day));
    }

    internal static bool IsAprilFools(DateTime now) => now is { Month: 4, Day: <= 8 };
    internal static bool IsHalloweenWeek(DateTime now) => now is { Month: 10, Day: >= 24 } or { Month: 11, Day: <= 2 };
    private static bool IsWithinFestival(DateTime now, DateTime start) => start < now && now < start.AddDays(15);
}
