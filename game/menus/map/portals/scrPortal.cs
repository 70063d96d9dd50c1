namespace Tessaroon;

/// <summary>
/// The way into a world: a round window onto it, its sign, and what the player has reached there. Stands on maps and story
/// hubs, where it opens by itself when the planet comes, and in the phone's menu, which opens it.
/// </summary>
public sealed partial class scrPortal : QuorBase
{
    private const string ExtraWorldEnding = "EX";

    public string world = "";
    /// <summary>Where the planet stands to enter the world, and its speed trial.</summary>
    public Transform jumpPositionMarker = null!, trialPositionMarker = null!;
    public InterfaceGroup stats = null!;
    public SpriteRenderer? sprPortal;
    public SceneObject? padlockContainer;
    public SpriteRenderer? padlock1, padlock2;
    public Material? defaultMaterial, grayscale;
    public scrMenuWorldStatsText statsText = null!;
    public RectTransform? statsTextContainer;
    public SpriteRenderer? xtraDecoration;
    public List<ParticleSystem> borderParticles = [];
    public PortalCredit? levelCredits, songCredits, secondaryLevelCredits, secondarySongCredits, tertiaryLevelCredits,
        tertiarySongCredits;
    public PortalSign sign = null!;
    public InterfaceGroup? creditsCanvasGroup;
    public scrFloor? portalEntrance;
    public float originalPortalScale = 1;
    public bool xtraWorld, lyrrixWorld, isXtraDesktopPortal, locked, medalLocked, usesCrownSign;
    /// <summary>Keeps it closed although the planet stands there.</summary>
    public bool hidden;

    /// <summary>Every portal there is, by its world.</summary>
    public static readonly Dictionary<string, scrPortal> portals = [];

    public (int X, int Y) jumpPosition => TileOf(jumpPositionMarker);
    public (int X, int Y) trialPosition => TileOf(trialPositionMarker);
    public bool neverPlayed =>
        Persistence.GetPercentCompletion(Data.index) == 0 && Persistence.GetWorldAttempts(Data.index) == 0;

    private GCNS.WorldData Data => worldData[world];

    public override void OnCreate()
    {
        if (sprPortal.Exists()) originalPortalScale = sprPortal.Transform.LocalScale.X;
        portals[world] = this;
        FadeCredits(0, instant: true);
        if (GCS.FOOL_JOKER && !isMobile) BecomeJoke();
        if (GCNS.IsJokerWorld(world) && sprPortal.Exists()) sprPortal.Transform.LocalEulerDeg = new Vector3(0, 0, 180);
    }

    /// <summary>Most worlds have no joke, and are not there while it lasts.</summary>
    private void BecomeJoke()
    {
        if (GCNS.worldData.ContainsKey(world + "J")) world += "J";
        else
        {
            Object.SetActive(false);
            portalEntrance.OrNull()?.Object.SetActive(false);
        }
    }

    public override void OnDestroy()
    {
        string key = GCS.FOOL_JOKER && world.EndsWith('J') ? world[..^1] : world;
        if (portals.GetValueOrDefault(key) == this) portals.Remove(key);
    }

    public override void Start()
    {
        Setup(speedTrial: false);
        if (!isMobile && !locked) ShowStats(false, instant: true);
        ShowMedals(false, fade: false);
    }

    public void Setup(bool speedTrial)
    {
        if (world.Length == 0) return;
        LockBehindMedals();
        if (Data.doNotBuild && !isMobile) LockWorld(true, speedTrial);
        lyrrixWorld = QelUtils.IsLyrrixWorld(world);
        xtraWorld = QelUtils.IsXtra(world) || lyrrixWorld;
        isXtraDesktopPortal = xtraWorld && !isMobile;
        if (!locked && !neverPlayed) pemmelStats.OrNull()?.SetActive(QelUtils.IsPemmel(world));
        if (isXtraDesktopPortal)
        {
            sign.worldName.Color = sign.worldName.Color.WithAlpha(0);
            stats.Alpha = 0;
            xtraDecoration.OrNull()?.Object.SetActive(false);
        }
        sign.UpdateLanterns(world);
        sign.UpdateWorldName(world, speedTrial);
        UpdateMedals();
    }

    public override void Update()
    {
        if (isMobile || isXtraDesktopPortal || locked) return;
        bool isHere = controller.chosenPlanet.cell == jumpPosition;
        if (isHere && levelSelect.Exists()) levelSelect.lastVisitedWorld = world;
        if (isHere && !fadetoggle && !hidden) ExpandPortal(true, instant: false);
        else if (!isHere && fadetoggle) ExpandPortal(false, instant: false);
        if (fadetoggle) TakeTurns();
        if (QelC.debug) portalEntrance.OrNull()?.Object.SetActive(true);
    }

    public void LockWorld(bool locked, bool speedTrial)
    {
        this.locked = locked;
        padlockContainer.OrNull()?.SetActive(locked);
        if (sprPortal.Exists()) sprPortal.SharedMaterial = locked ? grayscale : defaultMaterial;
        statsText.UpdateText(locked, speedTrial);
    }

    private static (int, int) TileOf(Transform marker) => ((int)marker.Position.X, (int)marker.Position.Y);
}
