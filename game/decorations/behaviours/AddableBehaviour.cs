using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>A component that levels can add to a decoration by name.</summary>
/// <param name="Members">The most useful members with example values, as JSON without quotes around the names.</param>
public sealed partial record AddableBehaviour(string Name, string Members, Func<Component> Make)
{
    /// <summary>The component with its example members, as written into a level.</summary>
    public string Text => $"\"{Name}\": {{{MemberName().Replace(Members, "\"$1\":")}}}";

    [GeneratedRegex(@"(\w+):")]
    private static partial Regex MemberName();
}
