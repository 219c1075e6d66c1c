namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The classes in this file only read tables. The general checks of FileReceiver are enough to validate these tables.

public sealed class BehaviourPriorityChainsReceiver() : FileReceiver<BehaviourPriorityChains>("BehaviourPriorityChains.csv");
