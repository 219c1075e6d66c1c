using Brassfold.Cinderlot.Lib.Model.Quests;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private QuestFeed questFeed = null!;

    // The ids and keys of all options of the dialogue that was answered last.
    private string[] answeredLast = [];

    [RemotingMethod(nameof(Calls.SetQuestDowntownEntry))]
    public void SetQuestDowntownEntry()
    {
        QuestInfos infos = modelPlayer.Quests.DowntownEntered();
        infos.HasDownTown = true;
        ProcessAndSend(infos);
    }

    [RemotingMethod(nameof(Calls.SetQuestDialogueOption))]
    public void SetQuestDialogueOption(string optionID)
    {
        // Ignores a duplicate answer: an update may have shown the question again while the first one was on its way.
        if (answeredLast.Contains(optionID, StringComparer.OrdinalIgnoreCase) && !modelPlayer.Quests.Asks(optionID)) return;

        Storage.Quests.IOption option = modelPlayer.Quests.FindOpenOption(optionID)
            ?? throw new InvalidOperationException($"Dialogue option '{optionID}' is not offered");

        answeredLast = modelPlayer.Quests.NamesOfAnswersBeside(option);
        QuestInfos infos = modelPlayer.Quests.DialogueOptionSelected(option);
        infos.HasInteractive = modelPlayer.Map.OnMap;
        ProcessInfos(infos);

        // The client hides the options once one is chosen. Send them again if the choice has not advanced the dialogue.
        if (modelPlayer.Quests.GetOpenTalk() is { } talk && !infos.Contains(talk.ID))
        {
            talk.IgnoreAnalytic = false;
            infos.Fill(talk);
        }

        SendInfos(infos);
    }

    [RemotingMethod(nameof(Calls.SetQuestInteractiveReached))]
    public void SetQuestInteractiveReached(Msg.InteractiveReachedRequest request)
    {
        MapInfo map = modelPlayer.Map.GetCurrent();
        Int2 stop = map.FindStop(request.StepsTaken);
        if (!map.Quests.Exists(chip => chip.Key == request.EntityID && chip.Position == stop))
            throw new InvalidOperationException($"The car does not stand on the interactive '{request.EntityID}'");

        // The drive comes first: if it is refused, no quest has moved.
        MovePlayerTo(request.StepsTaken);
        QuestInfos infos = modelPlayer.Quests.InteractiveReached(request.EntityID);
        infos.HasInteractive = true;
        ProcessAndSend(infos);
    }

    [RemotingMethod(nameof(Calls.SetPlayerQuestActivated))]
    public void SetPlayerQuestActivated(int questID) => ProcessAndSend(modelPlayer.Quests.QuestActivated(questID));

    internal void SetBattleEnded(bool result) => ProcessAndSend(modelPlayer.Quests.BattleEnded(result));

    internal void SetLocationEntered(string locationID, SquadInfo squadInfo) =>
        ProcessAndSend(modelPlayer.Quests.LocationEntered(locationID, squadInfo));

    /// <summary>Lets the quests react to what the call has changed.</summary>
    protected override void OnCallAnswered()
    {
        if (modelPlayer is not null && questFeed.CatchUp()) mayHaveChanged = true;
    }

    /// <summary>
    /// Starts the quests. Their first effects are not pushed, because the snapshot is built afterwards and includes them.
    /// </summary>
    private void BindQuestInternalEvents()
    {
        Quests quests = modelPlayer.Quests;
        quests.Moved += move => log.Debug(move.ToString());
        quests.Halted += questID => log.Error($"Quest {questID} is in an endless loop and is halted until the next login");
        quests.IsFighting = () => modelPlayer.Battle.Monster is not null;
        quests.Resume();

        // During the login the snapshot shows what the quests do, and within an effect the outermost batch reports it. Otherwise they wait
        // until the running call is answered.
        questFeed = new QuestFeed(modelPlayer, mustWait: () => !pushesMuted && callstaskInfos is null, ProcessAndSend);
        questFeed.Bind();
    }

    private Msg.QuestsResponse GetInitialQuests()
    {
        var repairs = new QuestRepairs(modelPlayer);
        QuestInfos open = new(modelPlayer.Quests.GetInitial().Select(repairs.PatchInfo)
            .Where(info => info.State is QuestStateEnum.Available or QuestStateEnum.Active));
        ProcessInfos(open);

        Msg.QuestsResponse response = QuestsFactory.GetQuestResponse(open, modelPlayer, stuff, interactive: false, downtown: false);
        foreach (IQuest quest in modelPlayer.Quests.Where(quest => Milestones.QuestsToldAtLogin.Contains(quest.ID)))
            response.AdditionalStageInfo[quest.ID] = quest.Info.Stage;
        foreach (IQuest quest in modelPlayer.Quests.Where(quest => quest.Info.State == QuestStateEnum.Complete))
            response.Finished[quest.ID] = quest.Info.Stage;
        return response;
    }
}
