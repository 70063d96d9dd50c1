namespace Tessaroon;

/// <summary>Provides the kind and name of the active sound output.</summary>
public static class PlatformHelper
{
    public static IPlatformHelper Instance
    {
        get => field ??= QuorBase.isDesktop ? new PlatformHelperDesktop() : new PlatformHelperDefault();
        internal set;
    }
}
