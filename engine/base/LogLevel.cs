/*
 * Ranks entries by severity: Log counts Error and everything above it.
 */
namespace Tessaroon.Engine;

public enum LogLevel
{
    Message,
    Warning,
    Error,
    Exception,
}
