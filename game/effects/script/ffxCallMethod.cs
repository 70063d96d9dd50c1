namespace Tessaroon;

/// <summary>Calls a method of the level's script by name (CallMethod events).</summary>
public sealed class ffxCallMethod : ffxPlusBase
{
    public string methodName = "";
    public bool hasArguments;
    public string[] argString = [];

    public override void StartEffect() { } // declared only
}
