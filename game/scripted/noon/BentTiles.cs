namespace Tessaroon;

/// <summary>
/// Two chains of tiles that move into place during the song, unless effects are reduced: four straight ones bend into the turns
/// of the path, and six curled ones unroll like a fern. Their final shapes are read from the path.
/// </summary>
public sealed class BentTiles : StoryPiece
{
    private const int FirstTile = 40, FirstCurledTile = 423, ExtraFirstCurledTile = 479;
    private const float CurlDeg = 60, OutlineOpacity = 0.6f;

    [Part] private SceneObject miasma2 = null!;

    public readonly List<FloorRenderer> animatedFloors = [], animatedFloors2 = [];
    public readonly List<scrFloor> animatedFloors2parents = [];
    public List<float> angleList = [], angleList2 = [];
    public Color floorColorAnim = Color.Hex("ffd98a"), floorColorAnimEnd = Color.Hex("fffaf0");
    public bool sf2anim;
    private List<float> finalAngles = [], finalAngles2 = [];
    private float entryDeg, entry2Deg;
    private Vorivi_Sprite flash = null!;

    public override void SetUp()
    {
        int firstCurled = slumpo ? ExtraFirstCurledTile : FirstCurledTile;
        (entryDeg, finalAngles) = TileChain.Read(FirstTile, 4, animatedFloors);
        (entry2Deg, finalAngles2) = TileChain.Read(firstCurled, 6, animatedFloors2);
        animatedFloors2parents.AddRange(lm.listFloors.GetRange(firstCurled, 6));
        angleList = [finalAngles[0], 0, 0, 0];
        angleList2 = [.. Enumerable.Repeat(CurlDeg, 6)];
        miasma2.SetActive(true);
        flash = Vorivi_Sprite.AddTo(miasma2, []);
    }

    public override void RegisterActions()
    {
        mb(-101, ClearMiasma2, 999);
        if (lowVfx) return;
        mb(-101, FlattenFloors, 14);
        mb(16, SetupFloors, 24);
        mb(214, CurlUpFloors2, 233);
        mb(231, ShowOutlines, 235);
        mb(233, SetupFloors2, 235);
        mb(235, SetupFloors2Q, 999);
    }

    public override void Update()
    {
        if (lowVfx) return;
        double beat = songBeat;
        if (beat is > 0 and < 24 && controller.currentSeqID < FirstTile) UpdateChain(FirstTile, animatedFloors, angleList, entryDeg);
        if (beat is not (> 214 and < 240)) return;
        UpdateChain(animatedFloors2parents[0].seqID, animatedFloors2, angleList2, entry2Deg);
        foreach (scrFloor floor in animatedFloors2parents) floor.SetColor(floorColorAnim);
    }

    /// <summary>
    /// Lays a chain of tiles. When a tile fades in, the animation also moves it to its final position, so end this movement first.
    /// </summary>
    private void UpdateChain(int firstTile, List<FloorRenderer> chain, List<float> angles, float entryDeg)
    {
        for (int i = 0; i < chain.Count; i++) lm.listFloors[firstTile + i].moveTweens.Complete(TweenType.Position);
        TileChain.UpdateFloorAngles(chain, angles, entryDeg);
    }

    public void ClearMiasma2() => flash.materialColor = level.whiteClear;

    public void FlattenFloors()
    {
        if (controller.currentSeqID < FirstTile) TileChain.UpdateFloorAngles(animatedFloors, angleList, entryDeg);
    }

    public void SetupFloors() => Bend(angleList, finalAngles, 3, 0.2f);

    public void CurlUpFloors2()
    {
        TileChain.UpdateFloorAngles(animatedFloors2, angleList2, entry2Deg);
        foreach (scrFloor floor in animatedFloors2parents) floor.SetColor(floorColorAnim);
    }

    /// <summary>Shows dashed outlines where the six tiles will be. They fade as the tiles arrive.</summary>
    private void ShowOutlines()
    {
        foreach (scrFloor floor in animatedFloors2parents)
        {
            SpriteRenderer outline = WorldParts.Picture(
                level.Transform, "Outline", Content.LoadDrawing("figures/noon")!.Find("outline")!, 30, "Bg");
            Vector3 direction = floor.nextfloor!.storedPos - floor.prevfloor!.storedPos;
            outline.Transform.Position = floor.storedPos;
            outline.Transform.EulerDeg = new Vector3(0, 0, MathF.Atan2(direction.Y, direction.X) * Rotations.RadToDeg);
            outline.SetAlpha(0);
            Tweens.Group().Append(outline.FadeTo(OutlineOpacity, beats(2))).Wait(beats(3)).Append(outline.FadeTo(0, beats(2)))
                .OnPausableRealTime().WithTarget(outline);
        }
    }

    public void SetupFloors2()
    {
        sf2anim = true;
        Tweens.Group().Wait(beats(1)).Append(flash.FadeMaterial(Color.White.WithAlpha(0.35f), beats(2)))
            .Append(flash.FadeMaterial(level.whiteClear, beats(4)).WithEase(Ease.InQuad)).OnPausableRealTime().WithTarget(flash);
        Bend(angleList2, finalAngles2, 4, 0.25f);
        Tweens.To(() => floorColorAnim, color => floorColorAnim = color, floorColorAnimEnd, beats(5)).WithEase(Ease.InOutCubic)
            .WithTarget(this);
    }

    /// <summary>For runs that start after beat 235: shows the tiles unrolled.</summary>
    public void SetupFloors2Q()
    {
        if (sf2anim) return;
        sf2anim = true;
        (angleList2, floorColorAnim) = ([.. finalAngles2], floorColorAnimEnd);
    }

    /// <summary>Bends the tiles one after the other, later ones a little faster.</summary>
    private void Bend(List<float> angles, List<float> targetAngles, float firstTileBeats, float beatsLessPerTile)
    {
        for (int i = 0; i < angles.Count; i++)
        {
            int tile = i;
            Tweens.To(() => angles[tile], angle => angles[tile] = angle, targetAngles[tile], beats(firstTileBeats - beatsLessPerTile * i))
                .WithEase(Ease.InOutBack).WithDelay(beats(0.5f * i)).WithTarget(level);
        }
    }
}
