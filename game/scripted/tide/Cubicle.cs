/*
 * Drives one section of the level from a table of beats: setup at 33 and 33.5, five switches
 * between hot and cold from 44 to 74, a fade at 79 and removal at 84. The flag roomIsHot holds the
 * current mood, and each switch picks its targets from it before flipping it. Two per-frame paths
 * run beside these events: Update slides and folds the wallpaper, while CubicleUpdate steers the
 * camera. Without full scenery the scheduled scenery changes are skipped, but the camera still
 * moves.
 */
namespace Tessaroon;

/// <summary>
/// A room that is too hot and too cold in turn, with wallpaper that slides. Unless effects are reduced, the view jerks closer in
/// a rhythm of three beats. In the harder variant, there are squares instead of the room, which turn by a quarter with each
/// change.
/// </summary>
public sealed class Cubicle : StoryPiece
{
    private const int SunFrame = 0, MoonFrame = 15;
    private static readonly Vector2 wallSize = new(11.2f, 8.4f), squareSize = new(30, 30);
    private static readonly Color hotSideColor = Color.Hex("4a1713"), coldSideColor = Color.Hex("0d2852");

    [Part] private SceneObject squares = null!, far = null!, near = null!, roomWall = null!, roomSides = null!, roomLamp = null!,
        roomWindow = null!, footLeft = null!, footRight = null!, blanket = null!;

    public bool roomIsHot = true;
    public Color hotColor = Color.Hex("b04e1e"), coldColor = Color.Hex("1a66a6"), hotColor2 = Color.Hex("a8481a"),
        coldColor2 = Color.Hex("17609c");
    public float room_scroll_speed = 3.5f;
    public float camang;
    public int curCubicleZoom;

    /// <summary>
    /// Must stay in ascending order, because curCubicleZoom walks through it once and doesn't go
    /// back.
    /// </summary>
    private readonly List<float> cubicleZoomBeats = [];
    private Vorivi_Sprite cubicle = null!;
    private List<Vorivi_Sprite> cubicleBGSquares = [];
    private Vector2 scroller, scrollSpeed;
    private float camZoomAux;

    public override void SetUp()
    {
        // Each group of three beats gives four pulses: the first at 34, 34.75, 35.75 and 36.5, the
        // last group starting at 76.
        for (int bar = 34; bar < 79; bar += 3)
            cubicleZoomBeats.AddRange([bar, bar + 0.75f, bar + 1.75f, bar + 2.5f]);
        cubicle = AddWallpaper(roomWall, wallSize, 1.3f);
        // The suns on the wallpaper fold into moons and back, five frames a beat.
        cubicle.frames = [.. Enumerable.Repeat(WhiteSquare.Sprite, 2 * MoonFrame)];
        // Based on a fixed 114 beats per minute, about 0.105 seconds a frame, so the 15 frames
        // from sun to moon last three beats.
        cubicle.frameDelay = 60 / 114f / 5;
        cubicle.animate = false;
        // The order counts: LayerColor takes index 0 as the far layer and index 1 as the near one.
        cubicleBGSquares = [AddWallpaper(far, squareSize, 1.9f), AddWallpaper(near, squareSize, 1.45f)];
    }

    public override void RegisterActions()
    {
        mb(33, PreCubicle, 33.5f);
        mb(33.5f, CubicleSetup, 84);
        mu(25, CubicleUpdate, 84);
        foreach (int beat in (ReadOnlySpan<int>)[44, 56, 62, 68, 74]) mb(beat, CubicleTransition, 84);
        mb(79, CubicleBGFade, 84);
        mb(84, CubicleHide, 225);
    }

    public override void Update()
    {
        if (!roomWall.IsActive) return;
        // Adding up the distance keeps the pattern from jumping when a transition changes the
        // speed.
        scroller += scrollSpeed * Time.Delta;
        Material wall = cubicle.render.Material;
        wall.SetVector("_TexOffset", new Vector4(scroller, 20, 20));
        // Rises from 0 at frame 0 to 1 at frame 15 and falls again after it; frame 20, for
        // example, gives 10 / 15.
        wall.SetFloat("_Fold", (cubicle.curFrame <= MoonFrame ? cubicle.curFrame : 2 * MoonFrame - cubicle.curFrame) / (float)MoonFrame);
        // Stops at either end, so that each Play in a transition carries the pattern through one
        // half of the cycle only.
        if (cubicle.curFrame is SunFrame or MoonFrame) cubicle.animate = false;
    }

    public void PreCubicle()
    {
        // Makes the squares transparent before CubicleSetup fades them in.
        foreach (Vorivi_Sprite square in cubicleBGSquares) square.materialColor = level.whiteClear;
    }

    public void CubicleSetup()
    {
        if (!level.HasFullScenery) return;
        scrollSpeed = new Vector2(room_scroll_speed, 0);
        for (int i = 0; i < cubicleBGSquares.Count; i++)
        {
            cubicleBGSquares[i].Object.SetActive(true);
            cubicleBGSquares[i].FadeMaterial(LayerColor(hotColor2, i), beats(slumpo ? 1 : 0));
        }
        if (slumpo) return;
        ShowRoom(true);
        cubicle.materialColor = hotColor;
        UpdateFurniture(0);
    }

