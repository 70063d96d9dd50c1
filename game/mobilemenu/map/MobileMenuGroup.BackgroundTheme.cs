/*
 * Reads a row's colours and picture number from its map entry, leaving null whatever the entry
 * lacks, so that WithDefaults can fill just those gaps from another theme.
 */
namespace Tessaroon;

public sealed partial class MobileMenuGroup
{
    /// <summary>The colours behind a row. What is missing comes from the map's first row.</summary>
    public struct BackgroundTheme
    {
        public Color? backgroundColor, gradientColor, cloudColor;
        /// <summary>Another picture in place of the sky.</summary>
        public int? backgroundId;

        /// <summary>
        /// Writes to this struct and returns it, so on a copy, such as a readonly field, only the
        /// returned value is filled. What is null in both themes stays null.
        /// </summary>
        public BackgroundTheme WithDefaults(BackgroundTheme defaultTheme)
        {
            backgroundColor ??= defaultTheme.backgroundColor;
            gradientColor ??= defaultTheme.gradientColor;
            cloudColor ??= defaultTheme.cloudColor;
            backgroundId ??= defaultTheme.backgroundId;
            return this;
        }

        internal static BackgroundTheme Decode(Dictionary<string, object?> entry)
        {
            // Absent text gives null without reaching HexToColor.
            Color? ReadColor(string name) =>
                entry.Optional<string?>(name, null) is { } text ? QelUtils.HexToColor(text) : null;
            return new BackgroundTheme
            {
                backgroundColor = ReadColor("backgroundColor"),
                gradientColor = ReadColor("gradientColor"),
                cloudColor = ReadColor("cloudColor"),
                backgroundId = entry.Optional<int?>("backgroundID", null),
            };
        }
    }
}
