using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The path forks to two answers, and the player presses when the planet points to the right one. There are two questions in each
/// of two stalls. In the second stall, digits appear in the background.
/// </summary>
public sealed class SumsStall : FairPiece
{
    private const float Bpm = 170, Bpm2 = 200;
    private const int Digits = 12;
    private static readonly Color ink = Color.Hex("2b2a5a"), white = Color.White, cream = Color.Hex("fff3e2"), yellow = Color.Hex("ffe08a"),
        slateInk = Color.Hex("0e4440"), numberColor = new(0, 0, 0, 0.3f), red = new(1, 0, 0), lightText = Color.White,
        darkShadow = new(0.19f, 0.19f, 0.19f, 0.84f);

    [Part("sums")] private List<SpriteRenderer> paper = null!;
    [Part("slate")] private List<SpriteRenderer> board = null!;
    [Part] private Transform digits = null!;

    public readonly List<Fork> forks = [];
    public float next_num = 672;
    public int curNumberSpawn;
    private List<Vorivi_Sprite> math1_bgstuff = [], math2_bgstuff = [];
    private readonly List<Text> math_numbers = [];

    public override void SetUp()
    {
        (math1_bgstuff, math2_bgstuff) = (Fold(paper), Fold(board));
        for (int i = 0; i < Digits; i++)
        {
            Text number = HudTemplates.WorldText(digits, "Digit");
            (number.OutlineWidth, number.Color) = (0, Color.Clear);
            Canvas sheet = number.Get<Canvas>()!;
            (sheet.SortingLayerName, sheet.SortingOrder) = ("Bg", 172);
            math_numbers.Add(number);
        }
    }

    public override void WriteBeats()
    {
        mb(-200, RandomizeTiles, 99999);
        mb(0, MathRandomize, 713);
        mb(0, MathTint1, 713);
        mb(0, MathTint2, 713);
        mbq(300, MathSetup, MathAtOnce, 337);
        mu(300, MathUpdate, 337);
        mb(301, MathFadeIn, -1);
        mb(337, MathFadeOut, -1);
        mbq(672, Math2Setup, Math2AtOnce, 713);
        mu(672, Math2Update, 713);
        mb(673, Math2FadeIn, -1);
        mb(713, Math2FadeOut, -1);
    }

    /// <summary>Hides the tiles at the forks, which would give away the right branch. Both branches are only pictures.</summary>
    public override void Update()
    {
        foreach (Fork fork in forks) AllCover.Hide(floors, fork.tile, 4);
    }

    public override void OnDestroy()
    {
        ColourScheme colours = scrVfx.instance.currentColourScheme;
        (colours.colourText, colours.colourTextShadow) = (lightText, darkShadow);
    }

    /// <summary>Empty, because <see cref="SumsRoad"/> has already mirrored forks at random before the path was laid.</summary>
    public void RandomizeTiles() { }

    public void MathRandomize()
    {
        for (int i = 0; i < tiles.Sums.Length; i++)
        {
            Sum[] set = Sum.SetFor(i, slumpo, conductor.song.Pitch);
            (Color road, Color card, Color letters) = i < 2 ? (ink, white, ink) : (cream, yellow, slateInk);
            forks.Add(new Fork(tiles.Sums[i], Chance.Of(set), floors, road, card, letters,
                (frame, parent) => Make(frame, parent, frame == "card" ? 30 : 2)));
        }
    }

    public void MathTint1() => Tint(0, ink);
    public void MathTint2() => Tint(2, cream);

    public void MathSetup() => SetUp(0, math1_bgstuff);
    public void Math2Setup() => SetUp(2, math2_bgstuff);

    public void MathFadeIn()
    {
        FadeIn(0, math1_bgstuff);
        level.FadeUITextColor(Color.Black, white.WithAlpha(0.84f), beats(1, Bpm));
    }

    public void Math2FadeIn() => FadeIn(2, math2_bgstuff);

    /// <summary>For runs that start during the stall: without its pictures, no path would be visible at a fork.</summary>
    public void MathAtOnce()
    {
        MathSetup();
        FadeIn(0, math1_bgstuff, inBeats: 0);
        level.FadeUITextColor(Color.Black, white.WithAlpha(0.84f), 0);
    }

    public void Math2AtOnce()
    {
        Math2Setup();
        FadeIn(2, math2_bgstuff, inBeats: 0);
    }

