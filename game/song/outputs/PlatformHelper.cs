namespace Tessaroon;

/// <summary>The one source for the kind and name of the active sound output.</summary>
public static class PlatformHelper
{
    private static IPlatformHelper? instance;

    public static IPlatformHelper Instance
    {
        get => instance ??= QuorBase.isDesktop ? new PlatformHelperDesktop() : new PlatformHelperDefault();
        internal set => instance = value;
    }
}
