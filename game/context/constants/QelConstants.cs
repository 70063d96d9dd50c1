namespace Tessaroon;

/// <summary>
/// What all scenes share: the switches of the run (use them through <see cref="QelC"/>), colours, pictures and sounds. There is
/// one instance, available as <c>QuorBase.gc</c>.
/// </summary>
public sealed class QelConstants
{
    /// <summary>The instance, created on first use. Each test starts with a new one.</summary>
    internal static QelConstants? cachedInstance;

    public bool debug;
    public bool auto;
    public bool practice;
    public bool noHud;
    public bool forceShowTitle;
    public bool useOldAuto;
    public bool skipCutscenes;
    /// <summary>For testing levels: whether runs start at <see cref="customCheckpointPos"/>. Not implemented.</summary>
    public bool customCheckpoint;
    public int customCheckpointPos;
    public bool forceNoSteamworks;
    public bool isSteamDeckOnSteamOS;
    public bool hidePemmelGimmicks;
    public bool deleteSavedProgress;
    public bool forceUnlockAllLevels;
    public bool hideProEvents;
    public bool forceLanguage;
    public SystemLanguage forcedLanguage = SystemLanguage.English;
    public string version = "1.0.0";

    // Colours that mean something: judgements, difficulties, planets, worlds.
    public Color autoplayOn = Palette.Mint;
    public Color autoplayOff = Palette.Dim;
    public Color difficultyEasy = Palette.Mint;
    public Color difficultyMedium = Palette.Sky;
    public Color difficultyHard = Palette.Gold;
    public Color difficultyHardest = Palette.Coral;
    public Color allowedColor = Palette.Mint;
    public Color particallyDeclinedColor = Palette.Gold;
    public Color declinedColor = Palette.Coral;
    public Color listingRejectedColor = Palette.Dim;
    public Color goldTextColor = Palette.Gold;
    public Color portalColor = Palette.Sky;
    public Color speedPortalColor = Palette.Coral;
    public Color goldExplosionColor1 = Palette.Gold;
    public Color goldExplosionColor2 = Color.Hex("FFF1C9");
    public Color overseerExplosionColor1 = Color.Hex("8A5CFF");
    public Color overseerExplosionColor2 = Palette.Plum;

    public NamedColor[] planetColors =
    [
        new(PlanetColor.DefaultRed, Palette.Coral), new(PlanetColor.DefaultBlue, Palette.Sky),
        new(PlanetColor.Orange, Color.Hex("FF9147")), new(PlanetColor.LightBlue, Color.Hex("9BDCFF")),
        new(PlanetColor.Green, Color.Hex("4FD66B")), new(PlanetColor.Pink, Color.Hex("FF8FC4")),
        new(PlanetColor.Purple, Color.Hex("A05CFF")), new(PlanetColor.Grass, Color.Hex("9AD94B")),
        new(PlanetColor.TransPink, Color.Hex("F5A9B8")), new(PlanetColor.TransBlue, Color.Hex("5BCEFA")),
        new(PlanetColor.Violet, Color.Hex("7C4DFF")), new(PlanetColor.Aqua, Color.Hex("4BE3D2")),
        new(PlanetColor.Black, Color.Hex("23253A")), new(PlanetColor.White, Color.White),
        new(PlanetColor.Gold, Palette.Gold), new(PlanetColor.Rainbow, Color.White),
        new(PlanetColor.Crimson, Color.Hex("DC2F45")), new(PlanetColor.Maroon, Color.Hex("8E2440")),
        new(PlanetColor.Jungle, Color.Hex("1F8A55")), new(PlanetColor.Vine, Color.Hex("6B9E3C")),
        new(PlanetColor.Cyan, Color.Hex("2FF3FF")), new(PlanetColor.Teal, Color.Hex("1FA79A")),
        new(PlanetColor.Jester, Color.Hex("C84BD9")), new(PlanetColor.Stone, Color.Hex("8D92A8")),
        new(PlanetColor.Rust, Color.Hex("B5602F")), new(PlanetColor.Metal, Color.Hex("C3CBDC")),
        new(PlanetColor.Overseer, Color.Hex("5B3DB8")),
    ];

