namespace Tessaroon;

// Where downloaded expansions lie, and the digests of their released versions, oldest first.
public static partial class GCNS
{
    public static string BundlesLoadPath => Persistence.DataPath + "/Bundles";
    public static string zephraneBundleScenesPath => BundlesLoadPath + "/zephrane_scenes_all.bundle";
    public static string zephraneBundleAssetsPath => BundlesLoadPath + "/zephrane_assets_all.bundle";
    public static string bundleShadersPath => BundlesLoadPath + "/shaders_all.bundle";

    public static readonly string[] zephraneScenesHashes = [];
    public static readonly string[] zephraneShadersHashes = [];
}
