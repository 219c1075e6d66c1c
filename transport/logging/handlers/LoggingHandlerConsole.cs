namespace Tarnel.Logging.Handlers;

/// <summary>Writes log messages to the standard output.</summary>
public class LoggingHandlerConsole : LoggingHandlerBase
{
    public LoggingHandlerConsole()
    {
    }

    public LoggingHandlerConsole(ILoggingFormatter formatter) : base(formatter)
    {
    }

    protected override void Write(string message)
    {
        try
        {
            Console.WriteLine(message);
        }
        catch (IOException)
        {
            // The output may be a file on a full disk. The calling code must not fail because of that, and the error cannot be reported
            // elsewhere.
        }
    }
}
