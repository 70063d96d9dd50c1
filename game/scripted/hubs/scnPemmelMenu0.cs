namespace Tessaroon;

/// <summary>
/// The morning, once the last world is won: all worlds are on one path, and the harder variants behind the paper sky.
/// <see cref="scnLevelSelectPemmel"/> handles the jumps between them.
/// </summary>
public sealed class scnPemmelMenu0 : StoryHub
{
    private const int CreditsX = 36;
    /// <summary>Below this height, behind the paper sky, tiles look as they do at night.</summary>
    private const float MinDaylightY = -3.5f;
    /// <summary>"C" leads into the last world with its story; "!" starts the ending.</summary>
    private const string Plan = """
                                               !
           D                                   o
           o   1 v   2 v   3 v   4 v C 5 v     o
        Eoosoooooooooooooooooooooooooooooooooooo
           o
           o
           o
           o
           o
           o
           ooooooooooooooooooooooooooooooooo
               1 v   2 v   3 v   4 v
        """;
    private const string LastWorld = "T5";

    public scrCreditsText credits = null!;
    public Text showSceneText = null!, puzzleRoomText = null!;
    /// <summary>The arrow that points to the ending; only created if that has yet to be read.</summary>
    public MenuArrow? toEnding;

    /// <summary>The bats and stars behind the paper sky.</summary>
    public PaperSkyAnimation Night { get; private set; } = null!;

    public override string Song => "songMorning";
    public override string PhoneMap => "pemmel0";

    public override void OnCreate()
    {
        base.OnCreate();
        Object.Add(new scnLevelSelectPemmel { hub = this });
    }

    public override void Build()
    {
        room = HubRoom.Load("hub-morning", new Vector2(13, 3), startsOnPath: !isMobile);
        bool isSomebodyAsleep = Persistence.pemmelStoryProgress > Cutscene8.ProgressBeforeEnding;
        MorningAnimation.AddTo(room, isSomebodyAsleep);
        if (isSomebodyAsleep)
            HubRoom.Load("hub-sleeper", new Vector2(13, 3), startsOnPath: !isMobile);
        ScenePlan night = ScenePlan.Load("hub-paper-sky");
        Night = PaperSkyAnimation.AddTo(night);
        if (isMobile)
        {
            night.Transform.Position = new Vector3(0, HubRoom.PhoneMapCentre.Y, 0);
            LastChapter.AddTo(this, null, []);
            return;
        }
        (Transform paper, credits) = CreditsRoll.Make((CreditsX, 0), hasReader: !isSomebodyAsleep);
        new SceneObject("Songs").Add<MorningSongs>();
        path = new HubPath { StringColor = Color.Hex("43325F").WithAlpha(0.6f), DaylightAboveY = MinDaylightY };
        path.AddTiles(-3, 3, Plan, extraWorldsBelowY: -3);
        controller.firstFloor = path.FindAll('s')[0];
        SetUpCutsceneEntrance(path.FindAll('C')[0]);
        exitText = WorldTexts.Label(path.FindAll('E')[0].Transform, new Vector2(0, -0.8f), "zephrane.exitWorld");
        puzzleRoomText = WorldTexts.Label(path.FindAll('D')[0].Transform, new Vector2(0, 0.8f), "TP.title");
        if (Persistence.pemmelStoryProgress == Cutscene8.ProgressBeforeEnding) PointToEnding(path.FindAll('!')[0]);
        LastChapter.AddTo(this, path.FindAll('!')[0], [paper, credits.scrollSection]);
    }

    public override void Start()
    {
        GCS.enableCutsceneT5 = false;
        if (isMobile)
        {
            Enabled = false;
            if (Persistence.IsWorldComplete(LastWorld)) AddCutsceneEntry();
            ShowPhoneMenu(null);
            GCS.worldEntrance = null;
        }
        else
        {
            HideSceneText();
            toEnding.OrNull()?.FadeIn(1);
        }
    }

    /// <summary>Lets the last world tell its story once more, although it has been won.</summary>
    public void EnableT5Cutscene() => GCS.enableCutsceneT5 = true;

    public void ShowSceneText() => showSceneText.Object.SetActive(true);
    public void HideSceneText() => showSceneText.Object.SetActive(false);

    protected override PositionState CameraStateAt(int x, int y) =>
        x == CreditsX ? PositionState.ZephraneCredits
        : y is 0 or 1 ? x == CreditsX - 1 ? PositionState.None : PositionState.PemmelMenu0TopLane
        : y == -7 ? PositionState.PemmelMenu0BottomLane : PositionState.None;

    /// <summary>
    /// Highlights the tile of the ending and adds an arrow, because players may not expect the path to go on beside the credits.
    /// </summary>
    private void PointToEnding(scrFloor tile)
    {
        MapTiles.AddPulsingLight(tile, Palette.Gold);
        toEnding = ArrowTemplate.Make(CreditsX, 4.3f, -90);
    }

    /// <summary>On phones: adds an entry for the last world with its story, beside the world's last level.</summary>
    private void AddCutsceneEntry()
    {
        RectTransform entry = LevelRowTemplate.MakeButton(mobileMenu!.sublevelBrowser.submenu[LastWorld]);
        entry.Children[0].Get<Image>()!.Sprite =
            MobileMenuSublevelBrowserGenerator.GetOrLoadSpriteVariant("submenu_blank_glow", "pemmel", locked: false);
        entry.Children[1].Get<Image>()!.Sprite = LevelRowTemplate.LoadBossPicture(LastWorld);
        Text name = entry.Object.GetInChildren<Text>(includeInactive: true)!;
        name.Size = 22;
        name.Color = Color.White;
        name.Content = QelString.Get("zephrane.showCutscene");
        (name.OutlineWidth, name.OutlineColor) = (3, Palette.Ink);
        // Long words reach into the gap between the buttons.
        name.RectTransform.SizeDelta += new Vector2(30, 0);
        QelString.SetLocalizedFont(name);
        entry.Get<Button>()!.Clicked += () =>
        {
            EnableT5Cutscene();
            MobileMenuController.EnterLevel(LastWorld + "-X", speedTrial: false);
        };
    }

    /// <summary>
    /// Sets up the tile for the last world with its story. Its label appears when the planets reach the tile below it.
    /// </summary>
    private void SetUpCutsceneEntrance(scrFloor entrance)
    {
        showSceneText = WorldTexts.Label(entrance.Transform, new Vector2(0, 0.8f), "zephrane.showCutscene");
        entrance.Object.Add(new scrDisableIfWorldNotCompleteString { world = LastWorld });
        path.AddLandingAction(entrance, EnableT5Cutscene);
        path.AddLandingAction(path[26, 0], ShowSceneText);
        path.AddLandingAction(path[25, 0], HideSceneText);
        path.AddLandingAction(path[27, 0], HideSceneText);
    }
}
