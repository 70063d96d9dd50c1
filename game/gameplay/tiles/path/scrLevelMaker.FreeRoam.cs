namespace Tessaroon;

/// <summary>The fields of tiles that open on free-roam tiles.</summary>
public sealed partial class scrLevelMaker
{
    public void DrawFreeroam() { } // declared only
    public void ClearFreeroam() { } // declared only
    public void MakeFreeroamGrid(scrFloor start) { } // declared only
    /// <summary>Colours each field like the tile it opens on, and hides that tile.</summary>
    public void ColorFreeroam() { } // declared only
}