    public void CubicleTransition()
    {
        if (!level.HasFullScenery) return;
        squares.Transform.TurnBy(90, beats(3), Ease.InOutExpo);
        for (int i = 0; i < cubicleBGSquares.Count; i++)
            cubicleBGSquares[i].FadeMaterial(LayerColor(roomIsHot ? coldColor2 : hotColor2, i), beats(1));
        if (!slumpo)
        {
            cubicle.Play();
            cubicle.FadeMaterial(roomIsHot ? coldColor : hotColor, beats(1));
            Vector2 targetSpeed = roomIsHot ? new Vector2(0, room_scroll_speed) : new Vector2(room_scroll_speed, 0);
            // The target is the level and not this piece, because PulseZoom kills the tweens of
            // this piece and would cut the change of direction short.
            Tweens.To(() => scrollSpeed, value => scrollSpeed = value, targetSpeed, beats(1)).WithEase(Ease.InOutExpo).WithTarget(level);
        }
        // Flips only after the colours and the speed above were chosen from the old mood;
        // UpdateFurniture reads the new one.
        roomIsHot = !roomIsHot;
        if (!slumpo) UpdateFurniture(beats(1));
    }

    public void CubicleUpdate()
    {
        if (HasRunFailed || IsRunOver || songBeat is not (> 34 and < 79) || lowVfx) return;
        float beat = (float)songBeat;
        // One full turn that starts and ends gently: -360 at beat 58, -180 at 68.25 and 0 at 78.5.
        // The jump from 0 to -360 at the start isn't visible, as both are the same angle.
        if (beat is >= 58 and < 78.5f) camang = -180 * (MathF.Cos((beat - 58) * MathF.PI / 20.5f) - 1) - 360;
        if (!slumpo) scrVfxPlus.instance.camAngle = camang;
        // At most one entry is used up per frame. Entries a beat or more old are passed over
        // without a pulse, so a run that starts late catches up silently.
        if (curCubicleZoom < cubicleZoomBeats.Count && beat > cubicleZoomBeats[curCubicleZoom])
            if (beat < cubicleZoomBeats[curCubicleZoom++] + 1) PulseZoom();
        level.camy.zoomSize = 1.2f + camZoomAux;
        level.camy.UpdateSize();
    }

    public void CubicleBGFade()
    {
        if (!level.HasFullScenery) return;
        foreach (Vorivi_Sprite square in cubicleBGSquares) square.FadeMaterial(square.materialColor.WithAlpha(0), beats(5));
    }

    public void CubicleHide()
    {
        if (!level.HasFullScenery) return;
        foreach (Vorivi_Sprite square in cubicleBGSquares) square.Object.SetActive(false);
        ShowRoom(false);
    }

    private void PulseZoom()
    {
        // The last pulse may end in this frame, and would then end the new one as well.
        Tweens.Kill(this);
        // The zoom size drops from 1.2 to 1.12 at once and eases back within half a beat, which is
        // also the shortest gap between two pulses.
        camZoomAux = -0.08f;
        Tweens.To(() => camZoomAux, value => camZoomAux = value, 0, beats(0.5f)).WithEase(Ease.OutSine).WithTarget(this);
    }

    private void ShowRoom(bool isShown)
    {
        foreach (SceneObject thing in (ReadOnlySpan<SceneObject>)
            [roomWall, roomSides, roomLamp, roomWindow, footLeft, footRight, blanket]) thing.SetActive(isShown);
    }

    /// <summary>Shows a lamp and bare feet while it is hot. While it is cold, shows a window and spreads the blanket.</summary>
    private void UpdateFurniture(float seconds)
    {
        GetRenderer(roomSides).ColorTo(roomIsHot ? hotSideColor : coldSideColor, seconds);
        GetRenderer(roomLamp).FadeTo(roomIsHot ? 1 : 0, seconds);
        GetRenderer(roomWindow).FadeTo(roomIsHot ? 0 : 1, seconds);
        footRight.Transform.MoveLocalYTo(roomIsHot ? -4.2f : -6.6f, seconds, Ease.InOutCubic);
        // The left foot takes half as long again as the right one, so the two don't move in step.
        footLeft.Transform.MoveLocalYTo(roomIsHot ? -4.2f : -6.4f, 1.5f * seconds, Ease.InOutCubic);
        blanket.Transform.MoveLocallyTo(roomIsHot ? new Vector3(-9, -5.2f, 0) : new Vector3(0, -5.2f, 0), seconds, Ease.InOutCubic);
    }

    private static SpriteRenderer GetRenderer(SceneObject target) => target.Get<SpriteRenderer>()!;

    /// <summary>Colour of a layer of squares; the farther layer is darker.</summary>
    private static Color LayerColor(Color color, int layer) => layer == 0 ? Color.Mix(color, Color.Black, 0.7f).WithAlpha(1) : color.WithAlpha(0.85f);

    private static Vorivi_Sprite AddWallpaper(SceneObject target, Vector2 size, float patternSize)
    {
        Material paper = WorldParts.Fill(target, size, "Scenery/Wallpaper").Material;
        paper.SetVector("_Size", new Vector4(size, 0, 0));
        paper.SetFloat("_Square", patternSize);
        return Vorivi_Sprite.AddTo(target, []);
    }
}
