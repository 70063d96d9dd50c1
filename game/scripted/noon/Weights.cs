/*
 * Remembers where each weight rests, hides them, and shows them from beat 238. Every update then
 * sets the position anew, as the resting place plus an offset that depends only on the beat, so
 * that nothing accumulates. In low quality, they stay hidden.
 */
namespace Tessaroon;

/// <summary>
/// The pine-cone weights of the clock come down when it has struck twelve, and swing (unless effects are reduced) until the sky
/// turns back.
/// </summary>
public sealed class Weights : StoryPiece
{
    private const double DescendBeat = 238, AscendBeat = 313;
    private const float HiddenOffsetY = 7, SwingDeg = 5;

    [Part("totem")] public List<SpriteRenderer> totems = null!;

    private readonly List<Vector3> startPositions = [];

    public override void SetUp()
    {
        foreach (SpriteRenderer totem in totems)
        {
            startPositions.Add(totem.Transform.LocalPosition);
            totem.Enabled = false;
        }
    }

    public override void RegisterActions()
    {
        if (!lowQual) mb(238, TotemsVisible, 999);
    }

    public override void Update()
    {
        if (songBeat < DescendBeat || lowQual) return;
        float down = (float)Math.Clamp((songBeat - DescendBeat) / 2, 0, 1), up = (float)Math.Clamp((songBeat - AscendBeat) / 3, 0, 1);
        // Goes from 0 to 1, but passes 1 on the way: halfway down, it is 1.0875, so the weights
        // hang about 0.6 below their resting place before they settle.
        float overshoot = 1 + 2.7f * MathF.Pow(down - 1, 3) + 1.7f * MathF.Pow(down - 1, 2);
        for (int i = 0; i < totems.Count; i++)
        {
            totems[i].Transform.LocalPosition = startPositions[i] + new Vector3(0, HiddenOffsetY * (1 - overshoot + up * up), 0);
            if (!lowVfx) totems[i].Transform.LocalEulerDeg = new Vector3(0, 0, SwingDeg * MathF.Sin((float)songBeat * MathF.PI + i));
        }
    }

    public void TotemsVisible()
    {
        foreach (SpriteRenderer totem in totems) totem.Enabled = true;
    }
}
