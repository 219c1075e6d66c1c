namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>An event in two formats: named values for external services, and lists of texts and numbers for our backend.</summary>
/// <remarks>Dashboards rely on every key, name and position. Do not change them, not even the misspelled ones.</remarks>
public abstract class BaseAnalyticsEvent(
    IReadOnlyList<Param> named, IReadOnlyList<string?>? texts = null, IReadOnlyList<int>? numbers = null)
{
    public virtual string Key => GetType().Name;

    public IReadOnlyList<Param> Params => named;

    public IReadOnlyList<string?> StringParams => texts ?? [];

    public IReadOnlyList<int> IntParams => numbers ?? [];

    public virtual void Send()
    {
        OxmireAnalytics.LogEvent(Key, StringParams, IntParams);
        OxmireAnalytics.LogEvent(Key, Params);
    }

    protected static string Lower(Enum value) => value.ToString().ToLowerInvariant();

    protected static string Required(string? text, string name) => string.IsNullOrEmpty(text) ? throw new ArgumentException(name) : text;
}

public abstract class ParameterlessAnalyticsEvent() : BaseAnalyticsEvent([]);

/// <summary>A base class for events whose only parameter is a text.</summary>
public abstract class TextAnalyticsEvent(string name, string? value) : BaseAnalyticsEvent([(name, value)], [value]);

/// <summary>A base class for events whose only parameter is a number.</summary>
public abstract class NumberAnalyticsEvent(string name, int value) : BaseAnalyticsEvent([(name, value)], numbers: [value]);

/// <summary>A base class for events whose parameters are one text and one number.</summary>
public abstract class TextAndNumberAnalyticsEvent(string textName, string? text, string numberName, int number)
    : BaseAnalyticsEvent([(textName, text), (numberName, number)], [text], [number]);
