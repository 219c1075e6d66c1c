namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

/// <summary>Informs the player that his progress was deleted. At present, the game never shows this message.</summary>
public sealed class DataDeletedDowntownState(IMessageInfo messageInfo)
    : NoticeState<DowntownEntryState>(messageInfo, "general_info", "data_deleted"), IEntryState;
