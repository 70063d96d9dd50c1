/*
 * Gathers the shared pictures, textures, shaders and materials in two ways. Fields are filled
 * while the QelConstants instance is being created, so whatever they read must be ready by the
 * first use of the constants. Properties with a backing field load their drawing on first read and
 * keep the result for as long as the instance lives. Nullable members can be null, and readers
 * have to allow for that.
 */
namespace Tessaroon;

// Pictures, textures, shaders and materials that several scenes share.
public sealed partial class QelConstants
{
    public Sprite sprPortal = TileIcons.Portal;
    public Sprite sprIconRabbit = TileIcons.Faster;
    /// <summary>
    /// The gray variants are separate pictures, not tints of the coloured ones, so a change to the
    /// rabbit or snail icon has to be made in both.
    /// </summary>
    public Sprite sprIconRabbitGray = TileIcons.FasterGrey;
    public Sprite sprIconDoubleRabbit = TileIcons.MuchFaster;
    public Sprite sprIconSnail = TileIcons.Slower;
    public Sprite sprIconSnailGray = TileIcons.SlowerGrey;
    public Sprite sprIconDoubleSnail = TileIcons.MuchSlower;
    /// <summary>
    /// The field names give the colour and TileIcons gives the meaning: blue marks a long turn, red
    /// a short one. Swapping the two would tell players the opposite.
    /// </summary>
    public Sprite sprIconSwirlBlue = TileIcons.LongTurn;
    public Sprite sprIconSwirlRed = TileIcons.ShortTurn;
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
    /// <summary>
    /// Outlines are separate sprites that must be chosen to match the icon shown.
    /// </summary>
    public Sprite sprOutlineRabbit = TileIcons.FasterOutline;
    public Sprite sprOutlineDoubleRabbit = TileIcons.MuchFasterOutline;
    public Sprite sprOutlineSnail = TileIcons.SlowerOutline;
    public Sprite sprOutlineDoubleSnail = TileIcons.MuchSlowerOutline;
    /// <summary>
    /// There is a single outline for swirls, so the blue and the red icon have to share it.
    /// </summary>
    public Sprite sprOutlineSwirl = TileIcons.TurnOutline;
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
    /// <summary>
    /// Frames of an animation rather than a single icon.
    /// </summary>
    public Sprite[] rabbitSpritesArr = TileIcons.FasterFrames;
    public Sprite[] snailSpritesArr = TileIcons.SlowerFrames;
    /// <summary>In the order of <see cref="Difficulty"/>.</summary>
    public Sprite?[] bullseyeSprites =
        [Icons.Load("difficulty-lenient"), Icons.Load("difficulty-normal"), Icons.Load("difficulty-strict")];
    /// <summary>The creatures of the background that is painted in few colours.</summary>
    public Sprite[] jellySprites => field ??= [.. Content.LoadDrawing("figures/jelly")?.Row("jelly") ?? []];
    /// <summary>Faces of planets, with the details that go with each; the last one is rare.</summary>
    public Sprite[] faceBaseSprites => field ??= [.. Content.LoadDrawing("figures/faces")?.Row("base") ?? []];
    /// <summary>
    /// Read from the same drawing as faceBaseSprites, but from its own row. A face and its details
    /// belong together by position, so the two rows need the same order and length. If the drawing
    /// is missing, the result is an empty array, which is kept and not loaded again; check the
    /// length before indexing.
    /// </summary>
    public Sprite[] faceBaseDetailSprites => field ??= [.. Content.LoadDrawing("figures/faces")?.Row("detail") ?? []];
    /// <summary>What planets may wear in place of a face: at rest, and hopping on the beat.</summary>
    public Sprite[] costumeSprites => field ??= [.. Content.LoadDrawing("figures/costume")?.Row("shade") ?? []];

    /// <summary>The lights over worlds in some weeks of the year.</summary>
    public Sprite[] halloweenLanternSprites => field ??= [.. Content.LoadDrawing("figures/signs")?.Row("halloween") ?? []];
    /// <summary>
    /// Comes from the same drawing as the Halloween lanterns, under the row name "festival". A
    /// missing drawing gives an empty array, not null.
    /// </summary>
    public Sprite[] CNYLanternSprites => field ??= [.. Content.LoadDrawing("figures/signs")?.Row("festival") ?? []];

