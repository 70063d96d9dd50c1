namespace Tessaroon;

/// <summary>The editor's list of all events of the level.</summary>
public sealed class PropertyControl_EventsList : PropertyControl_List
{
    public void OnEventsUpdate() { }
}
