namespace Tessaroon.Tests.Level;

/// <summary>Base of tests that need the definitions of events or level files from the fixtures.</summary>
public abstract class LevelTest : Engine.EngineTest
{
    static LevelTest() => LevelDefinitions.Load();

    protected static string Fixture(string name) => Path.Combine(AppContext.BaseDirectory, "fixtures", "levels", name);
}
