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

    protected override void Write(string message)
    {
        try
        {
            Console.WriteLine(message);
        }
        catch (IOException)
        {
            // The output may go to a file on a full disk. Whoever logs must not fail for that, and there is nobody else to tell.
        }
    }
}
