using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests;

/// <summary>Builds paths in the game scene, without running a frame of it.</summary>
public abstract class TilePathTest : EngineTest
{
    protected const float Bpm = 100;

    static TilePathTest() => LevelDefinitions.Load();

    protected TilePathTest()
    {
        GameScenes.Register();
        Scenes.SetActive(Scenes.LoadAdditively(GCNS.sceneGame));
        scrConductor conductor = QuorBase.conductor;
        conductor.bpm = Bpm;
        conductor.crotchetAtStart = 60.0 / Bpm;
        conductor.countdownTicks = 4;
        conductor.song.Pitch = 1;
        QuorBase.controller.gameworld = true;
        QuorBase.controller.tileShape = TileShape.Short;
        Level.Setup();
        Level.songSettings["bpm"] = Bpm;
    }

    protected static LevelData Level => scnGame.instance.levelData;
    protected static List<scrFloor> Tiles => QuorBase.lm.listFloors;

    protected static void Build(params float[] angles)
    {
        QuorBase.lm.floorAngles = angles;
        QuorBase.lm.MakeLevel();
    }

    /// <summary>Applies the events to the tiles, and calculates their times.</summary>
    protected static void Apply(params LevelEvent[] events) => scnGame.SetUpTiles(Tiles, Level, QuorBase.lm, events);

    /// <summary>Creates an event. Values that aren't given have the defaults of its type.</summary>
    protected static LevelEvent Event(int tile, LevelEventType type, params (string Key, object Value)[] values)
    {
        var levelEvent = new LevelEvent(tile, type);
        foreach ((string key, object value) in values) levelEvent[key] = value;
        return levelEvent;
    }
}
