namespace Tessaroon;

/// <summary>The settings page of the pause menu.</summary>
public sealed class SettingsMenu : QuorBase
{
    /// <summary>Changed settings that need the level to start again when the menu closes.</summary>
    public int settingsThatRequireRestart;
}
