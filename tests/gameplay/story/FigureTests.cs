/*
 * Checks animated figures without a shipped level. The tests load a small level at a chosen pitch,
 * build figures from numbered white sprites, and advance the host by 1/60 s per frame. Time given
 * to Pass is therefore real time, while animations and queued actions follow the speed of the
 * song. Tests with fades or actions first add a Script to the scene. LoadAtPitch has to come
 * before Pass, as it sets the frame length that Pass relies on.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Figures in story scenes: their animations, their queues of actions, and embers.</summary>
public class FigureTests : PlayTest
{
    /// <summary>
    /// The sprites differ in Min.X, which equals their index. Make takes the first ones, so 25 is
    /// the most frames a figure can have here.
    /// </summary>
    private static readonly Sprite[] frames =
        [.. Enumerable.Range(0, 25).Select(static i => WhiteSquare.Sprite with { Min = new Vector2(i, 0) })];

    private void LoadAtPitch(int percent)
    {
        // The settings text starts with a comma because it is added to settings that are already
        // there.
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0", settings: $", \"pitch\": {percent}");
        Host.FrameSeconds = 1.0 / 60;
    }

    private void Pass(double seconds)
    {
        // Turns seconds into whole frames. For example, 0.5 s of song at rate 1.5 is 0.333 s and
        // runs 20 frames.
        for (int i = 0; i < Math.Round(seconds * 60); i++) Host.RunFrame();
    }

    private static Vorivi_Sprite Make(int count)
    {
        Vorivi_Sprite sprite = Vorivi_Sprite.AddTo(new SceneObject("Figure"), frames[..count]);
        sprite.disableOnInvisible = false;
        return sprite;
    }

    [Theory]
    [InlineData(100, 10)]
    [InlineData(150, 15)]
    public void Animations_speed_up_with_the_song(int pitch, int expected)
    {
        LoadAtPitch(pitch);
        Vorivi_Sprite sprite = Make(12);
        int shown = 0, last = 0;
        // 61 frames are just over one second. Changes are counted because the animation loops:
        // after 15 steps, a figure with 12 frames is back at frame 3. One step fewer is accepted,
        // as the last may fall just outside.
        for (int i = 0; i < 61; i++)
        {
            Host.RunFrame();
            if (sprite.curFrame != last) shown++;
            last = sprite.curFrame;
        }
        Assert.InRange(shown, expected - 1, expected);
    }

    [Fact]
    public void Animations_without_a_loop_stop_at_the_last_frame_and_jumps_to_missing_frames_show_the_first()
    {
        LoadAtPitch(100);
        Vorivi_Sprite sprite = Make(4);
        (sprite.firstFrame, sprite.loop) = (1, false);
        Pass(1);
        Assert.Equal(3, sprite.curFrame);
        // Frame 10 doesn't exist, so the figure falls back to firstFrame, which is 1 here and not
        // 0.
        sprite.SetState(10);
        Assert.Equal(1, sprite.curFrame);
        // Frame 2 exists but lies beyond lastFrame. The jump is still made, and lastFrame moves up
        // to 2.
        sprite.lastFrame = 1;
        sprite.SetState(2);
        Assert.Equal((2, 2), (sprite.curFrame, sprite.lastFrame));
    }

    private sealed class Script : PemmelBGScript;

    [Fact]
    public void Figures_are_disabled_after_fading_out_unless_they_fade_in_again()
    {
        LoadAtPitch(100);
        var script = new SceneObject("Script").Add<Script>();
        Vorivi_Sprite gone = Make(2), back = Make(2);
        script.EnableStuff([gone, back]);
        script.FadeStuff([gone, back], 1, 0.5f);
        Pass(0.6);
        Assert.Equal((1, 1), (gone.materialColor.A, gone.render.Color.A));
        script.FadeStuff([gone, back], 0, 0.5f);
        // After 0.3 s the fade-out of 0.5 s is still running. The new fade must also cancel the
        // disabling that would follow it, or the second figure would vanish while fading in.
        Pass(0.3);
        script.FadeStuff(back, 1, 1);
        Pass(1.1);
        Assert.Equal((false, false), (gone.Enabled, gone.render.Enabled));
        Assert.Equal((true, true, 1), (back.Enabled, back.render.Enabled, back.materialColor.A));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(1.5f)]
    public void Sef_performs_queued_actions_at_the_speed_of_the_song(float rate)
    {
        LoadAtPitch((int)(100 * rate));
        // The script's speed is the inverse of the rate, in line with the pitch of the level.
        // Dividing the waits by rate then reaches the same point of the queue in both cases.
        new SceneObject("Script").Add<Script>().speed = 1 / rate;
        var container = new SceneObject("Sef");
        Vorivi_Sprite actor = Make(12);
        actor.Transform.SetParent(container.Transform);
        var sef = (Sef)container.Add(new Sef { container = container.Transform, actor = actor });
        var away = new Vector3(2, 0, 0);
        sef.AddEntry(new DedezodAction(Vector3.Zero, 0, "spawn"));
        sef.AddEntry(new DedezodAction(away, 1, "wait", "way"));
        sef.AddEntry(new DedezodAction(away, 0.5f, "uncurl"));
        sef.AddEntry(new DedezodAction(away, 0, "hide"));
        Pass(0.5 / rate);
        // Half a second into the song, "spawn" is done and the first "wait" is running, so
        // "uncurl" and "hide" are left. The wait also moves the container, which is halfway to x =
        // 2.
        Assert.Equal(("idle", 2), (sef.curAnim, sef.queue.Count));
        Assert.Equal(1, container.Transform.LocalPosition.X, 0.15);
        Assert.Equal(sef.defaultScale, actor.Transform.LocalScale.Y, 1e-2);
        // This is 1.1 s into the song. The wait ended at 1 s, and "uncurl" lasts until 1.5 s.
        Pass(0.6 / rate);
        Assert.Equal("uncurl", sef.curAnim);
        Pass(1);
        Assert.Empty(sef.queue);
        Assert.False(actor.render.Enabled);
        Assert.Equal(11, actor.curFrame);
        Assert.Equal(0, sef.waitTime);

        // RunAction performs an action at once, without the queue. A "spawn" soon after a "hide"
        // must win, so nothing left over from hiding may switch the picture off later.
        sef.RunAction(new DedezodAction(away, 0, "hide"));
        Pass(0.1);
        sef.RunAction(new DedezodAction(away, 0, "spawn"));
        Pass(0.5);
        Assert.True(actor.render.Enabled);

        sef.AddEntry(new DedezodAction(away, 2, "wait", "way"));
        sef.AddEntry(new DedezodAction(away, 1, "wait"));
        // The queued waits add up to 2 + 1 = 3 s. Removing the labelled one must also take its 2 s
        // off waitTime.
        sef.RemoveActionsWithLabel("way");
        Assert.Equal(1, sef.waitTime, 1e-3);
    }

    [Fact]
    public void Dedezod_lands_where_he_jumps_to_and_runs_on()
    {
        LoadAtPitch(100);
        new SceneObject("Script").Add<Script>();
        var container = new SceneObject("Dedezod");
        Vorivi_Sprite actor = Make(25);
        actor.Transform.SetParent(container.Transform);
        var dedezod = (Vorivi_Dedezod)container.Add(new Vorivi_Dedezod { container = container.Transform, actor = actor });
        dedezod.AddEntry(new DedezodAction(new Vector3(2, 0, 0), 1, "jump"));
        dedezod.AddEntry(new DedezodAction(new Vector3(2, 0, 0), 0.5f, "wait"));
        dedezod.AddEntry(new DedezodAction(new Vector3(5, 0, 0), 1, "run"));
        // The container moves along the ground and the actor's local height makes the jump, so the
        // two are checked separately.
        Pass(0.4);
        Assert.Equal(1.5, actor.Transform.LocalPosition.Y, 0.1);
        Pass(0.5);
        // At 0.9 s he has already landed exactly at the target, although the action lasts 1 s.
        Assert.Equal(("land", 2, 0), (dedezod.curAnim, container.Transform.LocalPosition.X, actor.Transform.LocalPosition.Y));
        // At 1.7 s the wait, which ended at 1.5 s, is over and he is running. The run ends at 2.5
        // s, before the last check at 2.7 s.
        Pass(0.8);
        Assert.Equal("run", dedezod.curAnim);
        Assert.InRange(actor.curFrame, 1, 9);
        Pass(1);
        Assert.Equal(5, container.Transform.LocalPosition.X);
    }

    [Fact]
    public void Embers_appear_gradually_and_fade_away()
    {
        LoadAtPitch(100);
        var pool = new EmberPool(Enumerable.Range(0, 40).Select(static _ => Make(3)));
        int most = 0;
        for (int i = 0; i < 480; i++)
        {
            Host.RunFrame();
            // The pool is updated by hand after each frame, for 480 frames or 8 s. At most 25 of
            // the 40 embers may be alive at once.
            pool.Update();
            most = Math.Max(most, pool.Embers.Count(static ember => ember.alive));
        }
        Assert.InRange(most, 22, 25);
        // The living ember with the smallest lifeTime is about to go out, so it must be almost
        // transparent and about half its random size.
        Ember old = pool.Embers.Where(static ember => ember.alive).MinBy(static ember => ember.lifeTime)!;
        Assert.InRange(old.emb.materialColor.A, 0, 0.1f);
        Assert.Equal(old.randScale / 2, old.emb.Transform.LocalScale.X, 0.1);
        for (int i = 0; i < 240; i++)
        {
            Host.RunFrame();
            // No new embers appear now, and within 4 s the remaining ones must die and switch off
            // their pictures.
            pool.Update(stopsSpawning: true);
        }
        Assert.DoesNotContain(pool.Embers, static ember => ember.alive || ember.emb.render.Enabled);
    }
}
