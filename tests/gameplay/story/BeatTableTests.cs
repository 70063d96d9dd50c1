/*
 * Checks the action tables of PemmelBGScript with a small script that records what runs and when.
 * Play loads a straight path, adds the script to the scene and starts the run, and the tests then
 * compare the recorded texts, frames and tween value with the song's beat. The same registrations
 * serve late starts, complete runs and a faster song, so a change to them alters the expected
 * lists and counts of several tests.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>How a story script runs its registered actions on their beats.</summary>
public class BeatTableTests : PlayTest
{
    private sealed class Script : PemmelBGScript
    {
        public readonly List<string> Done = [];
        public readonly List<double> Frames = [];
        public float Light;

        public override void OnCreate()
        {
            base.OnCreate();
            // Together, the slow beat and the two fast ones last as long as three normal ones.
            bpms = [(0, 120), (111, 60), (112, 240), (114, 120)];
            // Registered out of order on purpose of the check: this action must run last, so the
            // tables depend on SortTables below.
            Note(130, -1);
            // The second number is the beat up to which a late start still runs the action.
            // Starting near beat 120, the actions with 9999 and 130 are caught up, those with -1
            // and 110 are dropped.
            foreach (float persist in new[] { 9999f, -1, 130, 110 }) Note(100, persist);
            Note(-200, 9999);
            // An exception must not stop the actions after it.
            mb(-200, static () => throw new InvalidOperationException("on purpose"), 9999);
            mba(100, numbers => Done.Add($"numbers {string.Join(" ", numbers)}"), [1, 2], 9999);
            // The length is taken at the tempo of beat 111, 60 per minute, so 20 beats last 20 s.
            mb(111, () => Tweens.To(() => Light, light => Light = light, 1, beats(20)).WithEase(Ease.Linear), 9999);
            // Runs in each frame from beat 125 to 127. Two beats at 120 per minute are one second,
            // or about 60 frames.
            mu(125, () => Frames.Add(songBeat), 127);
            SortTables();
        }

        private void Note(float beat, float persist) =>
            mb(beat, () => Done.Add(FormattableString.Invariant($"{beat} {persist}")), persist);
    }

    /// <summary>Plays a path with a tile on every beat. Tile 1 is on beat 0, after the countdown.</summary>
    private Script Play(int fromTile, string settings = "", int framesBeforePress = 0)
    {
        LoadNew(string.Join(", ", new int[140]), fromTile: fromTile, settings: settings);
        QelC.auto = true;
        var script = new SceneObject("Script").Add<Script>();
        Frames(framesBeforePress);
        Start();
        return script;
    }

    [Fact]
    public void A_start_in_the_middle_catches_up_on_lasting_actions()
    {
        // Tile 1 is on beat 0, so tile 121 is on beat 120.
        Script script = Play(fromTile: 121, framesBeforePress: 120);
        Frames(4);
        Assert.InRange(script.songBeat, 115, 125);
        Assert.Equal(["-200 9999", "100 9999", "100 130", "numbers 1 2"], script.Done);
        // Beats 111 to 114 take 1 + 0.25 + 0.25 = 1.5 s, and later beats half a second each. At
        // beat 120 the tween must stand at (1.5 + 3) / 20 = 0.225, as if it had begun on time.
        Assert.Equal((1.5 + (script.songBeat - 114) / 2) / 20, script.Light, 0.02);
        RunUntil(() => script.songBeat > 131);
        Assert.Equal("130 -1", script.Done[^1]);
        Assert.Equal(5, script.Done.Count);
        Assert.InRange(script.Frames.Count, 58, 61);
        Assert.All(script.Frames, static beat => Assert.InRange(beat, 125, 127));
    }

    [Fact]
    public void A_faster_song_has_shorter_beats_and_runs_the_same_actions()
    {
        Script script = Play(fromTile: 0, settings: ", \"pitch\": 150");
        RunUntil(() => script.songBeat > 1);
        Assert.Equal(["-200 9999"], script.Done);
        Assert.Equal(60 / 120f * 2 / 1.5f, script.beats(2), 1e-5);
        double begin = Time.Now;
        RunUntil(() => script.songBeat > 99);
        // 98 beats of 0.5 s, played 1.5 times as fast, take about 32.7 s.
        Assert.InRange(Time.Now - begin, 98 / 2 / 1.5 - 0.1, 98 / 2 / 1.5 + 0.1);
        RunUntil(() => script.songBeat > 101);
        // Without a late start the persist value doesn't matter: one action on beat -200 and five
        // on beat 100 have run.
        Assert.Equal(6, script.Done.Count);
    }

    [Fact]
    public void A_short_frame_does_not_change_how_far_the_script_is_ahead_of_the_song()
    {
        Script script = Play(fromTile: 0);
        RunUntil(() => script.songBeat > 1);
        double lead = script.songTime - SongTime;
        // A frame of 4 ms must advance the script's time and the song's by the same amount, or the
        // lead would drift.
        GameLoop.RunFrame(0.004);
        Assert.Equal(lead, script.songTime - SongTime, 1e-6);
    }

    [Fact]
    public void Neighbouring_tiles_hop_apart_on_the_beat_and_return_before_the_next()
    {
        Script script = Play(fromTile: 0);
        float HeightOf(int tile, double beat)
        {
            // Sets the beat by hand and resets the tile first, so that the result depends on this
            // beat alone and not on an earlier call.
            script.songBeat = beat;
            script.FloorResetPosition(Tiles[tile]);
            script.FloorBeatVibe(Tiles[tile], 2, -1, 0, 1, 0);
            return Tiles[tile].thisTransform.Position.Y - Tiles[tile].storedPos.Y;
        }
        RunUntil(() => script.firstUpdateCompleted);
        // The direction is left open here. The next lines require the opposite one for the
        // neighbouring tile and for the following beat, and no offset 0.3 beats after the hop.
        Assert.Equal(1, Math.Abs(HeightOf(4, 3)), 1e-3);
        Assert.Equal(-HeightOf(4, 3), HeightOf(5, 3), 1e-3);
        Assert.Equal(-HeightOf(4, 3), HeightOf(4, 4), 1e-3);
        Assert.Equal(0, HeightOf(4, 3.3), 1e-3);
    }
}
