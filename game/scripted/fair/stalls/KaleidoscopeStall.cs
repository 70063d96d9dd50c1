/*
 * Shows turning patterns and nudges the path from beat 624 to about 673. Update turns the petals
 * by frame time, whereas PsytranceUpdate moves the tiles by song beat. PsytranceFadeOut puts the
 * tiles back and fades the scenery.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>Patterns turn in the background, but the path is a straight line with one press per tile.</summary>
public sealed class KaleidoscopeStall : FairPiece
{
    private const float Bpm = 200;
    /// <summary>
    /// Matched to petal by index, so there must be a speed for each petal. The sign sets the
    /// direction.
    /// </summary>
    private static readonly float[] petalDegPerSecond = [14, -22, 30];

    [Part] private List<SpriteRenderer> trance = null!;
    [Part] private List<Transform> petal = null!, mass = null!;

    private List<Vorivi_Sprite> psytrance_bgstuff = [];

    public override void SetUp() => psytrance_bgstuff = HideScenery(trance);

    public override void RegisterActions()
    {
        mb(624, PsytranceSetup, 665);
        mb(625, PsytranceFadeIn, 665);
        mu(629, PsytranceUpdate, 666);
        mb(665, PsytranceFadeOut, -1);
    }

    public override void Update()
    {
        // The fade that starts at beat 665 lasts eight beats, so the petals keep turning until it
        // is over at 673.
        if (songBeat is not (> 623 and < 674)) return;
        for (int i = 0; i < petal.Count; i++) petal[i].LocalEulerDeg += new Vector3(0, 0, petalDegPerSecond[i] * Time.Delta);
    }

    public void PsytranceSetup()
    {
        level.EnableStuff(psytrance_bgstuff);
        // This multiplies the present scale, so a second call would compound the random factors.
        foreach (Transform light in mass) light.LocalScale *= PemmelBGScript.RandF(0.8f, 1.25f);
    }

    public void PsytranceFadeIn() => level.FadeStuff(psytrance_bgstuff, 1, beats(8, Bpm));

    /// <summary>Tiles are nudged on the beat, alternately to one side and to the other, unless effects are reduced.</summary>
    public void PsytranceUpdate()
    {
        if (lowVfx || songBeat is not (> 632.5 and < 664.5)) return;
        for (int tile = tiles.Psytrance.First; tile <= tiles.Psytrance.Last; tile++)
        {
            level.FloorResetPosition(floors[tile]);
            level.FloorBeatVibe(floors[tile], 0.25f, -1, 0, 1, 0);
        }
    }

    public void PsytranceFadeOut()
    {
        // With lowVfx no tile was nudged, so there is nothing to undo.
        if (!lowVfx)
            for (int tile = tiles.Psytrance.First; tile <= tiles.Psytrance.Last; tile++) level.FloorResetPosition(floors[tile]);
        level.FadeStuff(psytrance_bgstuff, 0, beats(8, Bpm));
    }
}
