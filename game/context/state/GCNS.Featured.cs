namespace Tessaroon;

// Featured level files by their number, under which they lie among the content. The folders and the second set are for more.
public static partial class GCNS
{
    public static readonly uint[] FeaturedLevelsIDs = [1, 2, 3, 4, 5, 6];
    public static readonly uint[] TechFeaturedLevelsIDs = [];
    /// <summary>Four traits a level, each from 0 to <see cref="MaxTraitValue"/>.</summary>
    public static readonly IReadOnlyDictionary<uint, Vector4> TechFeaturedLevelsTraitValues = new Dictionary<uint, Vector4>();
    public const float MaxTraitValue = 22;

    public static readonly uint[] DuzuzNormalLevelsIds = [];
    public static readonly uint[] DuzuzTechLevelsIds = [];
    public static readonly uint[] DirazureLevelsIds = [];
    public static readonly uint[] DerOvizEvLevelsIds = [];
    public static readonly uint[] RudozeroviLevelsIds = [];
}
