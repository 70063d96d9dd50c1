using System.Numerics;

namespace Tessaroon;

/// <summary>
/// A perfect hit on a ball's tile scores a goal. One of two balls must be a goal, or all four in the harder variant. Balls up to
/// the start of the run don't count.
/// </summary>
public sealed class SoccerStall : FairPiece
{
    private const float Bpm = 140, BallSize = 0.85f, BootSize = 0.65f;
    /// <summary>
    /// Position of a boot relative to its planet. The planets already wear the boots some beats before the first kick, so that
    /// players see them.
    /// </summary>
    private static readonly Vector3 foot = new(0.3f, -0.72f, 0);
    private static readonly Color yellow = new(1, 0.8f, 0), red = new(1, 0, 0);

    [Part] private List<SpriteRenderer> pitch = null!;

    public readonly List<Vorivi_Soccerball> soccerBalls = [];
    public bool vorivi_soccer_playing, shouldBoots;
    private readonly List<Vorivi_Sprite> soccerBoots = [], goals = [], splashes = [];
    private readonly List<Text> vorivi_soccer_text = [];
    private readonly float[] kickRad = [0, 0];
    private List<Vorivi_Sprite> soccer_field = [];
    private IReadOnlyList<IReadOnlyDictionary<HitMargin, BallFlight>> flights = [];

    public override void SetUp()
    {
        soccer_field = Fold(pitch);
        flights = BallFlight.Of(slumpo);
        for (int i = 0; i < tiles.Soccer.Length; i++) AddBall(i);
        for (int i = 0; i < 2; i++) soccerBoots.Add(Hidden(Figure("ball", "boot", null, 40), BootSize));
    }

    public override void WriteBeats()
    {
        mb(90, SoccerBootParent, 112);
        mb(90, SoccerSetup, 112);
        mb(93, SoccerFadeIn, 112);
        mu(97, SoccerUpdate, 117);
        if (slumpo)
        {
            mb(102, SoccerCheckGoal1S, -1);
            mb(105, SoccerCheckGoal2S, -1);
            mb(112, SoccerCheckGoal3S, -1);
            mb(113, SoccerCheckGoal4S, -1);
        }
        else
        {
            mb(105, SoccerCheckGoal1, -1);
            mb(113, SoccerCheckGoal2, -1);
        }
        mb(113, SoccerFadeOut, -1);
        mb(123, SoccerHide, 130);
    }

    public void SoccerBootParent() => shouldBoots = true;

    public void SoccerSetup()
    {
        level.EnableStuff(soccer_field);
        foreach (Vorivi_Sprite thing in goals) thing.render.Enabled = true;
        foreach (Vorivi_Soccerball ball in soccerBalls)
        {
            ball.isOut = ball.floor.seqID <= level.spawnFloor;
            ball.ball.render.Enabled = !ball.isOut;
        }
        vorivi_soccer_playing = true;
    }

    public void SoccerFadeIn() => level.FadeStuff(soccer_field, 1, beats(4, Bpm));

    public void SoccerUpdate()
    {
        for (int i = 0; i < soccerBoots.Count && shouldBoots; i++)
        {
            scrPlanet beside = i == 0 ? level.bluePlanet : level.redPlanet, other = i == 0 ? level.redPlanet : level.bluePlanet;
            (float sin, float cos) = MathF.SinCos((float)other.angle);
            soccerBoots[i].render.Enabled = true;
            soccerBoots[i].Transform.Position = beside.Transform.Position + kickRad[i] * new Vector3(sin, cos, 0) + foot;
        }
        for (int i = 0; i < soccerBalls.Count; i++)
            if (!soccerBalls[i].kicked && !soccerBalls[i].isOut && soccerBalls[i].floor.grade != HitMargin.TooEarly) Kick(i);
    }

    public void SoccerCheckGoal1() => Check(0, isNeeded: false);
    public void SoccerCheckGoal2() => FinalCheck(1);
    public void SoccerCheckGoal1S() => Check(0, isNeeded: true);
    public void SoccerCheckGoal2S() => Check(1, isNeeded: true);
    public void SoccerCheckGoal3S() => Check(2, isNeeded: true);
    public void SoccerCheckGoal4S() => FinalCheck(3);

