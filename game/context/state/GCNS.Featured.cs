namespace Tessaroon;

// Featured level files by their number, under which they lie among the content. Folders without levels are not shown.
public static partial class GCNS
{
    public static readonly uint[] FeaturedLevelsIDs = [1, 2, 3, 4, 5, 6, 9];
    public static readonly uint[] TechFeaturedLevelsIDs = [7, 8];
    /// <summary>Four traits a level, each from 0 to <see cref="MaxTraitValue"/>.</summary>
    public static readonly IReadOnlyDictionary<uint, Vector4> TechFeaturedLevelsTraitValues = new Dictionary<uint, Vector4>
    {
        [7] = new(12, 17, 13, 20), [8] = new(17, 15, 20, 16),
    };
    public const float MaxTraitValue = 22;

    public static readonly uint[] DuzuzNormalLevelsIds = [3, 4];
    public static readonly uint[] DuzuzTechLevelsIds = [];
    public static readonly uint[] DirazureLevelsIds = [];
    public static readonly uint[] DerOvizEvLevelsIds = [];
    public static readonly uint[] RudozeroviLevelsIds = [5, 6];
}
