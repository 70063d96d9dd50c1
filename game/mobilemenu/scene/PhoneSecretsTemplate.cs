/*
 * Builds the secrets of the phone menu. Each secret has an object of its own, whose parts are made
 * first and then handed to a puzzle component together with the menu controller. The tree and rose
 * puzzles hide their object on creation and wait for the controller's onFinishLoading, so Add has
 * to run before the map has loaded. After that the puzzles take over, and some parts get new
 * parents: the tree moves to the pause menu, the roses to screens of worlds and the hares to the
 * camera.
 */
namespace Tessaroon;

/// <summary>The secrets of the phone menu: mines, a pig, loose letters, a tree, and roses for hares.</summary>
internal static class PhoneSecretsTemplate
{
    private const float MineHeightAboveShadow = 1.25f, MineRadius = 0.55f;
    private static readonly Vector2 middle = new(0.5f);
    /// <summary>
    /// Positions of the shadows on the ground, one mine for each. The touch area is 1.25 higher, so
    /// the first mine is touched around (-3.9, 0.85).
    /// </summary>
    private static readonly Vector2[] minePositions =
    [
        new(-3.9f, -0.4f), new(-2.7f, -2.8f), new(-1.5f, 0.2f), new(-0.4f, -1.8f), new(1, -0.3f), new(2, -2.7f), new(3, 0.3f),
        new(4, -1.5f),
    ];
    /// <summary>
    /// Must have as many entries as there are hares in AddRoses, because the puzzle uses a rose's
    /// index to find its hare.
    /// </summary>
    private static readonly Vector2[] rosePositions = [new(-2.6f, 0.1f), new(2.4f, 0.1f), new(3.3f, -1.1f)];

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
        MobileMenuGrabbableMine[] mines = Array.ConvertAll(minePositions, position => MakeMine(field.Transform, position));
        field.Add(new MobileMenuMinesweeperPuzzle { menuController = menu, mines = mines });
    }

    /// <summary>
    /// The origin of a mine is its shadow. The script scrSpike gets the shadow and the ball as
    /// separate transforms, while the blast and the touch circle are placed here, at the same
    /// height above the shadow.
    /// </summary>
    private static MobileMenuGrabbableMine MakeMine(Transform field, Vector2 position)
    {
        FrameSheet burrSheet = Content.LoadDrawing("figures/burr")!;
        SceneObject mine = WorldParts.Holder(field, "Mine", position);
        SpriteRenderer shadow = WorldParts.Picture(mine.Transform, "Shadow", burrSheet.Find("shadow"), 0);
        Vorivi_Sprite ball = Vorivi_Sprite.AddTo(new SceneObject("Ball", mine.Transform), burrSheet.GetFrames("awake"));
        ball.Object.Add(new SetSortingLayer { sortingLayer = "FloorTop", orderInLayer = 1 });
        var spike = (scrSpike)mine.Add(new scrSpike { shadow = shadow.Transform, ball = ball.Transform });
        SpriteRenderer blast = WorldParts.Picture(mine.Transform, "Explosion", Content.FindSprite("figures/blast/blast"), 2);
        blast.Transform.LocalPosition = new Vector3(0, MineHeightAboveShadow, 0);
        // Hidden until the mine shows it. The grabbable gets the renderer for that.
        blast.Object.SetActive(false);
        var touchShape = mine.Add<CircleShape>();
        (touchShape.Radius, touchShape.Offset) = (MineRadius, new Vector2(0, MineHeightAboveShadow));
        return (MobileMenuGrabbableMine)mine.Add(new MobileMenuGrabbableMine { explosion = blast, spike = spike });
    }

    /// <summary>
    /// The pig to grab and the crowd of runners share one container. The runners wait to the left,
    /// at x = -9.5 or less, and their target is on the other side, at x = 14.
    /// </summary>
    private static void AddPig(MobileMenuController menu)
    {
        const int runnerCount = 7;
        var secret = new SceneObject("Pig Secret");
        Transform container = WorldParts.Holder(secret.Transform, "Pigs", Vector2.Zero).Transform;
        SceneObject pig = WorldParts.Holder(container, "Pig", new Vector2(-3.7f, -2.2f));
        FrameSheet sheet = Content.LoadDrawing("figures/pig")!;
        SpriteRenderer renderer = WorldParts.Picture(pig.Transform, "Look", sheet.Find("float-0"), 1);
        renderer.FlipX = true;
        renderer.Transform.LocalScale = new Vector3(0.7f);
        // The circle is raised by 0.45, because the pig's origin is near its lower edge.
        var touchShape = pig.Add<CircleShape>();
        (touchShape.Radius, touchShape.Offset) = (0.5f, new Vector2(0, 0.45f));
        secret.Add(new MobileMenuPigPuzzle
        {
            menuController = menu, container = container, pig = (MobileMenuGrabbablePig)pig.Add(new MobileMenuGrabbablePig()),
            fanfarePigsTarget = WorldParts.Holder(container, "Target", new Vector2(14, 1)).Transform,
            fanfarePigs = [.. Enumerable.Range(0, runnerCount).Select(i => MakeRunningPig(container, i, sheet.Find("float-1")))],
        });
    }

    /// <summary>Creates a pig of the loose crowd that comes from the left.</summary>
    private static Transform MakeRunningPig(Transform container, int index, Sprite? picture)
    {
        // Orders run from 2 to 8, in front of the pig to grab, which has 1. Runners further down
        // are drawn over those above them.
        SpriteRenderer runner = WorldParts.Picture(container, $"Runner {index}", picture, 2 + index);
        runner.FlipX = true;
        // Three staggered columns, one row for each runner: index 4 gives 4 % 3 = 1, so x = -9.5 -
        // 1.3 = -10.8 and y = 3 - 4 = -1.
        runner.Transform.LocalPosition = new Vector3(-9.5f - index % 3 * 1.3f, 3 - index, 0);
        return runner.Transform;
    }

    private static void AddLetters(MobileMenuController menu)
    {
        var secret = new SceneObject("Letters Secret");
        // Boards already have a scale, so add a parent that can be scaled when the letters grow.
        SceneObject letters = WorldParts.Holder(secret.Transform, "Letters", Vector2.Zero);
        RectTransform board = WorldTexts.Area("Board", letters.Transform, Vector2.Zero, new Vector2(110, 90));
        Text text = WorldTexts.AddTo(board, 20, Palette.Mint);
        text.ReadsTags = false;
        // Sits on the parent that can be scaled and not on the board, so the puzzle can reach that
        // parent through this component.
        var glitch = (GlitchText)letters.Add(new GlitchText
        {
            textMeshes = [text], characters = "CREDITSXC#%&?!+=*", shortInterval = 0.08f, longInterval = 0.5f,
        });
        secret.Add(new MobileMenuCreditsPuzzle { menuController = menu, glitch = glitch });
    }

    private static void AddTree(MobileMenuController menu)
    {
        FrameSheet sheet = Content.LoadDrawing("figures/tree")!;
        var secret = new SceneObject("Tree Secret");
        // A point without size, so the positions below are offsets from it. The puzzle later puts
        // this point in the pause menu with an offset of zero.
        RectTransform container = Widgets.Area(secret.Transform, "Tree", middle, Vector2.Zero, Vector2.Zero);
        Image tree = Widgets.Area(container, "Trunk", middle, new Vector2(-196, -62), new Vector2(50, 52)).Add<Image>();
        tree.Sprite = sheet.Find("tree");
        tree.KeepsAspect = true;
        // The fruit lies inside the tree's rectangle, so the tree lets the pointer through.
        tree.TakesPointer = false;
        // A sibling of the tree and not its child, because the puzzle shrinks and turns the two
        // separately, in opposite directions.
        Image fruit = Widgets.Area(container, "Fruit", middle, new Vector2(-184, -58), new Vector2(15, 17)).Add<Image>();
        (fruit.Sprite, fruit.KeepsAspect) = (sheet.Find("fruit"), true);
        var button = fruit.Object.Add<Button>();
        (button.Graphic, button.Colors) = (fruit, KitStyle.TintColors);
        secret.Add(new MobileMenuTreePuzzle
        {
            menuController = menu, XHContainer = container, XHButton = button, XHTree = tree.Transform,
        });
    }

    private static void AddRoses(MobileMenuController menu)
    {
        var secret = new SceneObject("Roses Secret");
        // The containers hold the positions, and the roses are at their origin. The puzzle moves
        // the containers to random screens and keeps their local positions, so these become
        // offsets from the middle of a screen.
        Transform[] containers = Array.ConvertAll(rosePositions,
            position => WorldParts.Holder(secret.Transform, "Rose Place", position).Transform);
        Transform hares = WorldParts.Holder(secret.Transform, "Hares", Vector2.Zero).Transform;
        // Roses and hares are matched by index: the first rose belongs to the hare at -1.2 on the
        // right, the second to the one on the left.
        secret.Add(new MobileMenuRosePuzzle
        {
            menuController = menu, roseContainers = containers, roses = Array.ConvertAll(containers, MakeRose), hareContainer = hares,
            hares = [MakeHare(hares, -1.2f, isRight: true), MakeHare(hares, 0.4f, isRight: false),
                MakeHare(hares, 1.4f, isRight: true)],
        });
    }

    private static MobileMenuGrabbableRose MakeRose(Transform container)
    {
        SceneObject rose = WorldParts.Holder(container, "Rose", Vector2.Zero);
        SpriteRenderer renderer = WorldParts.Picture(rose.Transform, "Look", Content.FindSprite("figures/rose/rose"), 6);
        renderer.Transform.LocalScale = new Vector3(0.5f);
        // Used for grabbing, and also by the puzzle to measure the distance to a hare.
        rose.Add<CircleShape>().Radius = 0.45f;
        return (MobileMenuGrabbableRose)rose.Add(new MobileMenuGrabbableRose());
    }

    private static MobileMenuHare MakeHare(Transform parent, float y, bool isRight)
    {
        SceneObject hare = WorldParts.Holder(parent, "Hare", new Vector2(0, y));
        SpriteRenderer renderer = WorldParts.Picture(hare.Transform, "Look", Content.FindSprite("figures/hare/peek-0"), 5);
        // Turns everything round for the left side. A right hare's picture is at 1.4 and pops out
        // by -2.2, which leads to -0.8; a left one goes from -1.4 to 0.8.
        float xSign = isRight ? 1 : -1;
        renderer.Transform.LocalPosition = new Vector3(1.4f * xSign, 0, 0);
        // Mirrors the picture for the left edge of the screen.
        renderer.Transform.LocalScale = new Vector3(xSign, 1, 1);
        // Must be on the picture's object, because the puzzle looks for the shape on
        // spriteTransform. At normal scale, a rose counts as received when the centres are at most
        // 0.45 + 0.9 = 1.35 apart.
        renderer.Object.Add<CircleShape>().Radius = 0.9f;
        var script = new MobileMenuHare
        {
            rightSide = isRight, popoutOffset = new Vector2(-2.2f * xSign, 0), spriteTransform = renderer.Transform,
        };
        hare.Add(script);
        // Out of sight until the puzzle calls Show for the rose that is picked up.
        hare.SetActive(false);
        return script;
    }
}
