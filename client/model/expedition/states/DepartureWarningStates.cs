namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

/// <summary>Informs the player that no car is free, and offers to open the garage.</summary>
public sealed class NoFreeCarMessageState(IMessageInfo messageInfo)
    : QuestionState<GarageState, ExpeditionEntryState>(
        messageInfo, "expedition_carwarning_label_main", "expedition_carwarning_msg", "question_to_garage", "question_not_now");

/// <summary>Informs the player that a car needs at least one hero.</summary>
public sealed class NoOneHeroMessageState(IMessageInfo messageInfo)
    : NoticeState<ExpeditionEntryState>(messageInfo, "expedition_squadwarning_label_main", "expedition_squadwarning_empty_msg");

/// <summary>Asks for confirmation before a car leaves with empty seats.</summary>
public sealed class NotFullCarMessageState(IMessageInfo messageInfo) : QuestionState<SelectLocationState, ExpeditionEntryState>(
    messageInfo, "expedition_squadwarning_label_main", "expedition_squadwarning_part_msg",
    "expedition_squadwarning_part_accept", "expedition_squadwarning_part_decline");
