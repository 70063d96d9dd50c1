namespace Tessaroon;

/// <summary>The world map on which levels are chosen.</summary>
public sealed class scnLevelSelect : LevelSelectBase
{
    public LevelSelectCutsceneController? cutsceneController;

    public static new scnLevelSelect? instance => LevelSelectBase.instance.OrNull() as scnLevelSelect;
}
