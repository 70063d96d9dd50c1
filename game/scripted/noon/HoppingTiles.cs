/*
 * Tiles move here in two ways. Single accents are tweens that push a tile out and bring it back,
 * while swaying and dancing set the positions of whole ranges of tiles anew from the current beat.
 * For most of the dance, EnableBeat only raises and lowers the x position of a helper transform,
 * and BeatSpam, called from Update, reads it as the height of the hops.
 */
namespace Tessaroon;

/// <summary>
/// Tiles that hop on accents, sway as if drowsy, and in parts of the dance, unless effects are reduced, hop on every beat, to
/// alternate sides.
/// </summary>
public sealed class HoppingTiles : StoryPiece
{
    /// <summary>
    /// Both ends of each range are included. The tile numbers are indexes into the level's floor
    /// list, so they must change with the path.
    /// </summary>
    private static readonly (int First, int Last)[] danceTiles =
        [(442, 451), (458, 467), (474, 481), (493, 500), (505, 511), (521, 527), (537, 543), (555, 562)];
    private static readonly (int First, int Last)[] extraDanceTiles =
        [(498, 509), (517, 528), (536, 543), (555, 562), (569, 576), (588, 595), (607, 623), (626, 633)];
    /// <summary>
    /// One direction for each tile of a row in Bounce335, about half a unit long: up to the right,
    /// right, down to the right.
    /// </summary>
    private static readonly Vector2[] hopDirections = [new(0.25f, 0.433f), new(0.5f, 0), new(0.25f, -0.433f)];

    /// <summary>The x position is how high tiles hop in the dance.</summary>
    public Transform beatAux = null!;
    public float amp;

    private (int First, int Last)[] beatFloors => slumpo ? extraDanceTiles : danceTiles;
    private (int First, int Last) beatFloors2 => slumpo ? (645, 661) : (572, 588);
    private (int First, int Last) driftingTiles => slumpo ? (228, 251) : (208, 231);

    public override void SetUp() => beatAux = new SceneObject("Hops", level.Transform).Transform;

    public override void RegisterActions()
    {
        mb(26, Bounce47, 27);
        mu(104, DriftyMidspins, 113);
        mb(170, Bounce335, 172);
        // What is registered above this line also plays with reduced effects.
        if (lowVfx) return;
        mb(254.75f, EnableBeat1, 256);
        mb(272.5f, EnableBeat2, 274);
        foreach (float beat in (ReadOnlySpan<float>)[288.5f, 304.5f, 316.75f, 332.5f, 348.5f, 364.5f])
            mb(beat, EnableBeat3, MathF.Ceiling(beat) + 1);
    }

    public override void Update()
    {
        if (songBeat is > 254.75 and < 392.5 && !lowVfx) BeatSpam();
    }

    public void Bounce47()
    {
        (int Tile, float WaitBeats)[] hops = slumpo ? [(47, 2), (49, 2), (50, 3), (52, 3)] : [(47, 2), (48, 3)];
        // The waits count from beat 26, so tile 47 leaves its place at beat 28 and tile 48 at beat
        // 29.
        foreach ((int tile, float waitBeats) in hops) Hop(tile, waitBeats, Vector2.UnitY, 0.5f);
    }

    public void Bounce335()
    {
        int[][] rows = slumpo ? [[379, 382, 385], [381, 384, 387]] : [[335, 336, 337]];
        // Each hop takes 2 * 0.666 = 1.332 beats, so a tile is back just when the next one in its
        // row starts. Two rows move at the same time.
        foreach (int[] row in rows)
            for (int i = 0; i < row.Length; i++) Hop(row[i], i * 1.332f, hopDirections[i], 0.666f);
    }

    public void DriftyMidspins()
    {
        float beat = (float)songBeat;
        // Grows from 0 at beat 104 to 0.5 at 110 and shrinks to 0 at 112, for example 0.25 at both
        // 107 and 111. The last beat, at 0, leaves the tiles without sway.
        amp = beat < 110 ? (beat - 104) * 0.5f / 6 : beat < 112 ? 0.5f - (beat - 110) * 0.25f : 0;
        for (int tile = driftingTiles.First; tile <= driftingTiles.Last; tile++)
        {
            level.FloorResetPosition(lm.listFloors[tile]);
            level.FloorDrunkVibeXPos(lm.listFloors[tile], amp, 0, 4, 0, 2);
        }
    }

    public void EnableBeat1() => EnableBeat(0.5f, 11, 4);
    public void EnableBeat2() => EnableBeat(0.5f, 9, 4);
    public void EnableBeat3() => EnableBeat(0.5f, 7, 4);

    /// <summary>
    /// Raises the hops to amt, holds them and lets them fade, with dur covering all three: 11 and 4
    /// leave 6.75 beats to hold. So dur must be at least fade + 0.25.
    /// </summary>
    public void EnableBeat(float amt, float dur, float fade)
    {
        if (HasRunFailed) return;
        Tweens.Group().Append(beatAux.MoveXTo(amt, beats(0.25f), Ease.Linear)).Wait(beats(dur - fade - 0.25f, 225))
            .Append(beatAux.MoveXTo(0, beats(fade, 225), Ease.Linear)).OnPausableRealTime().WithTarget(beatAux);
    }

    private void BeatSpam()
    {
        // Near the end, another range hops at a fixed height that doesn't depend on the helper.
        if (songBeat is > 380.5 and < 384.5 or > 385.5 and < 392.5)
        {
            Hop(beatFloors2, 0.3f, 6);
            return;
        }
        float height = beatAux.Position.X;
        foreach ((int First, int Last) tiles in beatFloors) Hop(tiles, height, 50 * height);
    }

    private void Hop((int First, int Last) tiles, float height, float tiltDeg)
    {
        for (int tile = tiles.First; tile <= tiles.Last; tile++)
        {
            // Start from the resting position, so that the offsets of successive frames don't add
            // up.
            level.FloorResetPosition(lm.listFloors[tile]);
            level.FloorBeatVibe(lm.listFloors[tile], height, -1, 0, 1, tiltDeg);
        }
    }

    /// <summary>Moves a tile out of line and back.</summary>
    private void Hop(int tile, float waitBeats, Vector2 direction, float halfBeats)
    {
        // Both moves are relative and cancel each other out, so the tile returns to where it
        // started without its position being stored.
        Transform tileTransform = lm.listFloors[tile].Transform;
        var offset = new Vector3(direction, 0);
        Tweens.Group().Wait(beats(waitBeats)).Append(tileTransform.MoveLocallyTo(offset, beats(halfBeats), Ease.OutCubic).Relative())
            .Append(tileTransform.MoveLocallyTo(-offset, beats(halfBeats), Ease.InCubic).Relative()).OnPausableRealTime().WithTarget(tileTransform);
    }
}
