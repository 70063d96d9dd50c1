namespace Tessaroon;

/// <summary>
/// Shows the path after a win. Over four beats, the camera zooms out, and a light runs from the end of the path towards its
/// start, bringing back tiles that had disappeared. Long paths are shown as a <see cref="RoadPoster"/>.
/// </summary>
public sealed class WalkedRoad : QuorBase
{
    private const int Beats = 4;
    /// <summary>Half the height of the widest view. Longer paths would be unrecognisable, so only their end is shown.</summary>
    private const float FarthestSize = 110;
    /// <summary>
    /// Heights between which the path is shown: below the title or the congratulations, and above the prompt or the results. 0 is
    /// the middle of the view, 1 its upper edge. <see cref="SideShare"/> limits the width of the path.
    /// </summary>
    private const float BelowTitle = 0.8f, BelowCongratulations = 0.3f, AboveWayOn = -0.62f, AboveResults = -0.26f;
    private const float SideShare = 0.93f;
    private static readonly Vector2 margin = new(4, 1);
    private const float SettleSeconds = 0.7f;
    /// <summary>Colour of a tile when the light reaches it, and the colour that it keeps.</summary>
    private static readonly Color flash = Color.White, gleam = Color.Hex("FFE3A0");

    private readonly List<scrFloor> tiles = [];
    private float secondsForAll, timer;
    private int litCount;
    private RoadPoster? poster;

    /// <summary>Whether the level moves the camera on its last tile, usually for an ending of its own.</summary>
    public static bool IsStagedOtherwise(scrFloor last) => last.plusEffects.Any(static effect => effect is ffxCameraPlus);

    public void Show(scrFloor last, float secondsPerBeat)
    {
        secondsForAll = Beats * secondsPerBeat;
        timer = litCount = 0;
        float upper = IsSaid(controller.txtCongrats) ? BelowCongratulations : BelowTitle;
        // If the player can't leave the level yet, medals are still going to appear below the path.
        bool hasResults = !controller.canExitLevel || IsSaid(controller.txtResults);
        float lower = hasResults ? AboveResults : AboveWayOn;
        (Vector2 middle, float size) = Collect(last, (upper - lower) / 2);
        poster = RoadPoster.For(tiles, size);
        if (poster != null) EndRain();
        controller.ShowPlace(middle - new Vector2(0, (upper + lower) / 2 * size), size, secondsForAll);
        Enabled = true;
    }

    public override void Update()
    {
        if (controller.currentState != States.Won)
        {
            poster?.Remove();
            Enabled = false;
            return;
        }
        if (litCount == tiles.Count && timer > secondsForAll + SettleSeconds) return;
        timer += Time.Delta;
        poster?.Unroll(timer / secondsForAll);
        int due = Math.Min(tiles.Count, (int)(tiles.Count * timer / secondsForAll) + 1);
        for (; litCount < due; litCount++)
        {
            tiles[litCount].HideMark();
            if (poster == null) BringBack(tiles[litCount]);
            else GiveWay(tiles[litCount]);
        }
        for (int i = 0; i < litCount && poster == null; i++)
        {
            float since = timer - secondsForAll * i / tiles.Count;
            tiles[i].floorRenderer.color = Color.Mix(flash, gleam, Numbers.Clamp01(since / SettleSeconds));
        }
    }

    /// <summary>Stops rain, snow and sparks. They only fill the usual view, and would look like a patch from far away.</summary>
    private static void EndRain()
    {
        foreach (scrDecoration decoration in customLevel.decManager.allDecorations)
            if (decoration is scrParticleDecoration { particleSystem: var rain }) rain.StopEmitting();
    }

    private static bool IsSaid(Text? text) => text is { Object.IsActive: true, Content.Length: > 0 };

    /// <summary>
    /// Collects the tiles from the last one back, as many as fit in the widest view. Returns their middle and half the height of
    /// the view that they need.
    /// </summary>
    /// <param name="last">The tile on which the planets are.</param>
    /// <param name="heightShare">Share of the view's height that the path may take up.</param>
    private (Vector2 Middle, float Size) Collect(scrFloor last, float heightShare)
    {
        tiles.Clear();
        Vector2 view = controller.camy.camobj.HalfView, min = last.startPos.xy(), max = min;
        float size = 0;
        for (scrFloor? tile = last; tile.Exists(); tile = tile.prevfloor)
        {
            Vector2 lower = Vector2.Min(min, tile.startPos.xy()), upper = Vector2.Max(max, tile.startPos.xy());
            Vector2 reach = (upper - lower) / 2 + margin;
            float needed = MathF.Max(reach.Y / heightShare, reach.X / (SideShare * view.X) * view.Y);
            if (needed > FarthestSize) break;
            (min, max, size) = (lower, upper, needed);
            tiles.Add(tile);
            StayHere(tile);
        }
        return ((min + max) / 2, MathF.Max(size, scrCamera.DefaultCameraOrthoSize));
    }

    /// <summary>Prevents the tile from disappearing later.</summary>
    private static void StayHere(scrFloor tile)
    {
        if (tile.Get<ffxFloorDisappearPlus>() is { } leaving) leaving.triggered = true;
    }

    /// <summary>Fades out the tile, because its corners would be visible beside the strip.</summary>
    private static void GiveWay(scrFloor tile) =>
        tile.moveTweens.Replace(TweenType.Opacity, tile.TweenOpacity(0, 0.2f, Ease.Linear));

    private static void BringBack(scrFloor tile)
    {
        const float seconds = 0.3f;
        if (tile.Get<ffxFloorDisappearPlus>() == null) return;
        TileAnimations.Move(tile, tile.startPos, seconds, Ease.OutSine);
        TileAnimations.Scale(tile, Vector3.One, seconds, Ease.OutSine);
        tile.moveTweens.Replace(TweenType.Rotation, tile.TweenRotation(0, seconds, Ease.OutSine));
        tile.moveTweens.Replace(TweenType.Opacity, tile.TweenOpacity(1, seconds, Ease.Linear));
    }
}
