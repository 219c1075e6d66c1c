namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

/// <summary>Tells the player that he must keep a whole squad.</summary>
public sealed class DismissHeroNotAvailableMessageState(IMessageInfo messageInfo)
    : NoticeState<TavernEntryState>(messageInfo, "general_info", "bar_charinfo_mercfire_text");
