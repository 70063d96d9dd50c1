/*
 * Drives a VideoPlayer with a generated clip and tells from the brightness of one pixel which
 * frame is on the screen. MakeVideo writes the clip into a temporary folder, Show puts it on a
 * square in front of a camera, and ShownFrame turns the pixel read back into a frame number.
 * AssertFrames steps the game and compares that number with the one expected from the position.
 * Without ffmpeg the tests are skipped.
 */
using System.ComponentModel;
using System.Diagnostics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

/// <summary>Plays a video of 4 s, 10 frames a second, each a little lighter than the one before.</summary>
public sealed class VideoTests : EngineTest
{
    /// <summary>
    /// Brightness gained per frame: the clip's luma rises by 5, and converting video range to full
    /// range multiplies it by 255 / 219 = 1.1644.
    /// </summary>
    private const double LightStep = 5 * 1.1644;

    private readonly HeadlessHost host = new(64, 36, canDraw: true);
    private readonly string folder = Directory.CreateTempSubdirectory("video-").FullName;

    public override void Dispose()
    {
        base.Dispose();
        host.Dispose();
        // The folder goes last, because Windows refuses to delete a video that is still open.
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void The_right_frame_is_shown_through_pauses_seeks_speed_changes_and_loops()
    {
        VideoPlayer player = Show(MakeVideo(), loops: true);
        Assert.True(player.IsPrepared);
        player.Play();
        AssertFrames(player, 5, step: 1);
        player.Pause();
        AssertFrames(player, 2, step: 0);
        player.Play();
        player.Speed = 2;
        AssertFrames(player, 4, step: 2);
        // From 3.6 s the expected frames are 38, 0, 2 and so on, across the loop. 41.5 s lies
        // beyond the clip and counts as frame 15.
        foreach (double seconds in new[] { 0.2, 3.6, 41.5 })
        {
            player.PositionSeconds = seconds;
            AssertFrames(player, 6, step: 2, mostAhead: 1);
        }
        player.Stop();
        player.Prepare();
        player.Play();
        // The speed of 2 must outlast Stop and Prepare.
        AssertFrames(player, 2, step: 2);
    }

    [Fact]
    public void The_last_frame_stays_after_the_end()
    {
        VideoPlayer player = Show(MakeVideo(), loops: false);
        player.Play();
        player.PositionSeconds = 3.55;
        Frames(10);
        Assert.False(player.IsPlaying);
        Assert.InRange(ShownFrame(), 38, 39);
    }

    [Theory]
    [InlineData("no video")]
    [InlineData("ffconcat version 1.0\nfile 'light.mkv'")]
    [InlineData("#EXTM3U\n#EXT-X-TARGETDURATION:4\n#EXTINF:4,\nlight.mkv\n#EXT-X-ENDLIST")]
    public void Texts_and_playlists_are_not_accepted_as_videos(string content)
    {
        // The playlists name light.mkv, so it is made in the same folder first: a player that
        // followed them would find a real video.
        string path = Path.Combine(Path.GetDirectoryName(MakeVideo())!, "text.mp4");
        File.WriteAllText(path, content);
        Assert.False(Show(path, loops: true).IsPrepared);
    }

    private static VideoPlayer Show(string path, bool loops)
    {
        new SceneObject("Camera").Add<Camera>();
        var screen = new SceneObject("Screen").Add<MeshRenderer>();
        screen.Mesh = WhiteSquare.Quad;
        screen.SharedMaterial = new Material("Scenery/Video");
        screen.Transform.LocalScale = new System.Numerics.Vector3(20, 10, 1);
        var player = screen.Object.Add<VideoPlayer>();
        (player.Path, player.IsLooping) = (path, loops);
        player.Prepare();
        return player;
    }

    /// <summary>Checks the next frames. Each frame of the game lasts as long as one of the video.</summary>
    private static void AssertFrames(VideoPlayer player, int count, int step, int mostAhead = 0)
    {
        int first = (int)Math.Round(player.PositionSeconds * 10);
        for (int i = 1; i <= count; i++)
        {
            // Add a little, so that rounding can't lead to the previous frame.
            player.PositionSeconds = Math.Round(player.PositionSeconds, 1) + 0.01;
            Frames(1);
            // A seek may begin between two frames.
            Assert.InRange(ShownFrame(), (first + i * step) % 40, (first + i * step) % 40 + mostAhead);
        }
    }

    /// <summary>
    /// Reads the second byte of the pixel at column 32, row 18, the centre. Frame 10 gives about
    /// 58, and 58 / 5.822 rounds to 10.
    /// </summary>
    private static int ShownFrame() => (int)Math.Round(Drawing.ReadPixels()![(18 * 64 + 32) * 4 + 1] / LightStep);

    private string MakeVideo()
    {
        string path = Path.Combine(folder, "light.mkv");
        // FFV1 is lossless and the chroma is neutral, so the grey levels stay exact enough to tell
        // neighbouring frames apart.
        try
        {
            using Process made = Process.Start("ffmpeg",
                ["-nostdin", "-loglevel", "error", "-f", "lavfi", "-i", "nullsrc=s=64x36:r=10:d=4,geq=lum=16+5*N:cb=128:cr=128",
                    "-c:v", "ffv1", path]);
            made.WaitForExit();
        }
        catch (Win32Exception)
        {
            Assert.Skip("ffmpeg is not installed");
        }
        return path;
    }
}
