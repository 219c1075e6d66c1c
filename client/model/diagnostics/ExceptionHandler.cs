namespace Brassfold.Common.Model.Logging;

public interface IExceptionHandler
{
    /// <summary>Raised with message and stack trace, on whichever thread has logged the failure.</summary>
    event Action<string, string>? OnExceptionHandled;

    /// <summary>Reports a failure that says itself how; false for any other.</summary>
    bool Handle(Exception exception);
}

/// <summary>Reports those failures that have texts of their own for crash reports.</summary>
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
            // Whoever logs a failure must not get another one for it.
        }

        return true;
    }
}
