namespace Tessaroon;

/// <summary>The colours of the world being played and how its tiles flash; scenes set the values.</summary>
public sealed class scrVfx : QuorBase
{
    private static scrVfx? found;

    public ColourScheme currentColourScheme = new();
    public Color[] arrTileFlashColours = [];
    public TileFlashStyle tileFlashStyle;
    public bool overrideTileSprites;
    public TileOverrideStyle overrideStyle;
    public Sprite[] arrLitTiles = [];
    public Sprite? unlitTile;
    public bool overrideGlowSprites;
    public Sprite[] arrTopGlowSprites = [];
    public bool overrideScale;
    public float bottomGlowScale = 1;
    public int startFrame;

    public static scrVfx instance => found.Exists() ? found : found = World.Find<scrVfx>()!;
}
