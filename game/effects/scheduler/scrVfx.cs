namespace Tessaroon;

/// <summary>The colours of the world being played and how its tiles flash; scenes set the values.</summary>
public sealed class scrVfx : QuorBase
{
    private static scrVfx? cachedInstance;

    public ColourScheme currentColourScheme = new();
    public Color[] arrTileFlashColours = [];
    public TileFlashStyle tileFlashStyle;
    /// <summary>Whether tiles that are sprites change their picture on landings, and again on each beat.</summary>
    public bool overrideTileSprites;
    public TileOverrideStyle overrideStyle;
    public Sprite[] arrLitTiles = [];
    public Sprite? unlitTile;
    /// <summary>
    /// Whether passed tiles glow with one of the <see cref="arrTopGlowSprites"/>. If there are as many as
    /// <see cref="arrLitTiles"/>, each tile uses the sprite with the same index as its own picture, otherwise a random one.
    /// </summary>
    public bool overrideGlowSprites;
    public Sprite[] arrTopGlowSprites = [];
    public int startFrame;

    /// <summary>Whether passed tiles keep changing on each beat.</summary>
    internal bool tilesChangeOnBeat =>
        overrideTileSprites || overrideGlowSprites || tileFlashStyle is TileFlashStyle.Rando or TileFlashStyle.Christmas;

    public static scrVfx instance => (cachedInstance = cachedInstance.OrNull() ?? World.Find<scrVfx>())!;

    public override void OnCreate() => startFrame = Time.Frame;

    public override void Start()
    {
        if (!GCS.lofiVersion) return;
        int world = controller.gameworld && scrController.hasWorld ? scrController.currentWorld : 0;
        if (world >= 0 && world < gc.worldColourScheme.Length) currentColourScheme = gc.worldColourScheme[world];
        scrCamera.instance.SetBgColour();
    }

    /// <summary>Uncovers the scene of a level once it is complete. The game scene reads its level in the third frame.</summary>
    public override void Update()
    {
        if (controller.gameworld && Time.Frame - startFrame == (scnGame.instance.Exists() ? 4 : 1)) uiController.WipeFromBlack();
    }
}
