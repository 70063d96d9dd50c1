/*
 * Checks when tweens start, advance, loop, pause and end by stepping the game loop by hand. The
 * tests animate the shared value or a local variable, advance with Frames, and compare the result
 * with the place a linear tween should have reached. A plain frame lasts 0.1 s and a new tween
 * spends its first frame at time 0, so n frames bring it to (n - 1) × 0.1 s. Callbacks append
 * words to calls, which shows their order and number.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class TweenTests : EngineTest
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so this starts at 0 and calls starts empty.
    /// </summary>
    private float value;
    private readonly List<string> calls = [];

    /// <summary>
    /// The getter lets the tween read its start value late. Linear easing keeps expected numbers to
    /// simple proportions: from 0 to 10 in 1 s gives 5 after 0.5 s.
    /// </summary>
    private Tween To(float end, float seconds) => Tweens.To(() => value, v => value = v, end, seconds).WithEase(Ease.Linear);

    [Fact]
    public void Tweens_read_their_start_value_after_the_delay_and_count_time_from_the_first_pass()
    {
        To(10, 1).WithDelay(0.15f);
        value = 5;
        Frames(2);
        // The three frames bring the times 0, 0.1 and 0.2 s, so the delay of 0.15 s ends in the
        // third. This value is therefore the start, and the 0.05 s left over give 6 + 4 × 0.05 =
        // 6.2.
        value = 6;
        Frames(1);
        Assert.Equal(6.2f, value, 3);
        Frames(20);
        Assert.Equal(10, value);
    }

    /// <summary>Tested during a tween pass and in RunAndComplete, because both go through the list of tweens.</summary>
    [Fact]
    public void Thousands_of_killed_tweens_are_released_immediately_and_do_not_affect_others()
    {
        Tween kept = To(10, 1);
        WeakReference? first = null;
        Tweens.RunAndComplete(() =>
        {
            To(3, 1).OnComplete(() => calls.Add("landed"));
            first = ReplaceMany();
        });
        // A delay of 0 still waits for the next pass, so these 5000 tweens are created and killed
        // while the list of tweens is being run.
        Tweens.Call(0, () => ReplaceMany());
        Tween last = To(20, 1);
        // No frame has run yet: the tween made in RunAndComplete has landed already, and its
        // killed neighbours must be free for collection without the help of a later pass.
        GC.Collect();
        Assert.Equal(["landed"], calls);
        Assert.False(first!.IsAlive);
        // Both survivors write the same value, and the newer one decides it: 20, not 10.
        Frames(20);
        Assert.Equal((true, true, 20), (kept.IsComplete, last.IsComplete, value));

        static WeakReference ReplaceMany()
        {
            var replaced = new WeakReference(null);
            for (int i = 0; i < 5000; i++)
            {
                // Static lambdas capture nothing, so nothing here but the list of tweens could
                // keep a killed tween alive. The weak reference doesn't either.
                Tween next = Tweens.To(static () => 0f, static _ => { }, 1, 1);
                replaced.Target ??= next;
                next.Kill();
            }
            return replaced;
        }
    }

    [Fact]
    public void RunSince_advances_new_tweens_and_those_that_they_start_by_the_elapsed_time()
    {
        float later = 0;
        // The first tween uses 1 s of the head start of 1.5 s. The one it starts on completion
        // gets the remaining 0.5 s, hence 8 × 0.5 = 4.
        Tweens.RunWithHeadStart(1.5, () => To(10, 1).OnComplete(() =>
            Tweens.To(() => later, next => later = next, 8, 1).WithEase(Ease.Linear)));
        Assert.Equal((10, 4), (value, later));
        Frames(6);
        Assert.Equal(8, later);
    }

    [Fact]
    public void Tweens_of_length_0_end_in_the_first_pass_or_in_StartNow()
    {
        To(3, 0).OnComplete(() => calls.Add("done")).OnKill(() => calls.Add("killed"));
        // Even a tween without length changes nothing before its first pass, unless StartNow is
        // called.
        Assert.Equal(0, value);
        Frames(1);
        Assert.Equal(3, value);
        Assert.Equal(["done", "killed"], calls);
        To(4, 0).StartNow();
        Assert.Equal(4, value);
    }

    [Fact]
    public void Kill_stops_a_tween_or_completes_it_first_and_does_nothing_if_it_has_ended()
    {
        Tween tween = To(10, 1).OnComplete(() => calls.Add("done")).OnKill(() => calls.Add("killed")).WithId("id");
        Frames(6);
        tween.Kill();
        Frames(2);
        Assert.Equal(5, value, 3);
        Assert.Equal(["killed"], calls);
        // The tween has ended, so asking for completion now neither moves the value to 10 nor adds
        // another call.
        tween.Kill(complete: true);
        Assert.Equal(5, value, 3);

        Tween second = To(10, 1).WithId("id");
        // Starts as true so that the last assertion also fails if the callback never runs. Inside
        // OnComplete the tween has to count as stopped already.
        bool wasPlaying = true;
        second.OnComplete(() => wasPlaying = second.IsPlaying);
        Assert.True(Tweens.Kill("id", complete: true));
        Assert.Equal(10, value);
        Assert.False(wasPlaying);
    }

    /// <summary>
    /// The first frame sets time 0 and the second covers all the given seconds. At 1.25 s the
    /// second round is a quarter done: Restart gives 2.5, Yoyo 10 - 2.5 = 7.5, Incremental 10 + 2.5
    /// = 12.5. After 9 s both rounds are over.
    /// </summary>
    [Theory]
    [InlineData(LoopKind.Restart, 0.25f, 2.5f)]
    [InlineData(LoopKind.Restart, 1.25f, 2.5f)]
    [InlineData(LoopKind.Yoyo, 1.25f, 7.5f)]
    [InlineData(LoopKind.Incremental, 1.25f, 12.5f)]
    [InlineData(LoopKind.Yoyo, 9, 0)]
    [InlineData(LoopKind.Incremental, 9, 20)]
    public void Loops_restart_reverse_or_continue_from_the_end_value(LoopKind kind, float seconds, float expected)
    {
        To(10, 1).WithLoops(2, kind).OnRealTime();
        Frames(1);
        Frames(1, seconds);
        Assert.Equal(expected, value, 3);
    }

    [Fact]
    public void Groups_run_their_steps_in_order_and_completing_one_runs_the_remaining_steps()
    {
        // Timeline: "a" at 0 s, the move from 0 to 0.5 s with "b" joined at 0.2 s, a wait until
        // 0.8 s, then "c" and the jump to 4 with "d".
        TweenGroup Build() => Tweens.Group()
            .Call(() => calls.Add("a"))
            .Append(To(10, 0.5f))
            .Join(Tweens.Call(0.2f, () => calls.Add("b")))
            .Wait(0.3f)
            .Call(() => calls.Add("c"))
            .Append(To(4, 0).OnComplete(() => calls.Add("d")));

        Build();
        Frames(1);
        Assert.Equal(["a"], calls);
        Frames(3);
        Assert.Equal(["a", "b"], calls);
        // At 0.3 s of 0.5 s the move has done 10 × 0.6 = 6.
        Assert.Equal(6, value, 3);
        Frames(6);
        Assert.Equal(["a", "b", "c", "d"], calls);
        Assert.Equal(4, value);

        calls.Clear();
        Build().Complete();
        Assert.Equal(["a", "b", "c", "d"], calls);
        calls.Clear();
        // Killed before its first pass, so not even "a" at time 0 is called.
        Build().Kill();
        Frames(20);
        Assert.Empty(calls);
    }

    [Fact]
    public void A_pause_stops_only_tweens_on_game_time_and_the_newer_tween_of_a_value_wins()
    {
        float real = 0;
        Tweens.To(() => real, v => real = v, 1, 1).WithEase(Ease.Linear).OnRealTime();
        To(1, 1);
        To(-1, 1);
        Frames(1);
        // With a scale of 0 game time stands still, so value stays at 0, while the tween on real
        // time reaches 0.5 in the same frames.
        Time.Scale = 0;
        Frames(5);
        Assert.Equal(0.5f, real, 3);
        Assert.Equal(0, value);
        Time.Scale = 1;
        Frames(5);
        // The older tween pulls towards 1 and the newer towards -1, so a negative value shows that
        // the newer one has the last word.
        Assert.True(value < 0);
    }

    [Fact]
    public void Running_tweens_wait_in_undrawn_frames_and_catch_up_in_the_next_drawn_one()
    {
        Tween tween = To(10, 1);
        Frames(2);
        GameLoop.RunFrame(0.1, draws: false);
        GameLoop.RunFrame(0.2, draws: false);
        // Only the 0.1 s and 0.2 s before this pause are saved up; the 0.3 s frame is lost. The
        // next drawn frame reaches 0.1 + 0.3 + 0.1 = 0.5 s, and so 5.
        tween.Pause();
        GameLoop.RunFrame(0.3, draws: false);
        tween.Play();
        Assert.Equal(1, value, 3);
        Frames(1);
        Assert.Equal(5, value, 3);
        Frames(1);
        Assert.Equal(6, value, 3);
    }

    [Fact]
    public void New_tweens_start_in_undrawn_frames_but_their_time_counts_from_the_next_drawn_one()
    {
        To(10, 1).OnStart(() => calls.Add("started"));
        GameLoop.RunFrame(0.1, draws: false);
        Assert.Equal(["started"], calls);
        GameLoop.RunFrame(0.1, draws: false);
        // The 0.2 s of the undrawn frames don't count for a tween that was new in them: this frame
        // is its time 0.
        Frames(1);
        Assert.Equal(0, value);
        Frames(1);
        Assert.Equal(1, value, 3);
    }

    [Fact]
    public void Every_ease_starts_at_0_and_ends_at_1_except_flashes_which_return_to_0()
    {
        foreach (Ease ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, Eases.At(ease, 0), 4);
            Assert.Equal(ease >= Ease.Flash ? 0 : 1, Eases.At(ease, 1), 4);
            // The numbering of the enum matters here: each third ease between Unset and Flash must
            // be halfway at half time. Inserting a member in between shifts which ones are
            // checked.
            if (ease is > Ease.Unset and < Ease.Flash && (int)ease % 3 == 1) Assert.Equal(0.5f, Eases.At(ease, 0.5f), 4);
        }
        Assert.Equal(Eases.At(Ease.OutQuad, 0.3f), Eases.At(Ease.Unset, 0.3f));
        Assert.Equal(0.75f, Eases.At(Ease.OutQuad, 0.5f), 4);
    }

    [Fact]
    public void Manually_updated_tweens_ignore_frames_and_finished_tweens_can_restart()
    {
        Tween tween = To(10, 1).OnComplete(() => calls.Add("done"));
        for (int i = 0; i < 5; i++)
        {
            // If the frames in this loop counted too, the value would be well past 5.
            tween.ManualUpdate(0.1f, 0);
            Frames(1);
        }
        Assert.Equal(5, value, 3);
        tween.ManualUpdate(0.6f, 0);
        Assert.Equal(["done"], calls);

        Tween looped = To(20, 0.2f).OnComplete(() => calls.Add("again"));
        Frames(4);
        Assert.Equal(20, value);
        looped.Restart();
        // Restart puts the start value back at once, before any frame runs.
        Assert.Equal(10, value);
        Frames(4);
        Assert.Equal(20, value);
        Assert.Equal(["done", "again", "again"], calls);
    }

    [Fact]
    public void Calls_and_groups_can_loop_and_each_round_of_a_group_restores_the_start_value()
    {
        Tween ticks = Tweens.Call(0.2f, () => calls.Add("tick")).WithLoops(-1);
        Frames(1);
        Frames(2);
        // This frame leads from 0.2 s to 0.5 s and passes 0.4 s, so it adds one tick to the one at
        // 0.2 s.
        Frames(1, 0.3);
        Assert.Equal(["tick", "tick"], calls);
        ticks.Kill();

        Tweens.Group().Append(To(10, 0.5f)).Append(To(4, 0.5f)).Call(() => calls.Add("round")).WithLoops(2);
        Frames(1);
        Frames(1, 0.25);
        Assert.Equal(5, value, 3);
        // Now at 1.25 s, a quarter second into the second round. 5 is halfway from the restored 0
        // to 10; starting from the 4 of the last round would give 7.
        Frames(4, 0.25);
        Assert.Equal(5, value, 3);
        Frames(4, 0.25);
        Assert.Equal(4, value);
        Assert.Equal(["tick", "tick", "round", "round"], calls);
    }

    [Fact]
    public void Transform_tweens_change_only_their_own_axis_and_end_with_their_object()
    {
        var thing = new SceneObject("thing");
        Transform place = thing.Transform;
        place.MoveXTo(4, 0.4f, Ease.Linear);
        place.MoveYTo(8, 0.8f, Ease.Linear);
        place.TurnBy(540, 0.4f);
        Frames(3);
        Assert.Equal(new Vector3(2, 2, 0), place.Position);
        Frames(3);
        // 540 degrees are one and a half turns, which read as 180.
        Assert.Equal(180, place.LocalEulerDeg.Z, 2);
        Assert.True(Tweens.Kill(place));

        place.Position = Vector3.Zero;
        // The path is 1 + 3 = 4 units long. Half the time covers 2 units: 1 to the right and 1 up.
        // Equal time for each section would give (1, 0, 0).
        place.MoveAlong([new Vector3(1, 0, 0), new Vector3(1, 3, 0)], 1, isCurved: false);
        Frames(6);
        Assert.Equal(new Vector3(1, 1, 0), place.Position);
        thing.Destroy();
        Frames(2);
        Assert.Equal(0, Tweens.LiveCount);
    }
}
