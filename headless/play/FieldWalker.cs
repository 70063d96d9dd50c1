using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Walks through the free-roam fields of a level: presses when the orbiting planet points in the direction of the next step.
/// Finds the coins of the fair on its own.
/// </summary>
/// <param name="stepsByField">
/// The steps in each field: "U", "D", "L" and "R" for the directions, and "." to wait for the next beat in <c>waitBeats</c>.
/// </param>
internal sealed class FieldWalker(HeadlessHost host, IReadOnlyList<string> stepsByField, params double[] waitBeats)
{
    /// <summary>Cosine of the largest angle between the planet and the direction of the step.</summary>
    private const float MinDirectionCosine = 0.98f;

    private int currentField = -1, nextStep, nextWait;

    private static scrController Controller => scrController.instance;

    /// <summary>The steps for our own levels, which leave deadly tiles in time and stay ahead of the beam.</summary>
    public static FieldWalker ForLevel(string level, HeadlessHost host) => level switch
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
        if (Controller.currFloor is not { freeroamGenerated: true } currentTile) return;
        if (PemmelBGScript.instance is Vorivi { island.IsSafeStepToCoin: true }) host.Press(KeyCode.Space);
        else if (currentTile.freeroamRegion < stepsByField.Count) StepInField(currentTile.freeroamRegion);
    }

    private void StepInField(int region)
    {
        if (region != currentField) (currentField, nextStep) = (region, 0);
        if (nextStep >= stepsByField[currentField].Length || Controller.curFreeRoamSection != currentField) return;
        if (stepsByField[currentField][nextStep] == '.')
        {
            if (PemmelBGScript.instance!.songBeat < waitBeats[nextWait]) return;
            nextWait++;
            nextStep++;
        }
        scrPlanet pivot = Controller.chosenPlanet;
        Vector3 planetDirection = Vector3.Normalize(pivot.next.Transform.Position - pivot.Transform.Position);
        Vector3 stepDirection = stepsByField[currentField][nextStep] switch
        {
            'U' => Vector3.UnitY,
            'D' => -Vector3.UnitY,
            'L' => -Vector3.UnitX,
            _ => Vector3.UnitX,
        };
        if (Vector3.Dot(planetDirection, stepDirection) < MinDirectionCosine) return;
        host.Press(KeyCode.Space);
        nextStep++;
    }
}
