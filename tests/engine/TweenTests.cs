using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class TweenTests : EngineTest
{
    private float value;
    private readonly List<string> calls = [];

    private Tween To(float end, float seconds) => Tweens.To(() => value, v => value = v, end, seconds).WithEase(Ease.Linear);

    [Fact]
    public void Reads_its_start_when_it_begins_and_counts_time_from_its_first_pass()
    {
        To(10, 1).WithDelay(0.15f);
        value = 5;
        Frames(2);
        value = 6;
        Frames(1);
        Assert.Equal(6.2f, value, 3);
        Frames(20);
        Assert.Equal(10, value);
    }

    [Fact]
    public void Without_length_it_ends_on_the_first_pass_or_inside_StartNow()
    {
        To(3, 0).OnComplete(() => calls.Add("done")).OnKill(() => calls.Add("killed"));
        Assert.Equal(0, value);
        Frames(1);
        Assert.Equal(3, value);
        Assert.Equal(["done", "killed"], calls);
        To(4, 0).StartNow();
        Assert.Equal(4, value);
    }

    [Fact]
    public void Kill_stops_complete_lands_and_a_dead_handle_is_harmless()
    {
        Tween tween = To(10, 1).OnComplete(() => calls.Add("done")).OnKill(() => calls.Add("killed")).WithId("id");
        Frames(6);
        tween.Kill();
        Frames(2);
        Assert.Equal(5, value, 3);
        Assert.Equal(["killed"], calls);
        tween.Kill(complete: true);
        Assert.Equal(5, value, 3);

        Tween second = To(10, 1).WithId("id");
        bool wasPlaying = true;
        second.OnComplete(() => wasPlaying = second.IsPlaying);
        Assert.True(Tweens.Kill("id", complete: true));
        Assert.Equal(10, value);
        Assert.False(wasPlaying);
    }

    [Theory]
    [InlineData(LoopKind.Restart, 0.25f, 2.5f)]
    [InlineData(LoopKind.Restart, 1.25f, 2.5f)]
    [InlineData(LoopKind.Yoyo, 1.25f, 7.5f)]
    [InlineData(LoopKind.Incremental, 1.25f, 12.5f)]
    [InlineData(LoopKind.Yoyo, 9, 0)]
    [InlineData(LoopKind.Incremental, 9, 20)]
    public void Loops(LoopKind kind, float seconds, float expected)
    {
        To(10, 1).WithLoops(2, kind).OnRealTime();
        Frames(1);
        Frames(1, seconds);
        Assert.Equal(expected, value, 3);
    }

    [Fact]
    public void Groups_run_in_order_and_completing_runs_what_is_left()
    {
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
        Assert.Equal(6, value, 3);
        Frames(6);
        Assert.Equal(["a", "b", "c", "d"], calls);
        Assert.Equal(4, value);

        calls.Clear();
        Build().Complete();
        Assert.Equal(["a", "b", "c", "d"], calls);
        calls.Clear();
        Build().Kill();
        Frames(20);
        Assert.Empty(calls);
    }

    [Fact]
    public void A_pause_stops_game_time_only_and_the_later_of_two_wins()
    {
        float real = 0;
        Tweens.To(() => real, v => real = v, 1, 1).WithEase(Ease.Linear).OnRealTime();
        To(1, 1);
        To(-1, 1);
        Frames(1);
        Time.Scale = 0;
        Frames(5);
        Assert.Equal(0.5f, real, 3);
        Assert.Equal(0, value);
        Time.Scale = 1;
        Frames(5);
        Assert.True(value < 0);
    }

    [Fact]
    public void Every_ease_starts_at_0_and_ends_at_its_goal()
    {
        foreach (Ease ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, Eases.At(ease, 0), 4);
            Assert.Equal(ease >= Ease.Flash ? 0 : 1, Eases.At(ease, 1), 4);
            if (ease is > Ease.Unset and < Ease.Flash && (int)ease % 3 == 1) Assert.Equal(0.5f, Eases.At(ease, 0.5f), 4);
        }
        Assert.Equal(Eases.At(Ease.OutQuad, 0.3f), Eases.At(Ease.Unset, 0.3f));
        Assert.Equal(0.75f, Eases.At(Ease.OutQuad, 0.5f), 4);
    }
}
