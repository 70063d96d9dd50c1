namespace Tessaroon.Probe;

/// <summary>A command of `./probe`. To add another, create a class here and add it to the list in Program.cs.</summary>
internal interface ICommand
{
    string Name { get; }
    string Usage { get; }
    /// <summary>Further help after the usage, such as the format of the files that the command reads.</summary>
    string Details => "";

    /// <summary>Returns the exit status, for example 0 for success and 2 if the level can't be loaded.</summary>
    int Run(string[] arguments);
}
