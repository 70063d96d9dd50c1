/*
 * Schedules, for chosen tiles of the freeroam fields, a warning, a spin and one test of where the
 * player stands. SetUp must come first, since it gives the tiles the hidden marks that Warn looks
 * up. WriteBeats then queues Warn, Animate and Check through Kill, from the lesson's entries if
 * there are any, else from the built-in tables. The three steps share only area and tile indices,
 * so their beats must be kept matched by hand.
 */
namespace Tessaroon;

/// <summary>
/// Tiles of the fields that become deadly for a moment: marked for five beats, then they lean back, flash red and spin. Who still
/// stands there has failed.
/// </summary>
/// <param name="lesson">Other ones than in the large level: their field, their tiles in it, and when they are marked.</param>
public sealed class KillFloors(params (int Area, int[] Tiles, float Warn)[] lesson) : StoryPiece
{
    /// <summary>
    /// The position in this table is the field's index and also sets its beats in WriteBeats.
    /// </summary>
    private static readonly int[][] killFloors =
    [
        [0, 1, 4, 5], [8, 9, 10, 11, 12, 13, 14, 15], [0, 1, 2, 3, 4, 5, 8, 9, 12, 13],
        [0, 3, 4, 7, 8, 9, 10, 11, 12, 13, 14, 15],
    ];
    /// <summary>
    /// Splits 32 tiles, counted in fours: 0, 1, 4, 5 and so on here, 2, 3, 6, 7 and so on below.
    /// </summary>
    private static readonly int[] killFloor2a = [.. Enumerable.Range(0, 32).Where(static tile => tile % 4 < 2)],
        killFloor2b = [.. Enumerable.Range(0, 32).Where(static tile => tile % 4 >= 2)];
    private const int LastField = 4;

    private readonly Dictionary<scrFloor, SpriteRenderer> floorWarns = [];

    public override void SetUp()
    {
        Sprite mark = Content.LoadDrawing("figures/nightwatch")!.Find("mark")!;
        // Takes the last entry's area as the highest, so lesson entries must be ordered by area.
        for (int area = 0; area <= (lesson.Length > 0 ? lesson[^1].Area : LastField); area++)
            foreach (scrFloor tile in lm.listFreeroam[area])
            {
                SpriteRenderer warning = WorldParts.Picture(tile.Transform, "Warning", mark, 5);
                warning.SetAlpha(0);
                floorWarns[tile] = warning;
            }
    }

    public override void WriteBeats()
    {
        foreach ((int area, int[] tiles, float warn) in lesson) Kill(area, tiles, warn, warn + 6, warn + 7.5f);
        if (lesson.Length > 0) return;
        // Field 2, for example, is marked at 119, spins from 125 and is checked at 126.5.
        for (int kill = 0; kill < killFloors.Length; kill++)
            Kill(kill, killFloors[kill], 95 + 12 * kill, 101 + 12 * kill, 102.5f + 12 * kill);
        Kill(LastField, killFloor2a, 143, 148, 150);
        // Starts on the beat that checks the first half, so players can cross over.
        Kill(LastField, killFloor2b, 150, 155, 157);
    }

    private void Kill(int area, int[] tiles, float warn, float animate, float check)
    {
        mb(warn, () => Warn(area, tiles, warn, animate), -1);
        mb(animate, () => Animate(area, tiles), -1);
        mb(check, () => Check(area, tiles), -1);
    }

    private void Warn(int area, int[] tiles, float warn, float animate)
    {
        foreach (int tile in tiles)
        {
            SpriteRenderer mark = floorWarns[lm.listFreeroam[area][tile]];
            Tweens.Group().Append(mark.FadeTo(1, beats(1))).Append(mark.FadeTo(0, beats(5))).WithTarget(mark);
            mark.Transform.LocalScale = new Vector3(0.8f);
            Tweens.Group().Append(mark.Transform.ScaleTo(1, beats(1), Ease.Linear))
                .Append(mark.Transform.ScaleTo(0.7f, beats(5), Ease.Linear)).WithTarget(mark.Transform);
        }
        CueSound(0, "DangerTileWarning");
        // Scheduled ahead on the audio clock; with a gap of 6 beats the sounds fall at 0, 6 and
        // 7.5.
        CueSound(animate - warn, "DangerTilePreSpin");
        CueSound(animate - warn + 1.5f, "DangerTileSpin");
    }

    /// <summary>At its beat, whatever the song's pitch.</summary>
    private void CueSound(float inBeats, string sound)
    {
        double time = conductor.dspTime + beats(inBeats);
        AudioManager.Play("snd" + sound, time, QelUtils.GetMixerGroup("ConductorPlaySound"), 0.6f);
    }

    private void Animate(int area, int[] tiles)
    {
        foreach (int index in tiles)
        {
            scrFloor tile = lm.listFreeroam[area][index];
            Tweens.Call(beats(0.5f), () => tile.SetColor(Color.Hex("ff3b3b"))).WithTarget(tile);
            Tweens.Call(beats(2), () => tile.SetColor(Color.White)).WithTarget(tile);
            // -20 and 380 degrees add up to a full turn, so the tile ends as it began.
            Tweens.Group().Append(tile.Transform.TurnBy(-20, beats(0.5f), Ease.OutCubic))
                .Append(tile.Transform.TurnBy(380, beats(2), Ease.InOutExpo)).WithTarget(tile.Transform);
        }
    }

    private void Check(int area, int[] tiles)
    {
        // Off the fields, nothing can fail.
        if (QelC.auto || controller.currFloor is not { freeroamGenerated: true } here) return;
        foreach (int tile in tiles)
            if (lm.listFreeroam[area][tile] == here)
            {
                controller.FailByHitbox("");
                return;
            }
    }
}
