/*
 * Maps each published file to the package folder it came from, then writes one section per package
 * into a single text file. Execute drives the run: PackageOf turns file paths into folders, and
 * Describe reads each folder's nuspec and licence files and appends to a shared StringBuilder. A
 * package without licence information is logged as an error, which makes the build task fail at
 * the end.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text;
using System.Xml.Linq;
using Microsoft.Build.Framework;
using Microsoft.Build.Utilities;

/// <summary>
/// Writes THIRD-PARTY-NOTICES.txt: the makers and licences of the libraries and fonts in the folder for players.
/// Publishing.targets runs this class, which isn't part of the game.
/// </summary>
public class CollectNotices : Task
{
    private static readonly string Line = new string('-', 80);

    /// <summary>All published files. If a file comes from a package, its path contains the package's name.</summary>
    [Required] public ITaskItem[] Files { get; set; }
    [Required] public string PackagesFolder { get; set; }
    [Required] public string Notices { get; set; }

    public override bool Execute()
    {
        var text = new StringBuilder("Tessaroon includes the following third-party components, each under its own licence.\n");
        // Several files can come from one package, so folders are made distinct. Files from
        // outside the packages folder give null and are dropped.
        foreach (string folder in Files.Select(PackageOf).Where(folder => folder != null).Distinct().OrderBy(folder => folder))
            Describe(folder, text);
        Directory.CreateDirectory(Path.GetDirectoryName(Notices));
        File.WriteAllText(Notices, text.ToString());
        // Describe logs an error and returns instead of throwing, so one run reports each package
        // that lacks a licence before the task fails.
        return !Log.HasLoggedErrors;
    }

    /// <summary>
    /// The folder of the package that a file comes from: "…/packages/name/1.2.3" for "…/packages/name/1.2.3/lib/some.dll".
    /// </summary>
    private string PackageOf(ITaskItem file)
    {
        // Ending the root with exactly one separator keeps a sibling such as "packages-old" from
        // matching "packages".
        string root = Path.GetFullPath(PackagesFolder).TrimEnd('/', '\\') + Path.DirectorySeparatorChar;
        string path = file.GetMetadata("FullPath");
        if (!path.StartsWith(root, StringComparison.OrdinalIgnoreCase)) return null;
        string[] parts = path.Substring(root.Length).Split(Path.DirectorySeparatorChar);
        // Name, version and at least one more part are needed: "name/1.2.3/lib/some.dll" has four
        // parts and gives "name/1.2.3" under the root.
        return parts.Length > 2 ? Path.Combine(root, parts[0], parts[1]) : null;
    }

    private void Describe(string folder, StringBuilder text)
    {
        // Single throws unless the folder holds exactly one nuspec. The first element under its
        // root is the metadata, whose children are read below.
        XElement about = XDocument.Load(Directory.GetFiles(folder, "*.nuspec").Single()).Root.Elements().First();
        // Compares local names because the XML namespace differs between nuspec schemas. A missing
        // element gives an empty string.
        string ElementText(string name) => about.Elements().FirstOrDefault(part => part.Name.LocalName == name)?.Value.Trim() ?? "";

        XElement licence = about.Elements().FirstOrDefault(part => part.Name.LocalName == "license");
        string[] files = Directory.GetFiles(folder).Where(IsNotice).OrderBy(file => file).ToArray();
        // Only a licence of type "expression", such as MIT, holds a name. For type "file" the
        // value is a path, so the name stays empty.
        string address = ElementText("licenseUrl"), name = licence?.Attribute("type")?.Value == "expression" ? licence.Value.Trim() : "";
        if (files.Length == 0 && name == "" && address == "")
        {
            Log.LogError($"The package {ElementText("id")} {ElementText("version")} states no licence, so it cannot be given to players");
            return;
        }

        text.Append($"\n{Line}\n{ElementText("id")} {ElementText("version")}\n{Line}\n");
        var lines = new List<string> { ElementText("copyright"), $"By {ElementText("authors")}", ElementText("projectUrl") };
        if (name != "") lines.Add($"Licence: {name}, {address}");
        foreach (string line in lines.Where(line => line != "")) text.Append(line).Append('\n');
        foreach (string file in files)
            text.Append('\n').Append(File.ReadAllText(file).Replace("\r\n", "\n").Trim()).Append('\n');
    }

    private static bool IsNotice(string file)
    {
        string name = Path.GetFileName(file).ToLowerInvariant();
        // The prefix "licen" covers both spellings, LICENSE and LICENCE.
        return name.StartsWith("licen") || name.Contains("notice") || name.StartsWith("copying");
    }
}
