namespace Tessaroon;

/// <summary>The colours of the world being played and how its tiles flash; scenes set the values.</summary>
public sealed class scrVfx : QuorBase
{
    private static scrVfx? held;

    public ColourScheme currentColourScheme = new();
    public Color[] arrTileFlashColours = [];
    public TileFlashStyle tileFlashStyle;
    /// <summary>Tiles that are pictures change them when planets have landed, and again on each beat.</summary>
    public bool overrideTileSprites;
    public TileOverrideStyle overrideStyle;
    public Sprite[] arrLitTiles = [];
    public Sprite? unlitTile;
    /// <summary>The light on passed tiles is one of these pictures, by the number of the tile's own where there are as many.</summary>
    public bool overrideGlowSprites;
    public Sprite[] arrTopGlowSprites = [];
    public int startFrame;

    /// <summary>What the player has passed goes on changing with the song.</summary>
    internal bool changesOnBeat =>
        overrideTileSprites || overrideGlowSprites || tileFlashStyle is TileFlashStyle.Rando or TileFlashStyle.Christmas;

    public static scrVfx instance => (held = held.OrNull() ?? World.Find<scrVfx>())!;

    public override void OnCreate() => startFrame = Time.Frame;

    public override void Start()
    {
        if (!GCS.lofiVersion) return;
        int world = controller.gameworld && scrController.hasWorld ? scrController.currentWorld : 0;
        if (world >= 0 && world < gc.worldColourScheme.Length) currentColourScheme = gc.worldColourScheme[world];
        scrCamera.instance.SetBgColour();
    }

    /// <summary>Uncovers the scene once it stands: the game scene reads its level on the third frame.</summary>
    public override void Update()
    {
        if (controller.gameworld && Time.Frame - startFrame == (scnGame.instance.Exists() ? 4 : 1)) uiController.WipeFromBlack();
    }
}
