using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;
using Brassfold.Common.Model.Settings;

namespace Brassfold.Cinderlot.ViewModel.Arena;

public interface IInputPlayerNameViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<string?> TitleText { get; }
    IReadOnlyModelItem<string?> ActionButtonText { get; }

    void Accept(string text);

    void Back();

    bool ValidateText(string input);

    /// <summary>Shows why the name is not valid.</summary>
    void OnDisabledClick(string input);

    string GetRandomName();
}

/// <summary>
/// View-model of the window in which the player enters a name. It sends only names that the server allows. The server can still refuse a
/// name that another player has.
/// </summary>
public sealed class InputPlayerNameViewModel(
    IReadOnlyNestedStateMachine windows,
    IInputPlayerNameModel model,
    IPlayerNameConfigModel names,
    ISettings settings,
    IToastNotificationsViewModelInternal toasts) : NestedStateMachineViewModel<IRenamePlayerState>(windows), IInputPlayerNameViewModel
{
    public IReadOnlyModelItem<string?> TitleText => model.Title;
    public IReadOnlyModelItem<string?> ActionButtonText => model.ActionButtonText;

    public bool ValidateText(string input) => FindError(input) is null;

    public void Accept(string text)
    {
        if (ValidateText(text)) model.Accept(WithoutLineBreaks(text)).ContinueWithCallbacks(ShowIfTaken);
        else OnDisabledClick(text);
    }

    public void OnDisabledClick(string input) => toasts.AddNotStackableToast(FindError(input) ?? "arena_select_name_error_unknown", this);

    public void Back() => model.Close();

    public string GetRandomName() => names.GetRandomName();

    private void ShowIfTaken(bool isAccepted)
    {
        if (!isAccepted) toasts.AddNotStackableToast("arena_select_name_error_taken", this);
    }

    private static string WithoutLineBreaks(string text) => text.Replace("\n", "").Replace("\r", "");

    private string? FindError(string input)
    {
        string name = WithoutLineBreaks(input);
        if (input.Length > PlayerNames.MaxLength) return "arena_select_name_error_length";
        if (names.IsHaveForbiddenWords(name.ToLowerInvariant())) return "arena_select_name_error_forbidden";
        return PlayerNames.IsAllowed(name) && Regex.IsMatch(name, settings.NicknameRegexpPattern)
            ? null
            : "arena_select_name_error_unknown";
    }
}
