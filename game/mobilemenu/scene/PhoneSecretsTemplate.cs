namespace Tessaroon;

/// <summary>The secrets of the phone menu: mines, a pig, loose letters, a tree, and roses for hares.</summary>
internal static class PhoneSecretsTemplate
{
    /// <summary>Mines float at this height above their shadows.</summary>
    private const float MineY = 1.25f, MineRadius = 0.55f;
    private static readonly Vector2 middle = new(0.5f);
    private static readonly Vector2[] minePlaces =
    [
        new(-3.9f, -0.4f), new(-2.7f, -2.8f), new(-1.5f, 0.2f), new(-0.4f, -1.8f), new(1, -0.3f), new(2, -2.7f), new(3, 0.3f),
        new(4, -1.5f),
    ];
    private static readonly Vector2[] rosePlaces = [new(-2.6f, 0.1f), new(2.4f, 0.1f), new(3.3f, -1.1f)];

    public static void Add(MobileMenuController menu)
    {
        AddMines(menu);
        AddPig(menu);
        AddLetters(menu);
        AddTree(menu);
        AddRoses(menu);
    }

    private static void AddMines(MobileMenuController menu)
    {
        var field = new SceneObject("Mine Field");
        MobileMenuGrabbableMine[] mines = Array.ConvertAll(minePlaces, place => MakeMine(field.Transform, place));
        field.Add(new MobileMenuMinesweeperPuzzle { menuController = menu, mines = mines });
    }

    private static MobileMenuGrabbableMine MakeMine(Transform field, Vector2 place)
    {
        FrameSheet burr = Content.LoadDrawing("figures/burr")!;
        SceneObject mine = WorldParts.Holder(field, "Mine", place);
        SpriteRenderer shadow = WorldParts.Picture(mine.Transform, "Shadow", burr.Find("shadow"), 0);
        Vorivi_Sprite ball = Vorivi_Sprite.AddTo(new SceneObject("Ball", mine.Transform), burr.Row("awake"));
        ball.Object.Add(new SetSortingLayer { sortingLayer = "FloorTop", orderInLayer = 1 });
        var spike = (scrSpike)mine.Add(new scrSpike { shadow = shadow.Transform, ball = ball.Transform });
        SpriteRenderer blast = WorldParts.Picture(mine.Transform, "Explosion", Content.FindSprite("figures/blast/blast"), 2);
        blast.Transform.LocalPosition = new Vector3(0, MineY, 0);
        blast.Object.SetActive(false);
        var touch = mine.Add<CircleShape>();
        (touch.Radius, touch.Offset) = (MineRadius, new Vector2(0, MineY));
        return (MobileMenuGrabbableMine)mine.Add(new MobileMenuGrabbableMine { explosion = blast, spike = spike });
    }

    private static void AddPig(MobileMenuController menu)
    {
        const int runners = 7;
        var secret = new SceneObject("Pig Secret");
        Transform container = WorldParts.Holder(secret.Transform, "Pigs", Vector2.Zero).Transform;
        SceneObject pig = WorldParts.Holder(container, "Pig", new Vector2(-3.7f, -2.2f));
        FrameSheet looks = Content.LoadDrawing("figures/pig")!;
        SpriteRenderer look = WorldParts.Picture(pig.Transform, "Look", looks.Find("float-0"), 1);
        look.FlipX = true;
        look.Transform.LocalScale = new Vector3(0.7f);
        var touch = pig.Add<CircleShape>();
        (touch.Radius, touch.Offset) = (0.5f, new Vector2(0, 0.45f));
        secret.Add(new MobileMenuPigPuzzle
        {
            menuController = menu, container = container, pig = (MobileMenuGrabbablePig)pig.Add(new MobileMenuGrabbablePig()),
            fanfarePigsTarget = WorldParts.Holder(container, "Target", new Vector2(14, 1)).Transform,
            fanfarePigs = [.. Enumerable.Range(0, runners).Select(i => MakeRunner(container, i, looks.Find("float-1")))],
        });
    }

    /// <summary>Creates a pig of the loose crowd that comes from the left.</summary>
    private static Transform MakeRunner(Transform container, int number, Sprite? picture)
    {
        SpriteRenderer runner = WorldParts.Picture(container, $"Runner {number}", picture, 2 + number);
        runner.FlipX = true;
        runner.Transform.LocalPosition = new Vector3(-9.5f - number % 3 * 1.3f, 3 - number, 0);
        return runner.Transform;
    }

