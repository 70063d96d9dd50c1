namespace Tessaroon;

/// <summary>What is made with the scene, and what every new run resets.</summary>
public partial class scrController
{
    public bool setupComplete;
    public int frameStart;
    public bool levelNameShouldHide;
    public bool safetyTilesArePresent;
    public SceneObject? hitTextContainer;

    public Vector2? txtLevelNameOriginalPosition;
    public Text? txtCongrats, txtAllStrictClear, txtResults, txtPercent, txtTryCalibrating, txtLevelName, txtAprilCongrats;

    public void SaveDataSetup() { } // declared only
    public void Awake_Rewind() { } // declared only
    public void UpdateVisualSettings() { } // declared only
    /// <summary>Reads the settings that decide how holds and free roam are judged.</summary>
    public void SetupImportantVariables() { } // declared only

    public void LevelNameTextAway() { } // declared only
    public void LevelNameTextRestore() { } // declared only
}
