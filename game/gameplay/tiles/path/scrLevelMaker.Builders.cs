namespace Tessaroon;

/// <summary>The two ways to a row of tiles: from angles, and from the letters of old levels.</summary>
public sealed partial class scrLevelMaker
{
    public void InstantiateFloatFloors() { } // declared only
    public void InstantiateStringFloors() { } // declared only
}
