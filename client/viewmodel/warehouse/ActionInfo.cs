namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface IActionInfo
{
    string ActionKey { get; }

    /// <summary>The text key of the button. It is the key of the action, unless the action has a different text for this item.</summary>
    string TextKey { get; }

    Action Action { get; }

    /// <summary>Whether the button is active. Null if the button is always active.</summary>
    IReadOnlyModelItem<bool>? IsInteractive { get; }

    /// <summary>Shows why the button is inactive. Runs when the player clicks the inactive button.</summary>
    Action? ActionDisabled { get; }

    /// <summary>Whether the action recycles the item. For a chest, this means opening it.</summary>
    bool IsRecycling { get; }

    /// <summary>
    /// Whether the action applies to the whole stack, as far as the storages have room. The button is hidden if the stack contains only one
    /// item.
    /// </summary>
    bool IsForAll { get; }
}

/// <summary>A button in the item window, with its text and the action that it runs.</summary>
public sealed record ActionInfo(
    string ActionKey, Action Action, IReadOnlyModelItem<bool>? IsInteractive = null, Action? ActionDisabled = null,
    bool IsRecycling = false)
    : IActionInfo
{
    public string TextKey { get; init; } = ActionKey;
    public bool IsForAll { get; init; }
}
