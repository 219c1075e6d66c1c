using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Arena;

namespace Brassfold.Cinderlot.Model.Arena;

public interface IInputPlayerNameModel
{
    IReadOnlyModelItem<string?> Title { get; }
    IReadOnlyModelItem<string?> ActionButtonText { get; }

    /// <summary>Takes the name as it is; one that the server refuses costs the connection. False if another player has it.</summary>
    Task<bool> Accept(string inputValue);

    /// <summary>Leaves the whole arena.</summary>
    void Close();

    void Setup(string titleText, string actionButtonText);
}

/// <summary>Gives the player the name under which others meet him.</summary>
public sealed class InputPlayerNameModel(
    IClient client, IMainStateMachine places, INestedStateMachine windows, IPlayerInfoModelInternal playerInfo)
    : IInputPlayerNameModel
{
    private readonly ModelItem<string?> title = new(null);
    private readonly ModelItem<string?> actionButtonText = new(null);
    private bool isAsking;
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
        if (isAsking) return true;

        isAsking = true;
        int asking = timesOpened;
        try
        {
            if (!await client.Session.RenamePlayer(inputValue)) return false;
        }
        finally
        {
            isAsking = false;
        }
        playerInfo.SetNameLocaly(inputValue);

        // Meanwhile the player may have gone on to another window, or back to this one.
        if (asking == timesOpened && windows.CurrentState is IRenamePlayerState) windows.Event(ClosableState.CloseButton);
        return true;
    }

    public void Close() => places.Event(ClosableState.CloseButton);
}
