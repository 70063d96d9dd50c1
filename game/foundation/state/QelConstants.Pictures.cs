/*
 * Holds art references as plain public fields on a QelConstants instance, with no loading, check
 * or fallback in between. Single assets start as null and sprite arrays start empty, so whatever
 * fills them must run before the first read. The fields are instance members, so a second instance
 * would begin with none of them set.
 */
namespace Tessaroon;

// Pictures, textures, shaders and materials that several scenes share.
public sealed partial class QelConstants
{
    public Sprite? sprPortal;
    public Sprite? sprIconRabbit;
    public Sprite? sprIconRabbitGray;
    public Sprite? sprIconDoubleRabbit;
    public Sprite? sprIconSnail;
    public Sprite? sprIconSnailGray;
    public Sprite? sprIconDoubleSnail;
    public Sprite? sprIconSwirlBlue;
    public Sprite? sprIconSwirlRed;
    public Sprite? sprIconSameSpeed;
    public Sprite? sprIconVfx;
    public Sprite? sprIconCheckpoint;
    public Sprite? sprIconCheckpointLit;
    public Sprite? sprIconDecoration;
    public Sprite? sprIconHoldArrowLong;
    public Sprite? sprIconHoldArrowShort;
    public Sprite? sprIconHoldReleaseLong;
    public Sprite? sprIconHoldReleaseShort;
    public Sprite? sprIconMultiPlanetTwo;
    public Sprite? sprIconMultiPlanetThreeMore;
    public Sprite? sprIconMultiPlanetThreeLess;
    /// <summary>
    /// Outlines do not match the icons one to one: the blue and red swirls have a single outline
    /// between them, and the gray, lit and decoration icons have none of their own.
    /// </summary>
    public Sprite? sprOutlineRabbit;
    public Sprite? sprOutlineDoubleRabbit;
    public Sprite? sprOutlineSnail;
    public Sprite? sprOutlineDoubleSnail;
    public Sprite? sprOutlineSwirl;
    public Sprite? sprOutlineSameSpeed;
    public Sprite? sprOutlineVfx;
    public Sprite? sprOutlineCheckpoint;
    public Sprite? sprOutlineHoldArrowLong;
    public Sprite? sprOutlineHoldArrowShort;
    public Sprite? sprOutlineHoldReleaseLong;
    public Sprite? sprOutlineHoldReleaseShort;
    public Sprite? sprOutlineMultiPlanetTwo;
    public Sprite? sprOutlineMultiPlanetThreeMore;
    public Sprite? sprOutlineMultiPlanetThreeLess;
    /// <summary>
    /// Unlike the single sprites, these arrays start empty, not null: a loop over an unfilled one
    /// does nothing, but reading index 0 throws.
    /// </summary>
    public Sprite[] rabbitSpritesArr = [];
    public Sprite[] snailSpritesArr = [];
    public Sprite[] bullseyeSprites = [];
    public Sprite[] faceBaseSprites = [];
    /// <summary>
    /// Nothing keeps this the same length as faceBaseSprites, so an index valid there must be
    /// checked here too.
    /// </summary>
    public Sprite[] faceBaseDetailSprites = [];

    public Texture? tex_perlinDefault;
    public Texture? tex_perlinNone;
    /// <summary>
    /// The None variants also start as null, so null means unassigned, not a choice of None.
    /// </summary>
    public Texture? tex_floorTileNone;
    public Texture? tex_floorTileDefault;
    public Texture? tex_floorShadowDefault;
    public Texture? tex_floorShadowGlow;
    public Texture? tex_floorShadowNone;
    public Texture? tex_floorEdgeDefault;
    public Texture? tex_floorEdgeBasic;
    public Texture? tex_floorEdgeNeon;
    public Texture? tex_floorEdgeNeon2;
    public Texture? tex_floorEdgeNeonLight;
    public Texture? tex_floorEdgeMinimal;
    public Texture? tex_gem;
    public Texture? tex_clear;
    public Texture? tex_planetWhite;
    public Texture? tex_planetRed;
    public Texture? tex_planetBlue;
    public Texture? tex_planetGold;
    public Texture? planetPolygonTex;

    public Shader? overlayShader;
    public Shader? tileBlurShader;
    public Shader? blurEffectConeTap;
    public Shader? holdShader;
    /// <summary>
    /// No field ties a material to a shader above; assigning one leaves the other unchanged.
    /// </summary>
    public Material? floorMeshDefault;
    public Material? floorSpriteDefault;
    public Material? spriteAlphaMask;
    public Material? mergeSprite;
    public Material? visualDecoMat;
}
