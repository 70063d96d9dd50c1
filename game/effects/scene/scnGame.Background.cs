namespace Tessaroon;

public sealed partial class scnGame
{
    public void UpdateBackgroundSprites() { } // declared only
    public void UpdateFloorSprites() { } // declared only
    public void SetBackground() { } // declared only
    public void SetStartingBG() { } // declared only
    public void UpdateVideo() { } // declared only
}
