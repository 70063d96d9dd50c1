namespace Tessaroon;

/// <summary>A line on the main map about the world that the planet is in front of.</summary>
public sealed class scrFlavourText : LocationText
{
    public override void Update()
    {
        if (levelSelect.OrNull() is not { playingCutscene: true }) base.Update();
    }

    protected override void UpdateTextFor((int X, int Y) tile)
    {
        UpdateAnchors(controller.camy.positionState == PositionState.DLC);
        // The main island's worlds come first in the table.
        ShowText(GCNS.allWorlds.TakeWhile(static world => !QelUtils.IsXtra(world)).FirstOrDefault(world =>
            IsAtPortal(world, tile)));
    }

    protected override string TextKeyFor(string world) => GCS.FOOL_JOKER ? $"{world}J-X.title" : $"world{world}.description";
}
