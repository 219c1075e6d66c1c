namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>Something that happened in a session, with its numbers and its texts in two lists of their own.</summary>
public class AnalyticsEvent(string eventName)
{
    private readonly List<int> intParameters = [];
    private readonly List<string> stringParameters = [];

    public string EventName { get; } = eventName ?? throw new ArgumentNullException(nameof(eventName));

    public IReadOnlyList<int> IntParameters => intParameters;

    public IReadOnlyList<string> StringParameters => stringParameters;

    public AnalyticsEvent AddParameter(int value)
    {
        intParameters.Add(value);
        return this;
    }

    public AnalyticsEvent AddParameter(string value)
    {
        ArgumentNullException.ThrowIfNull(value);
        stringParameters.Add(value);
        return this;
    }

    public override string ToString() =>
        $"{nameof(AnalyticsEvent)}[name={EventName},int=[{string.Join(',', intParameters)}],str=[{string.Join(',', stringParameters)}]]";
}
