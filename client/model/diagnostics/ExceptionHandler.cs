namespace Brassfold.Common.Model.Logging;

public interface IExceptionHandler
{
    /// <summary>
    /// Raised when an exception is reported, with its message and stack trace for crash reports. Runs on the thread that has logged the
    /// exception.
    /// </summary>
    event Action<string, string>? OnExceptionHandled;

    /// <summary>Reports the exception if it defines its own text for crash reports. Returns false for all other exceptions.</summary>
    bool Handle(Exception exception);
}

/// <summary>Reports the exceptions that define their own text for crash reports.</summary>
public sealed class ExceptionHandler : IExceptionHandler
{
    public event Action<string, string>? OnExceptionHandled;

    public bool Handle(Exception exception)
    {
        if (exception is not IAnalyticsException known) return false;

        try
        {
            OnExceptionHandled?.Invoke(known.MessageSubstitution, known.StackTraceSubstitution);
        }
        catch (Exception)
        {
            // Ignored, so that an error in a listener does not reach the code that is logging an exception.
        }

        return true;
    }
}
