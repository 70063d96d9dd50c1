/*
 * Checks the level in two ways: one test compares the loaded tiles in pairs from both ends without
 * starting the song, the other lets autoplay run and measures the coming tiles against three
 * mirror lines. The lines, the camera position and the zoom are read anew on each sampled beat, so
 * they belong to the same frame.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays the mirror level as shipped.</summary>
public class MirrorsLevelTests() : PlayTest(hasPictures: true)
{
    private const string Name = "MN-X";
    private static readonly string[] mirrors = ["_Below", "_Left", "_Right"];

    private static double Beat => PemmelBGScript.instance!.songBeat;

    /// <summary>Changing a note in the first half, but not its mirror image, breaks the picture at the end.</summary>
    [Fact]
    public void Path_and_rhythm_are_symmetrical()
    {
        Load(Name);
        int last = Tiles.FindLastIndex(static tile => !tile.auto);
        float width = Tiles[last].startPos.X - Tiles[0].startPos.X;
        // Both end tiles are left out because they define the width. With the first at x = 0 and
        // the last at 10, a tile at 3 needs its image at 7.
        for (int tile = 1; tile < last; tile++)
        {
            scrFloor one = Tiles[tile], image = Tiles[last - tile];
            Assert.Equal(one.startPos.Y, image.startPos.Y, 1e-2f);
            Assert.Equal(width, one.startPos.X + image.startPos.X - 2 * Tiles[0].startPos.X, 1e-2f);
            Assert.Equal(one.nextfloor!.entryTime - one.entryTime, image.nextfloor!.entryTime - image.entryTime, 1e-3);
        }
    }

    /// <summary>Mirrors keep clear of tiles that are due within three seconds, except in the middle of the song.</summary>
    [Fact]
    public void No_mirror_covers_the_next_tiles_except_in_the_middle_of_the_song()
    {
        const double secondsAhead = 3;
        Load(Name, isAuto: true);
        Start();
        Material glass = World.FindObject("panes")!.Get<SpriteRenderer>()!.Material;
        StoryLevel level = (StoryLevel)PemmelBGScript.instance!;
        for (double beat = 1; beat < 159; beat += 0.5)
        {
            RunUntil(() => Beat >= beat);
            // The song has already run to this beat, so only the check is skipped, for beats 63.5
            // to 96.5.
            if (beat is > 63 and < 97) continue;
            Vector2 camera = level.camy.Transform.Position.xy();
            float zoom = level.scenery.Transform.LocalScale.X;
            double now = Tiles[Controller.currentSeqID].entryTime;
            foreach (scrFloor tile in Tiles.Skip(Controller.currentSeqID).TakeWhile(tile => !tile.auto && tile.entryTime < now + secondsAhead))
            foreach (Vector4 mirror in mirrors.Select(name => glass.GetVector(Shader.PropertyId(name))))
            {
                // A signed distance to the mirror line. For a mirror (1, 0, 2), a tile 3 units
                // right of the camera gives 3 - 2 = 1 at zoom 1 and fails, but 1.5 - 2 = -0.5 at
                // zoom 2.
                float behind = Vector2.Dot((tile.startPos.xy() - camera) / zoom, new Vector2(mirror.X, mirror.Y)) - mirror.Z;
                Assert.True(behind < 0, $"Tile {tile.seqID} lies {behind:0.00} behind a mirror on beat {beat}");
            }
        }
    }
}
