namespace Tessaroon;

/// <summary>The look settings of the level maker's tiles, set by the scene.</summary>
public sealed class scrLevelMaker2 : Component
{
    /// <summary>Old sprite tiles use the big set.</summary>
    public bool BigTiles;
    public Color tilecolor = Color.White;
    public Texture? holdTex;
    public Sprite? freeRoam;
    /// <summary>A second reference to the level maker's tiles.</summary>
    public List<scrFloor>? listFloorClone;

    /// <summary>Pictures of old sprite tiles by the angle between their arms.</summary>
    public Sprite[] arrStraight = [];
    public Sprite[] arrBend = [];
    public Sprite[] arr45 = [];
    public Sprite[] arr60 = [];
    public Sprite[] arr90 = [];
    public Sprite[] arr120 = [];
    public Sprite[] arr135 = [];
    public Sprite[] arr150 = [];
    public Sprite[] arr180 = [];
    public Sprite[] arr165 = [];
    public Sprite[] arr105 = [];
    public Sprite[] arr75 = [];
    public Sprite[] arr15 = [];
    public Sprite[] arr30 = [];
    public Sprite[] arr0 = [];
    public Sprite[] arr108 = [];
    public Sprite[] arr128 = [];
    public Sprite[] arrMidspin = [];
}
