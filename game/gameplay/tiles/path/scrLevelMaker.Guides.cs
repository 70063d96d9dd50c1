namespace Tessaroon;

/// <summary>The strips of hold tiles, and the guides where planets join or leave the ring.</summary>
public sealed partial class scrLevelMaker
{
    public SceneObject? holdContainer;
    public List<SceneObject> holdGOs = [];
    public Material? holdMaterial;

    public void DrawHolds(bool unfillHolds) { } // declared only

    /// <summary>Gives the highest number of planets on any tile, at least 2.</summary>
    public int DrawMultiPlanet(bool forcePlaying) => 2; // declared only
}