    /// <summary>Colours of the judgement words during play.</summary>
    public ColourSchemeHitMargin hitMarginColours = MakeJudgementColors(uncountedColor: Color.White);
    /// <summary>
    /// Colours of judgements in the results and on the error meter, where too early, too late and double presses are dimmed.
    /// </summary>
    public ColourSchemeHitMargin hitMarginColoursUI = MakeJudgementColors(uncountedColor: Palette.Dim);

    /// <summary>Colours of the first six worlds, by index.</summary>
    public ColourScheme[] worldColourScheme =
    [
        MakeWorldColors("2B2148", "FF5C56", "38B8FF"), MakeWorldColors("0F3D4A", "FF8A5C", "4BE3D2"),
        MakeWorldColors("4A1F22", "FFB03B", "FF5E7A"), MakeWorldColors("D7E6F2", "EF5675", "2F6FDE", isLight: true),
        MakeWorldColors("24382A", "F2C14E", "7FD46B"), MakeWorldColors("1A1033", "FF2FD0", "2FF3FF"),
    ];

    // Fonts that levels can choose by name. If the system doesn't have one, it is replaced by a font in which lines have about
    // the same length.
    public Font arialFont = new("Arial", 400);
    public Font comicSansMSFont = new("Comic Sans MS", 400);
    public Font courierNewFont = new("Courier New", 400);
    public Font georgiaFont = new("Georgia", 400);
    public Font impactFont = new("Impact", 400);
    public Font timesNewRomanFont = new("Times New Roman", 400);

    // Pictures, textures, shaders and materials that several scenes share.
    public Sprite sprPortal = TileIcons.Portal;
    public Sprite sprIconRabbit = TileIcons.Faster;
    public Sprite sprIconRabbitGray = TileIcons.FasterGrey;
    public Sprite sprIconDoubleRabbit = TileIcons.MuchFaster;
    public Sprite sprIconSnail = TileIcons.Slower;
    public Sprite sprIconSnailGray = TileIcons.SlowerGrey;
    public Sprite sprIconDoubleSnail = TileIcons.MuchSlower;
    public Sprite sprIconSwirlBlue = TileIcons.LongTwirl;
    public Sprite sprIconSwirlRed = TileIcons.ShortTwirl;
    public Sprite sprIconSameSpeed = TileIcons.SameSpeed;
    public Sprite sprIconVfx = TileIcons.Event;
    public Sprite sprIconCheckpoint = TileIcons.Checkpoint;
    public Sprite sprIconCheckpointLit = TileIcons.CheckpointLit;
    public Sprite sprIconDecoration = TileIcons.Decoration;
    public Sprite sprIconHoldArrowLong = TileIcons.HoldLong;
    public Sprite sprIconHoldArrowShort = TileIcons.HoldShort;
    public Sprite sprIconHoldReleaseLong = TileIcons.ReleaseLong;
    public Sprite sprIconHoldReleaseShort = TileIcons.ReleaseShort;
    public Sprite sprIconMultiPlanetTwo = TileIcons.TwoPlanets;
    public Sprite sprIconMultiPlanetThreeMore = TileIcons.MorePlanets;
    public Sprite sprIconMultiPlanetThreeLess = TileIcons.FewerPlanets;
    public Sprite sprOutlineRabbit = TileIcons.FasterOutline;
    public Sprite sprOutlineDoubleRabbit = TileIcons.MuchFasterOutline;
    public Sprite sprOutlineSnail = TileIcons.SlowerOutline;
    public Sprite sprOutlineDoubleSnail = TileIcons.MuchSlowerOutline;
    public Sprite sprOutlineSwirl = TileIcons.TwirlOutline;
    public Sprite sprOutlineSameSpeed = TileIcons.SameSpeedOutline;
    public Sprite sprOutlineVfx = TileIcons.EventOutline;
    public Sprite sprOutlineCheckpoint = TileIcons.CheckpointOutline;
    public Sprite sprOutlineHoldArrowLong = TileIcons.HoldLongOutline;
    public Sprite sprOutlineHoldArrowShort = TileIcons.HoldShortOutline;
    public Sprite sprOutlineHoldReleaseLong = TileIcons.ReleaseLongOutline;
    public Sprite sprOutlineHoldReleaseShort = TileIcons.ReleaseShortOutline;
    public Sprite sprOutlineMultiPlanetTwo = TileIcons.TwoPlanetsOutline;
    public Sprite sprOutlineMultiPlanetThreeMore = TileIcons.MorePlanetsOutline;
    public Sprite sprOutlineMultiPlanetThreeLess = TileIcons.FewerPlanetsOutline;
    public Sprite[] rabbitSpritesArr = TileIcons.FasterFrames;
    public Sprite[] snailSpritesArr = TileIcons.SlowerFrames;
    /// <summary>Icons of the difficulties, in the order of <see cref="Difficulty"/>.</summary>
    public Sprite?[] bullseyeSprites =>
        field ??= [Icons.Load("difficulty-lenient"), Icons.Load("difficulty-normal"), Icons.Load("difficulty-strict")];

