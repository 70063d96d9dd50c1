namespace Tessaroon;

public static partial class GCNS
{
    /// <summary>Where downloaded expansions lie.</summary>
    public static string BundlesLoadPath => Persistence.DataPath + "/Bundles";
}
