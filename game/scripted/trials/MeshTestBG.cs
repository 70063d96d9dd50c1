/*
 * Bends two rows of level tiles by tweening plain lists of angles, which TileChain then applies to
 * the tiles' renderers. Bend only changes the numbers; AnimateFloors has to run during the tweens
 * for the change to be seen. Each renderer list is cut to the length of its angle list, so an
 * index means the same tile in both.
 */
namespace Tessaroon;

/// <summary>Tries out <see cref="TileChain"/>: one row of tiles bends, another is curled up and straightens.</summary>
public sealed class MeshTestBG : PemmelBGScript
{
    private const float Bpm = 150;
    /// <summary>
    /// Target angles for angleList, which needs an entry here for each of its tiles.
    /// </summary>
    private static readonly float[] bends = [60, 60, 120, 120, 60, 60, 60];

    private readonly List<FloorRenderer> floorMeshes = [], floorMeshes2 = [];
    private readonly List<float> angleList = [0, 0, 0, 0, 0, 0, 0], angleList2 = [-60, -60, -60, -60, -60];

    public override void OnCreate()
    {
        base.OnCreate();
        floorMeshes.AddRange(lm.listFloors.Skip(5).Take(angleList.Count).Select(static floor => floor.floorRenderer));
        floorMeshes2.AddRange(lm.listFloors.Skip(14).Take(angleList2.Count).Select(static floor => floor.floorRenderer));
        bpms = [(0, Bpm)];
        mb(3, SetupFloors, -1);
        mb(9, SetupFloors2, -1);
        // Applies the initial -60 degrees long before the song starts, because AnimateFloors
        // leaves this row alone until beat 9.
        mb(-999, CurlUpFloors2, -1);
        mpf(3, AnimateFloors, 30);
        SortTables();
    }

    private void SetupFloors() => Bend(angleList, static tile => bends[tile]);
    private void SetupFloors2() => Bend(angleList2, static _ => 0);
    private void CurlUpFloors2() => TileChain.UpdateFloorAngles(floorMeshes2, angleList2, 0);

    private void AnimateFloors()
    {
        // Each window outlasts its tweens. The last tile here waits 3 beats and turns for 1.5, so
        // it is done at beat 7.5; the second row is done at beat 13.
        if (songBeat is > 3 and < 12) TileChain.UpdateFloorAngles(floorMeshes, angleList, 0);
        if (songBeat is > 9 and < 18) TileChain.UpdateFloorAngles(floorMeshes2, angleList2, 0);
    }

    /// <summary>Turns the tiles one after the other, the later ones faster.</summary>
    private void Bend(List<float> angles, Func<int, float> target)
    {
        for (int i = 0; i < angles.Count; i++)
        {
            // The lambdas below run later and need their own copy: a captured i would by then
            // equal angles.Count, which is out of range.
            int tile = i;
            Tweens.To(() => angles[tile], angle => angles[tile] = angle, target(tile), beats(3 - 0.25f * tile))
                .WithDelay(beats(0.5f * tile)).WithEase(Ease.InOutBack).WithTarget(this);
        }
    }
}
