using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Arena;

namespace Brassfold.Cinderlot.Model.Arena;

public interface IInputPlayerNameModel
{
    IReadOnlyModelItem<string?> Title { get; }
    IReadOnlyModelItem<string?> ActionButtonText { get; }

    /// <summary>Sends the name to the server without a check. If the server rejects the name, the connection is closed.</summary>
    /// <returns>False if names must be unique and another player has this name.</returns>
    Task<bool> Accept(string inputValue);

    /// <summary>Closes the window in which the player enters a name, and leaves the arena.</summary>
    void Close();

    void Setup(string titleText, string actionButtonText);
}

/// <summary>Sets the name under which other players see the player.</summary>
public sealed class InputPlayerNameModel(
    IClient client, IMainStateMachine places, INestedStateMachine windows, IPlayerInfoModelInternal playerInfo)
    : IInputPlayerNameModel
{
    private readonly ModelItem<string?> title = new(null);
    private readonly ModelItem<string?> actionButtonText = new(null);
    private bool isRequestPending;
    private int timesOpened;

    public IReadOnlyModelItem<string?> Title => title;
    public IReadOnlyModelItem<string?> ActionButtonText => actionButtonText;

    public void Setup(string titleText, string actionButtonText)
    {
        title.Set(titleText);
        this.actionButtonText.Set(actionButtonText);
        timesOpened++;
    }

    public async Task<bool> Accept(string inputValue)
    {
        if (isRequestPending) return true;

        isRequestPending = true;
        int openedAtRequest = timesOpened;
        try
        {
            if (!await client.Session.RenamePlayer(inputValue)) return false;
        }
        finally
        {
            isRequestPending = false;
        }
        playerInfo.SetNameLocaly(inputValue);

        // Closes the window only if it is still the one that has sent the request. In the meantime, the player may have closed it or opened
        // it again.
        if (openedAtRequest == timesOpened && windows.CurrentState is IRenamePlayerState) windows.Event(ClosableState.CloseButton);
        return true;
    }

    public void Close() => places.Event(ClosableState.CloseButton);
}
