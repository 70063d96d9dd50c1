namespace Tessaroon.Tests.Level;

/// <summary>Knows the event definitions and starts from an empty world.</summary>
public abstract class LevelTest : Engine.EngineTest
{
    static LevelTest() => LevelDefinitions.Load();

    protected static string Fixture(string name) => Path.Combine(AppContext.BaseDirectory, "fixtures", "levels", name);
}
