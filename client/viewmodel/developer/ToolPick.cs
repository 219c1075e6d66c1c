namespace Brassfold.Cinderlot.ViewModel.Developer;

/// <summary>A search field with suggestions. It shows the first ten options that contain the entered text.</summary>
public interface IToolPick
{
    /// <summary>Whether there are options, even if none of them contains the entered text.</summary>
    IReadOnlyModelItem<bool> IsOpen { get; }

    IReadOnlyModelItem<string> SearchText { get; }

    /// <summary>The text of the selected option, or null.</summary>
    IReadOnlyModelItem<string?> Chosen { get; }

    IReadOnlyModelItem<IReadOnlyList<string>> Options { get; }

    void Type(string text);
    void Choose(int option);

    /// <summary>Removes the selection and the entered text.</summary>
    void Clear();
}

/// <inheritdoc cref="IToolPick"/>
/// <param name="keyOf">Returns the text in which the search looks for the entered text.</param>
/// <param name="textOf">Returns the text that the list shows.</param>
public sealed class ToolPick<T>(Func<T, string> keyOf, Func<T, string> textOf) : IToolPick where T : class
{
    private const int MaxOptions = 10;

    private readonly ModelItem<bool> isOpen = new(false);
    private readonly ModelItem<string> typed = new("");
    private readonly ModelItem<string?> chosen = new(null);
    private readonly ModelItem<IReadOnlyList<string>> options = new([]);
    private IReadOnlyList<T> candidates = [];

    /// <summary>Raised when an option is selected or the selection is removed.</summary>
    public event Action? OnChosen;

    public T? Value { get; private set; }

    public IReadOnlyModelItem<bool> IsOpen => isOpen;

    public IReadOnlyModelItem<string> SearchText => typed;

    public IReadOnlyModelItem<string?> Chosen => chosen;

    public IReadOnlyModelItem<IReadOnlyList<string>> Options => options;

    private IEnumerable<T> Matches =>
        candidates.Where(candidate => keyOf(candidate).Contains(typed.Value, StringComparison.Ordinal)).Take(MaxOptions);

    /// <summary>Replaces the options, and removes the selection and the entered text.</summary>
    public void Offer(IEnumerable<T> newCandidates)
    {
        candidates = [.. newCandidates];
        Clear();

        // Set the value to false first, so that listeners are also notified if the list was already open.
        isOpen.Set(false);
        isOpen.Set(candidates.Count > 0);
    }

    public void Type(string text)
    {
        typed.Set(text);
        ShowOptions();
    }

    public void Choose(int option) => Set(Matches.ElementAt(option));

    /// <summary>Selects the option that the list shows with this text. Does nothing if there is no such option.</summary>
    public void Choose(string? text)
    {
        if (candidates.FirstOrDefault(candidate => textOf(candidate) == text) is { } option) Set(option);
    }

    public void Clear()
    {
        typed.Set("");
        Set(null);
    }

    /// <summary>Removes the selection, but keeps the entered text.</summary>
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
