namespace Brassfold.Common.ViewModel.Fsm;

/// <summary>Creates the text of a message from its key and its arguments.</summary>
public static class MessageTexts
{
    public static string GetMessage(this ILocalization localization, IMessageViewModel message) => localization.GetText(
        message.MessageKey.Value,
        message.ArgsForText ?? [.. (message.LocaleArgsForText ?? []).Select(key => localization.GetText(key))]);
}