    private static void AddLetters(MobileMenuController menu)
    {
        var secret = new SceneObject("Letters Secret");
        // Boards already have a scale, so add a parent that can be scaled when the letters grow.
        SceneObject letters = WorldParts.Holder(secret.Transform, "Letters", Vector2.Zero);
        RectTransform board = MapWriting.Board("Board", letters.Transform, Vector2.Zero, new Vector2(110, 90));
        Text text = MapWriting.Write(board, 20, Palette.Mint);
        text.ReadsTags = false;
        var glitch = (GlitchText)letters.Add(new GlitchText
        {
            textMeshes = [text], characters = "CREDITSXC#%&?!+=*", shortInterval = 0.08f, longInterval = 0.5f,
        });
        secret.Add(new MobileMenuCreditsPuzzle { menuController = menu, glitch = glitch });
    }

    private static void AddTree(MobileMenuController menu)
    {
        FrameSheet looks = Content.LoadDrawing("figures/tree")!;
        var secret = new SceneObject("Tree Secret");
        RectTransform container = Widgets.Area(secret.Transform, "Tree", middle, Vector2.Zero, Vector2.Zero);
        Image tree = Widgets.Area(container, "Trunk", middle, new Vector2(-196, -62), new Vector2(50, 52)).Add<Image>();
        (tree.Sprite, tree.KeepsAspect, tree.TakesPointer) = (looks.Find("tree"), true, false);
        Image fruit = Widgets.Area(container, "Fruit", middle, new Vector2(-184, -58), new Vector2(15, 17)).Add<Image>();
        (fruit.Sprite, fruit.KeepsAspect) = (looks.Find("fruit"), true);
        var button = fruit.Object.Add<Button>();
        (button.Graphic, button.Colors) = (fruit, KitLook.Shades);
        secret.Add(new MobileMenuTreePuzzle
        {
            menuController = menu, XHContainer = container, XHButton = button, XHTree = tree.Transform,
        });
    }

    private static void AddRoses(MobileMenuController menu)
    {
        var secret = new SceneObject("Roses Secret");
        Transform[] places = Array.ConvertAll(rosePlaces,
            place => WorldParts.Holder(secret.Transform, "Rose Place", place).Transform);
        Transform hares = WorldParts.Holder(secret.Transform, "Hares", Vector2.Zero).Transform;
        secret.Add(new MobileMenuRosePuzzle
        {
            menuController = menu, roseContainers = places, roses = Array.ConvertAll(places, MakeRose), hareContainer = hares,
            hares = [MakeHare(hares, -1.2f, isRight: true), MakeHare(hares, 0.4f, isRight: false),
                MakeHare(hares, 1.4f, isRight: true)],
        });
    }

    private static MobileMenuGrabbableRose MakeRose(Transform place)
    {
        SceneObject rose = WorldParts.Holder(place, "Rose", Vector2.Zero);
        SpriteRenderer look = WorldParts.Picture(rose.Transform, "Look", Content.FindSprite("figures/rose/rose"), 6);
        look.Transform.LocalScale = new Vector3(0.5f);
        rose.Add<CircleShape>().Radius = 0.45f;
        return (MobileMenuGrabbableRose)rose.Add(new MobileMenuGrabbableRose());
    }

    private static MobileMenuHare MakeHare(Transform parent, float y, bool isRight)
    {
        SceneObject hare = WorldParts.Holder(parent, "Hare", new Vector2(0, y));
        SpriteRenderer look = WorldParts.Picture(hare.Transform, "Look", Content.FindSprite("figures/hare/peek-0"), 5);
        float outwards = isRight ? 1 : -1;
        look.Transform.LocalPosition = new Vector3(1.4f * outwards, 0, 0);
        // Mirrors the picture for the left edge of the screen.
        look.Transform.LocalScale = new Vector3(outwards, 1, 1);
        look.Object.Add<CircleShape>().Radius = 0.9f;
        var script = new MobileMenuHare
        {
            rightSide = isRight, popoutOffset = new Vector2(-2.2f * outwards, 0), spriteTransform = look.Transform,
        };
        hare.Add(script);
        hare.SetActive(false);
        return script;
    }
}
