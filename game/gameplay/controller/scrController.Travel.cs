using System.Collections;

namespace Tessaroon;

/// <summary>Ways out of a scene: into levels, back to menus, and again from the start.</summary>
public partial class scrController
{
    /// <summary>A level change is under way.</summary>
    public bool transitioningLevel;

    public static void StartLoadingScene(WipeDirection wipeDirection) { } // declared only
    public void EnterLevel(string worldAndLevel, bool speedTrial) { } // declared only
    /// <summary>Enters the world's next numbered level that was not played yet, or its last one.</summary>
    public void EnterWorld(string worldOrLevel, bool speedTrial) { } // declared only
    public void QuitToMainMenu() { } // declared only
    public static string GetPemmelMenuToGoTo() => ""; // declared only
    public void LoadCustomWorld(string levelPath, bool skipToMain = false, string? levelId = null) { } // declared only
    public void LoadCustomLevel(string levelPath, string? levelId = null) { } // declared only
    public void GoToNextLevel() { } // declared only
    public void GoToPrevLevel() { } // declared only
    /// <summary>Starts the game scene's level again without loading a scene.</summary>
    public IEnumerator ResetCustomLevel(bool isRestart) { yield break; } // declared only
}
