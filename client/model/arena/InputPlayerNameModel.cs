using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Model.Arena;

public interface IInputPlayerNameModel
{
    IReadOnlyModelItem<string?> Title { get; }
    IReadOnlyModelItem<string?> ActionButtonText { get; }

    /// <summary>Takes the name as it is; one that the server refuses costs the connection.</summary>
    void Accept(string inputValue);

    /// <summary>Leaves the whole arena.</summary>
    void Close();

    void Setup(string titleText, string actionButtonText);
}

/// <summary>Gives the player the name under which others meet him.</summary>
public sealed class InputPlayerNameModel(
    IClient client, IMainStateMachine stateMachine, INestedStateMachine nestedStateMachine, IPlayerInfoModelInternal playerInfo)
    : IInputPlayerNameModel
{
    private readonly ModelItem<string?> title = new(null);
    private readonly ModelItem<string?> actionButtonText = new(null);

    public IReadOnlyModelItem<string?> Title => title;
    public IReadOnlyModelItem<string?> ActionButtonText => actionButtonText;

    public void Setup(string titleText, string actionButtonText)
    {
        title.Set(titleText);
        this.actionButtonText.Set(actionButtonText);
    }

    public void Accept(string inputValue)
    {
        client.Session.RenamePlayer(inputValue);
        playerInfo.SetNameLocaly(inputValue);
        nestedStateMachine.Event(ClosableState.CloseButton);
    }

    public void Close() => stateMachine.Event(ClosableState.CloseButton);
}