    /// <summary>In the first world's large level.</summary>
    public Sprite? sprite_lantern_big => field ??= Content.FindSprite("figures/season-lanterns/brass-large");
    /// <summary>
    /// Unlike the arrays, a sprite that isn't found stays null, and ??= doesn't count null as a
    /// stored result. Each further read then searches again, until the sprite is found.
    /// </summary>
    public Sprite? sprite_halloween_lantern_big => field ??= Content.FindSprite("figures/season-lanterns/pumpkin-large");
    public Sprite? sprite_halloween_lantern_small => field ??= Content.FindSprite("figures/season-lanterns/pumpkin-small");
    public Sprite? sprite_cny_lantern => field ??= Content.FindSprite("figures/season-lanterns/festival");

    /// <summary>Buttons of the phone's menu, which look lit while their mode is on.</summary>
    public Sprite? sprSpeedTrialButtonOn => field ??= Content.FindSprite("figures/submenu/trial-on");
    /// <summary>
    /// The on and off pictures load separately, each when first read, so the first switch of the
    /// mode may cause a load.
    /// </summary>
    public Sprite? sprSpeedTrialButtonOff => field ??= Content.FindSprite("figures/submenu/trial-off");
    public Sprite? sprAprilFoolslButtonOn => field ??= Content.FindSprite("figures/submenu/joke-on");
    public Sprite? sprAprilFoolsButtonOff => field ??= Content.FindSprite("figures/submenu/joke-off");

    public Texture tex_perlinDefault = TilePictures.Grain;
    /// <summary>
    /// The plain white picture stands for no grain, which lets a tile without grain still have a
    /// texture assigned.
    /// </summary>
    public Texture tex_perlinNone = TilePictures.White;
    /// <summary>
    /// Default and none start as the same white picture, so choosing between them makes no
    /// difference until one of the fields is assigned something else.
    /// </summary>
    public Texture tex_floorTileNone = TilePictures.White;
    public Texture tex_floorTileDefault = TilePictures.White;
    /// <summary>
    /// The three shadow textures have no initial value and are null until they are assigned.
    /// </summary>
    public Texture? tex_floorShadowDefault;
    public Texture? tex_floorShadowGlow;
    public Texture? tex_floorShadowNone;
    /// <summary>
    /// One texture for each edge style. These fields are never null by declaration, so users can
    /// assign them without a check, unlike the shadows above.
    /// </summary>
    public Texture tex_floorEdgeDefault = TilePictures.EdgeDefault;
    public Texture tex_floorEdgeBasic = TilePictures.EdgeBasic;
    public Texture tex_floorEdgeNeon = TilePictures.EdgeNeon;
    public Texture tex_floorEdgeNeon2 = TilePictures.EdgeNeon2;
    public Texture tex_floorEdgeNeonLight = TilePictures.EdgeNeonLight;
    public Texture tex_floorEdgeMinimal = TilePictures.EdgeMinimal;
    public Texture tex_gem = TilePictures.Gem;
    public Texture tex_clear = TilePictures.Clear;
    /// <summary>
    /// Ready-made planet pictures exist for these few colours only; the full list of named colours
    /// is in planetColors.
    /// </summary>
    public Texture tex_planetWhite = PlanetPictures.White;
    public Texture tex_planetRed = PlanetPictures.Red;
    public Texture tex_planetBlue = PlanetPictures.Blue;
    public Texture tex_planetGold = PlanetPictures.Gold;
    public Texture planetPolygonTex = TilePictures.Dots;

    /// <summary>
    /// Null until assigned, so an effect that needs one of these three shaders must check first.
    /// </summary>
    public Shader? overlayShader;
    public Shader? tileBlurShader;
    public Shader? blurEffectConeTap;
    /// <summary>
    /// Looked up by name when the constants are created, so the name here must match the shader's
    /// own.
    /// </summary>
    public Shader holdShader = Shader.Find("Tiles/Hold");
    /// <summary>
    /// Made once for each QelConstants instance, as is floorSpriteDefault, so readers of the field
    /// don't each build their own.
    /// </summary>
    public Material floorMeshDefault = TileTemplates.MeshMaterial();
    public Material floorSpriteDefault = new("Sprites/Default");
    /// <summary>
    /// These last three materials start as null, unlike the two floor materials.
    /// </summary>
    public Material? spriteAlphaMask;
    public Material? mergeSprite;
    public Material? visualDecoMat;
}
