/*
 * Describes one world and decodes it from the parsed JSON of the world table. ReadWorlds calls
 * Decode through ReadWorld for each entry, and ReadWorld then adjusts worlds marked internalLevel
 * to the level files that exist. The finished objects are cached and shared, so a later change to
 * a field is seen by all readers.
 */
namespace Tessaroon;

public static partial class GCNS
{
    /// <summary>One world of the world table.</summary>
    public sealed class WorldData
    {
        public enum IslandType
        {
            Main = 0,
            Xtra = 1,
            Lyrrix = 2,
            Crown = 3,
            Pemmel = 4,
            Oxmire = 5,
        }

        /// <summary>From 0; part of the keys under which the world's results are saved.</summary>
        public int index;
        /// <summary>
        /// For internal levels, ReadWorld lowers this to the main level plus the unbroken run of
        /// numbered ones: with 4 in the table and sub3 missing, it becomes 1 + 2 = 3.
        /// </summary>
        public int levelCount;
        /// <summary>The speed at which the speed trial counts as passed.</summary>
        public float trialAim;
        public bool hasCheckpoints;
        public int requiredMedals;
        public int medalCount;
        public bool internalLevel;
        public bool isDLC;
        /// <summary>
        /// Also set by ReadWorld when an internal level has no main file. Such worlds drop out of
        /// allWorlds, xtraWorlds and lyrrixWorlds, but dlcWorlds does not check it.
        /// </summary>
        public bool doNotBuild;
        /// <summary>
        /// Only allWorlds leaves these out; the lists by island do not look at it.
        /// </summary>
        public bool notRealWorld;
        /// <summary>For the world's last level; where it says nothing, that level's tempo decides.</summary>
        public DifficultyUIMode? availableDifficulties;
        public IslandType island;
        public PortalCreditData? levelCredits;
        public PortalCreditData? secondaryLevelCredits;
        public PortalCreditData? tertiaryLevelCredits;
        public PortalCreditData? songCredits;
        public PortalCreditData? secondarySongCredits;
        public PortalCreditData? tertiarySongCredits;

        public bool isXtra => island == IslandType.Xtra;
        public bool isLyrrix => island == IslandType.Lyrrix;
        public bool isCrown => island == IslandType.Crown;
        public bool isPemmel => island == IslandType.Pemmel;

        internal static WorldData Decode(string world, object? value)
        {
            // A null entry fails here too, and the exception ends the reading of the whole table.
            var members = value as Dictionary<string, object?>
                ?? throw new FormatException($"World \"{world}\" of the world table is no object");
            // For required members: a missing, null or differently typed value throws. The pattern
            // converts nothing, so a boxed int does not pass as float, and "speedTrial" must leave
            // the parser as a float.
            T Read<T>(string name) => members.GetValueOrDefault(name) is T read
                ? read
                : throw new FormatException($"World \"{world}\" of the world table needs \"{name}\" as {typeof(T).Name}");
            // Credits are optional: a missing member, or one that is no object, gives null without
            // an error.
            PortalCreditData? Credit(string name) =>
                members.GetValueOrDefault(name) is Dictionary<string, object?> credit ? new PortalCreditData(credit) : null;
            // Members fetched with Read must be present. The others fall back quietly: medal
            // numbers to 0, and flags to false unless the value is exactly true, so the text
            // "true" counts as false.
            return new WorldData
            {
                index = Read<int>("index"),
                levelCount = Read<int>("levelCount"),
                trialAim = Read<float>("speedTrial"),
                hasCheckpoints = Read<bool>("hasCheckpoints"),
                requiredMedals = members.GetValueOrDefault("requiredMedals") as int? ?? 0,
                medalCount = members.GetValueOrDefault("medalCount") as int? ?? 0,
                internalLevel = members.GetValueOrDefault("internalLevel") is true,
                isDLC = members.GetValueOrDefault("isDLC") is true,
                doNotBuild = members.GetValueOrDefault("doNotBuild") is true,
                notRealWorld = members.GetValueOrDefault("notRealWorld") is true,
                availableDifficulties = members.GetValueOrDefault("availableDifficulties") is string offered
                    ? offered.ToEnum(DifficultyUIMode.DontShow) : null,
                island = (members.GetValueOrDefault("island") as string).ToEnum(IslandType.Main),
                levelCredits = Credit("levelCredits"),
                secondaryLevelCredits = Credit("secondaryLevelCredits"),
                tertiaryLevelCredits = Credit("tertiaryLevelCredits"),
                songCredits = Credit("songCredits"),
                secondarySongCredits = Credit("secondarySongCredits"),
                tertiarySongCredits = Credit("tertiarySongCredits"),
            };
        }
    }
}
