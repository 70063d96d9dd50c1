namespace Tessaroon;

/// <summary>
/// Signs for paths that are still closed: a board above the gap between the fifth and the sixth world, and a cover on the next
/// path that leads elsewhere. The planets can't land there, and each sign disappears when its path opens. April's joke map has
/// none, because nothing ever opens there.
/// </summary>
internal static class ClosedPathSigns
{
    private const float WorldUnitsPerTextUnit = WorldTexts.WorldUnitsPerTextUnit;
    private const float BoardY = 2.35f, LanternsY = -0.67f, LanternSpacing = 40 * WorldUnitsPerTextUnit;
    private const int WorldsBeforeBridge = 5;
    private const float TextWidth = 230;

    private static readonly FrameSheet roadSignSheet = Content.LoadDrawing("figures/road-signs")!;
    private static readonly FrameSheet signSheet = Content.LoadDrawing("figures/signs")!;
    /// <summary>
    /// How many of the first five worlds were complete when the map was last shown. Lanterns for worlds completed since then
    /// appear with an animation.
    /// </summary>
    private static int lastCompletedCount = WorldsBeforeBridge;

    /// <summary>A path that opens at one stage of overall progress, and is shown as closed from an earlier stage on.</summary>
    /// <param name="TextPosition">
    /// The middle of the text, relative to that of the tile, in the units of <see cref="WorldTexts"/>.
    /// </param>
    private readonly record struct ClosedPath(Vector2 Tile, string Sign, int VisibleFromStage, int OpenFromStage, string Name, string Requirement,
        Vector2 TextPosition);

    /// <summary>Adds the board above the gap after the fifth world. It follows the camera within the gap.</summary>
    /// <param name="firstX">The column of the first missing tile.</param>
    /// <param name="gapLength">The number of missing tiles.</param>
    public static void AddGapSign(int firstX, int gapLength)
    {
        if (GCS.FOOL_JOKER) return;
        var gapObject = new SceneObject("End of the Road");
        gapObject.Add(new scrDisableIfPastProgressStage { requiredStage = WorldRow.BridgeStage });
        for (int x = firstX; x < firstX + gapLength; x++)
            SetPosition(WorldParts.Picture(gapObject.Transform, "Tile to Come", roadSignSheet.Find("tile-to-come"), 0, "Floor"), x, WorldRow.PathY);

        var board = new SceneObject("Board", gapObject.Transform);
        board.Transform.Position = new Vector3(firstX + 1, WorldRow.PathY + BoardY, 0);
        board.Add(new scrComingSoon { minX = firstX + 1, maxX = firstX + gapLength - 2 });
        WorldParts.Picture(board.Transform, "Plate", roadSignSheet.Find("board"), 1);
        int completedCount = Enumerable.Range(0, WorldsBeforeBridge).Count(static world => Persistence.IsWorldComplete(world));
        AddText(board.Transform, new Vector2(0, 12), new Vector2(212, 30), 20, Color.White, QelString.Get("levelSelect.winFirstWorlds"));
        AddText(board.Transform, new Vector2(0, -14), new Vector2(212, 22), 15, Palette.Dim, $"{completedCount} / {WorldsBeforeBridge}");
        for (int i = 0; i < WorldsBeforeBridge; i++) AddLantern(board.Transform, i, isLit: i < completedCount, isNew: i >= lastCompletedCount);
        lastCompletedCount = completedCount;
    }

    /// <summary>Covers a world's gate in grey until the bridge to it appears.</summary>
    public static void CoverGate(scrFloor gate)
    {
        if (GCS.FOOL_JOKER) return;
        SceneObject cover = AddCover(gate.Transform.Position.xy());
        cover.Add(new scrDisableIfPastProgressStage { requiredStage = WorldRow.BridgeStage });
        RectTransform padlock = WorldTexts.Area("Padlock", cover.Transform, Vector2.Zero, new Vector2(28));
        padlock.Get<Canvas>()!.SortingOrder = 4;
        Widgets.Icon(padlock, "editor/list/locked", Palette.Panel);
    }

