/*
 * Registers how saved quests, logs, dialogue lines and daily tasks are matched with the client's
 * models, and prepares tutorial stages for the same kind of comparison. AddQuests only stores
 * selectors; Compare runs them later, so the lookups by quest ID see the game as it is at that
 * moment. The two tutorial methods reduce each side to a dictionary of unfinished tutorials, with
 * LastReported bringing their stages to a common scale.
 */
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Tutorial;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Brassfold.Cinderlot.Tests.Play;

// Compares the story, the daily tasks and the tutorials.
public sealed partial class ServerRecord
{
    private static bool IsOpen(int state) => (QuestStateEnum)state is QuestStateEnum.Available or QuestStateEnum.Active;

    /// <summary>
    /// The log is expected only for an open quest. In any other state the saved side becomes null,
    /// so a log that the client still lists is reported as a difference. Rewards are read through
    /// the log and are skipped without one, just as state and notification are skipped when no NPC
    /// offers the quest.
    /// </summary>
    private void AddQuests()
    {
        // The client has no object for a whole quest, only its ID.
        Add<Save.V16.Quest, int>()
            .Same(saved => saved.ID, id => id)
            .Same(saved => saved.State, id => OfferedByNpc(id)?.State ?? FieldRules.Unknown)
            .Same(saved => saved.Notification, id => OfferedByNpc(id)?.Notification ?? FieldRules.Unknown)
            .Same(saved => IsOpen(saved.State) ? saved.Log : null, LogOf)
            .Same(saved => saved.RewardItems, id => LogOf(id)?.Items ?? FieldRules.Unknown)
            .Same(saved => saved.RewardCurrencies, id => LogOf(id)?.Currencies ?? FieldRules.Unknown)
            .Same(saved => saved.RewardResources, id => LogOf(id)?.Resources ?? FieldRules.Unknown)
            .Same(saved => saved.IsActive ? saved.Dialogue : null, LastLineOf)
            .ServerOnly(saved => saved.Current, "A node of the quest graph, which only the server has.")
            .ServerOnly(saved => (saved.Spawns, saved.Battle), "Chips and battles that do not exist yet.");

        Add<Save.Log, IQuestLog>()
            .Same(saved => saved.Title, log => log.TitleKey)
            .Same(saved => saved.Description, log => log.DescriptionKey)
            .Same(saved => saved.Location == "" ? QuestManager.UNDEFINED_LOG_KEY : saved.Location, log => log.LocationKey);

        Add<Save.V3.Dialogue, INpcQuestMenuNote>()
            .Same(saved => saved.Key, line => line.ReplicKey)
            .Same(saved => NameOfSpeaker(saved.ID), line => line.NpcId)
            .Same(saved => saved.HasIcon, line => line.HasNpcIcon)
            .ServerOnly(saved => saved.Options, Retired);

        Add<Save.V19.DailyQuestsData, IDailyQuestsModel>()
            .Same(saved => saved.Day, tasks => tasks.Day)
            .Same(saved => saved.Week, tasks => tasks.Week);

        Add<Save.V19.DailyQuestGroupData, ITaskGroupModel>()
            .Same(saved => saved.Timer, page => page.Timer)
            .Same(saved => saved.Tasks, page => page.TaskList)
            .Same(saved => saved.Score, page => page.Score)
            .Same(saved => saved.RewardedScore, page => page.RewardedScore)
            .ServerOnly(saved => saved.DungeonLevel, OnlyItsEffect);

        // The type comes first because it pairs the tasks of the two lists. With a last tier of
        // 10, a client value of 7 against a saved 9 is a difference, but a client value of 10
        // against a saved 12 is skipped.
        Add<Save.V19.DailyQuestTaskProgressData, ITaskInfoModel>()
            .Same(saved => saved.Type, task => task.TaskTypeEnum)
            .Same(saved => saved.Meta, task => task.Meta)
            .Same(
                saved => saved.Progress,
                task => task.Progress.Value >= task.TaskTiers[^1].Difficulty ? FieldRules.Unknown : task.Progress);
    }

    /// <summary>
    /// Runs the saved speaker ID through the client's own note factory, so both sides hold the name
    /// that the client derives from it.
    /// </summary>
    private string NameOfSpeaker(string id) => Get<NoteFactory>().CreateNpcQuestMenuNote(new Msg.Dialogue { ID = id }).NpcId.Value;

    private IQuestLog? LogOf(int id) => Get<IQuestManager>().Logs.FirstOrDefault(log => log.ID == id);

    private IQuestModel? OfferedByNpc(int id) =>
        Get<INpcWindowModel>().Npcs.SelectMany(npc => npc.Quests).FirstOrDefault(quest => quest.Id == id);

    /// <summary>
    /// Gives a line only for the active quest while a dialogue is requested. At that time the notes
    /// must contain an NPC line, because Last throws on an empty sequence.
    /// </summary>
    private IQuestMenuNote? LastLineOf(int id) =>
        Get<IQuestManager>() is QuestManager { IsDialogueRequested: true } dialogue && dialogue.Active == id
            ? dialogue.DialogueNotes.OfType<INpcQuestMenuNote>().Last()
            : null;

    /// <summary>
    /// A tutorial without a saved stage counts as being at stage 0. Finished tutorials are left out
    /// on both sides, so one that is finished on only one side is an entry that the other
    /// dictionary lacks.
    /// </summary>
    private Dictionary<TutorialEnum, int> TutorialsOnServer(IReadOnlyDictionary<int, int> saved) =>
        game.OnServer.Tutorial.TutorialInfos.Values
            .Where(tutorial => saved.GetValueOrDefault((int)tutorial.Tutorial) < tutorial.EndStage)
            .Select(tutorial => tutorial.Tutorial)
            .ToDictionary(tutorial => tutorial, tutorial => LastReported(tutorial, saved.GetValueOrDefault((int)tutorial)));

    /// <summary>
    /// Finds the private field by its name, so renaming it fails only at run time. If stages 10 and
    /// 20 are reported, a client at 15 and a saved stage of 20 both give 10, but a saved stage of
    /// 10 gives 0.
    /// </summary>
    private Dictionary<TutorialEnum, int> TutorialsOnClient() =>
        Values.Private<Dictionary<TutorialEnum, TutorialInfo>>(Get<ITutorialModel>(), "infos").Values
            .Where(tutorial => !tutorial.Complete)
            .ToDictionary(tutorial => tutorial.Tutorial, tutorial => LastReported(tutorial.Tutorial, tutorial.Current!.Stage));

    /// <summary>
    /// Returns the last stage before <paramref name="reached"/> that the client reports to the server. Unfinished tutorials are compared by
    /// this stage, because the client does not report every stage.
    /// </summary>
    private int LastReported(TutorialEnum tutorial, int reached) => game.Host.Stuff.Get<TutorialStagesStuff>()
        .LastOrDefault(row => row.Type == tutorial && row.SaveRequired && row.Stage < reached)?.Stage ?? 0;
}
