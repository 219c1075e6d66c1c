namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

/// <summary>Informs the player that he cannot dismiss a hero, because he must keep enough heroes for a full squad.</summary>
public sealed class DismissHeroNotAvailableMessageState(IMessageInfo messageInfo)
    : NoticeState<TavernEntryState>(messageInfo, "general_info", "bar_charinfo_mercfire_text");
