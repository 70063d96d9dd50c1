namespace Tessaroon;

/// <summary>
/// The way into a world: a round window, a sign and the player's results. On the main map and in the story's hubs, it opens when
/// the planet is in front of it; islands and the phone menu open it themselves.
/// </summary>
public sealed class scrPortal : QuorBase
{
    private const string ExtraWorldSuffix = "EX";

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
    /// <summary>Keeps the portal closed even if the planet is in front of it.</summary>
    public bool hidden;

    /// <summary>
    /// All portals in the scene, by the keys of their worlds; on April's joke map, by those of the original worlds.
    /// </summary>
    public static readonly Dictionary<string, scrPortal> portals = [];

    // Story worlds award a medal for each section. In the hubs, the portal of a completed world alternates between the medals and
    // the other results.
    private const int BestMedal = 3;
    private const float CycleSeconds = 10, SwitchSeconds = 0.5f, MedalScaleSeconds = 0.1f, MedalIntervalSeconds = 0.025f;

    public MedalLayout? medalLayout;
    /// <summary>Holds the medals of a story world.</summary>
    public SceneObject? pemmelStats;
    public Text? medalCount;
    /// <summary>Shows which medals a locked world requires.</summary>
    public SceneObject? pemmelLock;
    public Text? medalRequirementWorld, medalRequirementCount;
    /// <summary>Position in the cycle of medals and other results, in seconds. It begins with the medals.</summary>
    public float timeDisplayed;
    public bool showingMedals;
    public Tween? statsTransition, medalsFade, medalsAppear;

    // The window of an open portal shrinks. It also fades if results are shown in front of it.
    private const float FadeSeconds = 0.4f, WindowScaleSeconds = 0.3f, OpenScale = 0.8f;