    public void MathFadeOut()
    {
        FadeOut(0, math1_bgstuff);
        level.FadeUITextColor(lightText, darkShadow, beats(1, Bpm));
    }

    public void Math2FadeOut() => FadeOut(2, math2_bgstuff);

    public void MathUpdate()
    {
        Ask(forks[0], Bpm);
        Ask(forks[1], Bpm);
    }

    public void Math2Update()
    {
        if (songBeat > next_num)
        {
            SpawnNumber();
            next_num++;
        }
        Ask(forks[2], Bpm2);
        Ask(forks[3], Bpm2);
    }

    public void SpawnNumber()
    {
        Text n = math_numbers[curNumberSpawn];
        curNumberSpawn = curNumberSpawn.IncrementWrap(math_numbers.Count);
        Transform place = n.Transform.Parent!;
        n.Content = $"{Chance.Range(0, 9)}";
        n.Color = numberColor.WithAlpha(0);
        Tweens.Group().Append(n.ColorTo(numberColor, speed, Ease.Linear)).Append(n.FadeTo(0, speed, Ease.Linear)).OnUnpausedTime();
        place.LocalScale = new Vector3(0.06f * PemmelBGScript.RandF(1, 2));
        place.LocalPosition = new Vector3(PemmelBGScript.RandF(-8, 8), PemmelBGScript.RandF(-4.5f, 4), 0);
        place.MoveLocallyTo(place.LocalPosition + new Vector3(PemmelBGScript.RandF(-1, 0), PemmelBGScript.RandF(-1, 0), 0), 2 * speed, Ease.Linear)
            .OnUnpausedTime();
    }

    private void Ask(Fork fork, float bpm)
    {
        int current = controller.currentSeqID;
        // In no-fail mode, a missed press has already moved the planets past the fork.
        bool isWrong = current == fork.tile ? controller.missesOnCurrFloor.Count > 0 || controller.currentState == States.Fail
            : floors[fork.tile + 1].grade == HitMargin.FailMiss;
        if (isWrong && !fork.missed) Miss(fork);
        if (current != fork.tile + 3 || fork.movedCamera) return;
        fork.movedCamera = true;
        // The branch's last tile carries the planets to where the path continues.
        scrFloor from = floors[current], to = floors[current + 1];
        from.Transform.MoveTo(to.Transform.Position - new Vector3(1.5f, 0, 0), beats(3, bpm), Ease.InOutSine).OnUnpausedTime();
    }

    /// <summary>Ends the run after a wrong answer, except in no-fail mode. The false branch turns red and fades.</summary>
    private void Miss(Fork fork)
    {
        fork.missed = true;
        if (controller.currentSeqID == fork.tile) fair.wrong.Fail();
        else fair.wrong.Wrong(anim: true);
        fork.wrongAnswer.render.Color = red;
        fork.wrongAnswer.render.FadeTo(0.5f, 0.5f);
        fork.wrongAnswer.Transform.ScaleTo(0.5f, 0.5f);
        foreach (Vorivi_Sprite floor in fork.fakeFloors)
        {
            floor.render.Color = red;
            floor.render.FadeTo(0, 0.5f);
        }
    }

    private void Tint(int first, Color color)
    {
        for (int i = first; i < first + 2; i++)
            foreach (Vorivi_Sprite floor in forks[i].fakeFloors) floor.render.Color = color;
    }

    private void SetUp(int first, List<Vorivi_Sprite> background)
    {
        level.EnableStuff(background);
        for (int i = first; i < first + 2; i++) level.EnableStuff(forks[i].all);
    }

    private void FadeIn(int first, List<Vorivi_Sprite> background, float inBeats = 8)
    {
        float seconds = beats(inBeats, Bpm);
        level.FadeStuff(background, 1, seconds);
        for (int i = first; i < first + 2; i++)
        {
            level.FadeStuff(forks[i].all, 1, seconds);
            foreach (Text writing in forks[i].writings) writing.FadeTo(1, seconds);
        }
    }

    private void FadeOut(int first, List<Vorivi_Sprite> background)
    {
        level.FadeStuff(background, 0, beats(8, Bpm));
        for (int i = first; i < first + 2; i++)
        {
            level.FadeStuff(forks[i].all, 0, beats(4, Bpm));
            foreach (Text writing in forks[i].writings) writing.FadeTo(0, beats(4, Bpm));
        }
    }
}
