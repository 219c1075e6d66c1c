namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface IActionInfo
{
    string ActionKey { get; }

    /// <summary>The button's words: the action's own, unless one says it differently of this item.</summary>
    string TextKey { get; }

    Action Action { get; }

    /// <summary>Null for a button that can always be pressed.</summary>
    IReadOnlyModelItem<bool>? IsInteractive { get; }

    /// <summary>Explains a press while the button is locked.</summary>
    Action? ActionDisabled { get; }

    /// <summary>Whether the item is given away for what it is made of.</summary>
    bool IsRecycling { get; }

    /// <summary>Whether it is done to all of the item at once. Of a single one, the action before it does the same.</summary>
    bool IsForAll { get; }
}

/// <summary>One button of the item window.</summary>
public sealed record ActionInfo(
    string ActionKey, Action Action, IReadOnlyModelItem<bool>? IsInteractive = null, Action? ActionDisabled = null,
    bool IsRecycling = false)
    : IActionInfo
{
    public string TextKey { get; init; } = ActionKey;
    public bool IsForAll { get; init; }
}
