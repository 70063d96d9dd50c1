/*
 * Runs the level with autoplay up to a chosen beat and reads what the house shows. Front turns the
 * windows into rows of characters with the help of Sign, which lets whole pictures be written as
 * expected values or compared between runs. PlayTo loads the level anew on each call, so a second
 * call doesn't continue the first run, whereas BeginAgain restarts the run in progress.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays the level with the house whose lit windows show the next turn of the path.</summary>
public class WindowsLevelTests : PlayTest
{
    private const float ColumnWidth = 2.2f;

    private static scrOptionsWindows Windows => World.Find<scrOptionsWindows>()!;

    /// <summary>The number appears two beats before the turn: 90 degrees, then 60. The last row starts at a checkpoint.</summary>
    [Theory]
    [InlineData(0, 19, "###.###o|#.#.#.#.|###.#.#.|..#.#.#.|###.###.")]
    [InlineData(0, 66.5, "###.###o|#...#.#.|###.#.#.|#.#.#.#.|###.###.")]
    [InlineData(112, 115, "###.###o|#...#.#.|###.#.#.|#.#.#.#.|###.###.")]
    public void The_windows_show_the_angle_of_the_next_turn(double fromBeat, double beat, string expected)
    {
        PlayTo(beat, fromBeat);
        // The rows go from the top floor down: # is a lit window, and the ring behind the two
        // digits is the degree sign.
        Assert.Equal(expected, Front());
    }

    [Fact]
    public void The_scrolling_number_keeps_in_step_with_a_faster_song()
    {
        PlayTo(90.1);
        string running = Front();
        (GCS.speedTrialMode, GCS.currentSpeedTrial, GCS.nextSpeedRun) = (true, 1.5f, 1.5f);
        PlayTo(90.1);
        // If the speed trial had not taken effect, both runs would be alike and the next
        // comparison would pass for nothing.
        Assert.Equal(1.5f, scrConductor.instance!.song.Pitch);
        Assert.Equal(running, Front());
    }

    [Fact]
    public void A_start_after_large_shapes_does_not_show_them()
    {
        Load("XO-X", isAuto: true, fromBeat: 130);
        Start();
        int most = 0;
        // The condition also takes the samples: it notes the largest number of shapes seen at
        // once, so one that appears only briefly is counted too.
        RunUntil(() =>
        {
            most = Math.Max(most, World.FindAll<SpriteRenderer>().Count(static shape => shape.Object.Name == "Options Shape"));
            return SongTime > 68;
        });
        Assert.InRange(most, 0, 1);
    }

    [Fact]
    public void Visible_windows_show_shapes_and_the_text_tells_the_angle()
    {
        PlayTo(33.1);
        Assert.InRange(Windows.icons.Count(static icon => icon.Sprite != null), 40, 45);
        PlayTo(52.2);
        Assert.Contains("60", World.Find<scrOptionsExperiencingText>()!.experiencingTexts[0].Content);
    }

    /// <summary>Pale tiles can't be seen in front of a bright window.</summary>
    [Fact]
    public void Windows_behind_the_next_tiles_are_dimmed()
    {
        const float near = 0.6f, dim = 0.5f;
        Sprite lit = Content.LoadDrawing("figures/windows")!.Find("lit")!;
        List<float> behind = [], all = [];
        PlayTo(52);
        for (double beat = 52; beat < 150; beat++)
        {
            // Samples are taken halfway between beats, from 52.5 to 149.5.
            RunUntil(() => PemmelBGScript.instance!.songBeat >= beat + 0.5);
            foreach (SpriteRenderer window in Windows.windows.Select(static window => window.Get<SpriteRenderer>()!).Where(window => window.Sprite == lit))
            {
                all.Add(window.Color.G);
                // The tile under the planets is skipped and the six after it are tested. A window
                // counts as behind a tile if their centres are less than 0.6 apart.
                if (Tiles.Skip(Controller.currentSeqID + 1).Take(6).Any(tile => Vector3.Distance(tile.Transform.Position, window.Transform.Position) < near))
                    behind.Add(window.Color.G);
            }
        }
        // Has to come before Max, which throws on an empty list.
        Assert.NotEmpty(behind);
        Assert.InRange(behind.Max(), 0, dim);
        // Some lit window must have full brightness, or dimming the whole house would pass as
        // well.
        Assert.Equal(1, all.Max());
    }

    [Fact]
    public void Crosses_disappear_when_the_lights_go_out()
    {
        PlayTo(160);
        Assert.DoesNotContain(Windows.icons, static icon => icon.IsVisible);
    }

    /// <summary>The restart happens while the windows are scrolling.</summary>
    [Fact]
    public void A_restart_restores_the_house_with_three_people_awake()
    {
        PlayTo(0.5);
        string first = Front();
        PlayTo(79);
        // Proves that the house had changed, so the restart has something to restore.
        Assert.NotEqual(first, Front());
        BeginAgain();
        Assert.Equal(first, Front());
        Assert.Equal(3, first.Count('?'));
        // The house must be registered for beats just once after the restart. A leftover entry
        // from the old scene would make this fail.
        Assert.Single(scrConductor.instance!.onBeats.OfType<scrOptionsWindows>());
        Assert.Same(Windows, scrOptionsWindows.opWinRef);
        Assert.Equal(70, Windows.icons.Count);
    }

    private void PlayTo(double beat, double fromBeat = 0)
    {
        Load("XO-X", isAuto: true, fromBeat: fromBeat);
        Start();
        RunUntil(() => PemmelBGScript.instance!.songBeat >= beat);
    }

    /// <summary>The forty windows that a normal screen shows, floor by floor.</summary>
    private static string Front() => string.Join("|", Windows.windows.GroupBy(static window => window.LocalPosition.Y).OrderByDescending(static floor => floor.Key)
        .Select(static floor => string.Concat(floor.OrderBy(static window => window.LocalPosition.X)
            .Where(static window => window.LocalPosition.X is > -3.5f * ColumnWidth and < 4.5f * ColumnWidth).Select(Sign))));

    private static char Sign(Transform window)
    {
        FrameSheet drawing = Content.LoadDrawing("figures/windows")!;
        Sprite? shown = window.Get<SpriteRenderer>()!.Sprite;
        // A question mark stands for any other drawing. The restart test counts these as the
        // people who are awake.
        return shown == drawing.Find("dark") ? '.' : shown == drawing.Find("lit") ? '#' : shown == drawing.Find("ring") ? 'o' : '?';
    }
}
