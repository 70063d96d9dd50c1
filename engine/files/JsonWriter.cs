/*
 * Turns a value into JSON text by recursion. Append picks the form by runtime type, and
 * AppendObject and AppendList call it again for what they contain. Strings, names and keys go
 * through AppendText, which quotes and escapes them.
 */
using System.Collections;
using System.Globalization;
using System.Text;

namespace Tessaroon.Engine;

/// <summary>Writes plain values as compact JSON in plain ASCII, which survives every encoding.</summary>
internal readonly struct JsonWriter()
{
    /// <summary>
    /// Not cleared between calls: Write(1) and then Write(2) on one writer returns "12", so each
    /// document needs a new writer.
    /// </summary>
    private readonly StringBuilder output = new();

    public string Write(object? value)
    {
        Append(value);
        return output.ToString();
    }

    private void Append(object? value)
    {
        // The order of cases matters: strings and dictionaries are enumerable too, and enums are
        // formattable, so they must be caught before those general cases.
        switch (value)
        {
            case null:
                output.Append("null");
                break;
            case string text:
                AppendText(text);
                break;
            case bool flag:
                output.Append(flag ? "true" : "false");
                break;
            case Enum name:
                AppendText(name.ToString());
                break;
            // JSON has no form for NaN or the infinities; finite numbers go on to the formattable
            // case.
            case float or double when !double.IsFinite(Convert.ToDouble(value, CultureInfo.InvariantCulture)):
                output.Append('0');
                break;
            case IDictionary members:
                AppendObject(members);
                break;
            case IEnumerable items:
                AppendList(items);
                break;
            // The invariant culture keeps the point in 1.5 where the system's language would write
            // a comma.
            case IFormattable number:
                output.Append(number.ToString(null, CultureInfo.InvariantCulture));
                break;
            default:
                AppendText(value.ToString() ?? "");
                break;
        }
    }

    private void AppendObject(IDictionary members)
    {
        output.Append('{');
        string separator = "";
        foreach (DictionaryEntry member in members)
        {
            output.Append(separator);
            separator = ",";
            // JSON keys must be strings, so the number 5 becomes "5".
            AppendText(Convert.ToString(member.Key, CultureInfo.InvariantCulture) ?? "");
            output.Append(':');
            Append(member.Value);
        }
        output.Append('}');
    }

    private void AppendList(IEnumerable items)
    {
        output.Append('[');
        string separator = "";
        foreach (object? item in items)
        {
            output.Append(separator);
            separator = ",";
            Append(item);
        }
        output.Append(']');
    }

    private void AppendText(string text)
    {
        output.Append('"');
        foreach (char c in text)
        {
            switch (c)
            {
                case '"': output.Append("\\\""); break;
                case '\\': output.Append("\\\\"); break;
                case '\b': output.Append("\\b"); break;
                case '\f': output.Append("\\f"); break;
                case '\n': output.Append("\\n"); break;
                case '\r': output.Append("\\r"); break;
                case '\t': output.Append("\\t"); break;
                case >= ' ' and <= '~': output.Append(c); break;
                default: output.Append("\\u").Append(((int)c).ToString("x4", CultureInfo.InvariantCulture)); break;
            }
        }
        output.Append('"');
    }
}
