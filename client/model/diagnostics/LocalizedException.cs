namespace Brassfold.Common.Model.Logging;

/// <summary>An exception with the keys of the texts that the player sees.</summary>
public interface ILocalizedException
{
    string TitleKey { get; }
    string MessageKey { get; }
}

/// <summary>An exception with its own texts for crash reports. They replace its message and its stack trace there.</summary>
public interface IAnalyticsException
{
    string MessageSubstitution { get; }
    string StackTraceSubstitution { get; }
}

/// <summary>Wraps an exception and adds the texts for the player and for crash reports.</summary>
public abstract class LocalizedException(Exception inner, string titleKey, string messageKey, string stackTraceSubstitution)
    : Exception(inner.Message, inner), ILocalizedException, IAnalyticsException
{
    public string TitleKey => titleKey;

    public string MessageKey => messageKey;

    public string MessageSubstitution => InnerException!.GetString().Trim('\r', '\n', '\0');

    public string StackTraceSubstitution => stackTraceSubstitution;
}
