namespace Tessaroon;

/// <summary>Puts a component of a named class on its tile (AddComponent events).</summary>
public sealed class ffxAddComponent : ffxPlusBase
{
    public string componentName = "";
    /// <summary>Members of an object in JSON, without the braces.</summary>
    public string properties = "";
    public bool isPlus;
    public QuorBase? component;

    public override void StartEffect() { } // declared only
}
