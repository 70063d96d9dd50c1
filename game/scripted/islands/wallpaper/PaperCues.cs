namespace Tessaroon;

/// <summary>
/// What the first wallpaper does on which beat. It pulses in the choruses, more often in each, its stitches darken with the
/// claps, and ropes come down and change their knots with each phrase. In the middle of the song the light goes off. With reduced
/// effects or low quality, only the light changes.
/// </summary>
public sealed class PaperCues : StoryPiece
{
    public const float LightOff = 80, LightOn = 112;
    private const float RopesDown = 44, RopesUp = 76, RopesBack = 108, OlderPapers = 128, Phrase = 8, AboveView = 3.6f;
    private const float FrameRate = 8, PanelShare = 1.2f;
    private static readonly int offsetX = Shader.PropertyId("_XOffset");
    /// <summary>The beats between which each chorus lasts, and the beats from one pulse to the next.</summary>
    private static readonly (float From, float To, float Every)[] choruses = [(32, 48, 4), (64, 80, 2), (112, 128, 1)];
    private static readonly Vector2 paperSize = new(27, 18);
    private static readonly Color night = Color.Hex("16383a");

    [Part] private SceneObject paper = null!, stitches = null!, hexes = null!, skirting = null!;
    [Part] private List<SceneObject> hex = null!;

    private scrPAPPart1BG background = null!;
    private SpriteRenderer panels = null!;
    private float ropesAt;

    public override void SetUp()
    {
        SpriteRenderer pattern = Papers.Hang(paper, "asleep", paperSize);
        SpriteRenderer crosses = Papers.Hang(stitches, "crosses", paperSize);
        // Pattern and stitches share a material, so that they scroll together.
        crosses.SharedMaterial = pattern.Material;
        panels = Papers.Hang(skirting, "skirting", new Vector2(paperSize.X, 1.3f));
        ropesAt = hexes.Transform.LocalPosition.Y;
        background = new scrPAPPart1BG
        {
            bgRenderer = pattern, bgDarken = crosses, bgTrans = paper.Transform, hexesTrans = hexes.Transform, scrollSpeed = new Vector2(0.3f, 0),
            hexes = [.. hex.Select(MakeRope)],
        };
        paper.Add(background);
        background.DarkenCrosses(false);
        background.ToggleHexes(false);
    }

    public override void WriteBeats()
    {
        mbq(LightOff, () => Light(night, beats(0.25f)), () => Light(night, 0), LightOn);
        mb(LightOn, () => Light(Color.White, beats(0.25f)), LightOn + 1);
        if (IsCalm) return;
        mbq(RopesDown, () => LowerRopes(beats(4)), () => LowerRopes(0), RopesUp);
        mb(RopesUp, RaiseRopes, RopesUp + 4);
        mbq(RopesBack, () => LowerRopes(beats(4)), () => LowerRopes(0), OlderPapers);
        for (float beat = RopesDown + 4; beat < OlderPapers; beat += Phrase)
        {
            int shape = (int)(beat / Phrase) % 2;
            mb(beat, () => background.SetHexShape(shape), beat + Phrase);
        }
        mb(OlderPapers, () => background.ToggleHexes(false), 999);
        foreach ((float from, float to, float every) in choruses)
        {
            for (float beat = from; beat < to; beat += every) mb(beat, background.Pulse, -1);
            for (float beat = from + 1; beat < to; beat += 2)
            {
                mb(beat, () => background.DarkenCrosses(true), -1);
                mb(beat + 1, () => background.DarkenCrosses(false), -1);
            }
        }
    }

    /// <summary>The wall panels scroll faster than the path, because they are nearer.</summary>
    public override void Update() => panels.Material.SetFloat(offsetX, PanelShare * level.camy.Transform.Position.X);

    private static scrPAPRopeHex MakeRope(SceneObject hex, int number)
    {
        hex.Add(new scrSpriteAnimator { fps = FrameRate });
        var rope = new scrPAPRopeHex
        {
            frames = [.. Content.LoadDrawing("figures/wallpaper")!.Row("rope")], rotationSpeed = number % 2 == 0 ? 24 : -24,
        };
        hex.Add(rope);
        rope.SetAnim(0);
        return rope;
    }

    private void Light(Color light, float seconds)
    {
        foreach (SpriteRenderer lit in (ReadOnlySpan<SpriteRenderer>)[background.bgRenderer, panels])
        {
            Tweens.Kill(lit);
            lit.ColorTo(light, seconds);
        }
    }

    private void LowerRopes(float seconds)
    {
        background.ToggleHexes(true);
        hexes.Transform.LocalPosition = new Vector3(0, ropesAt + AboveView, 0);
        hexes.Transform.MoveLocalYTo(ropesAt, seconds, Ease.OutBack);
    }

    private void RaiseRopes() =>
        hexes.Transform.MoveLocalYTo(ropesAt + AboveView, beats(4), Ease.InBack).OnComplete(() => background.ToggleHexes(false));
}
