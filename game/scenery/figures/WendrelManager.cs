namespace Tessaroon;

/// <summary>Runs the showcase mode; its look replaces some of the game's.</summary>
public sealed class WendrelManager : QuorBase
{
    /// <summary>Takes the place of the Latin font.</summary>
    public Font font = Font.Regular;
    public List<scrFloor> path = [];

    public static WendrelManager? instance { get; private set; }

    public override void OnCreate()
    {
        instance = this;
        GCS.wendrel = true;
    }

    public static void LightUpFloor(int tile)
    {
        if (instance.Exists() && tile >= 0 && tile < instance.path.Count) instance.path[tile].LightUp(HitMargin.Perfect);
    }
}
