/*
 * Draws one strip of a pool that is used again and again. Make builds the pictures once and leaves
 * them hidden; Spawn then resets the strip for each new group of six beats. While alive is true,
 * Update compares the tiles' grades in each frame and places the planet by the song's beat. The
 * first strip also takes its scale and height from the beat, in FollowBeat, while the others get
 * them from tweens that Rise starts. Both ways end by clearing alive.
 */
namespace Tessaroon;

/// <summary>
/// A strip of music-box paper that rises into view. It shows the notes of six beats as holes, along which a planet runs. When a
/// tile is hit, its hole jumps out of the strip.
/// </summary>
public sealed class NoteFieldLevel_Notefield : Component
{
    /// <summary>Tempo of the song while these strips are shown.</summary>
    private const float FieldBpm = 114;
    private const float StripBeats = 6, LastStartBeat = 76;
    /// <summary>
    /// Pop uses a tile's index as the index of its hole, so a strip must not get more tiles than
    /// this.
    /// </summary>
    private const int MaxNotes = 8;
    private static readonly Color c4th = new(1, 0.7f, 0.7f, 0.8f), c8th = new(0.7f, 0.7f, 1, 0.8f), c16th = new(1, 1, 0.7f, 0.8f);

    public bool isTutorial;
    public float startBeat;
    public bool alive;
    private readonly List<SpriteRenderer> midspins = [];
    private readonly List<scrFloor> floors = [];
    private readonly List<bool> hitChecks = [];
    private Vorivi_Sprite backboard = null!;
    private SpriteRenderer planet = null!, goal = null!;
    /// <summary>
    /// Extra height that keeps the strip clear of a visible error meter. Spawn reads it once, so it
    /// stays the same while the strip is shown.
    /// </summary>
    private float errorMeterOn;

    private static PemmelBGScript Script => PemmelBGScript.instance!;
    private float FirstStartBeat => isTutorial ? 3 : 34;
    private bool IsFirst => MathF.Abs(startBeat - FirstStartBeat) < 0.05f;

    public static NoteFieldLevel_Notefield Make(Transform parent, bool isTutorial)
    {
        FrameSheet drawing = Content.LoadDrawing("figures/tide")!;
        var thing = new SceneObject("Strip", parent) { Layer = Layers.Screen };
        var field = new NoteFieldLevel_Notefield { isTutorial = isTutorial };
        SpriteRenderer Picture(string name, string frame, int order)
        {
            SpriteRenderer picture = WorldParts.Picture(thing.Transform, name, drawing.Find(frame), order, "FgFlash");
            picture.Object.Layer = Layers.Screen;
            return picture;
        }
        field.backboard = Vorivi_Sprite.AddTo(Picture("Paper", "strip-0", 100).Object, drawing.GetFrames("strip"));
        field.backboard.animate = false;
        for (int i = 0; i < MaxNotes; i++) field.midspins.Add(Picture($"Hole {i}", "hole", 101));
        field.goal = Picture("Goal", "goal", 101);
        field.planet = Picture("Lamp", "lantern", 102);
        thing.Add(field);
        thing.SetActive(false);
        return field;
    }

    /// <summary>
    /// The two lists run in parallel: hitBeats[i] and floorNums[i] belong to the same note. They
    /// are only read during the call, so the caller can refill them for the next strip.
    /// </summary>
    public void Spawn(float start, List<float> hitBeats, List<int> floorNums, bool hasGoal)
    {
        Object.SetActive(true);
        startBeat = start;
        errorMeterOn = scrController.instance.errorMeter.OrNull()?.wrapperRectTransform.Object.IsActive == true ? 0.8f : 0;
        // Strips begin six beats apart, so the remainder alternates between 0 and 6: true for the
        // strips from beats 34 and 46, false for the one from beat 40.
        bool isRed = MathF.Floor(start - FirstStartBeat) % 12 == 0;
        planet.Color = PlanetRenderer.ShownColor(Persistence.GetPlayerColor(isRed));
        hitChecks.Clear();
        floors.Clear();
        foreach (int tile in floorNums)
        {
            hitChecks.Add(false);
            floors.Add(scrLevelMaker.instance.listFloors[tile]);
        }
        for (int i = 0; i < midspins.Count; i++)
        {
            midspins[i].Enabled = i < hitBeats.Count;
            if (i >= hitBeats.Count) continue;
            midspins[i].Color = ColorOf(hitBeats[i]);
            // The middle of the strip is three beats after its start. With start 40, a note on
            // beat 41.5 gets x = -1.5.
            midspins[i].Transform.LocalPosition = new Vector3(hitBeats[i] - start - 3, 0, 0);
            midspins[i].Transform.LocalScale = new Vector3(0.66f);
        }
        goal.Enabled = hasGoal;
        goal.Transform.LocalPosition = new Vector3(3, 0, 0);
        alive = true;
        // A tween left from the previous use would go on changing the scale and height that are
        // set below.
        Tweens.Kill(Transform);
        Transform.LocalScale = Vector3.Zero;
        // Undoes the other frame and the fade that Rise gives the last strip.
        backboard.SetState(0);
        backboard.render.Color = Color.White;
        MovePlanet();
        if (!IsFirst) Rise();
    }

    public override void Update()
    {
        // The text that says how to go on is shown where the strips are.
        if (scrController.instance.currentState is States.Fail2 or States.Won) Object.SetActive(false);
        if (!alive) return;
        // A tile counts as hit once its grade is no longer TooEarly. The check keeps Pop from
        // starting again in each later frame.
        for (int i = 0; i < floors.Count; i++)
            if (!hitChecks[i] && floors[i].grade != HitMargin.TooEarly) Pop(i);
        MovePlanet();
        if (IsFirst) FollowBeat((float)Script.songBeat);
    }

