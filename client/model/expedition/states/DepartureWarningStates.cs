namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

/// <summary>Every car is away; offers a look at the garage.</summary>
public sealed class NoFreeCarMessageState(IMessageInfo messageInfo)
    : QuestionState<GarageState, ExpeditionEntryState>(
        messageInfo, "expedition_carwarning_label_main", "expedition_carwarning_msg", "question_to_garage", "question_not_now");

/// <summary>A car does not leave without a crew.</summary>
public sealed class NoOneHeroMessageState(IMessageInfo messageInfo)
    : NoticeState<ExpeditionEntryState>(messageInfo, "expedition_squadwarning_label_main", "expedition_squadwarning_empty_msg");

/// <summary>Asks whether the car should leave with empty seats.</summary>
public sealed class NotFullCarMessageState(IMessageInfo messageInfo) : QuestionState<SelectLocationState, ExpeditionEntryState>(
    messageInfo, "expedition_squadwarning_label_main", "expedition_squadwarning_part_msg",
    "expedition_squadwarning_part_accept", "expedition_squadwarning_part_decline");
