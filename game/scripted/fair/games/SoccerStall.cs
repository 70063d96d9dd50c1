/*
 * Turns the grades of hits on certain tiles into shots at goal and fails the run if too few go in.
 * SetUp builds balls, goals, splashes and two boots; SoccerSetup decides which balls count.
 * SoccerUpdate keeps the boots on the planets and calls Kick once a tile has a grade, which sets
 * scored. The checks registered for later beats read scored, so they must come after the kicks.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>
/// A perfect hit on a ball's tile scores a goal. One of two balls must be a goal, or all four in the harder variant. Balls up to
/// the start of the run don't count.
/// </summary>
public sealed class SoccerStall : FairPiece
{
    private const float Bpm = 140, BallScale = 0.85f, BootScale = 0.65f;
    /// <summary>
    /// Position of a boot relative to its planet. The planets already wear the boots some beats before the first kick, so that
    /// players see them.
    /// </summary>
    private static readonly Vector3 bootOffset = new(0.3f, -0.72f, 0);
    private static readonly Color yellow = new(1, 0.8f, 0), red = new(1, 0, 0);

    [Part] private List<SpriteRenderer> pitch = null!;

    public readonly List<Vorivi_Soccerball> soccerBalls = [];
    public bool vorivi_soccer_playing, shouldBoots;
    /// <summary>
    /// Goals and splashes share their index with soccerBalls. Boot 0 belongs to the blue planet and
    /// boot 1 to the red one.
    /// </summary>
    private readonly List<Vorivi_Sprite> soccerBoots = [], goals = [], splashes = [];
    private readonly List<Text> vorivi_soccer_text = [];
    /// <summary>
    /// How far each boot is pushed out from its planet. It is a distance, not an angle; Kick moves
    /// it from 0 to 1 and back.
    /// </summary>
    private readonly float[] kickRad = [0, 0];
    private List<Vorivi_Sprite> soccer_field = [];
    private IReadOnlyList<IReadOnlyDictionary<HitMargin, BallFlight>> flights = [];

    public override void SetUp()
    {
        soccer_field = HideScenery(pitch);
        // Must be loaded before AddBall, which takes the goal's position from it.
        flights = BallFlight.GetAll(slumpo);
        for (int i = 0; i < tiles.Soccer.Length; i++) AddBall(i);
        for (int i = 0; i < 2; i++) soccerBoots.Add(HideAndScale(MakeFigure("ball", "boot", null, 40), BootScale));
    }

    public override void RegisterActions()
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
            // The normal variant has two balls and the other four, so the check on the last index,
            // 1 or 3, also settles the total.
            mb(105, SoccerCheckGoal1, -1);
            mb(113, SoccerCheckGoal2, -1);
        }
        mb(113, SoccerFadeOut, -1);
        // Balls, goals and splashes aren't part of the fade at 113, which leaves time for the last
        // celebration before they go.
        mb(123, SoccerHide, 130);
    }

    public void SoccerBootParent() => shouldBoots = true;

    public void SoccerSetup()
    {
        level.EnableStuff(soccer_field);
        foreach (Vorivi_Sprite thing in goals) thing.render.Enabled = true;
        foreach (Vorivi_Soccerball ball in soccerBalls)
        {
            // With a spawn floor of 40, a ball on tile 40 is skipped and one on tile 41 counts.
            // Skipped balls are neither drawn nor kicked, so they can't score.
            ball.isSkipped = ball.floor.seqID <= level.spawnFloor;
            ball.ball.render.Enabled = !ball.isSkipped;
        }
        vorivi_soccer_playing = true;
    }

    public void SoccerFadeIn() => level.FadeStuff(soccer_field, 1, beats(4, Bpm));

    public void SoccerUpdate()
    {
        for (int i = 0; i < soccerBoots.Count && shouldBoots; i++)
        {
            scrPlanet wearer = i == 0 ? level.bluePlanet : level.redPlanet, other = i == 0 ? level.redPlanet : level.bluePlanet;
            (float sin, float cos) = MathF.SinCos((float)other.angle);
            soccerBoots[i].render.Enabled = true;
            soccerBoots[i].Transform.Position = wearer.Transform.Position + kickRad[i] * new Vector3(sin, cos, 0) + bootOffset;
        }
        // TooEarly is treated as not hit yet. Kick sets kicked, so each ball is kicked once, even
        // though its grade stays.
        for (int i = 0; i < soccerBalls.Count; i++)
            if (!soccerBalls[i].kicked && !soccerBalls[i].isSkipped && soccerBalls[i].floor.grade != HitMargin.TooEarly) Kick(i);
    }

    /// <summary>
    /// A miss is let through here because the second ball can still score.
    /// </summary>
    public void SoccerCheckGoal1() => CheckGoal(0, isRequired: false);
    public void SoccerCheckGoal2() => CheckFinalScore(1);
    public void SoccerCheckGoal1S() => CheckGoal(0, isRequired: true);
    public void SoccerCheckGoal2S() => CheckGoal(1, isRequired: true);
    public void SoccerCheckGoal3S() => CheckGoal(2, isRequired: true);
    public void SoccerCheckGoal4S() => CheckFinalScore(3);

    public void SoccerFadeOut()
    {
        level.FadeStuff(soccer_field, 0, beats(4, Bpm));
        level.FadeStuff(soccerBoots, 0, beats(4, Bpm));
    }

    public void SoccerHide()
    {
        foreach (Vorivi_Sprite thing in (IEnumerable<Vorivi_Sprite>)[.. goals, .. splashes, .. soccerBoots, .. soccerBalls.Select(static ball => ball.ball)])
            thing.Object.SetActive(false);
        foreach (Text goalLabel in vorivi_soccer_text) goalLabel.Object.SetActive(false);
    }

    /// <summary>
    /// Adds ball i with its goal and splash. Call it in order from 0, since the new entries are
    /// read back by index i.
    /// </summary>
    private void AddBall(int i)
    {
        scrFloor floor = floors[tiles.Soccer[i]];
        var ball = new Vorivi_Soccerball(HideAndScale(MakeCentredFigure("ball", "ball", 0.4f, BallScale, 39), BallScale), floor);
        ball.holder.Position = floor.Transform.Position;
        soccerBalls.Add(ball);
        // The goal stands where the flight for a perfect hit ends, so each ball needs an entry for
        // that grade; the lookup throws without one.
        Vector3 goal = ball.holder.Position + new Vector3(flights[i][HitMargin.Perfect].TotalOffset, 0);
        // In the harder variant, balls that miss come closer to the goal, so the goals are smaller.
        goals.Add(HideAndScale(MakeSprite("goal", null, 45, "Bg"), slumpo ? 1 : 1.5f));
        splashes.Add(HideAndScale(MakeSprite("burst", null, 60), 0));
        goals[i].Transform.Position = splashes[i].Transform.Position = goal;
        // The label hangs on the splash, whose scale is 0, and so stays invisible until Celebrate
        // enlarges the splash.
        Text goalLabel = HudTemplates.MakeWorldText(splashes[i].Transform, "Goal");
        goalLabel.Content = QelString.Get("vorivi.goal");
        goalLabel.OutlineWidth = 0;
        goalLabel.Color = Color.Hex("a12f1a");
        QelString.SetLocalizedFont(goalLabel);
        vorivi_soccer_text.Add(goalLabel);
    }

    private static Vorivi_Sprite HideAndScale(Vorivi_Sprite sprite, float scale)
    {
        (sprite.render.Enabled, sprite.animate) = (false, false);
        sprite.Transform.LocalScale = new Vector3(scale);
        return sprite;
    }

    /// <summary>
    /// Swings the boot and sends the ball off according to the grade.
    /// </summary>
    private void Kick(int i)
    {
        Vorivi_Soccerball ball = soccerBalls[i];
        ball.kicked = true;
        // The fourth ball is kicked by the red planet's boot, the others by the blue one's.
        int bootIndex = i == 3 ? 1 : 0;
        Transform bootTransform = soccerBoots[bootIndex].Transform;
        Tweens.Group().Append(Tweens.To(() => kickRad[bootIndex], value => kickRad[bootIndex] = value, 1, beats(0.25f)).WithEase(Ease.OutQuad))
            .Append(Tweens.To(() => kickRad[bootIndex], value => kickRad[bootIndex] = value, 0, beats(1, Bpm)).WithEase(Ease.InQuad))
            .OnPausableRealTime();
        // Read before the boot is enlarged, as it is the size to return to: 0.65 jumps to 0.975
        // and shrinks back within a beat.
        float size = bootTransform.LocalScale.X;
        bootTransform.LocalScale = new Vector3(1.5f * size);
        bootTransform.ScaleTo(size, beats(1, Bpm), Ease.OutQuad).OnPausableRealTime();
        bootTransform.EulerDeg = new Vector3(0, 0, 60);
        bootTransform.TurnLocallyTo(0, beats(0.75f, Bpm), Ease.InBack).OnPausableRealTime();
        ball.scored = ball.floor.grade == HitMargin.Perfect;
        // A grade without a flight leaves the ball where it is.
        if (flights[i].TryGetValue(ball.floor.grade, out BallFlight flight)) ball.Fly(flight, speed);
    }

    private void CheckGoal(int ballIndex, bool isRequired)
    {
        // A skipped ball returns before the required check, so a run that starts past it isn't
        // failed for it.
        if (HasRunFailed || !vorivi_soccer_playing || soccerBalls[ballIndex].isSkipped) return;
        if (soccerBalls[ballIndex].scored) Celebrate(ballIndex);
        else if (isRequired) fair.wrong.Fail();
    }

    private void CheckFinalScore(int ballIndex)
    {
        if (HasRunFailed) return;
        if (vorivi_soccer_playing && soccerBalls[ballIndex].scored) Celebrate(ballIndex);
        // The local goals hides the field with the goal pictures. Only balls that aren't skipped
        // can be scored, so it can't exceed possibleGoals.
        int goals = soccerBalls.Count(static ball => ball.scored), possibleGoals = soccerBalls.Count(static ball => !ball.isSkipped);
        fair.Stats.goals = goals;
        // With both normal balls skipped, Math.Min(1, 0) asks for 0 goals and nothing fails; with
        // one or two left it asks for 1. In the harder variant a start past the first ball leaves
        // 3, and all 3 are needed.
        if (vorivi_soccer_playing && goals < (slumpo ? possibleGoals : Math.Min(1, possibleGoals))) fair.wrong.Fail();
    }

    private void Celebrate(int ballIndex)
    {
        Vorivi_Sprite splash = splashes[ballIndex];
        splash.render.Enabled = true;
        // Grows from the 0 set in AddBall, which also brings up the label. The colours swap every
        // half beat until SoccerHide removes the splash.
        splash.Transform.ScaleTo(0.9f, beats(3, Bpm), Ease.OutExpo);
        splash.render.Color = yellow;
        Tweens.Group().Append(splash.render.ColorTo(red, beats(0.5f, Bpm))).Append(splash.render.ColorTo(yellow, beats(0.5f, Bpm)))
            .OnPausableRealTime().WithLoops(-1).WithTarget(splash);
    }
}
