/*
 * Runs two stalls of sums, from beat 300 to 337 and from 672 to 713. MathRandomize first draws a
 * question for each fork and fills forks, on which the tints, setups, fades and updates rely:
 * entries 0 and 1 belong to the first stall, 2 and 3 to the second. In each stall, a setup enables
 * the pictures, a fade shows them one beat later, and another fade hides them at the end.
 * Meanwhile UpdateFork compares the current tile with the fork's tile to notice misses and move
 * the camera.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The path forks to two answers, and the player presses when the planet points to the right one. There are two questions in each
/// of two stalls. In the second stall, digits appear in the background.
/// </summary>
public sealed class SumsStall : FairPiece
{
    private const float Bpm = 170, Bpm2 = 200;
    private const int BackgroundDigitCount = 12;
    private static readonly Color indigo = Color.Hex("2b2a5a"), white = Color.White, cream = Color.Hex("fff3e2"), yellow = Color.Hex("ffe08a"),
        slateTextColor = Color.Hex("0e4440"), numberColor = new(0, 0, 0, 0.3f), red = new(1, 0, 0), lightText = Color.White,
        darkShadow = new(0.19f, 0.19f, 0.19f, 0.84f);

    [Part("sums")] private List<SpriteRenderer> paper = null!;
    [Part("slate")] private List<SpriteRenderer> board = null!;
    [Part] private Transform digits = null!;

    /// <summary>
    /// Filled by MathRandomize in the order of tiles.Sums. The stalls read entries 0 to 3 directly,
    /// so that array needs at least four forks.
    /// </summary>
    public readonly List<Fork> forks = [];
    /// <summary>
    /// Beat after which the next digit appears. It starts at the beat from which Math2Update is
    /// registered, so change both together.
    /// </summary>
    public float next_num = 672;
    public int curNumberSpawn;
    private List<Vorivi_Sprite> math1_bgstuff = [], math2_bgstuff = [];
    private readonly List<Text> math_numbers = [];

    public override void SetUp()
    {
        (math1_bgstuff, math2_bgstuff) = (HideScenery(paper), HideScenery(board));
        // The texts are made once, transparent, and SpawnNumber then takes them in turn. Their own
        // canvas sorts them into the background layer.
        for (int i = 0; i < BackgroundDigitCount; i++)
        {
            Text number = HudTemplates.MakeWorldText(digits, "Digit");
            (number.OutlineWidth, number.Color) = (0, Color.Clear);
            Canvas sheet = number.Get<Canvas>()!;
            (sheet.SortingLayerName, sheet.SortingOrder) = ("Bg", 172);
            math_numbers.Add(number);
        }
    }

    public override void RegisterActions()
    {
        mb(-200, RandomizeTiles, 99999);
        // Must run before the tints, which already index forks.
        mb(0, MathRandomize, 713);
        mb(0, MathTint1, 713);
        mb(0, MathTint2, 713);
        mbq(300, MathSetup, MathShowAtOnce, 337);
        mu(300, MathUpdate, 337);
        mb(301, MathFadeIn, -1);
        mb(337, MathFadeOut, -1);
        mbq(672, Math2Setup, Math2ShowAtOnce, 713);
        mu(672, Math2Update, 713);
        mb(673, Math2FadeIn, -1);
        mb(713, Math2FadeOut, -1);
    }

    /// <summary>Hides the tiles at the forks, which would give away the right branch. Both branches are only pictures.</summary>
    public override void Update()
    {
        // Until MathRandomize has run, forks is empty and nothing is hidden.
        foreach (Fork fork in forks) AllCover.Hide(floors, fork.tile, 4);
    }

    public override void OnDestroy()
    {
        // MathFadeIn darkens the interface text and MathFadeOut brings the light colours back. If
        // the piece is destroyed in between, the light colours have to be restored here.
        ColourScheme colours = scrVfx.instance.currentColourScheme;
        (colours.colourText, colours.colourTextShadow) = (lightText, darkShadow);
    }

    /// <summary>Empty, because <see cref="RandomForks"/> has already mirrored forks at random before the path was laid.</summary>
    public void RandomizeTiles() { }

    public void MathRandomize()
    {
        for (int i = 0; i < tiles.Sums.Length; i++)
        {
            // The fork's index is also the question's number. At pitch 1.5 in the easier variant,
            // for example, the four forks draw from first, second, set2b and set3.
            Sum[] set = Sum.SumsFor(i, slumpo, conductor.song.Pitch);
            (Color pathColor, Color cardColor, Color textColor) = i < 2 ? (indigo, white, indigo) : (cream, yellow, slateTextColor);
            // Cards get order 30 and the other pictures order 2, so that the cards lie in front of
            // the path.
            forks.Add(new Fork(tiles.Sums[i], Chance.Pick(set), floors, pathColor, cardColor, textColor,
                (frame, parent) => MakeSprite(frame, parent, frame == "card" ? 30 : 2)));
        }
    }

    public void MathTint1() => Tint(0, indigo);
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
    public void MathShowAtOnce()
    {
        MathSetup();
        FadeIn(0, math1_bgstuff, durationBeats: 0);
        level.FadeUITextColor(Color.Black, white.WithAlpha(0.84f), 0);
    }

    public void Math2ShowAtOnce()
    {
        Math2Setup();
        FadeIn(2, math2_bgstuff, durationBeats: 0);
    }

    public void MathFadeOut()
    {
        FadeOut(0, math1_bgstuff);
        level.FadeUITextColor(lightText, darkShadow, beats(1, Bpm));
    }

    public void Math2FadeOut() => FadeOut(2, math2_bgstuff);

    public void MathUpdate()
    {
        UpdateFork(forks[0], Bpm);
        UpdateFork(forks[1], Bpm);
    }

    public void Math2Update()
    {
        // Spawns at most one digit per frame and moves the threshold by exactly one beat. At beat
        // 672.1 a digit appears and next_num becomes 673, so the next one follows just after that
        // beat.
        if (songBeat > next_num)
        {
            SpawnNumber();
            next_num++;
        }
        UpdateFork(forks[2], Bpm2);
        UpdateFork(forks[3], Bpm2);
    }

    public void SpawnNumber()
    {
        Text number = math_numbers[curNumberSpawn];
        // Wraps round to the first text after the last. With 12 texts and one digit per beat, a
        // text is used again after 12 beats.
        curNumberSpawn = curNumberSpawn.IncrementWrap(math_numbers.Count);
        Transform holder = number.Transform.Parent!;
        // The upper bound is included, as in the coin toss of SumsRoad, so digits run from 0 to 9.
        number.Content = $"{Chance.Range(0, 9)}";
        number.Color = numberColor.WithAlpha(0);
        // Fading in and out take one speed each, which matches the 2 * speed of the drift below:
        // the digit is gone when it stops moving.
        Tweens.Group().Append(number.ColorTo(numberColor, speed, Ease.Linear)).Append(number.FadeTo(0, speed, Ease.Linear)).OnPausableRealTime();
        // Size and position are set on the text's parent, giving a scale between 0.06 and 0.12.
        holder.LocalScale = new Vector3(0.06f * PemmelBGScript.RandF(1, 2));
        holder.LocalPosition = new Vector3(PemmelBGScript.RandF(-8, 8), PemmelBGScript.RandF(-4.5f, 4), 0);
        holder.MoveLocallyTo(holder.LocalPosition + new Vector3(PemmelBGScript.RandF(-1, 0), PemmelBGScript.RandF(-1, 0), 0), 2 * speed, Ease.Linear)
            .OnPausableRealTime();
    }

    private void UpdateFork(Fork fork, float bpm)
    {
        // While the planets are still on the fork, a miss shows in the miss list or the failed
        // state. Once they are elsewhere, only the grade of the tile after the fork can tell.
        int current = controller.currentSeqID;
        // In no-fail mode, a missed press has already moved the planets past the fork.
        bool isWrong = current == fork.tile ? controller.missesOnCurrFloor.Count > 0 || controller.currentState == States.Fail
            : floors[fork.tile + 1].grade == HitMargin.FailMiss;
        if (isWrong && !fork.missed) Miss(fork);
        // The camera moves once per fork, on the third tile after it. For a fork at tile 100, that
        // is tile 103, which slides to 1.5 units left of tile 104.
        if (current != fork.tile + 3 || fork.movedCamera) return;
        fork.movedCamera = true;
        // The branch's last tile carries the planets to where the path continues.
        scrFloor from = floors[current], to = floors[current + 1];
        from.Transform.MoveTo(to.Transform.Position - new Vector3(1.5f, 0, 0), beats(3, bpm), Ease.InOutSine).OnPausableRealTime();
    }

    /// <summary>Ends the run after a wrong answer, except in no-fail mode. The false branch turns red and fades.</summary>
    private void Miss(Fork fork)
    {
        // Set first, because UpdateFork runs repeatedly and the miss must be handled only once.
        fork.missed = true;
        // Still on the fork, the miss ends the run. If the planets have already moved on, it is
        // only shown as wrong.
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

    private void Tint(int firstFork, Color color)
    {
        // Forks come in pairs, so firstFork is 0 or 2. Only the pictures of the false branch are
        // tinted.
        for (int i = firstFork; i < firstFork + 2; i++)
            foreach (Vorivi_Sprite floor in forks[i].fakeFloors) floor.render.Color = color;
    }

    private void SetUp(int firstFork, List<Vorivi_Sprite> background)
    {
        // Only enables the pictures; FadeIn then raises their opacity, so this has to come first.
        level.EnableStuff(background);
        for (int i = firstFork; i < firstFork + 2; i++) level.EnableStuff(forks[i].allParts);
    }

    private void FadeIn(int firstFork, List<Vorivi_Sprite> background, float durationBeats = 8)
    {
        // With durationBeats at 0 this gives 0 seconds, which is how the ShowAtOnce methods skip
        // the fade.
        float seconds = beats(durationBeats, Bpm);
        level.FadeStuff(background, 1, seconds);
        for (int i = firstFork; i < firstFork + 2; i++)
        {
            level.FadeStuff(forks[i].allParts, 1, seconds);
            // The texts are faded separately, through their own list, along with allParts.
            foreach (Text text in forks[i].texts) text.FadeTo(1, seconds);
        }
    }

    private void FadeOut(int firstFork, List<Vorivi_Sprite> background)
    {
        // The background takes twice as long as the forks, so the sums are gone while the scenery
        // is still fading.
        level.FadeStuff(background, 0, beats(8, Bpm));
        for (int i = firstFork; i < firstFork + 2; i++)
        {
            level.FadeStuff(forks[i].allParts, 0, beats(4, Bpm));
            foreach (Text text in forks[i].texts) text.FadeTo(0, beats(4, Bpm));
        }
    }
}