    public Texture tex_perlinDefault = TilePictures.Grain;
    public Texture tex_perlinNone = TilePictures.White;
    public Texture tex_floorTileNone = TilePictures.White;
    public Texture tex_floorTileDefault = TilePictures.White;
    public Texture? tex_floorShadowDefault;
    public Texture? tex_floorShadowGlow;
    public Texture? tex_floorShadowNone;
    public Texture tex_floorEdgeDefault = TilePictures.EdgeDefault;
    public Texture tex_floorEdgeBasic = TilePictures.EdgeBasic;
    public Texture tex_floorEdgeNeon = TilePictures.EdgeNeon;
    public Texture tex_floorEdgeNeon2 = TilePictures.EdgeNeon2;
    public Texture tex_floorEdgeNeonLight = TilePictures.EdgeNeonLight;
    public Texture tex_floorEdgeMinimal = TilePictures.EdgeMinimal;
    public Texture tex_gem = TilePictures.Gem;
    public Texture tex_clear = TilePictures.Clear;
    public Texture tex_planetWhite = PlanetPictures.White;
    public Texture tex_planetRed = PlanetPictures.Red;
    public Texture tex_planetBlue = PlanetPictures.Blue;
    public Texture tex_planetGold = PlanetPictures.Gold;
    public Texture planetPolygonTex = TilePictures.Dots;

    public Shader? overlayShader;
    public Shader? tileBlurShader;
    public Shader? blurEffectConeTap;
    public Shader holdShader = Shader.Find("Tiles/Hold");
    public Material floorMeshDefault = TileTemplates.MakeDefaultMaterial();
    public Material floorSpriteDefault = new("Sprites/Default");
    public Material? spriteAlphaMask;
    public Material? mergeSprite;
    public Material? visualDecoMat;

    // Sounds that every scene may play.
    public HitSoundOffset[] hitSoundOffsetsArray = [];
    /// <summary>Seconds by which each hit sound starts before its beat. Sounds without an entry start on the beat.</summary>
    public readonly Dictionary<HitSound, double> hitSoundOffsets = [];

    /// <summary>In the order of <see cref="SfxSound"/>; filled by <see cref="scrSfx"/>.</summary>
    public AudioClip?[] soundEffects = new AudioClip?[Enum.GetValues<SfxSound>().Length];
    /// <summary>
    /// The song of 1-X in the week of Halloween, once the first world is complete. The file is beside the usual song.
    /// </summary>
    public const string halloweenMusic = "halloween.ogg";

    public static QelConstants data => cachedInstance ??= new QelConstants();

    public bool forceMobile { get => DeviceInfo.IsForcedMobile; set => DeviceInfo.IsForcedMobile = value; }
    public bool runningOnSteamDeck { get => DeviceInfo.HasBuiltInGamepad; set => DeviceInfo.HasBuiltInGamepad = value; }

