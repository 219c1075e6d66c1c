namespace Tarnel.Logging.Handlers;

/// <summary>Writes log lines to the standard output.</summary>
public class LoggingHandlerConsole : LoggingHandlerBase
{
    public LoggingHandlerConsole()
    {
    }

    public LoggingHandlerConsole(ILoggingFormatter formatter) : base(formatter)
    {
    }

    protected override void Write(string message) => Console.WriteLine(message);
}
