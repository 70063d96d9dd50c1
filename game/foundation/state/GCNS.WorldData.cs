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
        public int levelCount;
        /// <summary>The speed at which the speed trial counts as passed.</summary>
        public float trialAim;
        public bool hasCheckpoints;
        public int requiredMedals;
        public int medalCount;
        public bool internalLevel;
        public bool isDLC;
        public bool doNotBuild;
        public bool notRealWorld;
        public DifficultyUIMode availableDifficulties;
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
    }
}
