namespace Tessaroon.Probe;

/// <summary>One word that `./probe` understands. To add another, write its class here and put it into Program's table.</summary>
internal interface ICommand
{
    string Name { get; }
    string Usage { get; }
    /// <summary>Lines behind the usage, for whoever uses this command: what the files hold that it reads.</summary>
    string Details => "";

    /// <summary>Gives the exit status: 0 when it did its work, 2 when the level cannot be loaded.</summary>
    int Run(string[] arguments);
}
