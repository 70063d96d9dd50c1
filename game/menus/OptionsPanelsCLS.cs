namespace Tessaroon;

/// <summary>The side panels of the browser of custom levels.</summary>
public sealed class OptionsPanelsCLS : QuorBase
{
    public bool showingLeftPanel, showingRightPanel;
    public bool justHidPanels;

    public bool showingAnyPanel => showingLeftPanel || showingRightPanel;
}
