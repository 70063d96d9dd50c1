using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Walks through the free-roam fields of a level: presses when the orbiting planet points in the direction of the next step.
/// Finds the coins of the fair on its own.
/// </summary>
/// <param name="ways">
/// The steps in each field: "U", "D", "L" and "R" for the directions, and "." to wait for the next beat in <c>waits</c>.
/// </param>
internal sealed class FieldWalker(HeadlessHost host, IReadOnlyList<string> ways, params double[] waits)
{
    /// <summary>Cosine of the largest angle between the planet and the direction of the step.</summary>
    private const float Straight = 0.98f;

    private int field = -1, next, waited;

    private static scrController Controller => scrController.instance;

    /// <summary>The steps for our own levels, which leave deadly tiles in time and stay ahead of the beam.</summary>
    public static FieldWalker Through(string level, HeadlessHost host) => level switch
    {
        "T3-1" => new(host, ["R.L.R.L.R"], 22, 28, 34, 40),
        "T5-2" => new(host, ["", "RR"]),
        "T5-X" => new(host, ["RR", "", "RR", "R", "RR.L", "UURRRRDDDRRRRRUUUURRRRRRRRDDDRRRRRR"], 150.2),
        _ => new(host, []),
    };

    /// <summary>Call this before each frame.</summary>
    public void Walk()
    {
        host.Release(KeyCode.Space);
        if (Controller.currFloor is not { freeroamGenerated: true } here) return;
        if (PemmelBGScript.instance is Vorivi { island.PointsAtCoin: true }) host.Press(KeyCode.Space);
        else if (here.freeroamRegion < ways.Count) GoOn(here.freeroamRegion);
    }

    private void GoOn(int region)
    {
        if (region != field) (field, next) = (region, 0);
        if (next >= ways[field].Length || Controller.curFreeRoamSection != field) return;
        if (ways[field][next] == '.')
        {
            if (PemmelBGScript.instance!.songBeat < waits[waited]) return;
            waited++;
            next++;
        }
        scrPlanet pivot = Controller.chosenPlanet;
        Vector3 hand = Vector3.Normalize(pivot.next.Transform.Position - pivot.Transform.Position);
        Vector3 way = ways[field][next] switch
        {
            'U' => Vector3.UnitY,
            'D' => -Vector3.UnitY,
            'L' => -Vector3.UnitX,
            _ => Vector3.UnitX,
        };
        if (Vector3.Dot(hand, way) < Straight) return;
        host.Press(KeyCode.Space);
        next++;
    }
}
