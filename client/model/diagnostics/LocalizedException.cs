namespace Brassfold.Common.Model.Logging;

/// <summary>A failure that names the texts which the player is shown for it.</summary>
public interface ILocalizedException
{
    string TitleKey { get; }
    string MessageKey { get; }
}

/// <summary>A failure that crash reports group by what it says here, not by its own message and stack.</summary>
public interface IAnalyticsException
{
    string MessageSubstitution { get; }
    string StackTraceSubstitution { get; }
}

/// <summary>Wraps a cause in the texts for the player and those for crash reports.</summary>
public abstract class LocalizedException(Exception inner, string titleKey, string messageKey, string stackTraceSubstitution)
    : Exception(inner.Message, inner), ILocalizedException, IAnalyticsException
{
    public string TitleKey => titleKey;

    public string MessageKey => messageKey;

    public string MessageSubstitution => InnerException!.GetString().Trim('\r', '\n', '\0');

    public string StackTraceSubstitution => stackTraceSubstitution;
}
