namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// These tables have no rules beyond their unique columns.

public sealed class MonsterParamReceiver() : FileReceiver<MonsterParamTable>("MonsterFinallParam.csv");

public sealed class MonsterBaseParamReceiver() : FileReceiver<StuffMonsterBaseParam>("MonsterBaseParam.csv");

public sealed class BehaviourPriorityChainsReceiver() : FileReceiver<BehaviourPriorityChains>("BehaviourPriorityChains.csv");

public sealed class MonsterParam10kReceiver() : FileReceiver<MonsterParamTable>("MonsterFinallParam_10k_balance.csv", isAlternative: true);

public sealed class MonsterParamReceiverFtue3()
    : FileReceiver<MonsterParamTable>("MonsterFinallParam_tutorial_ftue_3.csv", isAlternative: true);

public sealed class MonsterBaseParam10kReceiver()
    : FileReceiver<StuffMonsterBaseParam>("MonsterBaseParam_10k_balance.csv", isAlternative: true);
