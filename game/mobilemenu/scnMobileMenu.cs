namespace Tessaroon;

/// <summary>The scene of the phone's main menu.</summary>
public sealed class scnMobileMenu : QuorBase
{
    public static bool firstTimeLoadingScene = true;
}
