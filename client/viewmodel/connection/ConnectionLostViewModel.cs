using System.Text.RegularExpressions;
using Brassfold.Common.Model.Connection;
using Brassfold.Common.Model.Logging;

namespace Brassfold.Cinderlot.ViewModel;

public interface IConnectionLostViewModel : IInteractableViewModel
{
    /// <summary>The key of the title, which the view translates.</summary>
    IReadOnlyModelItem<string> TitleText { get; }

    /// <summary>The text of the message, translated if possible.</summary>
    IReadOnlyModelItem<string> MessageText { get; }

    void Reconnect();
}

/// <summary>View-model of the screen that shows why the connection was lost. The player can load the game again there.</summary>
public sealed partial class ConnectionLostViewModel(
    IMainStateMachine places, IConnectionExceptionHolder holder, ILocalization texts, TimeProvider clock)
    : StateMachineViewModel<IConnectionLostState>(places), IConnectionLostViewModel
{
    private const int MaxLength = 400;

    private readonly ModelItem<string> titleText = new("");
    private readonly ModelItem<string> messageText = new("");

    public IReadOnlyModelItem<string> TitleText => titleText;

    public IReadOnlyModelItem<string> MessageText => messageText;

    public IReadOnlyModelItem<bool> IsInteractive => IsActive;

    [GeneratedRegex(@"\s+")]
    private static partial Regex Whitespace { get; }

    [Inject]
    public void Initialize() => Bind(holder.CurrentException, Explain);

    public void Reconnect() => places.Event(ConnectionLostState.Reconnect);

    // Create the message again when the screen opens. Since it was created, the translated texts may have been loaded, or the player may
    // have changed the language.
    protected override void Enter() => Explain(holder.CurrentException.Value);

    private static string ToSingleLine(string message)
    {
        string line = Whitespace.Replace(message, " ");
        return line[..Math.Min(line.Length, MaxLength)];
    }

    private void Explain(Exception? failure)
    {
        messageText.Set(failure switch
        {
            null => texts.GetText("disconnected_message"),
            ServerMaintenanceException closed =>
                texts.GetText(closed.MessageKey, Helper.GetLocalTimeText(closed.MaintenanceUntil, clock)),
            ILocalizedException localized => texts.GetText(localized.MessageKey),
            InvalidTransitionException invalid => invalid.UserMessage,
            MessageException { MessageKey: { Length: > 0 } key } => texts.GetText(key),
            MessageException { Cause.InnerException: InvalidTransitionException invalid } => invalid.UserMessage,
            MessageException remote => ToSingleLine(remote.InnerMessage),
            _ => ToSingleLine(failure.Message),
        });
        titleText.Set((failure as MessageException)?.TittleKey ?? (failure as ILocalizedException)?.TitleKey ?? "disconnected_title");
    }
}