    /// <summary>Whether the results are shown.</summary>
    public bool fadetoggle;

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
        if (GCS.FOOL_JOKER && !isMobile) SwitchToJokeWorld();
        if (GCNS.IsJokerWorld(world) && sprPortal.Exists()) sprPortal.Transform.LocalEulerDeg = new Vector3(0, 0, 180);
    }

    /// <summary>Switches to the world's joke version for April. Most worlds have none, and their portals are hidden.</summary>
    private void SwitchToJokeWorld()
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
        LockIfMedalsMissing();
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
        bool isPlanetInFront = controller.chosenPlanet.cell == jumpPosition;
        if (isPlanetInFront && levelSelect.Exists()) levelSelect.lastVisitedWorld = world;
        if (isPlanetInFront && !fadetoggle && !hidden) ExpandPortal(true, instant: false);
        else if (!isPlanetInFront && fadetoggle) ExpandPortal(false, instant: false);
        if (fadetoggle) AlternateMedalsAndStats();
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

    private IReadOnlyList<Vorivi_Medal> Medals => medalLayout.OrNull()?.medals ?? [];

    public void ShowMedals(bool show, bool fade)
    {
        if (Medals.Count == 0) return;
        showingMedals = show;
        statsText.Object.SetActive(!show);
        timeDisplayed = CycleSeconds / 2;
        if (medalCount.Exists())
        {
            if (show) medalCount.Object.SetActive(true);
            Tweens.Kill(medalCount);
            medalCount.FadeTo(show ? 1 : 0, fade ? 0.25f : 0).StartNow();
        }
        DoMedalsAnimation(show);
    }

    public void UpdateMedals()
    {
        if (!medalLayout.Exists() || !QelUtils.IsPemmel(world) || locked || neverPlayed) return;
        if (Medals.Count == 0) medalLayout.Generate(Data.medalCount);
        int[] wonMedals = Persistence.GetMedalsForDLCLevel(world);
        for (int i = 0; i < Medals.Count; i++)
        {
            if (i < wonMedals.Length) Medals[i].Show(wonMedals[i]);
            Medals[i].Transform.LocalScale = Vector3.Zero;
        }
        if (!medalCount.Exists()) return;
        medalCount.Content = QelString.Get("levelSelect.pemmelWorldStats",
            ("current", wonMedals.Take(Medals.Count).Count(static medal => medal == BestMedal)), ("total", Medals.Count));
        QelString.SetLocalizedFont(medalCount);
    }

    public void SwitchBetwenPemmelStats(bool showPemmelStats)
    {
        showingMedals = showPemmelStats;
        statsTransition?.Kill();
        TweenGroup transition = Tweens.Group();
        if (!showPemmelStats) DoMedalsAnimation(false);
        transition.Append(Fade(0)).Call(Swap).Append(Fade(1));
        statsTransition = transition.WithTarget(this);

        Tween Fade(float alpha) => stats.FadeTo(alpha, SwitchSeconds, Ease.Linear);
        void Swap()
        {
            statsText.Object.SetActive(!showPemmelStats);
            medalCount.OrNull()?.Object.SetActive(showPemmelStats);
            if (showPemmelStats) DoMedalsAnimation(true);
        }
    }

    /// <summary>Shows or hides the medals one after the other.</summary>
    public Tween DoMedalsAnimation(bool show)
    {
        medalsAppear?.Kill();
        TweenGroup all = Tweens.Group();
        for (int i = 0; i < Medals.Count; i++)
        {
            Transform medal = Medals[i].Transform;
            if (show) medal.LocalScale = Vector3.Zero;
            all.Insert(i * MedalIntervalSeconds, medal.ScaleTo(show ? 1 : 0, MedalScaleSeconds, show ? Ease.OutBack : Ease.InBack));
        }
        return medalsAppear = all.WithTarget(this);
    }

    private void UpdateMedalVisibility(bool show, float seconds)
    {
        medalsFade?.Kill();
        statsTransition?.Kill();
        if (show)
            foreach (Vorivi_Medal medal in Medals)
            {
                medal.SetAlpha(1);
                medal.Transform.LocalScale = Vector3.Zero;
            }
        else
        {
            TweenGroup fade = Tweens.Group();
            foreach (Vorivi_Medal medal in Medals) fade.Join(medal.FadeTo(0, seconds));
            medalsFade = fade.WithTarget(this);
        }
        if (!show || isMobile) return;
        ShowMedals(true, fade: false);
        timeDisplayed = 3;
    }

    /// <summary>
    /// Shows the medals of a completed story world for half of the time, and its other results for the other half.
    /// </summary>
    private void AlternateMedalsAndStats()
    {
        if (!QelUtils.IsPemmel(world) || !Persistence.IsWorldComplete(Data.index)) return;
        timeDisplayed = (timeDisplayed + Time.Delta) % CycleSeconds;
        bool shouldShowMedals = timeDisplayed < CycleSeconds / 2;
        if (shouldShowMedals != showingMedals) SwitchBetwenPemmelStats(shouldShowMedals);
    }

    /// <summary>
    /// Locks an extra world until the player has won enough medals of the best kind in the world that it belongs to. Worlds that
    /// have been played before stay open.
    /// </summary>
    private void LockIfMedalsMissing()
    {
        if (!world.EndsWith(ExtraWorldSuffix, StringComparison.Ordinal) || !worldData.ContainsKey(world)) return;
        string mainWorld = world[..^ExtraWorldSuffix.Length];
        int wonCount = Persistence.GetMedalsForDLCLevel(mainWorld).Count(static medal => medal == BestMedal);
        if (wonCount >= Data.requiredMedals || !neverPlayed || QelC.forceUnlockAllLevels) return;
        if (medalRequirementWorld.Exists()) medalRequirementWorld.Content = mainWorld;
        if (medalRequirementCount.Exists()) medalRequirementCount.Content = $"x{Data.requiredMedals}";
        pemmelLock.OrNull()?.SetActive(true);
        pemmelStats.OrNull()?.SetActive(false);
        statsText.Object.SetActive(false);
        ShowStats(true, instant: false);
        if (!isMobile) portalEntrance.OrNull()?.Object.SetActive(false);
        LockWorld(true, speedTrial: false);
        medalLocked = true;
    }

    public void ExpandPortal(bool expand, bool instant)
    {
        ScaleWindow(expand, instant ? 0 : WindowScaleSeconds);
        xtraDecoration.OrNull()?.Object.SetActive(expand);
        FadeCredits(expand ? 1 : 0, instant);
        FadePortalImage(expand ? 0.25f : 1, instant);
        ShowStats(expand, instant: false);
    }

    /// <summary>On phones, opening a portal hides its credits.</summary>
    public void ExpandPortalMobile(bool expand)
    {
        ScaleWindow(expand, WindowScaleSeconds);
        FadeCredits(expand ? 0 : 1, instant: false);
        if (!QelUtils.IsPemmel(world)) return;
        ShowMedals(expand, fade: true);
        if (!neverPlayed) FadePortalImage(expand ? 0.2f : 1, instant: false);
    }

    public void ShowStats(bool show, bool instant)
    {
        fadetoggle = show;
        float seconds = instant ? 0 : FadeSeconds, alpha = show ? 1 : 0;
        Tweens.Kill(stats);
        stats.FadeTo(alpha, seconds).StartNow();
        if (isXtraDesktopPortal) sign.worldName.FadeTo(alpha, seconds).StartNow();
        if (QelUtils.IsPemmel(world) && !locked && !neverPlayed) UpdateMedalVisibility(show, seconds);
    }

    /// <summary>Credits of a locked world stay invisible. Links only work while the credits are shown.</summary>
    public void FadeCredits(float alpha, bool instant)
    {
        if (!creditsCanvasGroup.Exists()) return;
        if (locked) alpha = 0;
        Tweens.Kill(creditsCanvasGroup);
        creditsCanvasGroup.TakesPointer = alpha == 1;
        creditsCanvasGroup.FadeTo(alpha, instant ? 0 : FadeSeconds).StartNow();
    }

    public void FadePortal(float alpha, bool instant)
    {
        float seconds = instant ? 0 : FadeSeconds;
        sign.Fade(alpha, seconds);
        FadePortalImage(alpha, instant);
        if (!padlock1.Exists()) return;
        Tweens.Kill(padlock1);
        padlock1.FadeTo(alpha, seconds).StartNow();
    }

    public void FadePortalImage(float alpha, bool instant)
    {
        float seconds = instant ? 0 : FadeSeconds;
        if (sprPortal.Exists())
        {
            Tweens.Kill(sprPortal);
            sprPortal.FadeTo(alpha, seconds).StartNow();
        }
        foreach (ParticleSystem border in borderParticles)
            border.Material.ColorTo("_Color", Color.White.WithAlpha(alpha), seconds).StartNow();
    }

    public void ShakePortal() => Object.GetInChildren<scrGfxFloat>()?.Shake();

    private void ScaleWindow(bool expand, float seconds)
    {
        if (!sprPortal.Exists()) return;
        Tweens.Kill(sprPortal.Transform);
        sprPortal.Transform.ScaleTo(originalPortalScale * (expand ? OpenScale : 1), seconds).StartNow();
    }
}
