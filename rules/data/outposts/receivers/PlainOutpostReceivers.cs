/*
 * Binds each of these outpost tables to its row type and CSV file name, leaving the work to the
 * FileReceiver base class, so the bodies stay empty.
 */
namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// For these tables, the general checks are enough.

public sealed class JobsFactionsReceiver() : FileReceiver<JobsFactions>("JobsFactions.csv");

public sealed class JobsFactionLevelReqReceiver() : FileReceiver<JobsFactionLevelReq>("JobsFactionLevelReq.csv");

public sealed class JobsGlobalListReceiver() : FileReceiver<JobsGlobalList>("JobsGlobalList.csv");

public sealed class NPCKeysReceiver() : FileReceiver<NPCKeys>("NPCKeys.csv");

public sealed class NPCQuestReceiver() : FileReceiver<NPCQuest>("NPCQuest.csv");
