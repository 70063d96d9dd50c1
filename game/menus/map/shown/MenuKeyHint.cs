namespace Tessaroon;

/// <summary>Shows in a corner of the screen which key opens the menu, until the player has used the menu.</summary>
public sealed class MenuKeyHint : QuorBase
{
    public override void Start() => HideIfKnown();

    public override void Update()
    {
        HideIfKnown();
        // On the Xtra island, a level's name is in the same corner; at the left end of the path, the credits scroll through it.
        Get<Text>()!.Enabled = controller.camy.positionState != PositionState.XtraIsland
            && controller.chosenPlanet.cell is not (< -4, 0);
    }

    private void HideIfKnown()
    {
        if (Persistence.knowsMenuKey) Object.SetActive(false);
    }
}
