namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The tables in this file need no validation rules of their own. The general checks of FileReceiver are enough.

public sealed class MonsterBaseParamReceiver() : FileReceiver<StuffMonsterBaseParam>("MonsterBaseParam.csv");

public sealed class BehaviourPriorityChainsReceiver() : FileReceiver<BehaviourPriorityChains>("BehaviourPriorityChains.csv");

public sealed class MonsterBaseParam10kReceiver()
    : FileReceiver<StuffMonsterBaseParam>("MonsterBaseParam_10k_balance.csv", isAlternative: true);
