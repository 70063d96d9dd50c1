namespace Tessaroon;

/// <summary>Base of the scenes from which levels are chosen; tells the rest of the game that one of them is open.</summary>
public abstract class LevelSelectBase : QuorBase
{
    public static LevelSelectBase? instance;

    public override void OnCreate() => instance = this;
}
