namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// For these tables, the general checks are enough.

public sealed class QuestItemsReceiver() : FileReceiver<StuffQuestItems>("QuestItems.csv");
