namespace Brassfold.Cinderlot.ViewModel.Developer;

/// <summary>Something to be chosen: typing narrows the options down, of which the first ten are offered.</summary>
public interface IToolPick
{
    /// <summary>There is something to choose from.</summary>
    IReadOnlyModelItem<bool> IsOpen { get; }

    IReadOnlyModelItem<string> Typed { get; }

    /// <summary>The text of what was chosen, or null.</summary>
    IReadOnlyModelItem<string?> Chosen { get; }

    IReadOnlyModelItem<IReadOnlyList<string>> Options { get; }

    void Type(string text);
    void Choose(int option);

    /// <summary>Gives the choice back.</summary>
    void Clear();
}

/// <inheritdoc cref="IToolPick"/>
/// <param name="keyOf">What a candidate is searched by.</param>
/// <param name="textOf">What it is shown as.</param>
public sealed class ToolPick<T>(Func<T, string> keyOf, Func<T, string> textOf) : IToolPick where T : class
{
    private const int MostOptions = 10;

    private readonly ModelItem<bool> isOpen = new(false);
    private readonly ModelItem<string> typed = new("");
    private readonly ModelItem<string?> chosen = new(null);
    private readonly ModelItem<IReadOnlyList<string>> options = new([]);
    private IReadOnlyList<T> candidates = [];

    /// <summary>Raised when something is chosen or given back.</summary>
    public event Action? OnChosen;

    public T? Value { get; private set; }

    public IReadOnlyModelItem<bool> IsOpen => isOpen;

    public IReadOnlyModelItem<string> Typed => typed;

    public IReadOnlyModelItem<string?> Chosen => chosen;

    public IReadOnlyModelItem<IReadOnlyList<string>> Options => options;

    private IEnumerable<T> Matches =>
        candidates.Where(candidate => keyOf(candidate).Contains(typed.Value, StringComparison.Ordinal)).Take(MostOptions);

    /// <summary>Has the choice made anew, among other candidates.</summary>
    public void Offer(IEnumerable<T> newCandidates)
    {
        candidates = [.. newCandidates];
        Clear();

        // Notifies also of the next choice in a row.
        isOpen.Set(false);
        isOpen.Set(candidates.Count > 0);
    }

    public void Type(string text)
    {
        typed.Set(text);
        ShowOptions();
    }

    public void Choose(int option) => Set(Matches.ElementAt(option));

    public void Clear()
    {
        typed.Set("");
        Set(null);
    }

    /// <summary>Gives the choice back, but keeps what was typed.</summary>
    public void Release() => Set(null);

    private void Set(T? value)
    {
        Value = value;
        chosen.Set(value is null ? null : textOf(value));
        ShowOptions();
        OnChosen?.Invoke();
    }

    private void ShowOptions() => options.Set(Value is null ? [.. Matches.Select(textOf)] : []);
}
