using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Binds events to a straight path at 100 beats a minute, so that a tile lasts 0.6 s.</summary>
public abstract class EffectTest : TilePathTest
{
    /// <summary>Prevents frames from loading a level.</summary>
    protected EffectTest() => GCS.internalLevelName = null;

    protected static scrVfxPlus Scheduler => scrVfxPlus.instance;
    protected static scrCamera Camera => scrCamera.instance;

    /// <summary>Builds a straight path with the events, ready to play.</summary>
    protected static void Bind(int tiles, params LevelEvent[] events)
    {
        Build(new float[tiles - 1]);
        scnGame.ApplyEventsToFloors(Tiles, Level, QuorBase.lm, events);
        scnGame.PrepVfx(Tiles, 0, events);
    }

    protected static List<T> EffectsOf<T>(int tile) where T : ffxPlusBase => [.. Tiles[tile].plusEffects.OfType<T>()];

    /// <summary>Runs the scheduler once, at a time of the song.</summary>
    protected static void PassTo(double songTime)
    {
        QuorBase.conductor.hasSongStarted = true;
        QuorBase.conductor.songposition_minusi = songTime;
        Scheduler.Update();
    }
}