    /// <summary>
    /// Adds the closed paths. Only the next one to open is visible, so that players don't see three locks at once.
    /// </summary>
    public static void AddClosedPaths()
    {
        if (GCS.FOOL_JOKER) return;
        Vector2 stairsTile = scnLevelSelect.JumpPositionFor(scnLevelSelect.LyrrixEntrance) + Vector2.UnitY;
        Vector2 crownTile = scnLevelSelect.JumpPositionFor(scnLevelSelect.CrownEntrance) + Vector2.UnitY;
        var pathDownTile = new Vector2(LowerRow.PathDownX, WorldRow.PathY - 1);
        var textBeside = new Vector2(48 + TextWidth / 2, 0);
        Add(new ClosedPath(stairsTile, "stairs", 0, WorldRow.BridgeStage,
            QelString.Get("levelSelect.lyrrixIsland"), QelString.Get("levelSelect.winFirstWorlds"), textBeside));
        Add(new ClosedPath(pathDownTile, "down", WorldRow.BridgeStage, LowerRow.UnlockStage,
            QelString.Get("levelSelect.lowerWorlds"), IslandWorld.DescribeRequirement("6"), textBeside));
        // The next world begins beside this path, so its text is above.
        Add(new ClosedPath(crownTile, "crown", LowerRow.UnlockStage, CrownIsland.UnlockStage,
            QelString.Get("levelSelect.crownIsland"), QelString.Get("levelSelect.winAllTrials"), new Vector2(94, 84)));
    }

    private static void Add(in ClosedPath path)
    {
        SceneObject tile = AddCover(path.Tile);
        WorldRow.HideUntilStage(tile, path.VisibleFromStage);
        tile.Add(new scrDisableIfPastProgressStage { requiredStage = path.OpenFromStage });
        WorldParts.Picture(tile.Transform, "Sign", roadSignSheet.Find(path.Sign), 4);
        WorldParts.Picture(tile.Transform, "Padlock", roadSignSheet.Find("padlock-small"), 5).Transform.LocalPosition =
            new Vector3(0.35f, 0.35f, 0);
        bool isTextBeside = path.TextPosition.Y == 0;
        AddText(tile.Transform, path.TextPosition + new Vector2(0, 11), new Vector2(TextWidth, 26), 17, Color.White, path.Name).Align =
            isTextBeside ? TextAlign.Left : TextAlign.Centre;
        Text requirementText = AddText(
            tile.Transform, path.TextPosition - new Vector2(0, 20), new Vector2(TextWidth, 42), 15, Palette.Dim, path.Requirement);
        // Some languages need two lines.
        requirementText.Align = isTextBeside ? TextAlign.TopLeft : TextAlign.Top;
        requirementText.Wraps = true;
        requirementText.MinFontSize = 12;
    }

    private static SceneObject AddCover(Vector2 tile)
    {
        SpriteRenderer cover = WorldParts.Picture(null, "Closed", roadSignSheet.Find("closed"), 3);
        SetPosition(cover, tile.X, tile.Y);
        return cover.Object;
    }

    private static void AddLantern(Transform board, int index, bool isLit, bool isNew)
    {
        // The string of a lit lantern is long and begins behind the board.
        SpriteRenderer lantern = isLit
            ? WorldParts.Picture(board, "Lantern", signSheet.Find("lantern-0"), 0)
            : WorldParts.Picture(board, "Lantern", roadSignSheet.Find("lantern-off"), 2);
        lantern.Transform.LocalPosition = new Vector3((index - (WorldsBeforeBridge - 1) / 2f) * LanternSpacing, LanternsY, 0);
        if (!isLit || !isNew) return;
        lantern.Transform.LocalScale = Vector3.Zero;
        lantern.Transform.ScaleTo(1, 0.3f, Ease.OutBack).WithDelay(1);
    }

    private static void SetPosition(SpriteRenderer picture, float x, float y) => picture.Transform.Position = new Vector3(x, y, 0);

    /// <param name="position">The middle of the text, in the units of <see cref="WorldTexts"/>.</param>
    private static Text AddText(Transform parent, Vector2 position, Vector2 areaSize, float fontSize, Color color, string content)
    {
        Text text = WorldTexts.AddTo(WorldTexts.Area("Words", parent, position * WorldUnitsPerTextUnit, areaSize), fontSize, color);
        text.Object.Get<Canvas>()!.SortingOrder = 6;
        text.Content = content;
        text.Wraps = false;
        text.MinFontSize = 10;
        QelString.SetLocalizedFont(text);
        return text;
    }
}
