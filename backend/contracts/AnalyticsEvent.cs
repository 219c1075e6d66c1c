/*
 * Builds one event through chained AddParameter calls, where the argument's type picks the list
 * that receives the value.
 */
namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>An analytics event with separate lists of numbers and texts.</summary>
public class AnalyticsEvent(string eventName)
{
    /// <summary>
    /// Order is kept only within each list: adding 5, "a", 7 gives int=[5,7] and str=[a].
    /// </summary>
    private readonly List<int> intParameters = [];
    private readonly List<string> stringParameters = [];

    public string EventName { get; } = eventName ?? throw new ArgumentNullException(nameof(eventName));

    /// <summary>
    /// This is a live view, so parameters added later appear in it too.
    /// </summary>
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
