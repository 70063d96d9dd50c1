using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>The house that writes how far the road turns, played as it ships.</summary>
public class WindowsLevelTests : PlayTest
{
    private const float ColumnWidth = 2.2f;

    private static scrOptionsWindows Windows => World.Find<scrOptionsWindows>()!;

    /// <summary>Two beats before it: a right angle, a third of a beat, and from a checkpoint on.</summary>
    [Theory]
    [InlineData(0, 19, "###.###o|#.#.#.#.|###.#.#.|..#.#.#.|###.###.")]
    [InlineData(0, 66.5, "###.###o|#...#.#.|###.#.#.|#.#.#.#.|###.###.")]
    [InlineData(112, 115, "###.###o|#...#.#.|###.#.#.|#.#.#.#.|###.###.")]
    public void The_house_writes_the_next_turn(double fromBeat, double beat, string expected)
    {
        PlayTo(beat, fromBeat);
        Assert.Equal(expected, Front());
    }

    [Fact]
    public void Letters_run_with_the_song_at_any_speed()
    {
        PlayTo(90.1);
        string running = Front();
        (GCS.speedTrialMode, GCS.currentSpeedTrial, GCS.nextSpeedRun) = (true, 1.5f, 1.5f);
        PlayTo(90.1);
        Assert.Equal(1.5f, scrConductor.instance!.song.Pitch);
        Assert.Equal(running, Front());
    }

    [Fact]
    public void A_start_behind_large_shapes_does_not_bring_them_back()
    {
        Load("XO-X", isAuto: true, fromBeat: 130);
        Start();
        int most = 0;
        RunUntil(() =>
        {
            most = Math.Max(most, World.FindAll<SpriteRenderer>().Count(static shape => shape.Object.Name == "Options Shape"));
            return SongTime > 68;
        });
        Assert.InRange(most, 0, 1);
    }

    [Fact]
    public void Shapes_show_in_the_windows_that_one_sees_and_letters_tell_the_turn()
    {
        PlayTo(33.1);
        Assert.InRange(Windows.icons.Count(static icon => icon.Sprite != null), 40, 45);
        PlayTo(52.2);
        Assert.Contains("60", World.Find<scrOptionsExperiencingText>()!.experiencingTexts[0].Content);
    }

    /// <summary>A pale road cannot be read on a bright pane.</summary>
    [Fact]
    public void No_window_shines_behind_the_next_tiles()
    {
        const float near = 0.6f, dim = 0.5f;
        Sprite lit = Content.LoadDrawing("figures/windows")!.Find("lit")!;
        List<float> behind = [], all = [];
        PlayTo(52);
        for (double beat = 52; beat < 150; beat++)
        {
            RunUntil(() => PemmelBGScript.instance!.songBeat >= beat + 0.5);
            foreach (SpriteRenderer window in Windows.windows.Select(static window => window.Get<SpriteRenderer>()!).Where(window => window.Sprite == lit))
            {
                all.Add(window.Color.G);
                if (Tiles.Skip(Controller.currentSeqID + 1).Take(6).Any(tile => Vector3.Distance(tile.Transform.Position, window.Transform.Position) < near))
                    behind.Add(window.Color.G);
            }
        }
        Assert.NotEmpty(behind);
        Assert.InRange(behind.Max(), 0, dim);
        Assert.Equal(1, all.Max());
    }

    [Fact]
    public void Crosses_go_out_with_the_light()
    {
        PlayTo(160);
        Assert.DoesNotContain(Windows.icons, static icon => icon.IsVisible);
    }

    /// <summary>Also when the windows were running just then.</summary>
    [Fact]
    public void Another_try_finds_three_people_up_and_one_house()
    {
        PlayTo(0.5);
        string first = Front();
        PlayTo(79);
        Assert.NotEqual(first, Front());
        BeginAgain();
        Assert.Equal(first, Front());
        Assert.Equal(3, first.Count('?'));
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

    /// <summary>The forty windows of the usual screen, floor by floor.</summary>
    private static string Front() => string.Join("|", Windows.windows.GroupBy(static window => window.LocalPosition.Y).OrderByDescending(static floor => floor.Key)
        .Select(static floor => string.Concat(floor.OrderBy(static window => window.LocalPosition.X)
            .Where(static window => window.LocalPosition.X is > -3.5f * ColumnWidth and < 4.5f * ColumnWidth).Select(Sign))));

    private static char Sign(Transform window)
    {
        FrameSheet drawing = Content.LoadDrawing("figures/windows")!;
        Sprite? shown = window.Get<SpriteRenderer>()!.Sprite;
        return shown == drawing.Find("dark") ? '.' : shown == drawing.Find("lit") ? '#' : shown == drawing.Find("ring") ? 'o' : '?';
    }
}
