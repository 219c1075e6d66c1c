namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The tables in this file need no validation rules of their own. The general checks of FileReceiver are enough.

public sealed class JobsFactionsReceiver() : FileReceiver<JobsFactions>("JobsFactions.csv");

public sealed class JobsFactionLevelReqReceiver() : FileReceiver<JobsFactionLevelReq>("JobsFactionLevelReq.csv");

public sealed class JobsGlobalListReceiver() : FileReceiver<JobsGlobalList>("JobsGlobalList.csv");

public sealed class NPCKeysReceiver() : FileReceiver<NPCKeys>("NPCKeys.csv");

public sealed class NPCQuestReceiver() : FileReceiver<NPCQuest>("NPCQuest.csv");