    public void SoccerFadeOut()
    {
        level.FadeStuff(soccer_field, 0, beats(4, Bpm));
        level.FadeStuff(soccerBoots, 0, beats(4, Bpm));
    }

    public void SoccerHide()
    {
        foreach (Vorivi_Sprite thing in (IEnumerable<Vorivi_Sprite>)[.. goals, .. splashes, .. soccerBoots, .. soccerBalls.Select(static ball => ball.ball)])
            thing.Object.SetActive(false);
        foreach (Text word in vorivi_soccer_text) word.Object.SetActive(false);
    }

    private void AddBall(int i)
    {
        scrFloor floor = floors[tiles.Soccer[i]];
        var ball = new Vorivi_Soccerball(Hidden(Rolling("ball", "ball", 0.4f, BallSize, 39), BallSize), floor);
        ball.place.Position = floor.Transform.Position;
        soccerBalls.Add(ball);
        Vector3 goal = ball.place.Position + new Vector3(flights[i][HitMargin.Perfect].Way, 0);
        // In the harder variant, balls that miss come closer to the goal, so the goals are smaller.
        goals.Add(Hidden(Make("goal", null, 45, "Bg"), slumpo ? 1 : 1.5f));
        splashes.Add(Hidden(Make("burst", null, 60), 0));
        goals[i].Transform.Position = splashes[i].Transform.Position = goal;
        Text word = HudTemplates.WorldText(splashes[i].Transform, "Goal");
        (word.Content, word.OutlineWidth, word.Color) = (QelString.Get("vorivi.goal"), 0, Color.Hex("a12f1a"));
        QelString.SetLocalizedFont(word);
        vorivi_soccer_text.Add(word);
    }

    private static Vorivi_Sprite Hidden(Vorivi_Sprite thing, float size)
    {
        (thing.render.Enabled, thing.animate) = (false, false);
        thing.Transform.LocalScale = new Vector3(size);
        return thing;
    }

    private void Kick(int i)
    {
        Vorivi_Soccerball ball = soccerBalls[i];
        ball.kicked = true;
        int boot = i == 3 ? 1 : 0;
        Transform shoe = soccerBoots[boot].Transform;
        Tweens.Group().Append(Tweens.To(() => kickRad[boot], value => kickRad[boot] = value, 1, beats(0.25f)).WithEase(Ease.OutQuad))
            .Append(Tweens.To(() => kickRad[boot], value => kickRad[boot] = value, 0, beats(1, Bpm)).WithEase(Ease.InQuad)).OnUnpausedTime();
        float size = shoe.LocalScale.X;
        shoe.LocalScale = new Vector3(1.5f * size);
        shoe.ScaleTo(size, beats(1, Bpm), Ease.OutQuad).OnUnpausedTime();
        shoe.EulerDeg = new Vector3(0, 0, 60);
        shoe.TurnTo(0, beats(0.75f, Bpm), Ease.InBack).OnUnpausedTime();
        ball.scored = ball.floor.grade == HitMargin.Perfect;
        if (flights[i].TryGetValue(ball.floor.grade, out BallFlight flight)) ball.Fly(flight, speed);
    }

    private void Check(int k, bool isNeeded)
    {
        if (HasFailed || !vorivi_soccer_playing || soccerBalls[k].isOut) return;
        if (soccerBalls[k].scored) Celebrate(k);
        else if (isNeeded) fair.wrong.Fail();
    }

    private void FinalCheck(int k)
    {
        if (HasFailed) return;
        if (vorivi_soccer_playing && soccerBalls[k].scored) Celebrate(k);
        int goals = soccerBalls.Count(static ball => ball.scored), asked = soccerBalls.Count(static ball => !ball.isOut);
        fair.Stats.goals = goals;
        if (vorivi_soccer_playing && goals < (slumpo ? asked : Math.Min(1, asked))) fair.wrong.Fail();
    }

    private void Celebrate(int k)
    {
        Vorivi_Sprite splash = splashes[k];
        splash.render.Enabled = true;
        splash.Transform.ScaleTo(0.9f, beats(3, Bpm), Ease.OutExpo);
        splash.render.Color = yellow;
        Tweens.Group().Append(splash.render.ColorTo(red, beats(0.5f, Bpm))).Append(splash.render.ColorTo(yellow, beats(0.5f, Bpm)))
            .OnUnpausedTime().WithLoops(-1).WithTarget(splash);
    }
}
