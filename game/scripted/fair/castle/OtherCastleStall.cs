/*
 * Runs the castle's second defence on top of the base class Defence, supplying its tile, rock
 * times, speeds and clock. At beat 962 castle and princess fade in, then UpdateDefence drives the
 * attack, while the ring is switched on at 970 and off at 977. GetAngle and ClockSeconds share
 * starttime, so rocks and planets stay on one clock.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>The same castle near the end of the level, but here the planets circle anticlockwise.</summary>
public sealed class OtherCastleStall : Defence
{
    private const float Bpm = 190;
    private const double StartClockSeconds = 328.521, ExtraStartClockSeconds = 328.8, StartBeat = 970, SecondsPerBeat = 60.0 / 190;

    protected override int FirstTile => tiles.Defend2;
    protected override double[] RockHitSeconds => slumpo ? FairScore.Defend2RockTimesOfExtra : FairScore.Defend2RockTimes;
    protected override float ApproachSeconds => 2.2f;
    protected override float FirstRockDistance => 0.85f * 13;
    /// <summary>
    /// Turns song beats into seconds on the scale of the rock times. Beat 970 gives starttime
    /// itself, and beat 977 gives 7 * 60 / 190 = 2.21 seconds more.
    /// </summary>
    protected override double ClockSeconds => starttime + (songBeat - StartBeat) * SecondsPerBeat;
    private double starttime => slumpo ? ExtraStartClockSeconds : StartClockSeconds;

    public override void RegisterActions()
    {
        mb(962, Defend2Setup, 976.5f);
        mu(963, Defend2Update, 994);
        mb(970, Defend2RingOn, -1);
        mb(977, Defend2RingOff, -1);
    }

    public void Defend2Setup()
    {
        BeginDefence();
        foreach (Vorivi_Sprite part in (ReadOnlySpan<Vorivi_Sprite>)[defend_castle.castle, defend_castle.princess])
        {
            level.EnableStuff(part);
            level.FadeStuff(part, 1, beats(2, Bpm));
        }
    }

    public void Defend2Update() => UpdateDefence();

    public void Defend2RingOn()
    {
        Vorivi_Sprite ring = defend_castle.ring;
        level.EnableStuff(ring, Color.White);
        // Starts from nothing, so that the ring grows to 2.01 within one beat.
        ring.Transform.LocalScale = Vector3.Zero;
        ring.Transform.ScaleTo(2.01f, beats(1, Bpm), Ease.OutSine).OnPausableRealTime();
    }

    public void Defend2RingOff() => level.FadeStuff(defend_castle.ring, 0, beats(2, Bpm));

    protected override void OnWon()
    {
        defend_castle.speech.Content = QelString.Get("vorivi.youGotThis");
        Tweens.Group().Append(defend_castle.speech.FadeTo(1, beats(1))).Wait(beats(8)).Append(defend_castle.speech.FadeTo(0, beats(2)))
            .OnPausableRealTime();
    }

    /// <summary>
    /// A quarter turn per beat, negative for anticlockwise: -90 degrees at starttime, -180 one beat
    /// later.
    /// </summary>
    protected override float GetAngle(double time) => (float)(-(time - starttime) * Math.PI / (2 * SecondsPerBeat)) - MathF.PI / 2;
}
