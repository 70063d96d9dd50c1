namespace Tessaroon;

/// <summary>The editor's list of decorations, told when one was added or changed.</summary>
public sealed class PropertyControl_DecorationsList : PropertyControl_List
{
    public bool NeedsRefresh { get; private set; }

    public void OnDecorationUpdate() => NeedsRefresh = true;
}
