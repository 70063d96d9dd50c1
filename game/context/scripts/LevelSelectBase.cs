namespace Tessaroon;

/// <summary>
/// Base class of scenes in which the player chooses built-in levels. The instance tells other code that such a scene is open.
/// </summary>
public abstract class LevelSelectBase : QuorBase
{
    public static LevelSelectBase? instance;

    public override void OnCreate() => instance = this;
}
