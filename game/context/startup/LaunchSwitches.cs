/*
 * Turns two environment variables into static switches of GCS. Read fetches the values and passes
 * them to Apply, which sets the developer flag and looks up each listed name in a table of
 * actions. Start-up runs this before the saves are loaded.
 */
namespace Tessaroon;

/// <summary>Reads environment variables for developers and exhibitions. Players never need them.</summary>
public static class LaunchSwitches
{
    /// <summary>"1" unlocks the tools that <see cref="GCS.allowDebug"/> protects.</summary>
    public const string DeveloperVariable = "TESSAROON_DEVELOPER";
    /// <summary>Names of switches in <see cref="GCS"/>, separated by commas, such as "d_booth,d_drumcontroller".</summary>
    public const string ExhibitionVariable = "TESSAROON_EXHIBITION";

    /// <summary>
    /// The keys come from nameof, so renaming a field in GCS also changes the name that the
    /// variable must contain. Lookup is case-sensitive: "D_Booth" is not found.
    /// </summary>
    private static readonly Dictionary<string, Action> exhibitionSwitches = new()
    {
        [nameof(GCS.d_booth)] = static () => GCS.d_booth = true,
        [nameof(GCS.d_drumcontroller)] = static () => GCS.d_drumcontroller = true,
        [nameof(GCS.d_boothDisablePossibleMessUpButtons)] = static () => GCS.d_boothDisablePossibleMessUpButtons = true,
        [nameof(GCS.d_judges)] = static () => GCS.d_judges = true,
        [nameof(GCS.d_customhitmargins)] = static () => GCS.d_customhitmargins = true,
        [nameof(GCS.d_recording)] = static () => GCS.d_recording = true,
    };

    public static void Read() =>
        Apply(Environment.GetEnvironmentVariable(DeveloperVariable), Environment.GetEnvironmentVariable(ExhibitionVariable));

    internal static void Apply(string? developer, string? switches)
    {
        // Assigned on every call, so an unset variable, "true" or "1 " gives false.
        GCS.isDeveloperLaunch = developer == "1";
        // Blanks and empty parts are dropped: "d_booth, ,d_judges" gives two names, and an unset
        // variable none.
        foreach (string name in (switches ?? "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            // Actions only switch on; leaving out a name does not reset its field.
            if (exhibitionSwitches.TryGetValue(name, out Action? switchOn)) switchOn();
            else Log.Warning(
                $"{ExhibitionVariable}: \"{name}\" is unknown and ignored. Known switches are {string.Join(", ", exhibitionSwitches.Keys)}.");
        }
    }
}
