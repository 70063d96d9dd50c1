using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>A component that levels can add to a decoration by name.</summary>
/// <param name="ExampleMembers">The most useful members with example values, as JSON without quotes around the names.</param>
public sealed partial record AddableBehaviour(string Name, string ExampleMembers, Func<Component> Make)
{
    /// <summary>The component with its example members, as written into a level.</summary>
    public string ExampleText => $"\"{Name}\": {{{MemberNamePattern().Replace(ExampleMembers, "\"$1\":")}}}";

    [GeneratedRegex(@"(\w+):")]
    private static partial Regex MemberNamePattern();
}
