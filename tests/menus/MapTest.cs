using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Tests.Gameplay;

namespace Tessaroon.Tests.Menus;

/// <summary>Walks on maps like a player, who presses when the moving planet points in the right direction.</summary>
public abstract class MapTest : PlayTest
{
    protected static (int X, int Y) Place => Controller.chosenPlanet.cell;
    protected static scnLevelSelect Map => scnLevelSelect.instance!;

    /// <summary>With an unknown audio output, the game would start with the calibration or offer it on the map.</summary>
    protected MapTest() => scrConductor.currentPreset.confident = true;

    protected void Enter(string scene)
    {
        Scenes.Load(scene);
        RunUntil(static () => scnLevelSelect.instance.Exists() && Controller.currentState == States.PlayerControl);
        Wait(1);
    }

    protected void Wait(double seconds)
    {
        for (int i = 0; i < seconds * 60; i++) Host.RunFrame();
    }

    protected void Steer(PadButton direction)
    {
        Input.Queue(new InputEvent(InputEventKind.PadButtonDown, Button: direction));
        Host.RunFrame();
        Input.Queue(new InputEvent(InputEventKind.PadButtonUp, Button: direction));
        Wait(1);
    }

    protected void Walk(string way)
    {
        foreach (char step in way)
        {
            (int x, int y) = step switch { 'r' => (1, 0), 'l' => (-1, 0), 'u' => (0, 1), _ => (0, -1) };
            (int X, int Y) target = (Place.X + x, Place.Y + y);
            scrPlanet pivot = Controller.chosenPlanet;
            RunUntil(() => Vector3.Distance(
                pivot.other.Transform.Position - pivot.Transform.Position, new Vector3(x, y, 0)) < 0.15f);
            Tap();
            Assert.Equal(target, Place);
        }
    }
}
