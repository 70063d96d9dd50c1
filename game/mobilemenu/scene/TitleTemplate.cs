/*
 * Assembles the title screen from world-space parts: a logo and a button picture for both the game
 * and the story, a subtitle, a spinner and a cover. Make runs Build inside World.Construct, and
 * Build hands the parts to one MobileMenuTitle component on the screen's root. The two logos share
 * one position, as do the two button pictures, so the component has to choose which of each pair
 * is seen.
 */
namespace Tessaroon;

/// <summary>The title screen of the phone menu.</summary>
internal static class TitleTemplate
{
    private const float LogoY = 0.2f, SubtitleY = -1.2f, ButtonY = 3.1f;
    private const float CanvasUnitsPerWorldUnit = 100, LogoScale = 1.35f;
    private static readonly Vector2 middle = new(0.5f);

    public static MobileMenuTitle Make()
    {
        MobileMenuTitle title = null!;
        // The lambda passes the result out through the captured variable, so the return below
        // relies on Construct having run it by then.
        World.Construct(() => title = Build(new SceneObject("Title Screen")));
        return title;
    }

    private static MobileMenuTitle Build(SceneObject screen)
    {
        RectTransform subtitleArea = AddCanvasArea(screen.Transform, "Subtitle", new Vector2(0, SubtitleY), new Vector2(900, 60));
        Text subtitle = WorldTexts.AddTo(subtitleArea, 34, Palette.Dim, Font.SemiBold);
        LogoTemplate.AddSubtitle(subtitle);
        var transitionButtonHolder = new SceneObject("Way To Story", screen.Transform);
        transitionButtonHolder.Transform.LocalPosition = new Vector3(0, ButtonY, 0);
        // The holder carries the height of 3.1 and this child starts at its origin, so the child
        // can slide by its local position without anyone having to know that height.
        var slidingButton = new SceneObject("Button", transitionButtonHolder.Transform);
        var title = new MobileMenuTitle
        {
            logoKorvex = AddGameLogo(screen.Transform), logoZephrane = AddStoryLogo(screen.Transform),
            buttonZephrane = AddPicture(slidingButton.Transform, "figures/sef/idle-0"),
            buttonKorvex = AddPicture(slidingButton.Transform, "portals/1"),
            subtitle = subtitle, canvasGroup = subtitleArea.Add<InterfaceGroup>(), dlcTransitionButton = slidingButton.Transform,
            loadingTransform = AddSpinner(screen.Transform), background = AddCover(screen.Transform),
        };
        screen.Add(title);
        // The spinner and the cover are only shown while the menu loads for the first time after the program has started.
        title.loadingTransform.Object.SetActive(false);
        title.background.SetActive(false);
        return title;
    }

    private static RectTransform AddCanvasArea(Transform screen, string name, Vector2 position, Vector2 size)
    {
        RectTransform board = WorldTexts.Area(name, screen, position, size);
        // Sizes of these areas are in canvas units, 100 to a world unit: the subtitle's 900 by 60
        // becomes 9 by 0.6. The constant is a float, so the division gives 0.01 and not zero.
        board.LocalScale = new Vector3(1 / CanvasUnitsPerWorldUnit);
        return board;
    }

    private static SceneObject AddGameLogo(Transform screen)
    {
        RectTransform board = WorldTexts.Area("Game", screen, new Vector2(0, LogoY), new Vector2(430, 160));
        // Multiplies the scale that the area already has, while AddCanvasArea replaces it.
        board.LocalScale *= LogoScale;
        LogoTemplate.Make(board);
        return board.Object;
    }

    private static SceneObject AddStoryLogo(Transform screen)
    {
        RectTransform board = AddCanvasArea(screen, "Story", new Vector2(0, LogoY), new Vector2(1100, 200));
        WorldTexts.AddTo(board, 130, Palette.Mint).Content = QelString.Get("levelSelect.zephrane");
        return board.Object;
    }

    private static SpriteRenderer AddPicture(Transform parent, string picture)
    {
        SpriteRenderer renderer = WorldParts.Picture(parent, picture, Content.FindSprite(picture));
        renderer.Transform.LocalScale = new Vector3(0.4f);
        return renderer;
    }

    /// <summary>Two planets that circle each other.</summary>
    private static RectTransform AddSpinner(Transform screen)
    {
        RectTransform board = AddCanvasArea(screen, "Loading", Vector2.Zero, Vector2.Zero);
        // The order is twice the 10 passed for the cover, as both appear together while loading.
        board.Get<Canvas>()!.SortingOrder = 20;
        RectTransform spinner = Widgets.Area(board, "Spinner", middle, Vector2.Zero, new Vector2(70));
        // A radius of 35 on a plate 70 wide makes a circle, and the clear fill leaves just its
        // border. The planets' centres lie 35 to either side, right on that line, so turning the
        // returned transform moves them around the ring.
        Image ring = Widgets.Plate(spinner, Color.Clear, 35);
        (ring.BorderWidth, ring.BorderColor) = (3, Palette.Line);
        Widgets.Plate(Widgets.Area(spinner, "Red", middle, new Vector2(35, 0), new Vector2(24)), Palette.Coral, 12);
        Widgets.Plate(Widgets.Area(spinner, "Blue", middle, new Vector2(-35, 0), new Vector2(24)), Palette.Sky, 12);
        return spinner;
    }

    private static SceneObject AddCover(Transform screen)
    {
        SpriteRenderer cover = WorldParts.Picture(screen, "Cover", WhiteSquare.Sprite, 10);
        cover.Color = Palette.Ink;
        cover.Transform.LocalScale = new Vector3(40, 20, 1);
        return cover.Object;
    }
}
