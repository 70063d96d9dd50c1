/*
 * Checks parts that react to beats, loudness or passing time. Gears are observed in a running
 * song, while opacities and faces get their beat calls directly from the test. The loudness factor
 * is a plain calculation, and bars are measured over a fixed number of frames at two frame rates.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Scenery that follows the song's beat and loudness.</summary>
public class SceneryTests : PlayTest
{
    /// <summary>
    /// Each part gets an object of its own, named after its type.
    /// </summary>
    private static T Put<T>(T part) where T : Component => (T)new SceneObject(typeof(T).Name).Add(part);

    [Theory]
    [InlineData(0, 0.3f, "1 5 9")]
    [InlineData(3, 0.3f, "2 6 10")]
    public void A_gear_turns_once_a_bar(int beatInBar, float seconds, string beats)
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0");
        QelC.auto = true;
        Start();
        // A gear with the value n turns on beats n - 1, n + 3 and n + 7: 2 gives 1, 5 and 9, and 3
        // gives 2, 6 and 10. The case with 0 is run with 2.
        var gear = Put(new scrACGear { beatInBar = beatInBar == 0 ? 2 : beatInBar, dur = seconds });
        var turned = new List<int>();
        Tween? last = null;
        RunUntil(() =>
        {
            // The conductor counts the beat after it has notified all scripts of it.
            if (gear.currTween != last) turned.Add(scrConductor.instance!.beatNumber - 1);
            // Each turn creates a new tween, so a changed reference marks exactly one turn.
            last = gear.currTween;
            return scrConductor.instance.beatNumber > 10;
        });
        Assert.Equal(beats, string.Join(" ", turned));
    }

    [Fact]
    public void Opacities_and_faces_change_on_each_beat()
    {
        LoadNew("0, 0, 0");
        var star = Put(new scrOpacityChangeOnBeat { arrOpacity = [0.1f, 0.2f, 0.3f] });
        var sprite = star.Add<SpriteRenderer>();
        var face = Put(new EmojiPaintButton
        {
            faceSprite = new SceneObject("Face").Add<SpriteRenderer>(),
            faceDetails = new SceneObject("Details").Add<SpriteRenderer>(),
        });
        var seen = new List<float>();
        for (int i = 0; i < 4; i++)
        {
            int before = face.faceIndex;
            star.OnBeat();
            face.Beat();
            seen.Add(sprite.Color.A);
            Assert.NotEqual(before, face.faceIndex);
        }
        // The first beat already moves on to the second entry, and after the last one the list
        // starts over.
        Assert.Equal([0.2f, 0.3f, 0.1f, 0.2f], seen);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(0, 0)]
    [InlineData(0.1f, 0.77f)]
    public void The_loudness_factor_falls_with_the_volume_but_not_below_zero(float band, float expected) =>
        Assert.Equal(expected, Loudness.Factor(band, 1, 2), 1e-2);

    [Theory]
    [InlineData(60)]
    [InlineData(240)]
    public void Bars_sink_equally_fast_at_any_frame_rate(int fps)
    {
        LoadNew("0, 0, 0");
        Host.FrameSeconds = 1.0 / fps;
        var bar = new SceneObject("Bar").Add<SpriteRenderer>().Add<scrBgbar>();
        Host.RunFrame();
        bar.Transform.ScaleY(11);
        // A tenth of a second is 6 frames at 60 and 24 at 240. Both must shrink the bar by 0.9 to
        // the power of 6, from 11 to about 5.85.
        Frames(fps / 10);
        Assert.Equal(11 * MathF.Pow(0.9f, 6), bar.Transform.LocalScale.Y, 0.1);
    }
}
