namespace Brassfold.Common.Model.Fsm;

/// <summary>Makes sure that whoever has a town behind his key wants to begin another as a guest.</summary>
public sealed class NewTownDialogueState(IMessageInfo messageInfo)
    : QuestionState<SwitchAccountContinueState, SwitchAccountEntryState>(
        messageInfo, "login_new_town_title", "login_new_town_text", "login_new_town_accept", "close");
