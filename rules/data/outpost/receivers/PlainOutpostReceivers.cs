namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The classes in this file only read tables. The general checks of FileReceiver are enough to validate these tables.

public sealed class JobsFactionsReceiver() : FileReceiver<JobsFactions>("JobsFactions.csv");

public sealed class JobsFactionLevelReqReceiver() : FileReceiver<JobsFactionLevelReq>("JobsFactionLevelReq.csv");

public sealed class JobsGlobalListReceiver() : FileReceiver<JobsGlobalList>("JobsGlobalList.csv");

public sealed class NPCKeysReceiver() : FileReceiver<NPCKeys>("NPCKeys.csv");

public sealed class NPCQuestReceiver() : FileReceiver<NPCQuest>("NPCQuest.csv");