    /// <summary>
    /// Beat 34 or 34.999 gives c4th, 34.5 gives c8th, and any other fraction, such as 34.25, gives
    /// c16th. The tolerance absorbs rounding on both sides of a whole beat.
    /// </summary>
    private static Color ColorOf(float beat)
    {
        float fraction = beat - MathF.Floor(beat);
        return fraction is < 0.005f or > 0.995f ? c4th : MathF.Abs(fraction - 0.5f) < 0.005f ? c8th : c16th;
    }

    /// <summary>
    /// At speed 1, six beats take 6 * 60 / 114, or about 3.16 seconds.
    /// </summary>
    public static float BeatsToSeconds(float beats) => beats * 60 / FieldBpm * Script.speed;

    /// <summary>Shows the strip as a small preview for most of six beats, then in full size, then removes it.</summary>
    private void Rise()
    {
        bool isLast = MathF.Abs(startBeat - LastStartBeat) < 0.05f;
        // The strip from beat 40 shows its preview one beat later. The wait after the preview is
        // shorter by the same beat, so full size is still reached on time.
        float delayBeats = MathF.Abs(startBeat - 40) < 0.05f ? 1 : 0;
        Transform.LocalPosition = new Vector3(0, errorMeterOn - 3.2f, 0);
        TweenGroup moves = Tweens.Group().Wait(BeatsToSeconds(5))
            .Append(Transform.MoveLocalYTo(errorMeterOn - 2.2f, BeatsToSeconds(1), Ease.InOutCubic))
            .Wait(BeatsToSeconds(5));
        // Counted from six beats before the start, the preview grows in beat 0 to 1 and full size
        // comes in beat 5 to 6, just as the strip's own notes begin.
        TweenGroup scales = Tweens.Group().Wait(BeatsToSeconds(delayBeats)).Append(Transform.ScaleTo(0.6f, BeatsToSeconds(1), Ease.InOutCubic))
            .Wait(BeatsToSeconds(4 - delayBeats)).Append(Transform.ScaleTo(1, BeatsToSeconds(1), Ease.InOutCubic));
        if (isLast)
        {
            backboard.SetState(1);
            scales.Append(backboard.render.FadeTo(0, BeatsToSeconds(4)).WithEase(Ease.Linear));
        }
        else
        {
            moves.Append(Transform.MoveLocalYTo(errorMeterOn - 1.8f, BeatsToSeconds(1), Ease.InOutCubic));
            scales.Wait(BeatsToSeconds(5)).Append(Transform.ScaleTo(new Vector3(1, 0, 1), BeatsToSeconds(1), Ease.InOutCubic));
        }
        // This comes after 12 beats, six after the strip's start, or after 11 for the last strip,
        // which has no closing move.
        moves.WithTarget(Transform).OnComplete(() => alive = false);
        scales.WithTarget(Transform);
    }

    private void Pop(int note)
    {
        hitChecks[note] = true;
        SpriteRenderer hole = midspins[note];
        hole.Transform.MoveLocalYTo(0.4f, BeatsToSeconds(0.5f), Ease.OutExpo);
        hole.FadeTo(0, BeatsToSeconds(0.5f)).WithEase(Ease.InQuad).WithDelay(BeatsToSeconds(0.5f) + 0.1f * Script.speed);
    }

    private void MovePlanet()
    {
        // Position on the strip, in beats from its middle.
        float x = (float)Script.songBeat - startBeat - 3;
        // The planet grows during the beat before the strip's start: x = -4 gives 0, -3.5 gives
        // 0.875 and -3 gives 1. Past x = 3 it shrinks along the mirrored curve.
        float size = x < -4 ? 0 : x < -3 ? MathF.Pow(x + 3, 3) + 1 : x < 3 ? 1 : 1 - MathF.Pow(x - 3, 3);
        // On the last strip it shrinks from the middle on and is gone at x = 2, the beat on which
        // Rise ends that strip.
        if (MathF.Abs(startBeat - LastStartBeat) < 0.05f && x > 0) size = 1 - MathF.Min(x * 0.5f, 1);
        planet.Enabled = x is >= -3.999f and < 3.999f;
        planet.Transform.LocalPosition = new Vector3(x, 0, 0);
        planet.Transform.LocalScale = new Vector3(0.6f * MathF.Max(0, size));
    }

    /// <summary>
    /// Moves the first strip, which replaces no other one: it appears two beats early, without a preview, and follows the beat
    /// itself.
    /// </summary>
    private void FollowBeat(float beat)
    {
        // Eases out over one beat: for start 34, it is 0 at beat 32, 0.875 at 32.5 and 1 from 33
        // on. exitProgress does the same from beat 39 to 40.
        float entryProgress = MathF.Pow(Math.Clamp(beat - (startBeat - 2), 0, 1) - 1, 3) + 1;
        float exitProgress = MathF.Pow(Math.Clamp(beat - (startBeat + StripBeats - 1), 0, 1) - 1, 3) + 1;
        Transform.LocalScale = beat < startBeat - 2 ? Vector3.Zero : new Vector3(entryProgress, entryProgress * (1 - exitProgress), 1);
        Transform.LocalPosition = new Vector3(0, errorMeterOn - 3.2f + entryProgress + 0.4f * exitProgress, 0);
        // By now exitProgress is 1, so the strip has just been set to zero height and stays
        // invisible when updates end.
        if (beat >= startBeat + StripBeats) alive = false;
    }
}