    public Color GetPlanetColor(PlanetColor color)
    {
        foreach (NamedColor entry in planetColors)
            if (entry.name == color) return entry.color;
        Log.Error($"PlanetColor color not found {color}, returning gray.");
        return new Color(0.5f, 0.5f, 0.5f);
    }

    private static ColourSchemeHitMargin MakeJudgementColors(Color uncountedColor) => new()
    {
        colourPerfect = Palette.Mint,
        colourLittleEarly = Palette.Gold,
        colourLittleLate = Palette.Gold,
        colourVeryEarly = Palette.Coral,
        colourVeryLate = Palette.Coral,
        colourTooEarly = uncountedColor,
        colourTooLate = uncountedColor,
        colourMultipress = uncountedColor,
        colourFail = Palette.Coral,
    };

    private static ColourScheme MakeWorldColors(string background, string barsMiss, string barsHit, bool isLight = false) => new()
    {
        colourBg = Color.Hex(background),
        colourBarsHit = Color.Hex(barsHit),
        colourBarsIdle = Color.Hex(isLight ? "27405C" : "FFFFFF").WithAlpha(0.14f),
        colourBarsMiss = Color.Hex(barsMiss),
        colourText = isLight ? Color.Hex("27405C") : Color.White,
        colourTextShadow = (isLight ? Color.White : Palette.Ink).WithAlpha(0.5f),
    };

    /// <summary>Creatures of the palette background, see <see cref="PaletteTemplate"/>.</summary>
    public Sprite[] jellySprites => field ??= [.. Content.LoadDrawing("figures/jelly")?.GetFrames("jelly") ?? []];
    /// <summary>Faces for planets, and the details of each face. The last one is rare.</summary>
    public Sprite[] faceBaseSprites => field ??= [.. Content.LoadDrawing("figures/faces")?.GetFrames("base") ?? []];
    public Sprite[] faceBaseDetailSprites => field ??= [.. Content.LoadDrawing("figures/faces")?.GetFrames("detail") ?? []];
    /// <summary>The costume that planets can wear instead of a face: at rest, and on the beat.</summary>
    public Sprite[] costumeSprites => field ??= [.. Content.LoadDrawing("figures/costume")?.GetFrames("shade") ?? []];

    /// <summary>Lanterns on the map and in the pause menu, in the weeks of Halloween and of the Chinese New Year.</summary>
    public Sprite[] halloweenLanternSprites => field ??= [.. Content.LoadDrawing("figures/signs")?.GetFrames("halloween") ?? []];
    public Sprite[] CNYLanternSprites => field ??= [.. Content.LoadDrawing("figures/signs")?.GetFrames("festival") ?? []];

    /// <summary>Lanterns in the last level of the first world.</summary>
    public Sprite? sprite_lantern_big => field ??= Content.FindSprite("figures/season-lanterns/brass-large");
    public Sprite? sprite_halloween_lantern_big => field ??= Content.FindSprite("figures/season-lanterns/pumpkin-large");
    public Sprite? sprite_halloween_lantern_small => field ??= Content.FindSprite("figures/season-lanterns/pumpkin-small");
    public Sprite? sprite_cny_lantern => field ??= Content.FindSprite("figures/season-lanterns/festival");

    /// <summary>Buttons of the phone menu. They look lit while their mode is on.</summary>
    public Sprite? sprSpeedTrialButtonOn => field ??= Content.FindSprite("figures/submenu/trial-on");
    public Sprite? sprSpeedTrialButtonOff => field ??= Content.FindSprite("figures/submenu/trial-off");
    public Sprite? sprAprilFoolslButtonOn => field ??= Content.FindSprite("figures/submenu/joke-on");
    public Sprite? sprAprilFoolsButtonOff => field ??= Content.FindSprite("figures/submenu/joke-off");

    private QelConstants() => Setup();

    private void Setup()
    {
        foreach (HitSoundOffset entry in hitSoundOffsetsArray) hitSoundOffsets.Add(entry.sound, entry.offset);
    }

    /// <summary>
    /// Seconds from the first sample of a hit sound to its audible beat. The sound starts that much before the beat.
    /// </summary>
    public readonly record struct HitSoundOffset(HitSound sound, double offset);
}
