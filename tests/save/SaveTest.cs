using Tessaroon.Engine;
using Tessaroon.Tests.Engine;

namespace Tessaroon.Tests.Save;

/// <summary>Gives each test a data folder of its own and the saved state of a fresh start.</summary>
public abstract class SaveTest : EngineTest
{
    private readonly List<LogEntry> log = [];

    protected SaveTest()
    {
        Folder = Directory.CreateTempSubdirectory("tessaroon-").FullName;
        AppFolders.Data = Folder;
        Persistence.Unload();
        QelString.UseLanguage(SystemLanguage.English);
        Log.Written += log.Add;
    }

    protected string Folder { get; }
    protected string General => Path.Combine(Folder, "data.sav");
    protected string Custom => Path.Combine(Folder, "custom_data.sav");
    protected IEnumerable<string> Logged => log.Select(static entry => entry.Text);

    /// <summary>Loads the saves again, as after a restart of the program.</summary>
    protected static void Restart()
    {
        Persistence.Unload();
        Persistence.Load();
    }

    public override void Dispose()
    {
        Log.Written -= log.Add;
        RunningCopy.End();
        // Delete the folder only afterwards, because some objects save when they are destroyed.
        base.Dispose();
        Persistence.Unload();
        TemporaryFiles.Close();
        QelDirectory.Delete(Folder);
        GC.SuppressFinalize(this);
    }
}
