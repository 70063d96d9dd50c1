namespace Tessaroon;

/// <summary>
/// What the first wallpaper does on which beat. It pulses in the choruses, more often in each, its stitches darken with the
/// claps, and ropes come down and change their knots with each phrase. In the middle of the song the light goes off. With reduced
/// effects or low quality, only the light changes.
/// </summary>
public sealed class PaperCues : StoryPiece
{
    public const float LightOffBeat = 80, LightOnBeat = 112;
    private const float RopesDownBeat = 44, RopesUpBeat = 76, RopesBackBeat = 108, OlderPapersBeat = 128, PhraseBeats = 8, RaisedDistance = 3.6f;
    private const float RopeFrameRate = 8, PanelParallax = 1.2f;
    private static readonly int offsetXId = Shader.PropertyId("_XOffset");
    /// <summary>The beats between which each chorus lasts, and the beats from one pulse to the next.</summary>
    private static readonly (float From, float To, float BeatsPerPulse)[] choruses = [(32, 48, 4), (64, 80, 2), (112, 128, 1)];
    private static readonly Vector2 paperSize = new(27, 18);
    private static readonly Color nightColor = Color.Hex("16383a");

    [Part] private SceneObject paper = null!, stitches = null!, hexes = null!, skirting = null!;
    [Part] private List<SceneObject> hex = null!;

    private scrPAPPart1BG background = null!;
    private SpriteRenderer panels = null!;
    private float ropesY;

    public override void SetUp()
    {
        SpriteRenderer pattern = Papers.AddPattern(paper, "asleep", paperSize);
        SpriteRenderer crosses = Papers.AddPattern(stitches, "crosses", paperSize);
        // Pattern and stitches share a material, so that they scroll together.
        crosses.SharedMaterial = pattern.Material;
        panels = Papers.AddPattern(skirting, "skirting", new Vector2(paperSize.X, 1.3f));
        ropesY = hexes.Transform.LocalPosition.Y;
        background = new scrPAPPart1BG
        {
            bgRenderer = pattern, bgDarken = crosses, bgTrans = paper.Transform, hexesTrans = hexes.Transform, scrollSpeed = new Vector2(0.3f, 0),
            hexes = [.. hex.Select(MakeRope)],
        };
        paper.Add(background);
        background.DarkenCrosses(false);
        background.ToggleHexes(false);
    }

    public override void RegisterActions()
    {
        mbq(LightOffBeat, () => SetLight(nightColor, beats(0.25f)), () => SetLight(nightColor, 0), LightOnBeat);
        mb(LightOnBeat, () => SetLight(Color.White, beats(0.25f)), LightOnBeat + 1);
        if (IsMotionReduced) return;
        mbq(RopesDownBeat, () => LowerRopes(beats(4)), () => LowerRopes(0), RopesUpBeat);
        mb(RopesUpBeat, RaiseRopes, RopesUpBeat + 4);
        mbq(RopesBackBeat, () => LowerRopes(beats(4)), () => LowerRopes(0), OlderPapersBeat);
        for (float beat = RopesDownBeat + 4; beat < OlderPapersBeat; beat += PhraseBeats)
        {
            int shape = (int)(beat / PhraseBeats) % 2;
            mb(beat, () => background.SetHexShape(shape), beat + PhraseBeats);
        }
        mb(OlderPapersBeat, () => background.ToggleHexes(false), 999);
        foreach ((float from, float to, float beatsPerPulse) in choruses)
        {
            for (float beat = from; beat < to; beat += beatsPerPulse) mb(beat, background.Pulse, -1);
            for (float beat = from + 1; beat < to; beat += 2)
            {
                mb(beat, () => background.DarkenCrosses(true), -1);
                mb(beat + 1, () => background.DarkenCrosses(false), -1);
            }
        }
    }

    /// <summary>The wall panels scroll faster than the path, because they are nearer.</summary>
    public override void Update() => panels.Material.SetFloat(offsetXId, PanelParallax * level.camy.Transform.Position.X);

    private static scrPAPRopeHex MakeRope(SceneObject hex, int index)
    {
        hex.Add(new scrSpriteAnimator { fps = RopeFrameRate });
        var rope = new scrPAPRopeHex
        {
            frames = [.. Content.LoadDrawing("figures/wallpaper")!.GetFrames("rope")], rotationSpeed = index % 2 == 0 ? 24 : -24,
        };
        hex.Add(rope);
        rope.SetAnim(0);
        return rope;
    }

    private void SetLight(Color color, float seconds)
    {
        foreach (SpriteRenderer renderer in (ReadOnlySpan<SpriteRenderer>)[background.bgRenderer, panels])
        {
            Tweens.Kill(renderer);
            renderer.ColorTo(color, seconds);
        }
    }

    private void LowerRopes(float seconds)
    {
        background.ToggleHexes(true);
        hexes.Transform.LocalPosition = new Vector3(0, ropesY + RaisedDistance, 0);
        hexes.Transform.MoveLocalYTo(ropesY, seconds, Ease.OutBack);
    }

    private void RaiseRopes() =>
        hexes.Transform.MoveLocalYTo(ropesY + RaisedDistance, beats(4), Ease.InBack).OnComplete(() => background.ToggleHexes(false));
}
