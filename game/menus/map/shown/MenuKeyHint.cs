namespace Tessaroon;

/// <summary>Tells in a corner of the screen which key opens the menu, until it was opened once.</summary>
public sealed class MenuKeyHint : QuorBase
{
    public override void Start() => HideFromWhoeverKnows();

    public override void Update()
    {
        HideFromWhoeverKnows();
        // The balloons' island has a name in the same corner; at the left end of the street the credits roll through it.
        Get<Text>()!.Enabled = controller.camy.positionState != PositionState.XtraIsland
            && controller.chosenPlanet.cell is not (< -4, 0);
    }

    private void HideFromWhoeverKnows()
    {
        if (Persistence.knowsMenuKey) Object.SetActive(false);
    }
}
