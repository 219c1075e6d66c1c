namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The class in this file only reads a table. The general checks of FileReceiver are enough to validate it.

public sealed class QuestItemsReceiver() : FileReceiver<StuffQuestItems>("QuestItems.csv");
