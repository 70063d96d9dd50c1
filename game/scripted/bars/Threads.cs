namespace Tessaroon;

/// <summary>Four threads that bob up and down one after the other, with light running along them.</summary>
public sealed class Threads : StoryPiece
{
    private static readonly Vector2 size = new(26, 2.4f);
    private static readonly int apexId = Shader.PropertyId("_FadeApex"), scaleId = Shader.PropertyId("_FadeScale"),
        ringId = Shader.PropertyId("_RingEffect");

    private static readonly Color goldColor = Color.Hex("fff0b8");

    [Part] private List<SceneObject> thread = null!;

    public List<Vorivi_Sprite> threads = [];
    public List<Vector3> threadpos = [];

    private Color[] originalColors = null!;

    public override void SetUp()
    {
        for (int i = 0; i < thread.Count; i++) SetUpThread(thread[i], i);
        threads = thread.ConvertAll(static thing => Vorivi_Sprite.AddTo(thing, []));
        originalColors = [.. threads.Select(static thread => thread.render.Color)];
        threadpos = threads.ConvertAll(static thread => thread.Transform.LocalPosition);
    }

    public override void RegisterActions()
    {
        Action[] showThread = [Thread1, Thread2, Thread3, Thread4];
        mb(19.5f, Thread1Long, 21);
        for (int k = 0; k < 12; k++) mb(30 + 4 * k, showThread[(k + 2) % 4], 31 + 4 * k);
        for (int k = 0; k < 23; k++) mb(80 + 4 * k, showThread[k % 4], 81 + 4 * k);
        mb(224, Thread1Final, 225);
        if (!slumpo) return;
        if (!lowVfx)
        {
            mb(252, Thread1, 360);
            mb(252, Thread2, 360);
        }
        mb(368, Thread1Final, 999);
    }

    public override void Update()
    {
        float goldFraction = GoldFractionAt(songBeat);
        for (int i = 0; i < threads.Count; i++)
        {
            threads[i].Transform.LocalPosition =
                threadpos[i] + new Vector3(0, 0.1f * MathF.Sin((float)songBeat * MathF.PI / 8 + i * 1.57075f), 0);
            threads[i].render.Color = Color.Mix(originalColors[i], goldColor, goldFraction);
        }
    }

    /// <summary>
    /// How golden the threads are: fully from beat 208 on, but in the harder variant not between beats 248 and 368.
    /// </summary>
    private float GoldFractionAt(double beat)
    {
        float goldFraction = Motion.SmoothStep(beat, 204, 208);
        return slumpo ? goldFraction - Motion.SmoothStep(beat, 248, 252) + Motion.SmoothStep(beat, 364, 368) : goldFraction;
    }

    public void Thread1() => Pulse(0);
    public void Thread2() => Pulse(1);
    public void Thread3() => Pulse(2);
    public void Thread4() => Pulse(3);

    public void Thread1Long()
    {
        for (int i = 0; i < 2 && !lowQual; i++) Glow(threads[i], 3, 1.5f, 12, waitBeats: 2 * i);
    }

    /// <summary>
    /// A slow light runs along two threads and spreads over their whole length on its way: at beat 224, where the normal variant
    /// ends, and in the harder one once more near its end.
    /// </summary>
    public void Thread1Final()
    {
        for (int i = 0; i < 2 && !lowQual; i++)
        {
            Glow(threads[i], 3, 1.5f, 24, waitBeats: 2 * i);
            AnimateProperty(threads[i], ringId, 1, 0, 24, waitBeats: 2 * i);
        }
    }

    /// <summary>Draws a thread. Each one hangs in a different wave.</summary>
    private static void SetUpThread(SceneObject target, int index)
    {
        Material line = WorldParts.Fill(target, size, "Scenery/Thread").Material;
        line.SetVector("_Size", new Vector4(size, 0, 0));
        line.SetFloat("_Waves", 1.3f + 0.35f * index);
        line.SetFloat("_Phase", 0.31f * index);
    }

    private void Pulse(int index)
    {
        if (lowQual) return;
        threads[index].render.Material.SetFloat(ringId, 1);
        Glow(threads[index], 3.5f, 1, 12);
    }

    /// <summary>Light runs along a thread, from before its beginning to far beyond its end.</summary>
    private void Glow(Vorivi_Sprite thread, float end, float width, float durationBeats, float waitBeats = 0)
    {
        AnimateProperty(thread, apexId, -0.4f, end, durationBeats, waitBeats);
        AnimateProperty(thread, scaleId, 0.5f, width, durationBeats, waitBeats);
    }

    private void AnimateProperty(Vorivi_Sprite thread, int propertyId, float from, float to, float durationBeats, float waitBeats)
    {
        Material material = thread.render.Material;
        Tween Change(float end, float seconds) =>
            Tweens.To(() => material.GetFloat(propertyId), value => material.SetFloat(propertyId, value), end, seconds)
                .WithEase(Ease.Linear);
        Tweens.Group().Wait(beats(waitBeats)).Append(Change(from, 0)).Append(Change(to, beats(durationBeats))).WithTarget(thread);
    }
}
