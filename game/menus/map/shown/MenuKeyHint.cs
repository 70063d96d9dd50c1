namespace Tessaroon;

/// <summary>Tells in a corner of the screen which key opens the menu, until it was opened once.</summary>
public sealed class MenuKeyHint : QuorBase
{
    public override void Start() => HideFromWhoeverKnows();

    public override void Update()
    {
        HideFromWhoeverKnows();
        // The balloons' island has a name in the same corner.
        Get<Text>()!.Enabled = controller.camy.positionState != PositionState.XtraIsland;
    }

    private void HideFromWhoeverKnows()
    {
        if (Persistence.knowsMenuKey) Object.SetActive(false);
    }
}
