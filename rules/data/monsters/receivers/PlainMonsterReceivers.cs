namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// For these tables, the general checks are enough.

public sealed class MonsterBaseParamReceiver() : FileReceiver<StuffMonsterBaseParam>("MonsterBaseParam.csv");

public sealed class BehaviourPriorityChainsReceiver() : FileReceiver<BehaviourPriorityChains>("BehaviourPriorityChains.csv");

public sealed class MonsterBaseParam10kReceiver()
    : FileReceiver<StuffMonsterBaseParam>("MonsterBaseParam_10k_balance.csv", isAlternative: true);
